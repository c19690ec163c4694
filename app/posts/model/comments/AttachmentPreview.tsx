/*
 * Shows the chosen attachment above the comment field, as a picture when its type starts with
 * "image" and otherwise as a tile with file name and size. It only displays what it is given;
 * removing the attachment is left to the parent through `onRemove`.
 */
import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { IconButton } from "@/components/buttons/IconButton";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { files } from "@/platform/files";
import { type CommentMedia, fileSizeText } from "./CommentMedia";
import { DocumentTile } from "./DocumentTile";

/** The attachment that waits to be sent, with the button that takes it away. */
export function AttachmentPreview({ media, onRemove }: { media: CommentMedia; onRemove?(): void }) {
  return (
    <View style={styles.row}>
      {media.mimeType.startsWith("image") ? (
        <Image
          accessibilityLabel={translate("Photo")}
          source={files.displayUri(media.uri)}
          contentFit="contain"
          style={styles.picture}
        />
      ) : (
        <DocumentTile fileName={media.fileName} detail={fileSizeText(media.fileSize)} />
      )}
      <IconButton
        icon="close-circle"
        label={translate("Remove attachment")}
        onPress={onRemove}
        style={styles.remove}
      />
    </View>
  );
}

/**
 * The row's fixed height keeps the preview equally tall for pictures and documents. The picture
 * sets only its width and is stretched to the row's height, while the remove button opts out of
 * the stretching and stays at the top.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    gap: normalizePixel(6),
    height: normalizePixel(140),
    paddingTop: normalizePixel(10),
    paddingHorizontal: normalizePixel(14),
  },
  picture: { width: normalizePixel(140) },
  remove: { alignSelf: "flex-start" },
});
