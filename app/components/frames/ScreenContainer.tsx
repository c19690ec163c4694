/*
 * Lays out a screen as a header bar with the content below it. `ScreenContainer` takes care of the
 * insets, reports whether the background is dark and passes its props on to `HeaderBar`, which
 * draws the back button, the title and the right-hand content. The caller's styles stand last in
 * the style lists, so they override the defaults.
 */
import { BottomTabBarHeightContext } from "@react-navigation/bottom-tabs";
import { type ReactNode, useContext } from "react";
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { useReportDarkTheme } from "@/components/hooks/useReportDarkTheme";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { lumaIsDark } from "@/core/theme/luma";
import { device } from "@/platform/device";

export interface ScreenContainerProps {
  /** Its background colour also decides whether the screen counts as dark. */
  style?: StyleProp<ViewStyle>;
  /**
   * Leaves out the back button and the title too. The top inset stays, as it belongs to the outer
   * frame.
   */
  hideTopBar?: boolean;
  containerHeaderStyle?: StyleProp<ViewStyle>;
  /**
   * Goes to the left and the right side alike, which keeps the title centred between them.
   */
  sideContainer?: StyleProp<ViewStyle>;
  /**
   * Wins over `goBack`. The left side keeps its width.
   */
  hideBackButton?: boolean;
  /** Without it there is no back button. */
  goBack?(): void;
  /**
   * Replaces the default icon, and `color` then has no effect.
   */
  backIcon?: ReactNode;
  backButtonStyle?: StyleProp<ViewStyle>;
  backLabel?: string;
  /** The colour of the default back icon. */
  color?: string;
  headerTitle?: string;
  headerTitleStyle?: StyleProp<TextStyle>;
  headerTitleContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Drawn below the title, not in its place.
   */
  centerHeaderView?: ReactNode;
  rightContent?: ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** Leaves out the padding around the content, for lists that run from edge to edge. */
  edgeToEdge?: boolean;
  children?: ReactNode;
}

/** The standard screen frame: a white header bar above the content. */
export function ScreenContainer(props: ScreenContainerProps) {
  const insets = useSafeAreaInsets();
  // `flatten` merges nested style lists, with the later entry winning, and gives undefined when
  // there is no style.
  const background = StyleSheet.flatten(props.style)?.backgroundColor;
  // No background, or a platform colour that is an object and not a string, counts as not dark.
  useReportDarkTheme(typeof background === "string" && lumaIsDark(background));

  // A tab bar below already keeps the screen clear of the phone's lower edge.
  const bottomInset = useContext(BottomTabBarHeightContext) === undefined ? insets.bottom : 0;
  // The larger of gap and inset becomes the padding, not their sum: a gap of 25 and an inset of 34
  // give 34. Above a tab bar the inset counts as 0, so only the gap is left.
  const bottomGap = props.edgeToEdge ? 0 : normalizePixel(device.os === "ios" ? 25 : 20);
  return (
    <View style={[styles.frame, { paddingTop: insets.top }, props.style]}>
      {!props.hideTopBar && <HeaderBar {...props} />}
      <View
        style={[
          styles.content,
          !props.edgeToEdge && styles.padded,
          { paddingBottom: Math.max(bottomGap, bottomInset) },
          props.contentContainerStyle,
        ]}
      >
        {props.children}
      </View>
    </View>
  );
}

/**
 * Both sides are drawn even when empty and share a minimum width, so the title stays in the
 * middle. Right-hand content wider than that minimum moves it to the left.
 */
function HeaderBar(props: ScreenContainerProps) {
  const { goBack, color = Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY } = props;
  return (
    <View style={[styles.bar, props.containerHeaderStyle]}>
      <View style={[styles.side, props.sideContainer]}>
        {goBack && !props.hideBackButton && (
          <Touchable
            label={props.backLabel ?? translate("Back")}
            onPress={goBack}
            style={[CommonStyles.topBarButton, styles.back, props.backButtonStyle]}
          >
            {props.backIcon ?? <Icon name="chevron-back" color={color} />}
          </Touchable>
        )}
      </View>
      <View style={[styles.titleColumn, props.headerTitleContainerStyle]}>
        {props.headerTitle ? (
          <AppText
            role="heading"
            font="semiBold"
            size={18}
            centered
            numberOfLines={2}
            style={props.headerTitleStyle}
          >
            {props.headerTitle}
          </AppText>
        ) : null}
        {props.centerHeaderView}
      </View>
      <View style={[styles.side, styles.right, props.sideContainer]}>{props.rightContent}</View>
    </View>
  );
}

/**
 * The content comes after the bar and would be painted over its shadow without the bar's `zIndex`.
 */
const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: Palette.color.COLOR_WHITE },
  content: { flex: 1, backgroundColor: Palette.color.COLOR_WHITE_TWO },
  padded: { paddingHorizontal: normalizePixel(20) },
  bar: {
    zIndex: 1,
    flexDirection: "row",
    alignItems: "center",
    height: normalizePixel(65),
    backgroundColor: Palette.color.COLOR_WHITE,
    boxShadow: "0 2px 4px rgba(0, 0, 0, 0.06)",
  },
  side: { minWidth: normalizePixel(50), height: "100%", justifyContent: "center" },
  back: { width: normalizePixel(50) },
  right: { alignItems: "flex-end" },
  titleColumn: { flex: 1, alignItems: "center", justifyContent: "center" },
});
