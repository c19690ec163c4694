import type { ChatGroupBean, ChatGroupContactBean } from "@/chat/database/rooms/ChatGroupBean";
import { createChatGroupContact, deleteGroupContact } from "@/chat/database/rooms/memberStore";
import {
  addChatGroupData,
  updateGroupAvatar,
  updateGroupName,
  updateGroupStatus,
} from "@/chat/database/rooms/roomStore";
import {
  ChatGroupContactIsAdmin,
  ChatGroupContactStatus,
  ChatGroupStatus,
} from "@/chat/database/schema/enums";
import type { GroupTalkParticipant } from "@/chat/protocol/packet";
import { CommunityRoleTypeValue } from "@/chat/protocol/packetTypes";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { getMyEmailAddress } from "@/core/user/currentUser";

type NewRoom = Pick<ChatGroupBean, "seqid" | "type" | "name" | "image"> &
  Partial<Pick<ChatGroupBean, "breadcrumb" | "topicId" | "communityId">> & { owner?: string; date?: string };

/** A room row of any kind; by default the member's own, made now. */
export const newRoom = ({ owner = getMyEmailAddress(), date, ...room }: NewRoom): ChatGroupBean => ({
  breadcrumb: "",
  topicId: "",
  communityId: "",
  ...room,
  ownerseqid: owner,
  createdBy: owner,
  createdDate: date || getCurrentUTCDateString(),
  unseenMsgCount: 0,
  status: ChatGroupStatus.ACTIVE,
});

export function memberRow(
  roomId: string,
  { Email, DisplayName, Avatar, Role }: Omit<GroupTalkParticipant, "MobileNumber">,
  date?: string,
): ChatGroupContactBean {
  const isAdmin = Role === CommunityRoleTypeValue.OWNER || Role === CommunityRoleTypeValue.ADMIN;
  return {
    seqid: Email,
    chatgroupseqid: roomId,
    contactseqid: Email,
    isadmin: isAdmin ? ChatGroupContactIsAdmin.YES : ChatGroupContactIsAdmin.NO,
    createdby: getMyEmailAddress(),
    createddate: date || getCurrentUTCDateString(),
    displayName: DisplayName,
    status: ChatGroupContactStatus.ACTIVE,
    roleTypeValue: Role,
    avatar: Avatar,
  };
}

/** Gives a stored room this name, picture and status. False when it is not stored. */
export async function refreshRoom({ seqid, name, image, status }: ChatGroupBean): Promise<boolean> {
  const [exists] = await Promise.all([
    updateGroupName(seqid, name),
    updateGroupAvatar(seqid, image),
    updateGroupStatus(seqid, status),
  ]);
  return exists;
}

/** Makes these the room's only members, and adds the room unless it is stored. */
export async function storeRoomWithMembers(
  room: ChatGroupBean,
  members: ChatGroupContactBean[],
): Promise<void> {
  // Issued together, so that no reader finds the room between two member lists.
  const [, hasMembers, hasRoom] = await Promise.all([
    deleteGroupContact(room.seqid),
    createChatGroupContact(members),
    addChatGroupData(room),
  ]);
  if (!hasMembers || !hasRoom) throw new Error(`The room ${room.seqid} was not stored`);
}

/** A stored talk keeps its breadcrumb, owner and creation date. */
export async function storeGroupTalkRoomWithMembers(
  room: ChatGroupBean,
  members: ChatGroupContactBean[],
): Promise<void> {
  await Promise.all([refreshRoom(room), storeRoomWithMembers(room, members)]);
}
