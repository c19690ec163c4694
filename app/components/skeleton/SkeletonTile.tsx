import { StyleSheet } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Skeleton, SkeletonBlock, SkeletonLine } from "./Skeleton";

/** The skeleton of a square tile above its title. `size` is in design units. */
export function SkeletonTile({ size }: { size: number }) {
  return (
    <Skeleton style={[styles.tile, { width: normalizePixel(size), height: normalizePixel(size + 30) }]}>
      <SkeletonBlock size={size} />
      <SkeletonLine />
    </Skeleton>
  );
}

const styles = StyleSheet.create({
  tile: { gap: normalizePixel(10), margin: normalizePixel(10) },
});
