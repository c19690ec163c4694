/*
 * Shows a short text action that fills the header's height. While disabled it is grey even if a
 * `color` is given; otherwise that colour wins over the theme's.
 */
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { Touchable } from "./Touchable";

interface HeaderTextButtonProps {
  title: string;
  onPress(): void;
  disabled?: boolean;
  color?: string;
}

/** A header's action as a word in the theme colour, such as "Save". */
export function HeaderTextButton({ title, onPress, disabled, color }: HeaderTextButtonProps) {
  const themeColor = useThemeColor();
  return (
    <Touchable onPress={onPress} disabled={disabled} style={styles.button}>
      <AppText
        font="bold"
        numberOfLines={1}
        adjustsFontSizeToFit
        color={disabled ? Palette.color.COLOR_PINKISH_GREY : (color ?? themeColor)}
      >
        {title}
      </AppText>
    </Touchable>
  );
}

/**
 * Of the width of 110, the padding takes 32, which leaves at most 78 for the title. A longer one
 * shrinks to stay on its single line.
 */
const styles = StyleSheet.create({
  button: {
    justifyContent: "center",
    height: "100%",
    maxWidth: normalizePixel(110),
    paddingHorizontal: normalizePixel(16),
  },
});
