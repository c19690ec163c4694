/*
 * Draws a blue, translated "Try Again" text as a button. It keeps no state: a tap runs the
 * caller's `onPress`, and the caller must start the load again and swap this out.
 */
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { Touchable } from "./Touchable";

/** Takes the place of a skeleton or spinner whose load has failed. */
export function TryAgain({ onPress }: { onPress(): void }) {
  return (
    <Touchable onPress={onPress} style={styles.button}>
      <AppText font="semiBold" color={Palette.color.defaultBlue}>
        {translate("Try Again")}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { alignItems: "center", padding: normalizePixel(20) } });
