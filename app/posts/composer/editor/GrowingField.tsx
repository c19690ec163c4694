import { useState } from "react";
import { StyleSheet } from "react-native";
import { FormTextInput } from "@/components/FormTextInput";
import { normalizePixel } from "@/core/look/metrics";

/** A field grows with its text up to 150, then jumps to its full height and scrolls inside. */
const fieldHeight = (contentHeight: number) => (contentHeight > 150 ? 180 : Math.max(50, contentHeight));

interface GrowingFieldProps {
  text: string;
  placeholder: string;
  /** In design units. */
  minHeight: number;
  onChangeText(text: string): void;
  onFocus(): void;
}

export function GrowingField({ text, placeholder, minHeight, ...events }: GrowingFieldProps) {
  const [contentHeight, setContentHeight] = useState(0);
  const height = Math.max(fieldHeight(contentHeight), normalizePixel(minHeight));
  return (
    <FormTextInput
      {...events}
      multiline
      withoutKeyboardToolbar
      props={{ input: text, placeholder, viewStyle: [styles.borderless, { height }] }}
      onContentSizeChange={({ nativeEvent }) => setContentHeight(nativeEvent.contentSize.height)}
    />
  );
}

const styles = StyleSheet.create({
  borderless: { marginTop: 0, borderWidth: 0 },
});
