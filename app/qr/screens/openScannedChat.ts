/*
 * Turns a scanned e-mail into an open private chat. An existing room is used as it is, and
 * otherwise a contact is looked up and a room created for it, all under the loading overlay. With
 * no contact the answer is false and nothing is opened.
 */
import {
  advanceGetContactDetailByJID,
  retrieveContactDetailsFromSocket,
} from "@/chat/database/contacts/contactDetails";
import { checkUserContactIsExist } from "@/chat/database/contacts/contactStore";
import { isChatGroupExist } from "@/chat/database/rooms/roomStore";
import { createNewPrivateChatroom } from "@/chat/engine/privateChat/privateRooms";
import { delay } from "@/core/delay";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { NavigationService } from "@/navigation/NavigationService";

const NEW_ROOM_DELAY_MS = 300;

async function findOrCreateRoom(email: string) {
  // An existing room goes by the e-mail itself, a new one by the contact's seqid.
  if (await isChatGroupExist(email)) return { roomSeqId: email, isNew: false };
  const contact = (await checkUserContactIsExist(email))
    ? await advanceGetContactDetailByJID(email)
    : await retrieveContactDetailsFromSocket(email);
  if (!contact) return undefined;
  await createNewPrivateChatroom(contact);
  return { roomSeqId: contact.seqid, isNew: true };
}

/** Opens the private chat with this address. False when it is no member's. */
export async function openScannedChat(email: string): Promise<boolean> {
  // Taken before the slow work and asked after it, delay included, so someone who has left
  // meanwhile gets no chat pushed on top. The answer is still true then, which spares the caller's
  // alert.
  const isStillHere = NavigationService.whileHere();
  const room = await withLoadingOverlay(() => findOrCreateRoom(email));
  if (!room) return false;
  if (room.isNew) await delay(NEW_ROOM_DELAY_MS);
  if (isStillHere())
    NavigationService.push("GroupTalkChatView", {
      isPrivateChat: true,
      isFromAddContact: true,
      isFromQRScan: true,
      roomSeqId: room.roomSeqId,
    });
  return true;
}
