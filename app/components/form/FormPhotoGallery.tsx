/*
 * Shows the photos of a form in a swiper and lets the user drop the current one. The caller owns
 * the list: a removal sends a new array through `onChange` and leaves the old one untouched.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { IconButton } from "@/components/buttons/IconButton";
import { CommonStyles } from "@/components/CommonStyles";
import { ImageSwiper } from "@/components/pager/ImageSwiper";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { type FormPhoto, formPhotoUri } from "@/core/media/formPhotos";

interface FormPhotoGalleryProps {
  photos: readonly FormPhoto[];
  onChange(photos: FormPhoto[]): void;
}

/** A form's photos, with a button that removes the one on show. Nothing while there are none. */
export function FormPhotoGallery({ photos, onChange }: FormPhotoGalleryProps) {
  // The position last reported by the swiper. With three photos and 1 here, the button passes on
  // photos 0 and 2.
  const [shown, setShown] = useState(0);
  // Must stay below `useState`, as hooks have to run in every render.
  if (photos.length === 0) return null;
  // A photo without a URI still gets an entry, so positions in the swiper match those in `photos`.
  return (
    <View style={styles.gallery}>
      <ImageSwiper
        images={photos.map((photo) => ({ uri: formPhotoUri(photo) ?? "" }))}
        onLoadedCurrentImage={setShown}
      />
      <IconButton
        icon="trash-outline"
        label={translate("Remove photo")}
        size={18}
        onPress={() => onChange(photos.filter((_, index) => index !== shown))}
        style={[CommonStyles.topRightButton, styles.remove]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  gallery: { marginTop: normalizePixel(15), overflow: "hidden", borderRadius: normalizePixel(10) },
  remove: {
    padding: normalizePixel(7),
    borderRadius: normalizePixel(16),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
});
