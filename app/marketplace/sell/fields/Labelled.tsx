import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** A field of the sell form under its label. */
export function Labelled({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={styles.field}>
      <AppText font="semiBold" size={13}>
        {label}
      </AppText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ field: { gap: normalizePixel(6) } });

export const fieldStyles = StyleSheet.create({
  /** The frame that all of the form's inputs share. */
  box: {
    marginTop: 0,
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  resting: { borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY },
  text: {
    // The frame shows the focus.
    outlineStyle: "solid",
    outlineWidth: 0,
    fontFamily: Palette.fonts.FONT_MULI,
    fontSize: normalizePixel(14),
    color: Palette.color.COLOR_BROWNIES_GREY,
  },
});
