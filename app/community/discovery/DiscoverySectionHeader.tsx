/*
 * Draws the heading of a section: the title, an optional action at its right and an optional
 * subtitle below. It translates nothing itself and shows the texts as they come in.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface DiscoverySectionHeaderProps {
  /** Already translated, like the other texts. */
  title: string;
  /**
   * An empty string counts as no subtitle and takes up no line.
   */
  subtitle?: string;
  /**
   * The spoken label joins the action to the section, so "See all" in a section "Trending" is
   * announced as "See all: Trending". That tells apart equal actions of several sections on one
   * screen.
   */
  action?: { title: string; onPress(): void };
}

export function DiscoverySectionHeader({ title, subtitle, action }: DiscoverySectionHeaderProps) {
  const themeColor = useThemeColor();
  return (
    <View style={styles.header}>
      <View style={styles.line}>
        <AppText role="heading" font="bold" size={20} style={CommonStyles.defaultFlex}>
          {title}
        </AppText>
        {action && (
          <Touchable label={`${action.title}: ${title}`} hitSlop={12} onPress={action.onPress}>
            <AppText font="bold" size={12} color={themeColor}>
              {action.title}
            </AppText>
          </Touchable>
        )}
      </View>
      {subtitle ? (
        <AppText size={12} color={Palette.color.COLOR_WARM_GREY}>
          {subtitle}
        </AppText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: normalizePixel(20), paddingVertical: normalizePixel(10) },
  line: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
});
