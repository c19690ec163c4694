/*
 * Gives the shared text input the padding and defaults of this form, with one label for both the
 * placeholder and screen readers.
 */
import { StyleSheet, type TextInputProps } from "react-native";
import { AppTextInput } from "@/components/form/AppTextInput";
import { normalizePixel } from "@/core/look/metrics";
import { growsWithText } from "@/platform/keyboard/growsWithText";

/** An input without a frame, for the form's two boxes. */
export function PlainInput({ label, style, ...props }: TextInputProps & { label: string }) {
  // `props` follows the defaults, so a caller's placeholder replaces the label. `style` is taken
  // out and put last, where it adds to the padding instead of replacing it.
  return (
    <AppTextInput
      aria-label={label}
      placeholder={label}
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
  },
  multiline: { ...growsWithText, minHeight: normalizePixel(110), textAlignVertical: "top" },
});
