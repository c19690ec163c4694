/*
 * Lays out a header row above a card that fills the rest of the height. One theme colour is chosen
 * for the title and the progress dots; the title part is built first and then put into a plain or
 * a tappable view. A progress length changes the header: it brings the dots and takes away the
 * right-hand area.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { Touchable } from "@/components/buttons/Touchable";
import { useReportDarkTheme } from "@/components/hooks/useReportDarkTheme";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { ProgressDots } from "@/components/pager/ProgressDots";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

export interface ThemedScreenContainerProps {
  style?: StyleProp<ViewStyle>;
  /** Without it there is no back arrow. */
  goBack?(): void;
  /**
   * Stands after the back arrow, not in its place.
   */
  leftContent?: ReactNode;
  leftContentStyle?: StyleProp<ViewStyle>;
  headerTitle?: string;
  headerTitleStyle?: StyleProp<TextStyle>;
  headerTitleContainerStyle?: StyleProp<ViewStyle>;
  /** Drawn in place of the title and the dots. */
  customHeaderTitleView?: ReactNode;
  /**
   * Makes the whole title area tappable. Without it `onChangeTitleButton` is not called.
   */
  enableTitleOnClick?: boolean;
  onChangeTitleButton?(): void;
  /**
   * The number of dots; 0 counts as none. With a custom title view the dots are not drawn, but a
   * length still removes `rightContent`.
   */
  progressLength?: number;
  progressPosition?: number;
  /** Only drawn when there are no dots. */
  rightContent?: ReactNode;
  rightContentStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /**
   * An empty text falls back to the stored theme colour, as undefined does.
   */
  customThemeColor?: string;
  children?: ReactNode;
}

/** The frame of the tab roots and of multi-step flows: a title in the theme colour above a card. */
export function ThemedScreenContainer(props: ThemedScreenContainerProps) {
  const { goBack, progressLength } = props;
  // Only the top inset is used here. Content that must stay clear of the lower edge has to see to
  // that itself.
  const insets = useSafeAreaInsets();
  // Called even when a custom colour is given, because hooks must run in the same order at every
  // render.
  const storedColor = useThemeColor();
  const themeColor = props.customThemeColor || storedColor;
  // The screen counts as light whatever background `style` sets.
  useReportDarkTheme(false);

  // Null or undefined gives the default title, while `false` would leave the area empty. The end
  // margin pulls the centred dots to the left, further with a back arrow (54 against 30), since
  // the arrow pushes the title area to the right.
  const title = props.customHeaderTitleView ?? (
    <>
      <AppText
        role="heading"
        font="semiBold"
        size={20}
        color={themeColor}
        numberOfLines={1}
        style={props.headerTitleStyle}
      >
        {props.headerTitle}
      </AppText>
      {progressLength ? (
        <ProgressDots
          position={props.progressPosition ?? 0}
          length={progressLength}
          themeColor={themeColor}
          style={[styles.dots, { marginEnd: normalizePixel(goBack ? 54 : 30) }]}
        />
      ) : null}
    </>
  );
  // Shared by both branches below, so the title keeps its place whether it can be tapped or not.
  const titleStyle = [styles.titleArea, props.headerTitleContainerStyle];

  return (
    <View style={[styles.frame, { paddingTop: insets.top }, props.style]}>
      <View style={styles.header}>
        <View style={[styles.left, props.leftContentStyle]}>
          {goBack && (
            <IconButton
              icon="chevron-back"
              label={translate("Back")}
              color={Palette.color.COLOR_PINKISH_GREY}
              onPress={goBack}
            />
          )}
          {props.leftContent}
        </View>
        {props.enableTitleOnClick ? (
          <Touchable onPress={props.onChangeTitleButton} style={titleStyle}>
            {title}
          </Touchable>
        ) : (
          <View style={titleStyle}>{title}</View>
        )}
        {!progressLength && <View style={[styles.right, props.rightContentStyle]}>{props.rightContent}</View>}
      </View>
      <View style={[styles.card, props.contentStyle]}>{props.children}</View>
    </View>
  );
}

/**
 * `right` keeps its minimum width even when empty, so a long title ends before it.
 */
const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: Palette.color.COLOR_WHITE },
  header: { flexDirection: "row", alignItems: "center", height: normalizePixel(56) },
  left: { flexDirection: "row", alignItems: "center", paddingHorizontal: normalizePixel(15) },
  titleArea: { flex: 1, justifyContent: "center" },
  dots: { alignSelf: "center", marginBottom: normalizePixel(4) },
  right: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "flex-end",
    minWidth: normalizePixel(120),
    paddingHorizontal: normalizePixel(15),
  },
  card: {
    flex: 1,
    padding: normalizePixel(8),
    backgroundColor: Palette.color.COLOR_WHITE_TWO,
    boxShadow: "0 -2px 4px rgba(0, 0, 0, 0.05)",
  },
});
