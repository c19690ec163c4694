import type { DimensionValue } from "react-native";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Skeleton, SkeletonBlock, SkeletonLine } from "./Skeleton";

interface RowSkeletonProps {
  /** The picture's size, in design units like `end`. */
  picture: number;
  round?: boolean;
  lines: readonly DimensionValue[];
  /** A block at the right, where the row has a button. */
  end?: { width: number; height: number };
  style?: StyleProp<ViewStyle>;
}

/** The skeleton of a list row: a picture, lines of different widths, and perhaps a button. */
export function RowSkeleton({ picture, round, lines, end, style }: RowSkeletonProps) {
  return (
    <Skeleton style={[styles.row, style]}>
      <SkeletonBlock size={picture} round={round} />
      <View style={styles.lines}>
        {lines.map((width) => (
          <SkeletonLine key={String(width)} width={width} />
        ))}
      </View>
      {end && (
        <View style={{ width: normalizePixel(end.width) }}>
          <SkeletonBlock size={end.height} wide />
        </View>
      )}
    </Skeleton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
  lines: { flex: 1, gap: normalizePixel(10) },
});
