/*
 * Renders a labelled multi-line text box whose text is held by the caller. Edits leave through
 * `onTextChange` and come back as `input`; the only state kept here is the focus, which colours
 * the frame and drives the keyboard toolbar hook.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { AppTextInput } from "@/components/form/AppTextInput";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";
import { useKeyboardToolbar } from "@/platform/keyboard/keyboardToolbar";
import { fieldStyles, Labelled } from "./Labelled";

interface DescriptionTextAreaProps {
  label: string;
  input: string;
  placeholder: string;
  /**
   * Handed to the input as its `maxLength`; the item form passes 500 for a description.
   */
  maxInputLength: number;
  onTextChange(text: string): void;
}

export function DescriptionTextArea({
  label,
  input,
  placeholder,
  maxInputLength,
  onTextChange,
}: DescriptionTextAreaProps) {
  const [isFocused, setFocused] = useState(false);
  const themeColor = useThemeColor();
  // Runs on each render, so the hook hears of every focus change that `onFocus` and `onBlur`
  // record.
  useKeyboardToolbar(isFocused);
  return (
    <Labelled label={label}>
      <AppTextInput
        multiline
        enablesReturnKeyAutomatically
        autoCapitalize="none"
        autoCorrect={false}
        aria-label={label}
        value={input}
        maxLength={maxInputLength}
        placeholder={placeholder}
        onChangeText={onTextChange}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[
          fieldStyles.box,
          fieldStyles.text,
          styles.area,
          isFocused ? { borderColor: themeColor } : fieldStyles.resting,
        ]}
      />
    </Labelled>
  );
}

const styles = StyleSheet.create({
  area: { minHeight: normalizePixel(135), padding: normalizePixel(15), textAlignVertical: "top" },
});
