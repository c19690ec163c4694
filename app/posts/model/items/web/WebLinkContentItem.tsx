/*
 * Shows a post's web link in one of four ways, chosen from the state of `useWebLink`: the address
 * editor, a spinner, the captioned button or the preview. Editing is looked at first, then
 * loading, and the form last. A new address goes through `link.endEditing` to the host, and shows
 * here only once the host passes it back in `data`.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { ContentActionBoard, settingsButton } from "@/posts/model/items/board/ContentActionBoard";
import { PreviewPicture, PreviewSpinner } from "@/posts/model/items/links/PreviewPicture";
import { MediaStrip } from "@/posts/model/items/MediaStrip";
import { WhileInFront } from "@/posts/model/items/WhileInFront";
import { LinkTypeIcon } from "./LinkTypeIcon";
import { useWebLink, type WebLinkProps } from "./useWebLink";
import { WebLinkButtonForm } from "./WebLinkButtonForm";
import { WebLinkEditor } from "./WebLinkEditor";

interface WebLinkContentItemProps extends WebLinkProps {
  postURLSchemeId?: string;
  /** For a shown post: no board and no caption input. */
  hideActionButton?: boolean;
  /**
   * Called from the board alone, so never while `hideActionButton` is set.
   */
  onPressDelete?(): void;
  onActionURLSchemeList?(): void;
}

/** A post's web link, as a preview or as a button. A tap on the link itself is the host's to handle. */
export function WebLinkContentItem(props: WebLinkContentItemProps) {
  const { postURLSchemeId, hideActionButton, onPressDelete, onActionURLSchemeList } = props;
  const link = useWebLink(props);
  // Made once for both forms; without `onActionURLSchemeList` it is a plain picture and not a
  // button.
  const linkTypeIcon = <LinkTypeIcon id={postURLSchemeId} onPress={onActionURLSchemeList} />;

  function content() {
    if (link.isButton) {
      return <WebLinkButtonForm link={link} editable={!hideActionButton} linkTypeIcon={linkTypeIcon} />;
    }

    // `preview` is an empty record when neither stored metadata nor a fetched picture is there, so
    // `image` may be undefined.
    const { image } = link.preview;
    // Over a picture the row is a half-transparent strip; without one it is a box, at least as
    // high as the item's own minimum of 80.
    const linkRow = (
      <MediaStrip
        icon="link"
        accessory={linkTypeIcon}
        alone={!image}
        style={image ? styles.strip : styles.box}
      >
        <AppText font="semiBold" size={12} color={Palette.color.COLOR_WHITE} numberOfLines={2}>
          {link.url}
        </AppText>
      </MediaStrip>
    );
    return image ? <PreviewPicture uri={image}>{linkRow}</PreviewPicture> : linkRow;
  }

  return (
    <View style={styles.item}>
      {link.editing ? (
        // It holds what is being typed, so it stays while the screen is covered.
        <WebLinkEditor
          hideModuleButton
          data={props.data}
          postURLSchemeId={postURLSchemeId}
          onEndEditing={link.endEditing}
          onActionURLSchemeList={onActionURLSchemeList}
        />
      ) : link.loading ? (
        <PreviewSpinner />
      ) : (
        <WhileInFront>{content()}</WhileInFront>
      )}
      {!hideActionButton && (
        <ContentActionBoard action={settingsButton(link.openSettings)} onDelete={onPressDelete} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  item: { minHeight: normalizePixel(80), justifyContent: "center" },
  strip: { backgroundColor: "rgba(0, 0, 0, 0.5)" },
  box: { minHeight: normalizePixel(80), paddingVertical: normalizePixel(20) },
});
