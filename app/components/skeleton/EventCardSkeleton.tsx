/*
 * Draws a white card with three rows of grey shapes, all under the one shine of the surrounding
 * `Skeleton`. In the first two rows a column of text lines takes the width that the blocks leave
 * free, and the line widths are percentages of that column.
 */
import { StyleSheet, View } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { Skeleton, SkeletonBlock, SkeletonLine } from "./Skeleton";

/** What the event lists show in place of a card while they load. */
export function EventCardSkeleton() {
  return (
    <Skeleton style={styles.card}>
      <View style={styles.row}>
        <SkeletonBlock size={36} />
        <Lines widths={["100%", "70%"]} />
        <SkeletonBlock size={20} />
        <SkeletonBlock size={20} />
      </View>
      <View style={styles.row}>
        <Lines widths={["80%", "50%"]} />
        <SkeletonBlock size={100} />
      </View>
      <View style={styles.row}>
        <SkeletonBlock size={30} />
        <SkeletonBlock size={30} />
      </View>
    </Skeleton>
  );
}

/**
 * The widths double as React keys, so they must differ within one call.
 */
const Lines = ({ widths }: { widths: `${number}%`[] }) => (
  <View style={styles.lines}>
    {widths.map((width) => (
      <SkeletonLine key={width} width={width} />
    ))}
  </View>
);

/**
 * Serves as the spacing in the card, its rows and its lines, and as the card's corner radius.
 */
const gap = normalizePixel(10);
const styles = StyleSheet.create({
  card: { gap, padding: normalizePixel(16), borderRadius: gap, backgroundColor: Palette.color.COLOR_WHITE },
  row: { flexDirection: "row", alignItems: "center", gap },
  lines: { flex: 1, gap },
});
