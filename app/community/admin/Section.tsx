/*
 * Wraps its children in a padded white block under an optional heading, and closes with a wide
 * separator.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** A white block of a screen, with a wide separator below. */
export function Section({ title, children }: { title?: string; children: ReactNode }) {
  // The separator stands outside the padded block, so it is not inset by the padding. It also
  // follows the last section of a screen.
  return (
    <>
      <View style={styles.section}>
        {title && (
          <AppText role="heading" font="bold" size={17} style={styles.title}>
            {title}
          </AppText>
        )}
        {children}
      </View>
      <View style={CommonStyles.bigSectionSeparator} />
    </>
  );
}

const styles = StyleSheet.create({
  section: {
    paddingHorizontal: normalizePixel(20),
    paddingVertical: normalizePixel(8),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  title: { marginTop: normalizePixel(10), marginBottom: normalizePixel(6) },
});
