/*
 * Draws an icon in a circle within a larger pressable cell. `size` and `style` shape the circle
 * alone, while the label, `disabled` and `onPress` pass on to `Touchable`.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Touchable } from "@/components/buttons/Touchable";
import { normalizePixel } from "@/core/look/metrics";

interface RoundIconButtonProps {
  label: string;
  imageView: ReactNode;
  /** The circle's diameter, in design units. */
  size?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress?(): void;
}

/** An icon in a circle. The whole cell around it takes the press. */
export function RoundIconButton({ imageView, size = 20, style, ...button }: RoundIconButtonProps) {
  // `disabled` is read here without being taken out of `button`, so it dims the circle and still
  // reaches `Touchable`.
  const circle = {
    width: normalizePixel(size),
    height: normalizePixel(size),
    borderRadius: normalizePixel(size / 2),
    opacity: button.disabled ? 0.4 : 1,
  };
  return (
    <Touchable {...button} hitSlop={{ top: 8, bottom: 8 }} style={[styles.centred, styles.cell]}>
      <View style={[styles.centred, circle, style]}>{imageView}</View>
    </Touchable>
  );
}

/**
 * Growing cells share out the row's spare width, leaving no dead gaps between buttons.
 */
const styles = StyleSheet.create({
  centred: { alignItems: "center", justifyContent: "center" },
  cell: { flexGrow: 1, alignSelf: "stretch" },
});
