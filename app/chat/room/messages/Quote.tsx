/*
 * Shows a short form of a message that is being replied to: the sender, one line or more of
 * content, and a small picture where the kind has one. The content is the label of the media kind
 * if there is one, and the text otherwise. Everything is derived from the props on each render,
 * with files looked up by room id and file name.
 */
import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { mediaLabelOf } from "@/chat/engine/messageKinds";
import { previewOf } from "@/chat/protocol/limits";
import { parseVoiceFileName, shownDocumentName } from "@/chat/protocol/mediaNames";
import { parseCardText } from "@/chat/protocol/messageTexts";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { getChatFilePath, getChatFileURI, shownPictureName } from "@/chat/room/media/chatFiles";
import { VideoStill } from "@/chat/room/media/VideoStill";
import { AppText } from "@/components/AppText";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface QuoteProps {
  roomId: string;
  sender: string;
  kind?: Kind | null;
  text?: string | null;
  fileName?: string | null;
  /** For a quoted text. */
  lines: number;
}

/**
 * Returns undefined for a kind without a media label, which makes `Quote` fall back to the text.
 */
function mediaLabel({ kind, text, fileName }: QuoteProps) {
  // A marketplace item borrows the icon and label of an image.
  const label = mediaLabelOf(kind === Kind.MARKETPLACE_ITEM ? Kind.IMAGE : kind);
  if (!label) return undefined;
  let detail: string | undefined;
  if (kind === Kind.VOICE) detail = parseVoiceFileName(fileName ?? "")?.duration;
  if (kind === Kind.DOCUMENT) detail = shownDocumentName(fileName ?? "");
  // The parsed fields are joined with spaces, so the title and price stand on one line.
  if (kind === Kind.MARKETPLACE_ITEM && text) detail = Object.values(parseCardText(text)).join(" ");
  // An empty detail counts as none, so a recording whose name cannot be parsed shows the
  // translated label.
  return { icon: label.icon, text: detail || translate(label.text) };
}

/** The message replied to, in a reply's bubble and above the composer. */
export function Quote(props: QuoteProps) {
  const { roomId, sender, kind, fileName } = props;
  const text = previewOf(props.text);
  // The shortened text replaces the one in the props, so a card's fields are also read from the
  // preview.
  const media = mediaLabel({ ...props, text });
  // Any other kind makes this false and no picture is drawn; a video gets its still further down.
  const picture =
    (kind === Kind.IMAGE || kind === Kind.MARKETPLACE_ITEM) &&
    getChatFileURI(roomId, shownPictureName(fileName));
  return (
    <View style={[ChatRoomStyles.row, styles.quote]}>
      <View style={ChatRoomStyles.shrinking}>
        <AppText font="semiBold" size={13} numberOfLines={1}>
          {sender}
        </AppText>
        <View style={styles.line}>
          {media && <Icon name={media.icon} size={14} />}
          <AppText
            size={13}
            color={Palette.color.COLOR_BROWNIES_GREY}
            numberOfLines={media ? 1 : props.lines}
            style={ChatRoomStyles.shrinking}
          >
            {media?.text ?? text}
          </AppText>
        </View>
      </View>
      {picture ? <Image alt="" source={picture} style={ChatRoomStyles.replyMediaFileContainer} /> : null}
      {kind === Kind.VIDEO && (
        <VideoStill path={getChatFilePath(roomId, fileName)} style={ChatRoomStyles.replyMediaFileContainer} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // In a bubble, which is as large as its content, a phone would let a growing view take the whole screen.
  quote: { justifyContent: "space-between" },
  line: { flexDirection: "row", alignItems: "center", gap: normalizePixel(4) },
});
