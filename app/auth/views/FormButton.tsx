import { Keyboard, StyleSheet } from "react-native";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { textColorOn } from "@/components/hooks/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface FormButtonProps {
  title: string;
  onPress(): void;
  disabled?: boolean;
  /** In place of the theme colour. */
  color?: string;
  textColor?: string;
}

/** A form's button, with room above it and greyed while it is disabled. */
export function FormButton({
  color,
  textColor = color && textColorOn(color),
  onPress,
  ...button
}: FormButtonProps) {
  const shownTextColor = button.disabled ? Palette.color.COLOR_WARM_GREY : textColor;
  return (
    <ThemedButton
      {...button}
      onPress={() => {
        // It would stay up over the spinner and hide what the answer brings.
        Keyboard.dismiss();
        onPress();
      }}
      style={{
        viewStyle: [styles.button, color ? { backgroundColor: color, borderColor: color } : null],
        textStyle: shownTextColor ? { color: shownTextColor } : null,
      }}
    />
  );
}

const styles = StyleSheet.create({ button: { marginTop: normalizePixel(16) } });
