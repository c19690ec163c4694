import { Text, type TextProps } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

const fontFamilies = {
  regular: Palette.fonts.FONT_MULI,
  semiBold: Palette.fonts.FONT_MULI_SEMI_BOLD,
  bold: Palette.fonts.FONT_MULI_BOLD,
  italic: Palette.fonts.FONT_MULI_ITALIC,
  boldItalic: Palette.fonts.FONT_MULI_BOLD_ITALIC,
  black: Palette.fonts.FONT_LATO_BLACK,
  script: Palette.fonts.FONT_PACIFICO,
};

export interface AppTextProps extends TextProps {
  font?: keyof typeof fontFamilies;
  /** In design units. */
  size?: number;
  color?: string;
  centered?: boolean;
}

/** Text in the app's own fonts. Weight comes from `font`: Android ignores `fontWeight` on loaded fonts. */
export function AppText({
  font = "regular",
  size = 14,
  color = Palette.color.COLOR_ZARNEL_DARK_GREY,
  centered,
  style,
  ...props
}: AppTextProps) {
  return (
    <Text
      maxFontSizeMultiplier={1.3}
      {...props}
      style={[
        { fontFamily: fontFamilies[font], fontSize: normalizePixel(size), color },
        centered && { textAlign: "center" },
        style,
      ]}
    />
  );
}
