import { type GestureResponderEvent, Pressable, StyleSheet, Text } from "react-native";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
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
import { openDocument } from "./messageActions";
import { PictureBody } from "./PictureBody";

interface MessageBodyProps {
  room: ChatRoom;
  message: IMessageBean;
  color: string;
  onOpenPicture(messageId: string): void;
}

type LongPress = (event: GestureResponderEvent) => void;

/** A message's content by its kind. A long press on it opens the message's menu. */
export function MessageBody({ room, message, color, onOpenPicture }: MessageBodyProps) {
  const { _id, filename } = message;
  const roomId = room.topicSeqId;
  const onLongPress: LongPress = ({ nativeEvent }) =>
    room.update({ menu: { message, x: nativeEvent.pageX, y: nativeEvent.pageY } });

  if (message.recall)
    return (
      <Pressable onLongPress={onLongPress}>
        <AppText font="italic" color={color} style={ChatRoomStyles.messageText}>
          {translate("This message was deleted")}
        </AppText>
      </Pressable>
    );

  const text = <MessageText text={message.text} color={color} onLongPress={onLongPress} />;
  const caption = message.text ? text : null;
  switch (message.messageType) {
    case Kind.IMAGE:
      return (
        <>
          <PictureBody
            room={room}
            message={message}
            onPress={() => onOpenPicture(_id)}
            onLongPress={onLongPress}
          />
          {caption}
        </>
      );
    case Kind.VIDEO:
      return (
        <ChatVideoView key={filename} fileURL={getChatFilePath(roomId, filename)} onLongPress={onLongPress} />
      );
    case Kind.VOICE:
      return (
        <>
          <Pressable accessible={false} onLongPress={onLongPress}>
            <ChatAudioPlayer
              groupTalkSeqId={roomId}
              fileName={filename}
              isSenderBubble={message.user._id === room.chatSenderEmail}
            />
          </Pressable>
          {caption}
        </>
      );
    case Kind.DOCUMENT: {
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
    case Kind.MARKETPLACE_ITEM:
      return (
        <Touchable
          onPress={() => openMarketplaceItem(message.customValue)}
          onLongPress={onLongPress}
          style={styles.inset}
        >
          <MarketplaceCard roomId={roomId} text={message.message ?? ""} fileName={filename} color={color} />
        </Touchable>
      );
    default:
      return text;
  }
}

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
