/*
 * Draws a text in one of two looks, a bold heading or a detail text, picked by `detail`. The
 * caller's props are spread after the defaults, so a passed size or colour wins. A passed style
 * comes last in its list and can override the margins.
 */
import { StyleSheet } from "react-native";
import type { AppTextProps } from "@/components/AppText";
import { AppText } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** The question or heading above a group of fields; with `detail`, the smaller text under one. */
export function Prompt({ detail, style, ...text }: AppTextProps & { detail?: boolean }) {
  return detail ? (
    <AppText color={Palette.color.COLOR_BROWNIES_GREY} {...text} style={[styles.detail, style]} />
  ) : (
    <AppText
      role="heading"
      font="bold"
      size={18}
      color={Palette.color.COLOR_LIGHT_BLACK}
      {...text}
      style={[styles.heading, style]}
    />
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: normalizePixel(28) },
  detail: { marginTop: normalizePixel(10), lineHeight: normalizePixel(20) },
});
