/*
 * Decides on the line or box above a message's body. The cases exclude one another and are tried
 * in order: forwarded, no reply, a reply whose original is gone, and a reply with a quote that can
 * be tapped. For the last one the quoted details come from the reply itself, and the room gives
 * only the id needed to find files.
 */
import { StyleSheet, View } from "react-native";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { onTapReplyPreview } from "./messageActions";
import { Quote } from "./Quote";

/** What stands above a message's body: that it was forwarded, or what it replies to. */
export function MessageHeading({
  room,
  message,
  color,
}: {
  room: ChatRoom;
  message: IMessageBean;
  color: string;
}) {
  const reply = message.replyMsgContent;
  // Checked before the reply, so a forwarded message that also has reply content shows only
  // "Forwarded".
  if (message.isForwardMsg)
    return (
      <AppText
        font="italic"
        size={13}
        color={color}
        numberOfLines={1}
        style={[ChatRoomStyles.messageText, styles.faint]}
      >
        {translate("Forwarded")}
      </AppText>
    );
  if (!reply) return null;
  // Reply content without a sender counts as a removed original, and there is nothing to tap.
  if (!reply.rplSenderId)
    return (
      <View style={styles.quote}>
        <AppText font="italic" size={13} numberOfLines={2}>
          {translate("Chat has been deleted or removed.")}
        </AppText>
      </View>
    );
  return (
    <Touchable onPress={() => onTapReplyPreview(room, reply.rplParentId)} style={styles.quote}>
      <Quote
        roomId={room.topicSeqId}
        sender={reply.rplSenderId}
        kind={reply.rplMessageType}
        text={reply.rplMessage}
        fileName={reply.rplFileName}
        lines={3}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  faint: { opacity: 0.65 },
  quote: {
    minWidth: normalizePixel(130),
    margin: normalizePixel(5),
    marginBottom: 0,
    padding: normalizePixel(7),
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_VERY_LIGHT_PINK_2,
  },
});
