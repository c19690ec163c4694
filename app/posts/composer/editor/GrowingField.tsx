import { StyleSheet } from "react-native";
import { FormTextInput } from "@/components/form/FormTextInput";
import { normalizePixel } from "@/core/look/metrics";
import { growsWithText } from "@/platform/keyboard/growsWithText";

interface GrowingFieldProps {
  text: string;
  placeholder: string;
  /** In design units. */
  minHeight: number;
  onChangeText(text: string): void;
  onFocus(): void;
}

/** Grows with its text up to a few lines more, and then scrolls inside. */
export function GrowingField({ text, placeholder, minHeight, ...events }: GrowingFieldProps) {
  const textStyle = [styles.text, { minHeight: normalizePixel(minHeight) }];
  return (
    <FormTextInput
      {...events}
      multiline
      withoutKeyboardToolbar
      props={{ input: text, placeholder, viewStyle: styles.box, textStyle }}
    />
  );
}

const styles = StyleSheet.create({
  box: { height: "auto", marginTop: 0, borderWidth: 0 },
  // Sized by its text, where a form's field fills its box.
  text: { ...growsWithText, flex: -1, maxHeight: normalizePixel(180) },
});
