/*
 * Draws a shortcut as a bordered pill that can hold a picture, a custom icon, a title and a badge
 * dot, in this order. Each part is optional and independent of the others. State and navigation
 * stay with the caller, which gets only the press.
 */
import { Image } from "expo-image";
import type { ReactNode } from "react";
import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface QuickLinkButtonProps {
  title?: string;
  /** Names a pill without a title for screen readers. */
  label?: string;
  /** A picture of `AppImages`. */
  imagePath?: number;
  /**
   * Drawn beside the picture, not instead of it, when both are given.
   */
  icon?: ReactNode;
  /**
   * The dot has the theme's colour and says nothing to screen readers, so `label` has to carry its
   * meaning where it matters.
   */
  showBadgeDot?: boolean;
  /**
   * Each part is applied after the pill's own style and overrides it.
   */
  style?: {
    viewStyle?: StyleProp<ViewStyle>;
    textStyle?: StyleProp<TextStyle>;
    imageStyle?: StyleProp<ImageStyle>;
  };
  onPress(): void;
}

/** A pill-shaped shortcut. It keeps its own distance to the next one in a row. */
export function QuickLinkButton({
  title,
  label,
  imagePath,
  icon,
  showBadgeDot,
  style,
  onPress,
}: QuickLinkButtonProps) {
  const themeColor = useThemeColor();
  // The picture is tested against undefined because it is a number: with a plain `&&`, a 0 would
  // be rendered as bare text outside a `Text`. An empty title is left out too, so it adds no extra
  // gap.
  return (
    <Touchable label={label} onPress={onPress} style={[styles.pill, style?.viewStyle]}>
      {imagePath !== undefined && (
        <Image alt="" source={imagePath} contentFit="contain" style={[styles.picture, style?.imageStyle]} />
      )}
      {icon}
      {title ? (
        <AppText font="bold" size={12} color={Palette.color.COLOR_BROWNIES_GREY} style={style?.textStyle}>
          {title}
        </AppText>
      ) : null}
      {showBadgeDot && <View style={[styles.dot, { backgroundColor: themeColor }]} />}
    </Touchable>
  );
}

/**
 * The radius of 50 exceeds half the minimum height of 36, which gives fully round ends. The dot is
 * absolute and so does not shift the centred content when it appears.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: normalizePixel(6),
    minHeight: normalizePixel(36),
    marginEnd: normalizePixel(15),
    paddingHorizontal: normalizePixel(14),
    borderWidth: 1,
    borderRadius: normalizePixel(50),
    borderColor: Palette.color.COLOR_BORDER_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  picture: { width: normalizePixel(20), height: normalizePixel(20) },
  dot: {
    position: "absolute",
    top: normalizePixel(5),
    right: normalizePixel(8),
    width: normalizePixel(6),
    height: normalizePixel(6),
    borderRadius: normalizePixel(3),
  },
});
