/*
 * Draws the preferences picture as a top bar button; the picture has an empty `alt`, so the
 * caller's `label`, passed on untranslated, is the only text that names the button.
 */
import { Image } from "expo-image";
import { StyleSheet } from "react-native";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";

export function PreferencesButton({ label, onPress }: { label: string; onPress(): void }) {
  return (
    <Touchable label={label} onPress={onPress} style={CommonStyles.topBarButton}>
      <Image alt="" source={AppImages.icon_preferences.img} contentFit="contain" style={styles.picture} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  picture: { width: normalizePixel(20), height: normalizePixel(20) },
});
