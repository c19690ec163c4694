/*
 * Draws grey shapes in the outline of a section, so that the layout shifts little when the real
 * content replaces them. The header part is common to all types, while the body is logo blocks,
 * category tiles or community cards, depending on the type.
 */
import { StyleSheet, View } from "react-native";
import { Skeleton, SkeletonBlock, SkeletonLine } from "@/components/skeleton/Skeleton";
import { normalizePixel } from "@/core/look/metrics";
import type { SectionType } from "./useDiscovery";

/** Stands in for a section of the discovery screen until the first lists have arrived. */
export function SectionPlaceholder({ type }: { type: SectionType }) {
  // This section has no subtitle, hence a single line in its header. Its blocks are 60 in size,
  // like the logo tiles of the real grid.
  const isMine = type === "MY_COMMUNITY";
  return (
    <Skeleton style={styles.section}>
      <View style={styles.row}>
        <View style={styles.lines}>
          <SkeletonLine width="80%" />
          {!isMine && <SkeletonLine width="60%" />}
        </View>
        <View style={styles.link}>
          <SkeletonBlock size={20} wide />
        </View>
      </View>
      <View style={styles.row}>
        {isMine
          ? [0, 1, 2, 3].map((place) => <SkeletonBlock key={place} size={60} />)
          : [0, 1].map((place) =>
              type === "CATEGORY_DISCOVER" ? (
                <View key={place} style={styles.category}>
                  <SkeletonBlock size={130} wide />
                </View>
              ) : (
                <View key={place} style={styles.card}>
                  <SkeletonBlock size={75} round />
                  <SkeletonLine width="40%" />
                  <SkeletonBlock size={25} wide />
                </View>
              ),
            )}
      </View>
    </Skeleton>
  );
}

/**
 * Scaled once and shared by the rows, the header lines and the cards, so their spacing changes
 * together.
 */
const gap = normalizePixel(10);

const styles = StyleSheet.create({
  section: { gap: normalizePixel(20), padding: normalizePixel(20) },
  row: { flexDirection: "row", gap },
  lines: { flex: 1, gap },
  link: { width: normalizePixel(50) },
  category: { width: normalizePixel(160) },
  card: { alignItems: "center", gap, width: normalizePixel(200), paddingHorizontal: gap },
});
