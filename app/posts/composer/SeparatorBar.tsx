/*
 * Draws a thin bar, or a padded band with a centred caption when text is given. Only undefined
 * means no caption: an empty string still gets the padding and an empty text.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

export function SeparatorBar({ text }: { text?: string }) {
  return (
    <View style={[styles.bar, text !== undefined && styles.withText]}>
      {text !== undefined && (
        <AppText font="semiBold" size={12} centered color={Palette.color.COLOR_BROWNIES_GREY}>
          {text}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: normalizePixel(4), backgroundColor: Palette.color.COLOR_WHITE_THREE },
  withText: { padding: normalizePixel(8) },
});
