/*
 * Draws the button of one community tab: a glyph when an icon pair is given, otherwise the
 * community's logo with its initials as the title, and a small marker below. Focus picks the
 * colour of the glyph, of the ring around the logo and of the marker. The colour of the initials
 * follows its own path: it starts from the values in the session and is read again when the screen
 * gains focus.
 */
import { useCallback, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AvatarImage } from "@/components/AvatarImage";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon, type IconName } from "@/components/Icon";
import { AppSession } from "@/core/AppSession";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { getThemeColor3, getThemeColor4 } from "@/core/theme/themeColors";

/**
 * The icon colour counts only when a tab background is set too. With a background of "#000" and an
 * icon colour of "#eee" the result is "#eee"; if either one is missing or empty, it is white.
 */
const initialsColorOf = (tabBackground?: string, tabIcon?: string) =>
  (tabBackground && tabIcon) || Palette.color.COLOR_WHITE;

/**
 * The session values are at hand at once, so the first render needs no wait; the awaited theme
 * colours replace them on focus. The empty dependency list keeps the callback the same between
 * renders.
 */
function useInitialsColor() {
  const { tabBackgroundColor, tabIconColor } = AppSession.getInstance();
  const [color, setColor] = useState(initialsColorOf(tabBackgroundColor, tabIconColor));
  useOnFocus(
    useCallback(async () => setColor(initialsColorOf(await getThemeColor3(), await getThemeColor4())), []),
  );
  return color;
}

interface CommunityTabIconProps {
  focused: boolean;
  /** Without them the tab shows the community's logo. */
  icons?: readonly [filled: IconName, outline: IconName];
  community: CommunityInfoBean;
}

/**
 * The marker is laid out whether or not the tab has focus and merely gains a background with it,
 * so the icon above does not move when the user changes tabs.
 */
export function CommunityTabIcon({ focused, icons, community }: CommunityTabIconProps) {
  const themeColor = useThemeColor();
  const initialsColor = useInitialsColor();
  const color = focused ? themeColor : Palette.color.COLOR_PINKISH_GREY;
  return (
    <View style={styles.tab}>
      <View style={styles.icon}>
        {icons ? (
          <Icon name={icons[focused ? 0 : 1]} size={20} color={color} />
        ) : (
          <AvatarImage
            size={normalizePixel(25)}
            source={{ uri: getMediaURL(community.logo) }}
            title={getInitials(community.cmntTitle ?? "")}
            imageViewStyle={[styles.ring, { borderColor: color }]}
            textStyle={{ color: initialsColor }}
          />
        )}
      </View>
      <View style={[styles.marker, focused && { backgroundColor: themeColor }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { alignItems: "center", gap: normalizePixel(3) },
  icon: { height: normalizePixel(25), justifyContent: "center" },
  ring: { borderWidth: 1 },
  marker: { width: normalizePixel(3), height: normalizePixel(3) },
});
