import {
  advanceGetContactDetailByJID,
  getContactDisplayNameByJID,
} from "@/chat/database/contacts/contactDetails";
import { checkContactIsFriend } from "@/chat/database/contacts/contactStore";
import { addNewFriendIntoContact } from "@/chat/database/phoneBook/addToPhoneBook";
import { isChatGroupAdmin, isChatGroupMuted } from "@/chat/database/rooms/memberStore";
import { getChatGroupBySeqId, isChatGroupExist } from "@/chat/database/rooms/roomStore";
import { ChatGroupStatus } from "@/chat/database/schema/enums";
import { callToRetrieveTopicInfo } from "@/chat/engine/groupTalk/topicInfo";
import { createNewPrivateChatroom } from "@/chat/engine/privateChat/privateRooms";
import { showAlert } from "@/core/alerts";
import { inBackground, writeLog } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import type { ChatRoom } from "./ChatRoom";

/** Without its room, a message would be neither listed nor sent again. */
export async function ensurePrivateRoom(email: string): Promise<void> {
  if (await isChatGroupExist(email)) return;
  const contact = await advanceGetContactDetailByJID(email);
  await createNewPrivateChatroom(
    contact ?? { seqid: email, displayName: await getContactDisplayNameByJID(email) },
  );
}

/** Reads the room's row and the member's standing in it, making a missing room first. */
export function loadChatroomInfo(room: ChatRoom): void {
  const { topicSeqId, chatSenderEmail } = room;
  if (room.isPrivateChat)
    inBackground("friend check", async () =>
      room.update({ isFriend: await checkContactIsFriend(topicSeqId) }),
    );

  inBackground("loadChatroomInfo", async () => {
    if (room.isPrivateChat) await ensurePrivateRoom(topicSeqId);
    else if (room.isGroupTalk && !(await isChatGroupExist(topicSeqId))) {
      const isStored = await callToRetrieveTopicInfo(room.communityId, room.params.topicId);
      // The talk's founding notices came with it.
      if (isStored && !room.history.screenLeft) void room.history.retrieveChatContent();
    }

    const [chatroomInfo, isAdmin, isMuted] = await Promise.all([
      getChatGroupBySeqId(topicSeqId),
      isChatGroupAdmin(topicSeqId, chatSenderEmail),
      isChatGroupMuted(topicSeqId, chatSenderEmail),
    ]);
    if (!chatroomInfo) return;
    room.update({
      chatroomInfo,
      isAdmin,
      roomName: chatroomInfo.name ?? "",
      roomAvatar: chatroomInfo.image ?? "",
      roomBreadcrumb: chatroomInfo.breadcrumb ?? "",
    });
    const isRoomActive = chatroomInfo.status !== ChatGroupStatus.INACTIVE;
    room.update({ isRoomActive });
    // Its banner stays for the screen's life.
    if (isRoomActive && isMuted) room.update({ isMuted });
  });
}

export async function onTapAddContact(room: ChatRoom): Promise<void> {
  // The look-up of a stranger may still be under way, or have failed when the room was opened.
  await advanceGetContactDetailByJID(room.topicSeqId);
  const answer = await addNewFriendIntoContact(room.topicSeqId);
  writeLog(`[CHATROOM] onTapAddContact: ${JSON.stringify(answer)}`);
  if (!answer.success) return showAlert(translate("Failed to add contact, please try again."));
  showAlert(`${answer.displayName} ${translate("has been added to your contact")}`);
  loadChatroomInfo(room);
}
