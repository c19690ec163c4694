/*
 * Draws a full-width button in the theme colour, which `HOCtheme` hands in beside the caller's own
 * props. The look is layered in a style array, where later entries win: the shared button, the
 * theme colour, the caller's view style, then the disabled and hidden looks.
 */
import type { StyleProp, TextStyle, ViewStyle } from "react-native";
import { AppText } from "./AppText";
import { CommonStyles } from "./CommonStyles";
import { HOCtheme } from "./HOCtheme";
import { Touchable } from "./Touchable";
import { textColorOn } from "./useThemeColor";

interface ThemedButtonProps {
  title: string;
  /**
   * Without a `style`, `disabled` is still passed to the touch surface.
   */
  onPress(): void;
  /** The button only looks disabled when it has a `style`. */
  disabled?: boolean;
  /** Needs a `style`. */
  hide?: boolean;
  /**
   * An empty object is enough to switch on the disabled and hidden looks.
   */
  style?: { viewStyle?: StyleProp<ViewStyle>; textStyle?: StyleProp<TextStyle> };
}

/** The wide main button of forms and dialogs. */
export const ThemedButton = HOCtheme<ThemedButtonProps>(
  ({ title, onPress, disabled, hide, style, themeColor }) => (
    <Touchable
      onPress={onPress}
      disabled={disabled}
      style={[
        CommonStyles.button,
        { backgroundColor: themeColor, borderColor: themeColor },
        style && [
          style.viewStyle,
          disabled && CommonStyles.buttonDisabled,
          hide && CommonStyles.hideComponent,
        ],
      ]}
    >
      <AppText
        font="bold"
        numberOfLines={3}
        style={[CommonStyles.text, { color: textColorOn(themeColor) }, style?.textStyle]}
      >
        {title}
      </AppText>
    </Touchable>
  ),
);
