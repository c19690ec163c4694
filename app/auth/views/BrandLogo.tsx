/*
 * Draws the brand image as a centred square, whose negative bottom margin pulls the content below
 * it closer by 12 normalized pixels.
 */
import { Image } from "expo-image";
import { StyleSheet } from "react-native";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";

export function BrandLogo() {
  return <Image source={AppImages.brandLogo.img} alt="" contentFit="contain" style={styles.logo} />;
}

const styles = StyleSheet.create({
  logo: {
    alignSelf: "center",
    width: normalizePixel(53),
    height: normalizePixel(53),
    marginTop: normalizePixel(24),
    marginBottom: normalizePixel(-12),
  },
});
