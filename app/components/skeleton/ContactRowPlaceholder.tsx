import { StyleSheet, View } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Skeleton, SkeletonBlock, SkeletonLine } from "./Skeleton";

/** The skeleton of a row with a round picture and two lines. */
export function ContactRowPlaceholder() {
  return (
    <Skeleton style={styles.row}>
      <SkeletonBlock size={60} round />
      <View style={styles.lines}>
        <SkeletonLine width="80%" />
        <SkeletonLine width="30%" />
      </View>
    </Skeleton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
  lines: { flex: 1, gap: normalizePixel(10) },
});
