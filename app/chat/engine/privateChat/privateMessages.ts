/*
 * Takes in a private chat packet: it builds the row and gives `receiveMessage` the callbacks that
 * decipher the text, make sure of the room and notify the member. The sender's address doubles as
 * the room's id, so a first message from someone creates the room through `prepareRoom`. That step
 * also says how long to wait before the message is announced.
 */
import { fetchMissingAvatar } from "@/chat/database/contacts/contactAvatar";
import {
  advanceGetContactDetailByJID,
  getContactDisplayNameByJID,
} from "@/chat/database/contacts/contactDetails";
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { isChatGroupExist } from "@/chat/database/rooms/roomStore";
import { receiveMessage } from "@/chat/engine/inbound/inbox";
import { decipherText, receivedRow } from "@/chat/engine/inbound/receivedRow";
import type { PreparedRoom } from "@/chat/engine/inbound/storeArrivals";
import { isRoomInView, scheduleChatLocalNotification } from "@/chat/engine/notifications/localNotifications";
import { NotificationCategory } from "@/chat/engine/notifications/NotificationBean";
import { assertSignedIn, type SignIn } from "@/chat/engine/signIn";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { substractSecondFromDate } from "@/core/dates/timestamps";
import { eventBus } from "@/core/eventBus";
import { createNewPrivateChatroom } from "./privateRooms";

const ANNOUNCE_DELAY_MS = 200;
const STRANGER_ANNOUNCE_DELAY_MS = 100;

/** True once the message is stored, now or by an earlier copy; false also when it names no sender. */
export async function processPrivateChatMessageResponse(packet: SocketPacket): Promise<boolean> {
  const { From, Message = "", FileName = "", DisplayName = "", BubbleChat = "", InAppPush } = packet;
  // Without a sender there is neither a room nor a contact to file the message under.
  if (!From) return false;
  const row = { ...receivedRow(packet, From), communityid: "", bubbleChat: BubbleChat };
  return receiveMessage({
    packet,
    row,
    readText: () => decipherText(Message),
    mediaName: FileName,
    // Passed as a callback because the room may have to be created, which needs the sign-in under
    // which the message is being received.
    prepareRoom: (signIn) => prepareRoom(row, signIn),
    notify() {
      // Nothing is shown when the packet brings no push text, or when the member is already
      // looking at this chat.
      if (!InAppPush || isRoomInView({ isPrivateChat: true, roomSeqId: From })) return;
      scheduleChatLocalNotification(InAppPush, packet, {
        displayName: DisplayName,
        socketType: SOCKET_RECEIVED_DATA_TYPE.PRIVATE_CHAT_RECEIVED,
        category: NotificationCategory.SOCIAL_CHAT,
      });
    },
  });
}

async function prepareRoom(
  { senderid: sender, displayName, createddate }: ChatContentBean,
  signIn: SignIn,
): Promise<PreparedRoom> {
  // A known room needs no contact lookup and no topic update.
  if (await isChatGroupExist(sender)) return { announceAfterMs: ANNOUNCE_DELAY_MS };

  // The sign-in is checked on both sides of the lookup, as it may end during either wait and the
  // steps after them write to the database.
  assertSignedIn(signIn);
  const contact = await advanceGetContactDetailByJID(sender);
  assertSignedIn(signIn);
  // A contact from the phone book has no picture file until something fetches it, and the chat list does not.
  void fetchMissingAvatar(sender, contact?.originalAvatarFileName);
  // A contact's room is dated a second before its first message, so one sent at 10:00:05 gives
  // 10:00:04; a stranger's room takes the message's own time. A stranger's name falls back from
  // the stored one to the packet's, then to the address, and empty names are passed over.
  const isCreated = contact
    ? await createNewPrivateChatroom(contact, substractSecondFromDate(createddate, 1))
    : await createNewPrivateChatroom(
        { seqid: sender, displayname: (await getContactDisplayNameByJID(sender)) || displayName || sender },
        createddate,
      );
  // Left unacknowledged, the message comes again; stored without its room, no list would show it.
  if (!isCreated) throw new Error("The private room was not stored");
  return {
    announceAfterMs: contact ? ANNOUNCE_DELAY_MS : STRANGER_ANNOUNCE_DELAY_MS,
    // Emitted for new rooms only, once the message has been announced.
    afterAnnouncing: () => eventBus.emit(SOCKET_EMIT.ON_UPDATE_TOPIC_INFO, { roomSeqId: sender }),
  };
}
