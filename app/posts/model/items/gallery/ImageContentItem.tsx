/*
 * Shows a post's pictures in a pager, with a page badge, dots and a board of editing buttons. The
 * measured width and the first picture's proportions give one height for all pages, which is
 * reported to the host and can come back as `mainImageSize`. The current page and the board's
 * visibility are kept here. The pictures belong to the host, which edits or deletes them by the
 * position it is given.
 */
import type { ImageLoadEventData } from "expo-image";
import { useEffect, useEffectEvent, useState } from "react";
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppText } from "@/components/AppText";
import { heightPerWidth } from "@/components/heightPerWidth";
import { NetPicture } from "@/components/NetPicture";
import { Pager } from "@/components/pager/Pager";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { files } from "@/platform/files";
import { useMeasuredSize } from "@/platform/gestures/useMeasuredSize";
import type { Size } from "@/platform/images/types";
import { type ImageReference, imageUri } from "@/posts/model/content/imageReference";
import { ContentActionBoard, type SectionProps } from "@/posts/model/items/board/ContentActionBoard";
import { GalleryDots } from "./GalleryDots";

const HEIGHT_BEFORE_LOAD = normalizePixel(400);

interface ImageContentItemProps extends SectionProps {
  data: { value: ImageReference[] };
  viewStyle?: StyleProp<ViewStyle>;
  hideActionButton?: boolean;
  hidePaginationIndex?: boolean;
  /** The size last reported through `setMainImageSize`, so that a gallery made anew does not jump. */
  mainImageSize?: Size;
  setMainImageSize?(size: Size): void;
  onTapImage?(position: number, pictures: ImageReference[]): void;
  onEditImage?(position: number): void;
  onDeleteImage?(position: number): void;
}

/** The pictures of a post, swiped sideways. Every page takes the first picture's proportions. */
export function ImageContentItem(props: ImageContentItemProps) {
  const pictures = props.data.value;
  const [box, onLayout] = useMeasuredSize();
  const [shape, setShape] = useState<number>();
  // Not corrected when the list shrinks, so read `page` instead: with 2 here and two pictures
  // left, `page` is 1, and with none left it is 0.
  const [swipedTo, setSwipedTo] = useState(0);
  const [boardShown, setBoardShown] = useState(false);

  // Deleting the last picture must not leave the pager past its end.
  const page = Math.max(0, Math.min(swipedTo, pictures.length - 1));
  const showsBoard = boardShown && !props.hideActionButton;
  const width = box?.width ?? 0;
  // Stays 0 until the box is measured and the first picture has loaded, and 0 makes the next line
  // fall back to the reported height. A width of 360 and a shape of 0.75 give 270.
  const fittedHeight = Math.round(width * (shape ?? 0));
  const height = fittedHeight || props.mainImageSize?.height || HEIGHT_BEFORE_LOAD;

  // As an effect event it calls the latest `setMainImageSize`, yet a new callback on each render
  // does not run the effect again.
  const report = useEffectEvent((size: Size) => props.setMainImageSize?.(size));
  useEffect(() => {
    // A fallback height is not reported, or the host would keep it as if it were measured.
    if (fittedHeight > 0) report({ width, height: fittedHeight });
  }, [width, fittedHeight]);

  // A load that yields no proportions keeps the earlier ones, so the height does not drop back.
  const takeShape = ({ source }: ImageLoadEventData) =>
    setShape((before) => heightPerWidth(source) ?? before);

  const renderPage = (position: number) => {
    // A page without an address keeps its full height and still takes taps, but draws no picture.
    const uri = imageUri(pictures[position] ?? "");
    return (
      <Pressable
        role="button"
        aria-label={`${translate("Photo")} ${position + 1}`}
        style={{ height }}
        onPress={() => {
          // Toggles even when `hideActionButton` is set; `showsBoard` is what keeps the board
          // hidden then.
          setBoardShown(!boardShown);
          props.onTapImage?.(position, pictures);
        }}
      >
        {uri ? (
          <NetPicture
            draggable={false}
            source={files.displayUri(uri)}
            contentFit="contain"
            onLoad={position === 0 ? takeShape : undefined}
            style={StyleSheet.absoluteFill}
          />
        ) : null}
      </Pressable>
    );
  };

  return (
    <View style={[styles.gallery, props.viewStyle]}>
      <View onLayout={onLayout}>
        <Pager
          count={pictures.length}
          page={page}
          width={width}
          drawDistance={3}
          renderPage={renderPage}
          onPageChange={(next) => {
            setSwipedTo(next);
            // A swipe shows the board and does not toggle it. Its buttons use `page`, so they act
            // on the picture swiped to.
            setBoardShown(true);
          }}
          style={[styles.pager, { height }]}
        />
        {!props.hidePaginationIndex && pictures.length > 0 && (
          <View style={[styles.badge, showsBoard && styles.belowBoard]}>
            <AppText size={13} color={Palette.color.COLOR_WHITE}>
              {`${page + 1}/${pictures.length}`}
            </AppText>
          </View>
        )}
      </View>
      {pictures.length > 1 && <GalleryDots count={pictures.length} page={page} />}
      {showsBoard && (
        <ContentActionBoard
          action={{ label: "Edit Photo", icon: "image-outline", onPress: () => props.onEditImage?.(page) }}
          section={props}
          onDelete={() => props.onDeleteImage?.(page)}
        />
      )}
    </View>
  );
}

/**
 * The badge ignores touches, so a tap on it reaches the picture below. `belowBoard` clears the
 * board, which starts at -8 and is 30 high, so it ends at 22, above the badge's 28.
 */
const styles = StyleSheet.create({
  gallery: { marginBottom: normalizePixel(10), backgroundColor: Palette.color.COLOR_WHITE_TWO },
  pager: { backgroundColor: Palette.color.COLOR_WHITE },
  badge: {
    position: "absolute",
    top: normalizePixel(8),
    right: normalizePixel(8),
    paddingHorizontal: normalizePixel(10),
    paddingVertical: normalizePixel(3),
    borderRadius: normalizePixel(15),
    backgroundColor: "rgba(0, 0, 0, 0.5)",
    pointerEvents: "none",
  },
  belowBoard: { top: normalizePixel(28) },
});
