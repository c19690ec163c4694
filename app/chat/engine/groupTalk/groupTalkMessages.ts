/*
 * Takes in a chat message that was sent to a group talk. The packet is turned into a row for the
 * talk's room and handed to receiveMessage, together with functions that read the text, get the
 * room ready and notify the member. Getting the room ready reactivates a stored one, or asks the
 * server about an unknown one and waits briefly.
 */
import { updateGroupStatus } from "@/chat/database/rooms/roomStore";
import { ChatGroupStatus, ChatGroupType } from "@/chat/database/schema/enums";
import { receiveMessage } from "@/chat/engine/inbound/inbox";
import { decipherText, receivedRow } from "@/chat/engine/inbound/receivedRow";
import type { PreparedRoom } from "@/chat/engine/inbound/storeArrivals";
import { logPacket } from "@/chat/engine/logPacket";
import { isRoomInView, scheduleChatLocalNotification } from "@/chat/engine/notifications/localNotifications";
import { assertSignedIn, type SignIn } from "@/chat/engine/signIn";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { delay } from "@/core/delay";
import { callToRetrieveTopicInfo } from "./topicInfo";

/** How long a message waits for its unknown room before it is stored all the same. */
const TOPIC_INFO_WAIT_MS = 200;
/**
 * Gives an unknown room a little more time before its message is announced; a stored room needs
 * none.
 */
const NEW_ROOM_ANNOUNCE_MS = 100;

/** True once the message is stored, now or by an earlier copy. */
export function processReceivedChatMessageResponse(packet: SocketPacket): Promise<boolean> {
  logPacket("GROUPTALKUTIL - type 10 data:", packet);
  const { TopicID = 0, CommunityID = 0, Message = "", FileName = "", DisplayName = "", InAppPush } = packet;
  return receiveMessage({
    packet,
    row: receivedRow(packet, formGroupTalkTopicID(TopicID)),
    readText: () => decipherText(Message),
    mediaName: FileName,
    prepareRoom: (signIn) => prepareRoom(CommunityID, TopicID, signIn),
    notify() {
      // Nothing is shown for a packet without InAppPush, or while the member has this talk open.
      if (!InAppPush || isRoomInView({ isGroupTalk: true, topicId: TopicID })) return;
      scheduleChatLocalNotification(InAppPush, packet, {
        displayName: DisplayName,
        socketType: SOCKET_RECEIVED_DATA_TYPE.COMMUNITY_TOPIC_RECEIVED,
        category: ChatGroupType.GROUPTALK,
      });
    },
  });
}

async function prepareRoom(communityID: number, topicID: number, signIn: SignIn): Promise<PreparedRoom> {
  // A message brings back a room that the member had left.
  if (await updateGroupStatus(formGroupTalkTopicID(topicID), ChatGroupStatus.ACTIVE))
    return { announceAfterMs: 0 };

  assertSignedIn(signIn);
  // Not awaited, because the message must not hang on a slow or missing answer. The room can still
  // be stored later, and it then gets no founding notices.
  void callToRetrieveTopicInfo(communityID, topicID, true);
  await delay(TOPIC_INFO_WAIT_MS);
  return { announceAfterMs: NEW_ROOM_ANNOUNCE_MS };
}
