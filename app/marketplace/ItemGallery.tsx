/*
 * Resolves the photos to one list of addresses that the swiper and the full-screen viewer share,
 * so that an index from the one fits the other.
 */
import { StyleSheet, View } from "react-native";
import { ImageSwiper } from "@/components/pager/ImageSwiper";
import { usePictureViewer } from "@/components/pictureViewer/usePictureViewer";
import { normalizePixel } from "@/core/look/metrics";
import { type FormPhoto, formPhotoUri } from "@/core/media/formPhotos";

/** An item's photos, stored or just picked. A tap opens them full screen. */
export function ItemGallery({ photos }: { photos: readonly FormPhoto[] }) {
  const { openViewer, viewer } = usePictureViewer();
  // Must stay below the hook, which has to run at every render.
  if (photos.length === 0) return null;
  // A photo without an address keeps its place as an empty text; dropping it would shift the later
  // indexes.
  const addresses = photos.map((photo) => formPhotoUri(photo) ?? "");
  return (
    <View style={styles.gallery}>
      <ImageSwiper
        images={addresses.map((uri) => ({ uri }))}
        handleImagePress={(index) => openViewer(addresses, index)}
      />
      {viewer}
    </View>
  );
}

const styles = StyleSheet.create({
  gallery: { overflow: "hidden", borderRadius: normalizePixel(10) },
});
