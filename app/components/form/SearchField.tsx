/*
 * Presets FormTextInput for searching and keeps no state of its own. The value comes from the
 * caller and typed text goes back through `onChangeText`; filtering or querying is left to the
 * caller.
 */
import type { Ref } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Icon } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { FormTextInput, type FormTextInputHandle } from "./FormTextInput";

interface SearchFieldProps {
  value: string;
  placeholder: string;
  onChangeText(text: string): void;
  onSubmitEditing?(text: string): void;
  onEndEditingText?(text: string): void;
  /**
   * Extra notice for the reset button, after the field has been cleared.
   */
  onResetText?(): void;
  onFocus?(): void;
  autoFocus?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<FormTextInputHandle>;
}

/** The form field as a search box: a magnifier, a reset button and "search" as the return key. */
export function SearchField({ value, placeholder, style, ...events }: SearchFieldProps) {
  // The events, `autoFocus` and `ref` are spread first, so the search settings after them hold.
  // The caller's `style` comes after the box style and can override its height or background.
  return (
    <FormTextInput
      {...events}
      autoCorrect={false}
      returnKeyType="search"
      props={{
        input: value,
        placeholder,
        withReset: true,
        leftView: <Icon name="search" size={18} style={styles.magnifier} />,
        viewStyle: [styles.box, style],
      }}
    />
  );
}

const styles = StyleSheet.create({
  box: { height: normalizePixel(44), marginTop: 0, backgroundColor: Palette.color.COLOR_WHITE },
  magnifier: { marginEnd: normalizePixel(8) },
});
