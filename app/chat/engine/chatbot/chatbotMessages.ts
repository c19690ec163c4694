/*
 * Turns a bot's packet into a message row for that bot's room and hands it to receiveMessage. The
 * row is built at once, while the room lookup and the notification are passed along as callbacks,
 * to be run by the inbox.
 */
import { isChatGroupExist } from "@/chat/database/rooms/roomStore";
import { ChatGroupType } from "@/chat/database/schema/enums";
import { receiveMessage } from "@/chat/engine/inbound/inbox";
import { receivedRow } from "@/chat/engine/inbound/receivedRow";
import { scheduleChatLocalNotification } from "@/chat/engine/notifications/localNotifications";
import { assertSignedIn } from "@/chat/engine/signIn";
import { LONGEST_MESSAGE } from "@/chat/protocol/limits";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { formChatbotSeqId } from "@/chat/protocol/roomIds";
import { getUserFirstName } from "@/core/user/currentUser";
import { CHATBOT_NAME, createChatbotRoom } from "./chatbotRooms";

const NEW_ROOM_ANNOUNCE_MS = 100;

/** A bot's text is plain, with markers for the member's name and for line breaks. */
const applyMarkers = (text: string) =>
  text.slice(0, LONGEST_MESSAGE).replace("%display_name%", getUserFirstName).replaceAll(":~:", "\n");

/** True once the message is stored, now or by an earlier copy. */
export function processReceivedChatbotMessage(packet: SocketPacket): Promise<boolean> {
  const { BotID = 0, CommunityID = 0, Message = "", SearchTag = "", InAppPush } = packet;
  const { MessageID, MessageType, SequenceID } = packet;
  const roomId = formChatbotSeqId(BotID);
  // The sender is set to the fixed bot name, whatever the packet says.
  const asSent = {
    MessageID,
    MessageType,
    SequenceID,
    CommunityID,
    Date: packet.Date,
    From: CHATBOT_NAME,
    DisplayName: CHATBOT_NAME,
  };
  // The later fields override those of receivedRow. The text is cut to LONGEST_MESSAGE before the
  // markers are replaced, so a long name can make the stored text longer. For Ben, "Hi
  // %display_name%:~:Bye" becomes "Hi Ben", a line break and "Bye".
  return receiveMessage({
    packet,
    row: { ...receivedRow(asSent, roomId), message: applyMarkers(Message), chatbotSuggestionList: SearchTag },
    async prepareRoom(signIn) {
      // A room that exists is left as it is, without a refresh of its title or picture.
      if (await isChatGroupExist(roomId)) return { announceAfterMs: 0 };
      // The sign-in may have changed during the lookup, so it is checked before anything is
      // written.
      assertSignedIn(signIn);
      await createChatbotRoom(BotID, packet.CommunityTitle ?? "", packet.CommunityAvatar ?? "", CommunityID);
      return { announceAfterMs: NEW_ROOM_ANNOUNCE_MS };
    },
    // Also while its room is on screen.
    notify() {
      if (!InAppPush) return;
      scheduleChatLocalNotification(InAppPush, packet, {
        displayName: CHATBOT_NAME,
        socketType: SOCKET_RECEIVED_DATA_TYPE.COMMUNITY_TOPIC_RECEIVED,
        category: ChatGroupType.CHATBOT,
      });
    },
  });
}
