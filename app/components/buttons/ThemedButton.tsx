/*
 * Renders the button that confirms a form or dialog, coloured by the theme that `HOCtheme`
 * supplies. Its title wraps to three lines at most.
 */
import type { StyleProp, TextStyle, ViewStyle } from "react-native";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { HOCtheme } from "@/components/frames/HOCtheme";
import { textColorOn } from "@/components/hooks/useThemeColor";
import { Touchable } from "./Touchable";

/**
 * The text colour is derived from the theme colour, not from the background in `viewStyle`. A
 * caller that changes the background may need to set a matching colour in `textStyle`, which comes
 * last and wins.
 */
interface ThemedButtonProps {
  title: string;
  onPress(): void;
  /** The button only looks disabled when it has a `style`. */
  disabled?: boolean;
  /** Needs a `style`. */
  hide?: boolean;
  /**
   * The disabled grey comes after `viewStyle`, so it also covers a background set there.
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
