import { advanceGetContactDetailByJID } from "@/chat/database/contacts/contactDetails";
import { storeUserContactIntoDrovaContactDB } from "@/chat/database/contacts/contactUpkeep";
import type { ChatGroupBean } from "@/chat/database/rooms/ChatGroupBean";
import { getChatGroupBySeqId, isChatGroupExist, updateGroupName } from "@/chat/database/rooms/roomStore";
import { ChatGroupTypeValue, ContactStatus } from "@/chat/database/schema/enums";
import { memberRow, newRoom, storeRoomWithMembers } from "@/chat/engine/rooms";
import { later } from "@/chat/engine/signIn";
import { CommunityRoleTypeValue } from "@/chat/protocol/packetTypes";
import { logFailure } from "@/core/debugLog";
import { validEmail } from "@/core/text/textChecks";
import { NavigationService } from "@/navigation/NavigationService";

const PROCEED_DELAY_MS = 200;

/** The other side of a private chat: a stored contact, or what a screen knows of a user. */
export interface ChatPeer {
  /** The e-mail, which is also the room's id. */
  seqid: string;
  name?: string | null;
  username?: string | null;
  displayname?: string | null;
  displayName?: string | null;
  avatar?: string | null;
  phoneNo?: string | null;
  status?: ContactStatus;
}

const nameOf = (peer: ChatPeer) => peer.name || peer.displayname || peer.displayName || "";

/** True when the room exists, as it was or newly made. */
export async function createNewPrivateChatroom(peer: ChatPeer, date?: string): Promise<boolean> {
  const { seqid } = peer;
  const image = peer.avatar ?? "";
  try {
    if (await isChatGroupExist(seqid)) return true;
    const room = newRoom({
      seqid,
      type: ChatGroupTypeValue.SINGLE,
      name: nameOf(peer) || seqid,
      image,
      date,
    });
    const member = {
      Email: seqid,
      DisplayName: nameOf(peer),
      Avatar: image,
      Role: CommunityRoleTypeValue.OWNER,
    };
    await storeRoomWithMembers(room, [memberRow(seqid, member, room.createdDate)]);
    return true;
  } catch (error) {
    logFailure("createNewPrivateChatroom", error);
    return false;
  }
}

/** Stores a new user as a contact, or makes a known one a friend. */
export async function storeUserDetailsIntoDB(user: ChatPeer): Promise<boolean> {
  const contact = {
    Email: user.seqid,
    DisplayName: nameOf(user),
    MobileNumber: user.phoneNo ?? "",
    Avatar: user.avatar ?? "",
  };
  return storeUserContactIntoDrovaContactDB(contact, user.status).catch(() => false);
}

/** Makes sure that the private room exists, and then calls `onProceed`. Never fails. */
export async function checkingAndProcessChatroom({
  contactDetails,
  onProceed,
}: {
  contactDetails: ChatPeer;
  onProceed(): unknown;
}): Promise<void> {
  const { seqid, username } = contactDetails;
  const room = await getChatGroupBySeqId(seqid).catch(() => undefined);
  if (room) await checkAndUpdateChatroomName(room, seqid, username || nameOf(contactDetails));
  else await createNewPrivateChatroom(contactDetails);
  later(PROCEED_DELAY_MS, onProceed);
}

/** Renames a room that still goes by an e-mail address. */
export async function checkAndUpdateChatroomName(
  room: ChatGroupBean,
  roomId: string,
  name: string,
): Promise<void> {
  if (name && validEmail(room.name)) await updateGroupName(roomId, name).catch(() => false);
}

/** What a screen that shows a user knows of them. */
interface ShownUser {
  userEmailAddress: string;
  userAvatar?: string | null;
  userDisplayName?: string | null;
  phoneNo?: string;
}

/** The user's contact: the stored one, else the chat server's, else one stored from what the screen knows. */
export async function findOrStoreContact(user: ShownUser): Promise<ChatPeer> {
  const seqid = user.userEmailAddress;
  const known = await advanceGetContactDetailByJID(seqid, true);
  if (known) return known;
  const contact = {
    seqid,
    avatar: user.userAvatar,
    displayName: user.userDisplayName,
    phoneNo: user.phoneNo,
    status: ContactStatus.ACTIVE,
  };
  await storeUserDetailsIntoDB(contact);
  return contact;
}

/**
 * Opens the private chat with a user, from any screen that shows one. Looking the user up can take seconds, so
 * nothing opens once the member has gone on to another screen.
 */
export async function customStartChatting(
  user: ShownUser,
  origin?: { isFromAddContact: true },
): Promise<void> {
  const isStillHere = NavigationService.whileHere();
  // "Back" then closes the screen below, too, so the room may not take the place of one lower down.
  const open = origin ? NavigationService.push : NavigationService.navigate;
  await checkingAndProcessChatroom({
    contactDetails: await findOrStoreContact(user),
    onProceed: () =>
      isStillHere() &&
      open("GroupTalkChatView", {
        isPrivateChat: true,
        roomSeqId: user.userEmailAddress,
        ...origin,
      }),
  });
}
