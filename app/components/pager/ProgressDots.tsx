/*
 * Draws a row of dots inside a `ProgressRow`, which gets the same position and length under a
 * translated label. Dots up to and including the current step take the theme colour and the
 * highlighted style. Later ones keep the grey of the base style and take the plain dot style.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { ProgressRow } from "@/components/ProgressRow";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface ProgressDotsProps {
  /** The current step, counted from 0. */
  position: number;
  length: number;
  themeColor: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Reaches only the dots after the current step; a filled dot gets `dotStyleHighlighted` in its
   * place.
   */
  dotStyle?: StyleProp<ViewStyle>;
  /**
   * Comes after the theme colour, so a background colour given here wins over `themeColor`.
   */
  dotStyleHighlighted?: StyleProp<ViewStyle>;
}

/** One dot for each step of a flow, filled up to the current one. */
export function ProgressDots({ position, length, themeColor, ...looks }: ProgressDotsProps) {
  // A length of 4 gives [0, 1, 2, 3], and position 1 then fills dots 0 and 1.
  const steps = Array.from({ length }, (_, step) => step);
  return (
    <ProgressRow
      label={translate("Step")}
      position={position}
      length={length}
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
    </ProgressRow>
  );
}

const styles = StyleSheet.create({
  row: { marginTop: normalizePixel(5), marginBottom: normalizePixel(10) },
  dot: {
    width: normalizePixel(8),
    height: normalizePixel(8),
    borderRadius: normalizePixel(4),
    marginHorizontal: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_BORDER_GREY,
  },
});
