import { Text, type TextProps } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { device } from "@/platform/device";

const fontFamilies = {
  regular: Palette.fonts.FONT_MULI,
  semiBold: Palette.fonts.FONT_MULI_SEMI_BOLD,
  bold: Palette.fonts.FONT_MULI_BOLD,
  italic: Palette.fonts.FONT_MULI_ITALIC,
  boldItalic: Palette.fonts.FONT_MULI_BOLD_ITALIC,
  black: Palette.fonts.FONT_LATO_BLACK,
  script: Palette.fonts.FONT_PACIFICO,
};

/** How much the system's setting may enlarge a text, which has to stay within its button or field. */
export const LARGEST_TEXT = 1.3;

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
  ellipsizeMode,
  ...props
}: AppTextProps) {
  // Android shortens only a single line in the middle; several lines it would cut off without a mark.
  const endsWithDots = device.os === "android" && ellipsizeMode === "middle" && props.numberOfLines !== 1;
  return (
    <Text
      maxFontSizeMultiplier={LARGEST_TEXT}
      {...props}
      ellipsizeMode={endsWithDots ? "tail" : ellipsizeMode}
      style={[
        { fontFamily: fontFamilies[font], fontSize: normalizePixel(size), color },
        centered && { textAlign: "center" },
        style,
      ]}
    />
  );
}
