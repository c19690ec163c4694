/*
 * Draws an article's sections as text, picture and video blocks. articleBlocks turns the list into
 * the blocks to show, and renderBlock picks a view by each block's type. The pictures share one
 * measured size held in state, and taps on pictures and videos go to the optional onTapMedia along
 * with the block's type.
 */
import { memo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { HtmlView } from "@/components/html/HtmlView";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { ImageContentItem } from "@/posts/model/items/gallery/ImageContentItem";
import type { OnTapMedia } from "@/posts/model/items/MediaTap";
import { VideoContentItem } from "@/posts/model/items/video/VideoContentItem";
import { articleBlocks } from "./articleBlocks";

interface PostAdditionalContentPreviewProps {
  addContent: readonly PostContentItem[];
  onTapMedia?: OnTapMedia;
}

/**
 * The name and the block's index form the React key, such as ADDNCNT_IMG_VIEW_1 for a picture in
 * second place, so keys stay unique even when two blocks hold the same content.
 */
const blockNames: Partial<Record<viewType, string>> = {
  [viewType.TEXT]: "ADDNCNT_TEXT_VIEW_",
  [viewType.IMAGE]: "ADDNCNT_IMG_VIEW_",
  [viewType.VIDEO]: "ADDNCNT_VIDEO_VIEW_",
};

/** The sections of an article, below its main content. */
export const PostAdditionalContentPreview = memo(function PostAdditionalContentPreview({
  addContent,
  onTapMedia,
}: PostAdditionalContentPreviewProps) {
  // Each picture starts at the size of the last one measured, so the page jumps less.
  const [pictureSize, setPictureSize] = useState<{ width: number; height: number }>();

  function renderBlock(item: PostContentItem, key: string) {
    switch (item.type) {
      case viewType.TEXT:
        return <HtmlView key={key} html={item.value} color={Palette.color.COLOR_BLACK} />;
      case viewType.IMAGE:
        return (
          <ImageContentItem
            key={key}
            hideActionButton
            hidePaginationIndex
            data={item}
            mainImageSize={pictureSize}
            setMainImageSize={setPictureSize}
            onTapImage={(position, value) => onTapMedia?.(item.type, { key: position, value })}
          />
        );
      case viewType.VIDEO:
        return (
          <VideoContentItem
            key={key}
            hideActionButton
            data={item}
            onTapVideo={() => onTapMedia?.(item.type, item.value.url)}
          />
        );
      // Other types, such as a web link, have no entry in blockNames and draw nothing.
      default:
        return null;
    }
  }

  return (
    <View style={styles.blocks}>
      {articleBlocks(addContent).map((item, index) => renderBlock(item, `${blockNames[item.type]}${index}`))}
    </View>
  );
});

const styles = StyleSheet.create({
  blocks: { gap: normalizePixel(12) },
});
