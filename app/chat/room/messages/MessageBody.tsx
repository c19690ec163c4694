/*
 * Chooses what to draw inside a bubble from the message's state and kind. A recalled message comes
 * first, then plain text and kinds without a body of their own, then files that are missing, and
 * only then the body from the `BODIES` table. Each of these gets the same long press handler,
 * which writes the menu's message and position into the room's state. The text is built once and
 * passed to the bodies as a caption, which each may show or leave out.
 */
import type { ReactNode } from "react";
import { type GestureResponderEvent, Pressable, StyleSheet, Text } from "react-native";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { isSentKind, type SentKind } from "@/chat/engine/messageKinds";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import { extensionOf, shownDocumentName } from "@/chat/protocol/mediaNames";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { ChatAudioPlayer } from "@/chat/room/media/ChatAudioPlayer";
import { ChatVideoView } from "@/chat/room/media/ChatVideoView";
import { getChatFilePath } from "@/chat/room/media/chatFiles";
import { openMarketplaceItem } from "@/chat/room/sending/marketplaceCard";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { translate } from "@/core/i18n/translate";
import { splitAtLinks } from "@/core/links/textLinks";
import { normalizePixel } from "@/core/look/metrics";
import { withoutGaps } from "@/core/text/withoutGaps";
import { DocumentTypeIcon } from "./DocumentTypeIcon";
import { MarketplaceCard } from "./MarketplaceCard";
import { MissingFile } from "./MissingFile";
import { openDocument } from "./messageActions";
import { PictureBody } from "./PictureBody";

interface MessageBodyProps {
  room: ChatRoom;
  message: IMessageBean;
  color: string;
  onOpenPicture(messageId: string): void;
}

type LongPress = (event: GestureResponderEvent) => void;

/**
 * What the entries of `BODIES` receive: the props of `MessageBody` with the shared long press and
 * the ready-made caption added.
 */
interface BodyProps extends MessageBodyProps {
  onLongPress: LongPress;
  /** The message's text, when it has one. */
  caption: ReactNode;
}

function DocumentBody({ room, message: { _id, filename }, color, onLongPress }: BodyProps) {
  // An absent file name becomes an empty one, in which case the label falls back to "Document" if
  // no name can be shown.
  const name = shownDocumentName(filename ?? "");
  return (
    <Touchable
      label={name || translate("Document")}
      onPress={() => openDocument(room, _id)}
      onLongPress={onLongPress}
      style={[ChatRoomStyles.row, styles.inset, styles.document]}
    >
      <DocumentTypeIcon mimeType={extensionOf(name)} size={35} color={color} />
      <AppText color={color} numberOfLines={3} ellipsizeMode="middle" style={ChatRoomStyles.shrinking}>
        {name}
      </AppText>
    </Touchable>
  );
}

/**
 * The type demands one entry for each sent kind except plain text, so a kind added to `SentKind`
 * does not compile until it has a body here.
 */
const BODIES: Record<Exclude<SentKind, typeof Kind.MESSAGE>, (props: BodyProps) => ReactNode> = {
  [Kind.IMAGE]: ({ room, message, onOpenPicture, onLongPress, caption }) => (
    <>
      <PictureBody
        room={room}
        message={message}
        onPress={() => onOpenPicture(message._id)}
        onLongPress={onLongPress}
      />
      {caption}
    </>
  ),
  // The key makes a new view when the file name changes, so no state of the former video is
  // carried over. The caption is not shown.
  [Kind.VIDEO]: ({ room, message: { filename }, onLongPress }) => (
    <ChatVideoView
      key={filename}
      fileURL={getChatFilePath(room.topicSeqId, filename)}
      onLongPress={onLongPress}
    />
  ),
  // The outer `Pressable` is there for the long press alone. It is not accessible itself, so that
  // it does not swallow the player's own controls into one element for a screen reader.
  [Kind.VOICE]: ({ room, message, onLongPress, caption }) => (
    <>
      <Pressable accessible={false} onLongPress={onLongPress}>
        <ChatAudioPlayer
          groupTalkSeqId={room.topicSeqId}
          fileName={message.filename}
          isSenderBubble={message.user._id === room.chatSenderEmail}
        />
      </Pressable>
      {caption}
    </>
  ),
  [Kind.DOCUMENT]: DocumentBody,
  // The message's text holds the card's title and price, so it goes to the card and is not
  // repeated as a caption.
  [Kind.MARKETPLACE_ITEM]: ({ room, message, color, onLongPress }) => (
    <Touchable
      onPress={() => openMarketplaceItem(message.customValue)}
      onLongPress={onLongPress}
      style={styles.inset}
    >
      <MarketplaceCard
        roomId={room.topicSeqId}
        text={message.message ?? ""}
        fileName={message.filename}
        color={color}
      />
    </Touchable>
  ),
};

/** A message's content by its kind. A long press on it opens the message's menu. */
export function MessageBody(props: MessageBodyProps) {
  const { room, message, color } = props;
  const { messageType: kind } = message;
  // Page coordinates are stored because the menu is placed relative to the whole screen, not to
  // the bubble.
  const onLongPress: LongPress = ({ nativeEvent }) =>
    room.update({ menu: { message, x: nativeEvent.pageX, y: nativeEvent.pageY } });

  // This must stay ahead of the other cases, or a deleted message would still show its text or
  // file.
  if (message.recall)
    return (
      <Pressable onLongPress={onLongPress}>
        <AppText font="italic" color={color} style={ChatRoomStyles.messageText}>
          {translate("This message was deleted")}
        </AppText>
      </Pressable>
    );

  const text = <MessageText text={message.text} color={color} onLongPress={onLongPress} />;
  // An unknown kind is shown as text too. Past this line `kind` is narrowed to the keys of
  // `BODIES`, which makes the lookup below valid.
  if (!isSentKind(kind) || kind === Kind.MESSAGE) return text;
  // A picture has its preview to show, and its own way to be fetched.
  if (message.missing && kind !== Kind.IMAGE)
    return <MissingFile message={message} color={color} onLongPress={onLongPress} />;
  const Body = BODIES[kind];
  // An empty text gives a null caption, as `MessageText` would otherwise add its minimum height
  // under the picture or recording.
  return <Body {...props} onLongPress={onLongPress} caption={message.text ? text : null} />;
}

/**
 * The text is cut into pieces, of which those with an `open` function become underlined links and
 * the others stay plain strings. A link takes the touch for itself, so it is given the long press
 * again; without it the menu would not open from there.
 */
function MessageText({ text, color, onLongPress }: { text: string; color: string; onLongPress: LongPress }) {
  return (
    <Pressable onLongPress={onLongPress} style={styles.text}>
      <AppText size={15} color={color} style={ChatRoomStyles.messageText}>
        {splitAtLinks(withoutGaps(text)).map(({ at, text: piece, open }) =>
          open ? (
            <Text key={at} role="link" onPress={open} onLongPress={onLongPress} style={styles.url}>
              {piece}
            </Text>
          ) : (
            piece
          ),
        )}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  inset: { padding: normalizePixel(10), paddingBottom: 0 },
  document: { minWidth: normalizePixel(180), maxWidth: normalizePixel(250) },
  // An empty text still needs something to press.
  text: { minHeight: normalizePixel(24) },
  url: { textDecorationLine: "underline" },
});
