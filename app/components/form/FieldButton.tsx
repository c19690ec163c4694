/*
 * Draws a form field that reacts to a press instead of taking text. The value alone decides the
 * look: without one the caption stands at size 14, with one it drops to size 9 above the value.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface FieldButtonProps {
  /** Fills the field while there is no value, and then shrinks above it. */
  caption: string;
  /**
   * An empty string counts as no value. Otherwise screen readers get both parts, such as "Country:
   * Japan".
   */
  value?: string;
  leftView?: ReactNode;
  onPress(): void;
}

/** Looks like a `FormTextInput`, but its value is chosen elsewhere. */
export const FieldButton = ({ caption, value, leftView, onPress }: FieldButtonProps) => (
  <Touchable label={value ? `${caption}: ${value}` : caption} onPress={onPress} style={styles.field}>
    {leftView}
    <View style={CommonStyles.defaultFlex}>
      <AppText size={value ? 9 : 14} color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}>
        {caption}
      </AppText>
      {value ? <AppText numberOfLines={1}>{value}</AppText> : null}
    </View>
  </Touchable>
);

/**
 * Height, top margin, border and radius repeat those of FormTextInput's boxed row, so change them
 * together to keep the fields aligned.
 */
const styles = StyleSheet.create({
  field: {
    flexDirection: "row",
    alignItems: "center",
    height: normalizePixel(48),
    marginTop: normalizePixel(15),
    paddingHorizontal: normalizePixel(15),
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
});
