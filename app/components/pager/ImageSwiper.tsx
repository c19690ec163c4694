/*
 * Shows pictures in a Pager with a page badge, sized from what is measured: the width comes from
 * layout, the height from a loaded picture's shape. The page number is held here together with the
 * joined addresses it belongs to. Those addresses are also the Pager's key, so other pictures
 * mount a new Pager.
 */
import { useEffect, useState } from "react";
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { heightPerWidth } from "@/components/heightPerWidth";
import { NetPicture } from "@/components/NetPicture";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { Pager } from "./Pager";

const HEIGHT_BEFORE_LOAD = normalizePixel(300);

interface ImageSwiperProps {
  /** Stored file names, or addresses as `uri`. */
  images: readonly (string | { uri: string })[];
  handleImagePress?(index: number): void;
  /** Told the index of the page in view. */
  onLoadedCurrentImage?(index: number): void;
  imageStyle?: StyleProp<ImageStyle>;
  paginationStyle?: StyleProp<ViewStyle>;
}

/** A gallery that is swiped sideways. Its height follows the picture that loaded last. */
export function ImageSwiper({
  images,
  handleImagePress,
  onLoadedCurrentImage,
  imageStyle,
  paginationStyle,
}: ImageSwiperProps) {
  // Stays 0 until the first layout. A later layout of width 0 is skipped, which keeps the last
  // real width.
  const [width, setWidth] = useState(0);
  // One shape serves all pages. It stays when a loaded source gives no ratio, and when the
  // pictures change, until one of the new ones loads.
  const [shape, setShape] = useState<number>();
  const addresses = images.map((image) => (typeof image === "string" ? getMediaURL(image) : image.uri));

  // Other pictures start again at the first page.
  const galleryKey = addresses.join("\n");
  // Comparing keys while drawing gives page 0 at once for other pictures, with no drawing at the
  // old page. The old entry stays until the next swipe, so going back to the former pictures
  // before that restores their page.
  const [position, setPosition] = useState({ galleryKey, page: 0 });
  const page = position.galleryKey === galleryKey ? position.page : 0;

  // Runs when a page comes into view, whether or not its picture has loaded. A new callback
  // function also runs it again with the same page, so callers should pass a stable one.
  useEffect(() => {
    if (images.length > 0) onLoadedCurrentImage?.(page);
  }, [images.length, onLoadedCurrentImage, page]);

  // A width of 400 and a shape of 0.75 give a height of 300.
  const height = shape && width > 0 ? width * shape : HEIGHT_BEFORE_LOAD;

  // With a drawDistance of 3, up to seven pages are mounted at once.
  return (
    <View
      style={styles.gallery}
      onLayout={({ nativeEvent }) => nativeEvent.layout.width > 0 && setWidth(nativeEvent.layout.width)}
    >
      {images.length > 0 && (
        <>
          <Pager
            key={galleryKey}
            count={images.length}
            page={page}
            width={width}
            drawDistance={3}
            onPageChange={(next) => setPosition({ galleryKey, page: next })}
            renderPage={(index) => (
              <Touchable
                label={`${translate("Photo")} ${index + 1}`}
                onPress={() => handleImagePress?.(index)}
              >
                <NetPicture
                  draggable={false}
                  source={addresses[index]}
                  contentFit="cover"
                  onLoad={({ source }) => setShape((before) => heightPerWidth(source) ?? before)}
                  style={[{ width, height }, imageStyle]}
                />
              </Touchable>
            )}
          />
          <PageBadge page={page} count={images.length} style={paginationStyle} />
        </>
      )}
    </View>
  );
}

/** "2/5" in the lower right corner of a gallery. `page` counts from 0. */
export function PageBadge({
  page,
  count,
  style,
}: {
  page: number;
  count: number;
  /**
   * Applied after the badge's own style, so it can override it.
   */
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <View style={[styles.badge, style]}>
      <AppText size={12} color={Palette.color.COLOR_WHITE}>
        <AppText size={16} color={Palette.color.COLOR_WHITE}>
          {page + 1}
        </AppText>
        /{count}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  gallery: { width: "100%" },
  badge: {
    position: "absolute",
    right: 1,
    bottom: 1,
    paddingHorizontal: normalizePixel(10),
    borderBottomRightRadius: normalizePixel(10),
    backgroundColor: "rgba(100, 100, 100, 0.75)",
  },
});
