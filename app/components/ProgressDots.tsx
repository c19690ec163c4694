/*
 * Draws a flow's progress as a row of dots and reports the same place to screen readers. The
 * caller owns the position; nothing is kept here, so a new `position` simply redraws the row.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface ProgressDotsProps {
  /** The current step, counted from 0. */
  position: number;
  /**
   * A length of 0 draws no dots.
   */
  length: number;
  themeColor: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Applies just to the dots after the current step; the reached ones take `dotStyleHighlighted`,
   * which can override the theme colour.
   */
  dotStyle?: StyleProp<ViewStyle>;
  dotStyleHighlighted?: StyleProp<ViewStyle>;
}

/** One dot for each step of a flow, filled up to the current one. */
export function ProgressDots({ position, length, themeColor, ...looks }: ProgressDotsProps) {
  // With a length of 4 this is 0, 1, 2, 3. At position 1, dots 0 and 1 are filled and the reported
  // value is 2.
  const steps = Array.from({ length }, (_, step) => step);
  return (
    <View
      role="progressbar"
      aria-valuemin={1}
      aria-valuemax={length}
      aria-valuenow={position + 1}
      style={[styles.row, looks.style]}
    >
      {steps.map((step) => (
        <View
          key={step}
          style={[
            styles.dot,
            step <= position ? [{ backgroundColor: themeColor }, looks.dotStyleHighlighted] : looks.dotStyle,
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", marginTop: normalizePixel(5), marginBottom: normalizePixel(10) },
  dot: {
    width: normalizePixel(8),
    height: normalizePixel(8),
    borderRadius: normalizePixel(4),
    marginHorizontal: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_BORDER_GREY,
  },
});
