/*
 * Draws a white disc with a lock in it, for laying over a logo.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** Marks the logo of a community that is closed to the user. It sits in the lower right corner. */
export function LockBadge({ size = 20, style }: { size?: number; style?: StyleProp<ViewStyle> }) {
  // Half the scaled side as radius makes the square a circle. The icon is sized from the unscaled
  // value: 20 * 0.6 = 12.
  const side = normalizePixel(size);
  return (
    <View
      role="img"
      aria-label={translate("Private community")}
      style={[styles.badge, { width: side, height: side, borderRadius: side / 2 }, style]}
    >
      <Icon name="lock-closed" size={size * 0.6} />
    </View>
  );
}

/**
 * Being absolute, the badge takes no room in its parent. The caller's `style` comes last and can
 * move it to another corner.
 */
const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    right: 0,
    bottom: 0,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderColor: Palette.color.COLOR_VERY_LIGHT_PINK,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
});
