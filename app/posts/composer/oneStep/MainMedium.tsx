/*
 * Renders an item of `mainContent` by its type and writes edits back through the form. Pictures
 * get a gallery, a location is a still picture whose tap toggles the box, and a video or website
 * starts as inputs that change the item as one types. Whether a video link has been entered and
 * which link type was chosen are state of the components here, and so are lost when the item is
 * replaced.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { QuickLinkButton } from "@/community/model/widgets/QuickLinkButton";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { WebView } from "@/platform/WebView";
import type { ItemOf } from "@/posts/composer/itemLists";
import { AppBridgeSheet } from "@/posts/composer/sheets/AppBridgeSheet";
import type { PostLinkType } from "@/posts/model/content/linkTypes";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { linkTypePicture } from "@/posts/model/items/web/LinkTypeIcon";
import { EMBEDDING_PAGE, embedPage } from "./embedPage";
import { FittedPicture } from "./FittedPicture";
import { MainPictures } from "./MainPictures";
import { PlainInput } from "./PlainInput";
import type { Form } from "./useCreatePostForm";

/** The one medium above the description. */
export function MainMedium({ form, item }: { form: Form; item: PostContentItem }) {
  switch (item.type) {
    case viewType.IMAGE:
      return <MainPictures form={form} gallery={item} />;
    case viewType.VIDEO:
      return <VideoLink form={form} item={item} />;
    case viewType.WEB:
      return <Website form={form} item={item} />;
    // The picture of the place is in the item itself as base64 data, so it is shown without a
    // download.
    case viewType.LOCATION:
      return (
        <FittedPicture
          label={translate("Location")}
          uri={`data:image/jpeg;base64,${item.value.uri}`}
          onPress={() => form.active.toggle("main")}
        />
      );
    // The tool bar offers no other kind for the main box, so there is nothing to draw for one.
    default:
      return null;
  }
}

function VideoLink({ form, item }: { form: Form; item: ItemOf<viewType.VIDEO> }) {
  const { url } = item.value;
  // Once this is true the input is no longer rendered, so nothing here sets it back. Another link
  // needs a new item, whose new id is a new key and so starts with an input again.
  const [entered, setEntered] = useState(false);
  const focus = form.active.inputProps("main", "video");

  if (entered) {
    return (
      <View style={styles.player}>
        <WebView
          source={{ html: embedPage(url), baseUrl: EMBEDDING_PAGE }}
          accessibilityLabel={translate("Video")}
          hideScrollIndicators
          transparent
        />
      </View>
    );
  }
  return (
    <PlainInput
      label={translate("YouTube Link")}
      inputMode="url"
      value={url}
      onChangeText={(text) => form.changeItem("mainContent", item, { url: text })}
      onFocus={focus.onFocus}
      onBlur={() => {
        focus.onBlur();
        // The player replaces the input only when the focus leaves it, so half-typed links are not
        // loaded. An empty link keeps the input.
        setEntered(url !== "");
      }}
      style={styles.ruled}
    />
  );
}

function Website({ form, item }: { form: Form; item: ItemOf<viewType.WEB> }) {
  const [choosingType, setChoosingType] = useState(false);
  // The whole link type is kept because the labels need its name and placeholder, while the post
  // holds just its id.
  const [chosen, setChosen] = useState<PostLinkType>();
  // Only the outside apps have a placeholder.
  const app = chosen?.placeholder ? chosen : undefined;

  // Both inputs spread `item.value` before their own field, because `changeItem` replaces the
  // whole value. Typing a caption without the spread would drop the address, and the other way
  // round.
  return (
    <>
      <View style={[styles.addressRow, styles.ruled]}>
        <PlainInput
          {...form.active.inputProps("main", "address")}
          label={app?.placeholder ?? translate("Website URL")}
          inputMode="url"
          value={item.value.url}
          onChangeText={(url) => form.changeItem("mainContent", item, { ...item.value, url })}
          style={styles.address}
        />
        {Constant.ENABLE_CREATE_POST_URLSCHEME && (
          <QuickLinkButton
            title={translate("Bridge")}
            imagePath={linkTypePicture(form.post.linkTypeId)}
            onPress={() => setChoosingType(true)}
          />
        )}
      </View>
      <PlainInput
        {...form.active.inputProps("main", "caption")}
        label={app ? translate("Caption to launch ") + app.name : translate("Caption to launch website")}
        value={item.value.caption}
        onChangeText={(caption) => form.changeItem("mainContent", item, { ...item.value, caption })}
        style={styles.ruled}
      />
      <AppBridgeSheet
        visible={choosingType}
        onSelectItem={(linkType) => {
          // The choice goes two ways: here for the labels, and as an id into the post, from where
          // it is sent as `webUrlType` and picks the button's picture.
          setChosen(linkType);
          form.change({ linkTypeId: linkType.id });
        }}
        onClose={() => setChoosingType(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  player: { height: normalizePixel(250), backgroundColor: Palette.color.COLOR_BLACK_TRANSP },
  ruled: { borderBottomWidth: 1, borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY },
  addressRow: { flexDirection: "row", alignItems: "center" },
  address: { flex: 1, minWidth: 0 },
});
