/*
 * Lists the post's main content, with a component for each kind of item and handlers that write to
 * the editor's store. The handlers come from itemActions, bound to the "mainContent" list, and a
 * change returns here through editor.content. Videos and web links have two faces: an input while
 * their address is empty, and the finished item once it is set.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import type { Size } from "@/platform/images/types";
import type { Coordinate } from "@/platform/location/types";
import type { ItemOf } from "@/posts/composer/itemLists";
import { AppBridgeSheet } from "@/posts/composer/sheets/AppBridgeSheet";
import { type PostContentItem, viewType, type WebContent } from "@/posts/model/content/PostContentItem";
import { ImageContentItem } from "@/posts/model/items/gallery/ImageContentItem";
import { LocationContentItem } from "@/posts/model/items/location/LocationContentItem";
import { VideoContentItem } from "@/posts/model/items/video/VideoContentItem";
import { VideoLinkEditor } from "@/posts/model/items/video/VideoLinkEditor";
import { WebLinkContentItem } from "@/posts/model/items/web/WebLinkContentItem";
import { WebLinkEditor } from "@/posts/model/items/web/WebLinkEditor";
import { itemActions } from "./itemActions";
import type { Editor } from "./usePostEditor";

/** The post's media, each with its editing controls. */
export function MainContentArea({
  editor,
  onEditLocation,
}: {
  editor: Editor;
  /**
   * Gets the item's current value, so the caller knows the place that is to be edited.
   */
  onEditLocation(place: Coordinate): void;
}) {
  // Undefined until a picture item reports a size. Kept above the items, it outlives one that is
  // removed.
  const [gallerySize, setGallerySize] = useState<Size>();
  const actions = itemActions(editor, "mainContent");

  function renderItem(item: PostContentItem) {
    switch (item.type) {
      case viewType.IMAGE:
        return (
          <ImageContentItem
            {...actions.galleryProps(item)}
            mainImageSize={gallerySize}
            setMainImageSize={setGallerySize}
          />
        );
      case viewType.VIDEO: {
        // Both components take the same props. Once onEndEditing has stored an address, the next
        // render swaps the input for the video.
        const Video = item.value.url ? VideoContentItem : VideoLinkEditor;
        return <Video {...actions.videoProps(item)} />;
      }
      case viewType.LOCATION:
        // Map details are merged into the place, so its other fields stay as they are.
        return (
          <LocationContentItem
            data={item}
            onEditLocation={() => onEditLocation(item.value)}
            onDeleteLocation={() => actions.remove(item)}
            doneRetrieveMapInfo={(mapInfo) => actions.change(item, (place) => ({ ...place, mapInfo }))}
          />
        );
      case viewType.WEB:
        return <EditedWebLink editor={editor} item={item} />;
      // An item of another kind draws nothing, though its View still takes up the bottom margin.
      default:
        return null;
    }
  }

  return editor.content.mainContent.map((item) => (
    <View key={item.id} style={styles.item}>
      {renderItem(item)}
    </View>
  ));
}

/**
 * Keeps two records of the link in step: its own value in the list, and postURLSchemeId, which
 * stands beside the lists in the content.
 */
function EditedWebLink({ editor, item }: { editor: Editor; item: ItemOf<viewType.WEB> }) {
  const { store, content } = editor;
  const [choosingType, setChoosingType] = useState(false);
  const actions = itemActions(editor, "mainContent");
  const change = (changes: Partial<WebContent>) => actions.change(item, (link) => ({ ...link, ...changes }));
  // Metadata belongs to the address it was fetched for, so a new address empties it.
  const setAddress = (url: string) => change({ url, metadata: "" });

  const shared = {
    data: item,
    postURLSchemeId: content.postURLSchemeId,
    onActionURLSchemeList: () => setChoosingType(true),
    onPressDelete() {
      actions.remove(item);
      // Without this the next web link would start with the scheme id of the removed one.
      store.change({ postURLSchemeId: "" });
    },
  };

  // When onDone brings empty metadata, its spread adds nothing and the stored metadata stays.
  // onDoneEditing may bring a new address, so there the metadata is emptied.
  return (
    <>
      {item.value.url ? (
        <WebLinkContentItem
          {...shared}
          // A link that has a caption comes back as its button.
          onDoneEditing={(url, caption) =>
            change({ url, caption, metadata: "", showButtonView: caption !== "" })
          }
          onDone={(_url, caption, showButtonView, metadata) =>
            change({ caption, showButtonView, ...(metadata && { metadata }) })
          }
        />
      ) : (
        <WebLinkEditor {...shared} onEndEditing={setAddress} />
      )}
      <AppBridgeSheet
        visible={choosingType}
        onSelectItem={(type) => {
          // The link's value takes the whole type, the content only its id. Both have to be
          // written, as the link components are given both.
          change({ type });
          store.change({ postURLSchemeId: type.id });
        }}
        onClose={() => setChoosingType(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  item: { marginHorizontal: normalizePixel(10), marginBottom: normalizePixel(14) },
});
