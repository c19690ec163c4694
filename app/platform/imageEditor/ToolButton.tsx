/*
 * Draws a round icon button whose label is spoken by screen readers but not shown, with a lighter
 * ground when selected and a faded look when disabled.
 */
import Ionicons from "@expo/vector-icons/Ionicons";
import { type ComponentProps, use } from "react";
import { Pressable, StyleSheet } from "react-native";
import { TranslateContext } from "./texts";

interface Props {
  icon: ComponentProps<typeof Ionicons>["name"];
  /**
   * The untranslated text; the button passes it through `translate` itself, so a caller must not
   * translate it first.
   */
  label: string;
  selected?: boolean;
  disabled?: boolean;
  onPress(): void;
}

export function ToolButton({ icon, label, selected, disabled, onPress }: Props) {
  const translate = use(TranslateContext);
  return (
    <Pressable
      role="button"
      aria-label={translate(label)}
      aria-selected={selected}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, selected && styles.selected, disabled && styles.disabled]}
    >
      <Ionicons name={icon} size={26} color="#fff" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 48, height: 48, borderRadius: 24, alignItems: "center", justifyContent: "center" },
  selected: { backgroundColor: "#ffffff33" },
  disabled: { opacity: 0.35 },
});
