/*
 * Draws the small rounded count that a chat row lays over its picture.
 */
import { type StyleProp, StyleSheet, type TextStyle } from "react-native";
import { AppText } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** A number of unread messages. It draws nothing for 0. */
export function UnreadPill({ count, style }: { count?: number | null; style?: StyleProp<TextStyle> }) {
  // Null and undefined are treated like 0. Other counts are shown as they come, with no upper
  // limit here.
  if (!count) return null;
  // `style` comes after the pill's own, so the caller can position it and override any of its
  // values.
  return (
    <AppText font="bold" size={11} centered numberOfLines={1} style={[styles.pill, style]}>
      {count}
    </AppText>
  );
}

const styles = StyleSheet.create({
  pill: {
    minWidth: normalizePixel(19),
    overflow: "hidden",
    paddingHorizontal: normalizePixel(4),
    lineHeight: normalizePixel(17),
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    borderColor: Palette.color.COLOR_WHITE,
    backgroundColor: Palette.color.COLOR_ZARNEL_APRICOT,
  },
});
