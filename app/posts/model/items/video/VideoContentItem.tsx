/*
 * Shows a video link as a card with picture, site name and title, and in an editor lets the user
 * replace or remove the link. `useVideoPreview` gives the preview, or nothing while it is awaited.
 * From that and its own `editing` flag the item draws the link editor, a spinner or the card.
 * Editing starts from an action sheet, opened by the card or the board, and ends when the editor
 * reports a link.
 */
import { useState } from "react";
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppText } from "@/components/AppText";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { Icon } from "@/components/Icon";
import { showActionSheet } from "@/core/actionSheet";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { LinkMetadata } from "@/posts/model/content/PostContentItem";
import {
  ContentActionBoard,
  type SectionProps,
  settingsButton,
} from "@/posts/model/items/board/ContentActionBoard";
import { PreviewPicture, PreviewSpinner } from "@/posts/model/items/links/PreviewPicture";
import { MediaStrip } from "@/posts/model/items/MediaStrip";
import { useVideoPreview, type VideoPreviewProps } from "./useVideoPreview";
import { VideoLinkEditor } from "./VideoLinkEditor";

interface VideoContentItemProps extends VideoPreviewProps, SectionProps {
  viewStyle?: StyleProp<ViewStyle>;
  /** For a shown post: no board, and a tap goes to `onTapVideo`. */
  hideActionButton?: boolean;
  onTapVideo?(): void;
  onPressDelete?(): void;
  /**
   * Gets the edited link. The host has to hand it back through `data`, or the card goes on showing
   * the earlier one.
   */
  onEndEditing?(url: string): void;
}

/** A link to a video, as a preview card. It plays nothing itself. */
export function VideoContentItem(props: VideoContentItemProps) {
  const { hideActionButton, onPressDelete } = props;
  // Runs whichever body is drawn, so an answer can also arrive while the link editor is open.
  const preview = useVideoPreview(props);
  // Behind another screen the card gives way to the spinner, even when its preview is known. The
  // editor is checked first and stays mounted, so text being typed is not lost.
  const inFront = useScreenInFront();
  const [editing, setEditing] = useState(false);

  // Removing only tells the host, since the item cannot take itself out of the post. Editing is
  // local state, and the host learns nothing until a link is reported.
  const openSettings = () =>
    showActionSheet({
      options: [
        { text: translate("Remove URL Link"), onPress: () => onPressDelete?.() },
        { text: translate("Edit URL Link"), onPress: () => setEditing(true) },
      ],
    });

  // Closes the editor as well as passing the link on; without that the item would stay in editing
  // after the report.
  const endEditing = (url: string) => {
    setEditing(false);
    props.onEndEditing?.(url);
  };

  return (
    <View style={[styles.item, props.viewStyle]}>
      {editing ? (
        <VideoLinkEditor data={props.data} onPressDelete={onPressDelete} onEndEditing={endEditing} />
      ) : !inFront || !preview ? (
        <PreviewSpinner />
      ) : (
        <VideoCard {...preview} onPress={hideActionButton ? () => props.onTapVideo?.() : openSettings} />
      )}
      {!hideActionButton && (
        <ContentActionBoard action={settingsButton(openSettings)} section={props} onDelete={onPressDelete} />
      )}
    </View>
  );
}

/**
 * Works with a preview that found nothing: { image: "", title: "a.test", siteName: "" } gives the
 * play icon on the plain backing and the link as title, with no line for the site.
 */
function VideoCard({ image, title, siteName, onPress }: LinkMetadata & { onPress(): void }) {
  return (
    <Pressable role="button" aria-label={`${translate("Video")}: ${title}`} onPress={onPress}>
      <PreviewPicture uri={image}>
        <View style={styles.playPlate}>
          <Icon name="play" size={25} color={Palette.color.COLOR_WARM_GREY} />
        </View>
        <MediaStrip icon="logo-youtube" iconColor={Palette.color.COLOR_WARM_GREY2}>
          {siteName ? (
            <AppText font="semiBold" size={11} color={Palette.color.COLOR_WHITE} numberOfLines={1}>
              {siteName}
            </AppText>
          ) : null}
          <AppText font="semiBold" size={12} color={Palette.color.COLOR_WHITE} numberOfLines={3}>
            {title}
          </AppText>
        </MediaStrip>
      </PreviewPicture>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  item: { minHeight: normalizePixel(80) },
  playPlate: {
    paddingHorizontal: normalizePixel(14),
    paddingVertical: normalizePixel(6),
    borderRadius: normalizePixel(5),
    backgroundColor: Palette.color.COLOR_BLACK_TRANSP,
  },
});
