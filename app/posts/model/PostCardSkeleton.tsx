/*
 * Lays out placeholder shapes in the order of a post card: a heading row, two lines of text, a
 * wide block for the media and a footer row whose last group sits at the right edge. It takes no
 * props and holds no state, so a list can repeat it as it is.
 */
import { StyleSheet, View } from "react-native";
import { Skeleton, SkeletonBlock, SkeletonLine } from "@/components/skeleton/Skeleton";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** What the feeds show in place of a post card while they load. */
export function PostCardSkeleton() {
  return (
    <Skeleton style={styles.card}>
      <View style={styles.row}>
        <SkeletonBlock size={36} />
        <View style={styles.heading}>
          <SkeletonLine />
          <SkeletonLine width="70%" />
        </View>
        <SkeletonBlock size={20} />
        <SkeletonBlock size={20} />
      </View>
      <SkeletonLine />
      <SkeletonLine width="70%" />
      <SkeletonBlock size={150} wide />
      <View style={styles.row}>
        <SkeletonBlock size={30} />
        <SkeletonBlock size={30} />
        <View style={[styles.row, styles.end]}>
          <SkeletonBlock size={30} round />
          <SkeletonLine width="30%" />
        </View>
      </View>
    </Skeleton>
  );
}

/**
 * Spaces the children of the card and its rows, and also sets the card's bottom margin and corner
 * radius, so a change here moves them together.
 */
const gap = normalizePixel(10);

const styles = StyleSheet.create({
  card: {
    gap,
    marginBottom: gap,
    padding: normalizePixel(16),
    borderRadius: gap,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  row: { flexDirection: "row", alignItems: "center", gap },
  heading: { flex: 1, gap },
  end: { flex: 1, justifyContent: "flex-end" },
});
