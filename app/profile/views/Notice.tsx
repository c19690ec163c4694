/*
 * Draws a single centred grey text with wide margins around it; whatever does not fit in two lines
 * is cut off.
 */
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** A short text that stands in place of a list. */
export function Notice({ children }: { children: string }) {
  return (
    <AppText centered size={13} numberOfLines={2} color={Palette.color.COLOR_WARM_GREY} style={styles.notice}>
      {children}
    </AppText>
  );
}

const styles = StyleSheet.create({
  notice: { marginVertical: normalizePixel(40), marginHorizontal: normalizePixel(20) },
});
