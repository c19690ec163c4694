/*
 * Lays a small disc in the theme's colour, with a star or a shield, over a community's logo.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { CommunityRoleType } from "@/community/model/standing";
import { textColorOn, useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon, type IconName } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/**
 * Doubles as the list of roles that have a badge. Keys match exactly, so "owner" in lower case
 * finds nothing, and neither does "Follower" or a missing role.
 */
const icons = new Map<string, IconName>([
  [CommunityRoleType.OWNER, "star"],
  [CommunityRoleType.ADMIN, "shield-checkmark"],
]);

/** Marks the logo of a community that the user owns or administers. `style` places it. */
export function RoleBadge({ role = "", style }: { role?: string; style?: StyleProp<ViewStyle> }) {
  // Has to run before the early return below, as hooks may not be skipped between renders.
  const color = useThemeColor();
  const icon = icons.get(role);
  if (!icon) return null;
  return (
    <View role="img" aria-label={translate(role)} style={[styles.badge, { backgroundColor: color }, style]}>
      <Icon name={icon} size={9} color={textColorOn(color)} />
    </View>
  );
}

/**
 * Sets no corner, so the caller's `style` must give one. A radius of 8 is just over half of 15 and
 * makes a circle.
 */
const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    alignItems: "center",
    justifyContent: "center",
    width: normalizePixel(15),
    height: normalizePixel(15),
    borderRadius: normalizePixel(8),
    borderWidth: 1,
    borderColor: Palette.color.COLOR_WHITE,
  },
});
