/*
 * Draws a small count over or beside another element, whose owner places it through `style`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { AppText } from "./AppText";

/**
 * Higher counts are cut to this, with no plus sign: 120 shows as 99.
 */
const MOST = 99;

/** A red badge with a number. It draws nothing for 0. */
export function CountBadge({
  count,
  style,
}: {
  count: number | null | undefined;
  style?: StyleProp<ViewStyle>;
}) {
  // Covers null, undefined, NaN and negative counts as well as 0.
  if (!count || count < 0) return null;
  return (
    <View style={[styles.badge, style]}>
      <AppText font="bold" size={10} color={Palette.color.COLOR_WHITE}>
        {Math.min(count, MOST)}
      </AppText>
    </View>
  );
}

/**
 * The minimum width equals the height, so a single digit sits in a circle.
 */
const styles = StyleSheet.create({
  badge: {
    alignItems: "center",
    justifyContent: "center",
    minWidth: normalizePixel(18),
    height: normalizePixel(18),
    paddingHorizontal: normalizePixel(4),
    borderRadius: normalizePixel(9),
    backgroundColor: "#F0382B",
  },
});
