import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { RoundIconButton } from "@/posts/model/items/board/RoundIconButton";

const PICTURES = new Map([
  ["0011", AppImages.doc],
  ["0021", AppImages.excel],
  ["0031", AppImages.ppt],
  ["0040", AppImages.teams],
  ["0070", AppImages.zoom],
  ["0080", AppImages.netflix],
  ["0090", AppImages.spotify],
  ["0100", AppImages.pdf],
]);

/** The picture of a row of `MockPostWebUrlSchemes`; the web page's for any other id. */
export const linkTypePicture = (id = "") => (PICTURES.get(id) ?? AppImages.ic_web_url).img;

/** A link type's picture, which is a button when it has something to do. */
export function LinkTypeIcon({ id, onPress }: { id?: string; onPress?(): void }) {
  const picture = <Image alt="" source={linkTypePicture(id)} contentFit="contain" style={styles.picture} />;
  return (
    <View style={styles.plate}>
      {onPress ? (
        <RoundIconButton label={translate("Link type")} imageView={picture} onPress={onPress} />
      ) : (
        picture
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The web page's picture is dark, like the strips that it stands on.
  plate: {
    padding: normalizePixel(2),
    borderRadius: normalizePixel(7),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  picture: { width: normalizePixel(20), height: normalizePixel(20) },
});
