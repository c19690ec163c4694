/*
 * Draws the dots for a gallery's pages, with up to four at full size and smaller ones beside them.
 * Which dots are full follows from `page` alone, so there is no scroll position to keep in step.
 * Each dot is keyed by its page and eases to its new size and highlight when the page changes.
 */
import { useEffect, useState } from "react";
import { Animated, StyleSheet, View } from "react-native";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { ProgressRow } from "@/components/ProgressRow";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useNativeDriver } from "@/platform/animation";

const FULL_DOTS = 4;
/** A dot's size by its distance from the full ones: 8, 6 and 4 units. */
const SCALES = [1, 0.75, 0.5];

/** The dots under a gallery. A long row shrinks towards the ends that have more to show. */
export function GalleryDots({ count, page }: { count: number; page: number }) {
  const themeColor = useThemeColor();
  // Stays 0 up to page 3, then follows so that the current page is the last full dot: page 5 gives
  // 2, and dots 2 to 5 are full.
  const firstFull = Math.max(0, page - FULL_DOTS + 1);
  const pages = Array.from({ length: count }, (_, index) => index);
  return (
    <ProgressRow label={translate("Photo")} position={page} length={count} style={styles.row}>
      {pages.map((index) => {
        // The largest of the three is the distance from the full dots. On page 5, dot 1 gets 0.75
        // and dot 0 gets 0.5, while dot 8 is 3 away, finds no scale and is not drawn.
        const scale = SCALES[Math.max(0, firstFull - index, index - (firstFull + FULL_DOTS - 1))];
        return scale ? <Dot key={index} scale={scale} current={index === page} color={themeColor} /> : null;
      })}
    </ProgressRow>
  );
}

function useEased(toValue: number) {
  // Starts at its first target, so a new dot appears at its size without growing into it.
  const [value] = useState(() => new Animated.Value(toValue));
  useEffect(
    () => Animated.timing(value, { toValue, duration: 200, useNativeDriver }).start(),
    [value, toValue],
  );
  return value;
}

function Dot({ scale, current, color }: { scale: number; current: boolean; color: string }) {
  const easedScale = useEased(scale);
  // The highlight fades by opacity over the resting colour, because the native driver cannot
  // animate colours.
  const highlight = useEased(current ? 1 : 0);
  const restingColor = scale === 1 ? Palette.color.COLOR_WARM_GREY : Palette.color.COLOR_VERY_LIGHT_PINK;
  return (
    <Animated.View style={[styles.dot, { transform: [{ scale: easedScale }] }]}>
      <View style={[StyleSheet.absoluteFill, { backgroundColor: restingColor, opacity: 0.5 }]} />
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color, opacity: highlight }]} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: "center", paddingVertical: normalizePixel(5) },
  dot: {
    width: normalizePixel(8),
    height: normalizePixel(8),
    margin: normalizePixel(3),
    overflow: "hidden",
    borderRadius: normalizePixel(4),
  },
});
