import { StyleSheet, TextInput, type TextInputProps } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { growsWithText } from "@/platform/keyboard/growsWithText";

/** An input without a frame, for the form's two boxes. */
export function PlainInput({ label, style, ...props }: TextInputProps & { label: string }) {
  return (
    <TextInput
      aria-label={label}
      placeholder={label}
      placeholderTextColor={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}
      autoCapitalize="none"
      autoCorrect={false}
      {...props}
      style={[styles.input, props.multiline && styles.multiline, style]}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    padding: normalizePixel(14),
    // The box's border shows the focus.
    outlineStyle: "solid",
    outlineWidth: 0,
    color: Palette.color.COLOR_ZARNEL_DARK_GREY,
    fontFamily: Palette.fonts.FONT_MULI,
    fontSize: normalizePixel(14),
  },
  multiline: { ...growsWithText, minHeight: normalizePixel(110), textAlignVertical: "top" },
});
