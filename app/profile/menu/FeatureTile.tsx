/*
 * Draws one feature as a gradient tile, with its picture beside its title, and runs the feature's
 * own open on a tap.
 */
import { Image } from "expo-image";
import { LinearGradient } from "expo-linear-gradient";
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { textColorOn, useThemeColor } from "@/components/hooks/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";
import type { Feature } from "./featureTiles";

export function FeatureTile({ title, picture, gradient, open }: Feature) {
  // Follows the theme colour and not the tile's gradient, so the titles of all tiles share one
  // colour.
  const textColor = textColorOn(useThemeColor());
  // The empty alt marks the picture as decoration, since the title next to it already names the
  // tile.
  return (
    <Touchable onPress={open} style={styles.cell}>
      <LinearGradient colors={gradient} style={styles.tile}>
        <Image alt="" source={picture} contentFit="contain" style={styles.picture} />
        <AppText font="bold" size={13} color={textColor} style={CommonStyles.defaultFlex}>
          {title}
        </AppText>
      </LinearGradient>
    </Touchable>
  );
}

/**
 * Before scaling, the 32 high picture is centred in a 64 high tile, with 16 free above and below.
 * The padding of 6 around each cell puts neighbouring tiles 12 apart.
 */
const styles = StyleSheet.create({
  // Half a row, so that a tile without a neighbour leaves an empty cell.
  cell: { width: "50%", padding: normalizePixel(6) },
  tile: {
    flexDirection: "row",
    alignItems: "center",
    // "Marketplace" fits in one line of the largest text.
    gap: normalizePixel(8),
    height: normalizePixel(64),
    paddingHorizontal: normalizePixel(10),
    borderRadius: normalizePixel(12),
  },
  picture: { width: normalizePixel(32), height: normalizePixel(32) },
});
