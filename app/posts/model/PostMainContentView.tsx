/*
 * Turns a post's media items into views, where the look of an item depends on which other kinds
 * share the list. Next to pictures a video shrinks to a link row; next to pictures or a video a
 * web link becomes a row or a captioned button; a location beside any of these is asked for its
 * address alone. Taps go up through onTapMedia with the item's type and a value shaped for that
 * type.
 */
import { memo, useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { Size } from "@/platform/images/types";
import { type PostContentItem, viewType } from "./content/PostContentItem";
import { ImageContentItem } from "./items/gallery/ImageContentItem";
import { LocationContentItem } from "./items/location/LocationContentItem";
import type { OnTapMedia } from "./items/MediaTap";
import { VideoContentItem } from "./items/video/VideoContentItem";
import { WebLinkContentItem } from "./items/web/WebLinkContentItem";

/** The composer makes two, but a post can hold any number, and each may be a map. */
const MOST_ITEMS = 6;

interface PostMainContentViewProps {
  mainContent: readonly PostContentItem[];
  /**
   * Without it the items still draw, and a tap on them does nothing.
   */
  onTapMedia?: OnTapMedia;
}

/**
 * The media of a shown post. One of them is large: pictures before a video, a web link, a location.
 * Links show the preview stored with the post, so a feed fetches none.
 */
export const PostMainContentView = memo(({ mainContent, onTapMedia }: PostMainContentViewProps) => {
  // Undefined until an image item sets it. It is kept here and handed back down, so image items in
  // the same list share one size.
  const [gallerySize, setGallerySize] = useState<Size>();
  // Asks about the whole list and not just the items before the current one, so order doesn't
  // matter: a video listed ahead of a picture still becomes a link row.
  const has = (...types: viewType[]) => mainContent.some((item) => types.includes(item.type));

  function renderItem(item: PostContentItem) {
    switch (item.type) {
      case viewType.IMAGE:
        return (
          <ImageContentItem
            hideActionButton
            data={item}
            mainImageSize={gallerySize}
            setMainImageSize={setGallerySize}
            onTapImage={(key, value) => onTapMedia?.(item.type, { key, value })}
          />
        );
      case viewType.VIDEO: {
        // Hands up the bare URL, whereas a web link hands up its whole value.
        const tap = () => onTapMedia?.(item.type, item.value.url);
        if (has(viewType.IMAGE)) return <LinkRow url={item.value.url} onPress={tap} />;
        return <VideoContentItem hideActionButton disableLinkPreviewCalling data={item} onTapVideo={tap} />;
      }
      case viewType.LOCATION: {
        const { latitude, longitude } = item.value;
        return (
          <LocationContentItem
            hideActionButton
            data={item}
            onlyShowMapAddressInfo={has(viewType.IMAGE, viewType.VIDEO, viewType.WEB)}
            onTapLocation={() => onTapMedia?.(item.type, { latitude, longitude })}
          />
        );
      }
      case viewType.WEB: {
        const { url, caption, type } = item.value;
        const tap = () => onTapMedia?.(item.type, item.value);
        // With the large place taken, a link captioned "Read more" becomes a button of that title,
        // and one whose caption is empty or absent shows its URL.
        if (has(viewType.IMAGE, viewType.VIDEO)) {
          if (!caption) return <LinkRow url={url} onPress={tap} />;
          return <ThemedButton title={caption} onPress={tap} style={{ viewStyle: styles.captionButton }} />;
        }
        return (
          <Pressable role="button" aria-label={caption || url} onPress={tap}>
            <WebLinkContentItem
              hideActionButton
              disableLinkPreviewCalling
              data={item}
              postURLSchemeId={typeof type === "object" ? type.id : ""}
            />
          </Pressable>
        );
      }
      default:
        // An unhandled kind gives null, which also keeps its wrapper and top margin from being
        // drawn.
        return null;
    }
  }

  // Cut before anything is drawn: of nine items the first six show, at positions 0 to 5.
  return mainContent.slice(0, MOST_ITEMS).map((item, position) => {
    const view = renderItem(item);
    // Stored items have no ids; one keeps its state as long as it keeps its place and kind.
    const key = `${item.type}-${position}`;
    return (
      view && (
        <View key={key} style={styles.item}>
          {view}
        </View>
      )
    );
  });
});

function LinkRow({ url, onPress }: { url: string; onPress(): void }) {
  return (
    <Touchable onPress={onPress} style={styles.linkRow}>
      <AppText font="italic" size={12} color={Palette.color.COLOR_URL_BLUE} numberOfLines={3}>
        {url}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  item: { marginTop: normalizePixel(10) },
  linkRow: { marginHorizontal: normalizePixel(10) },
  captionButton: { marginHorizontal: normalizePixel(20) },
});
