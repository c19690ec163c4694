/*
 * Lays out one entry of the message list: a date line where a new day starts, then either a
 * centred system notice or a spoken message with avatar, sender name and bubble. Each row works
 * out from its two neighbours whether it continues a run, so both sides of a join reach the same
 * answer without shared state. The colour of the texts is chosen here and handed down to the
 * heading, body and bubble.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import { getAvatarAbsoluteFilePath } from "@/chat/engine/roomFiles";
import { isPlainName } from "@/chat/protocol/mediaNames";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { useRoomState } from "@/chat/room/useRoomState";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { formatDate } from "@/core/dates/dateFormat";
import { checkIsSameDay } from "@/core/dates/timestamps";
import { retrieveUserAvatarLocalFilePath } from "@/core/files/localFiles";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { ChatBubble } from "./ChatBubble";
import { MessageBody } from "./MessageBody";
import { MessageHeading } from "./MessageHeading";

interface MessageRowProps {
  room: ChatRoom;
  message: IMessageBean;
  /** Its neighbours in time. */
  previous?: IMessageBean;
  next?: IMessageBean;
  highlight: boolean;
  onOpenPicture(messageId: string): void;
}

const { color: colors } = Palette;
const AVATAR_SIZE = normalizePixel(34);

/** Whether two neighbours are drawn as one run of a sender's messages. */
const areJoined = (message: IMessageBean, other: IMessageBean | undefined) =>
  other?.user._id === message.user._id && !other.system && checkIsSameDay(message.createdAt, other.createdAt);

/**
 * `memo` compares the props shallowly, so a row is spared a redraw only while its message,
 * neighbours and `onOpenPicture` stay the same objects.
 */
export const MessageRow = memo(function MessageRow(props: MessageRowProps) {
  const { room, message, previous } = props;
  // The first message of the list has no previous one and also gets a date.
  const startsDay = !previous || !checkIsSameDay(previous.createdAt, message.createdAt);
  return (
    <View>
      {startsDay && <Notice room={room} text={formatDate(message.createdAt, "D MMM YYYY")} isDay />}
      {message.system ? <Notice room={room} text={message.text} /> : <Spoken {...props} />}
    </View>
  );
});

function Notice({ room, text, isDay }: { room: ChatRoom; text: string; isDay?: boolean }) {
  // The notice stands on the room's background, not in a bubble, so its colour follows the room's
  // bubble mode.
  const color = useRoomState(room, "bubbleMode") ? colors.COLOR_WHITE : colors.COLOR_WARM_GREY;
  return (
    <AppText
      font={isDay ? "bold" : "regular"}
      size={12}
      color={color}
      centered
      style={[styles.notice, isDay && styles.day]}
    >
      {text}
    </AppText>
  );
}

function Spoken({ room, message, previous, next, highlight, onOpenPicture }: MessageRowProps) {
  const isOwn = message.user._id === room.chatSenderEmail;
  // A missing neighbour, a system notice, another sender or another day ends the run. A message
  // under a date line therefore starts a new one.
  const [joinsPrevious, joinsNext] = [areJoined(message, previous), areJoined(message, next)];
  // The highlight replaces the blue of an own bubble, so its text turns black. A cloud keeps its
  // blue picture when highlighted, and so keeps white text.
  const isOnBlue = isOwn && (!highlight || message.isBubbleChatMsg);
  const content = { room, message, color: isOnBlue ? colors.COLOR_WHITE : colors.COLOR_BLACK };
  // The first message of a run stands 7 scaled pixels from the one above, the others 2. For other
  // people's messages the avatar's column is kept throughout the run to hold the bubbles in line,
  // but the picture appears only beside the last. The name appears only above the first, and not
  // in a private chat.
  return (
    <View style={[styles.row, !joinsPrevious && styles.firstOfRun]}>
      {!isOwn && <View style={styles.avatar}>{!joinsNext && <SenderAvatar user={message.user} />}</View>}
      <View style={isOwn ? styles.right : styles.left}>
        {!isOwn && !joinsPrevious && !room.isPrivateChat && (
          <AppText size={12} numberOfLines={1} style={styles.sender}>
            {message.user.name}
          </AppText>
        )}
        <ChatBubble {...{ message, isOwn, highlight, joinsPrevious, joinsNext }} color={content.color}>
          {!message.recall && <MessageHeading {...content} />}
          <MessageBody {...content} onOpenPicture={onOpenPicture} />
        </ChatBubble>
      </View>
    </View>
  );
}

/** Only a room's first page comes with avatars; the others find the same file by its owner. */
function SenderAvatar({ user: { _id, name, avatar } }: Pick<IMessageBean, "user">) {
  // An avatar on the message wins. Otherwise the path is built from the sender's id, but only if
  // that is a plain name; for any other id the address is null.
  const uri =
    avatar ?? (isPlainName(_id) ? getAvatarAbsoluteFilePath(retrieveUserAvatarLocalFilePath(_id)) : null);
  // The initials come from the id when the name is empty.
  return <AvatarImage size={AVATAR_SIZE} source={{ uri }} title={getInitials(name || _id)} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "flex-end", marginTop: 2, paddingHorizontal: normalizePixel(10) },
  firstOfRun: { marginTop: normalizePixel(7) },
  avatar: { width: AVATAR_SIZE, marginRight: normalizePixel(7) },
  left: { flex: 1, alignItems: "flex-start", marginRight: 60 },
  right: { flex: 1, alignItems: "flex-end", marginLeft: 60 },
  sender: { marginLeft: normalizePixel(8), marginBottom: 2 },
  notice: { marginVertical: normalizePixel(5), marginHorizontal: normalizePixel(30) },
  day: { marginTop: normalizePixel(12) },
});
