/*
 * Stacks an image, a custom view and a title inside one pressable surface. Any of the three may be
 * missing, and the image and the custom view share one square box of the same size. The surface is
 * chosen by `useGestureTouchable`, while role, label and press handling are the same for both
 * kinds.
 */
import { Image, type ImageProps } from "expo-image";
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from "react-native";
import { Pressable as GesturePressable } from "react-native-gesture-handler";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { Touchable } from "./Touchable";

interface ImageButtonProps {
  imagePath?: ImageProps["source"];
  /**
   * Drawn below the image if both are given, not in place of it.
   */
  imageView?: ReactNode;
  /** In design units. */
  size?: number;
  title?: string;
  /** For a button without a title. */
  label?: string;
  numberOfLines?: number;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  onPress?(): void;
  /** Inside a gesture-driven container, plain touches don't reach the button. */
  useGestureTouchable?: boolean;
}

/** A pressable picture with an optional title under it. */
export function ImageButton(props: ImageButtonProps) {
  const { imagePath, imageView, size = 24, title, textStyle, disabled } = props;
  // The fading to 0.4 belongs to this box, so it dims the pictures but not the title.
  const box = { width: normalizePixel(size), height: normalizePixel(size), opacity: disabled ? 0.4 : 1 };
  // Both kinds must accept the props passed below, hence `aria-label` rather than a `label` prop.
  // Switching the flag on a mounted button changes the component type, so React mounts the content
  // anew.
  const Surface = props.useGestureTouchable ? GesturePressable : Touchable;
  return (
    <Surface
      role="button"
      aria-label={props.label ?? title}
      disabled={disabled}
      onPress={() => props.onPress?.()}
    >
      <View style={[styles.centred, props.style]}>
        {imagePath ? <Image source={imagePath} contentFit="contain" style={box} /> : null}
        {imageView ? <View style={[styles.centred, box]}>{imageView}</View> : null}
        {title ? (
          <AppText
            adjustsFontSizeToFit
            numberOfLines={props.numberOfLines}
            style={[CommonStyles.text, textStyle && disabled ? styles.disabledTitle : null, textStyle]}
          >
            {title}
          </AppText>
        ) : null}
      </View>
    </Surface>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: "center", justifyContent: "center" },
  disabledTitle: { color: Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY },
});
