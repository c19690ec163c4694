/*
 * Draws a centred message with an optional picture above it, for the lists of the Sirenta screens.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** No server keeps emergency contacts yet, so this is all that their lists show. */
export function EmptyList({ text = "No list available", picture }: { text?: string; picture?: ReactNode }) {
  // The text is translated here, so callers pass the untranslated English. Leaving it out gives
  // the default, while an empty string would be taken as given.
  return (
    <View style={styles.view}>
      {picture}
      <AppText centered color={Palette.color.COLOR_WARM_GREY}>
        {translate(text)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  view: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: normalizePixel(12),
    paddingHorizontal: normalizePixel(50),
  },
});
