/*
 * Draws placeholder shapes in the rough form of an event's card while nothing has loaded: a circle
 * beside two lines, two more lines, and a block where a picture would be.
 */
import { StyleSheet, View } from "react-native";
import { Skeleton, SkeletonBlock, SkeletonLine } from "@/components/skeleton/Skeleton";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

export const EventDetailsSkeleton = () => (
  <Skeleton style={styles.card}>
    <View style={styles.row}>
      <View style={styles.circle}>
        <SkeletonBlock size={36} />
      </View>
      <View style={styles.lines}>
        <SkeletonLine width="100%" />
        <SkeletonLine width="70%" />
      </View>
    </View>
    <SkeletonLine width="100%" />
    <SkeletonLine width="70%" />
    <View style={styles.picture} />
  </Skeleton>
);

const gap = normalizePixel(10);
/**
 * The circle is a square block of size 36 whose corners are cut by a radius of 18, half its side,
 * together with the hidden overflow. Change the size and the radius together.
 */
const styles = StyleSheet.create({
  card: { gap, marginBottom: gap, padding: normalizePixel(16), backgroundColor: Palette.color.COLOR_WHITE },
  row: { flexDirection: "row", alignItems: "center", gap, marginBottom: gap },
  circle: { overflow: "hidden", borderRadius: normalizePixel(18) },
  lines: { flex: 1, gap },
  picture: { height: normalizePixel(150), backgroundColor: Palette.color.COLOR_BORDER_GREY },
});
