import type { ComponentPropsWithRef } from "react";
import { StyleSheet, TextInput } from "react-native";
import { LARGEST_TEXT } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** What every field is made of: the app's own look, and typed text that the system enlarges no more than labels. */
export function AppTextInput({ style, ...props }: ComponentPropsWithRef<typeof TextInput>) {
  return (
    <TextInput
      maxFontSizeMultiplier={LARGEST_TEXT}
      placeholderTextColor={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}
      underlineColorAndroid="transparent"
      {...props}
      style={[styles.input, style]}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    // The frame around a field shows its focus.
    outlineStyle: "solid",
    outlineWidth: 0,
    color: Palette.color.COLOR_ZARNEL_DARK_GREY,
    fontFamily: Palette.fonts.FONT_MULI,
    fontSize: normalizePixel(14),
  },
});
