/*
 * Applies a server answer that a talk was edited. The answer is compared with the stored room and
 * member rows, and the differences become notices for people added, people removed and a changed
 * name. Room, members, notices and contacts are stored before any event is sent, so a screen that
 * reloads on the event finds the new state. An answer about a talk that has no stored room goes to
 * applyCreation if it lists the member, and is dropped otherwise.
 */
import { checkIfMessageExisted } from "@/chat/database/messages/messageReads";
import type { ChatGroupContactBean } from "@/chat/database/rooms/ChatGroupBean";
import { getChatContactByChatSeqId } from "@/chat/database/rooms/memberStore";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { ChatGroupStatus } from "@/chat/database/schema/enums";
import { announceInOrder } from "@/chat/engine/inbound/announcements";
import { memberRow, storeGroupTalkRoomWithMembers } from "@/chat/engine/rooms";
import { assertSignedIn, later } from "@/chat/engine/signIn";
import { type GroupTalkParticipant, topicNameOf } from "@/chat/protocol/packet";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { eventBus } from "@/core/eventBus";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { applyCreation } from "./createAnswer";
import { addedNotice, identified, noticeIdOf, removedNotice, renamedNotice, storeNotices } from "./notices";
import { changeOf, keepContacts, newcomersAmong, participantsOf } from "./talkRecords";
import { appliedOnce } from "./topicTurns";

const ANNOUNCE_DELAY_MS = 150;

/** A talk got a new name, picture or member list. For a member who is new to it, that is its creation. */
export const updateChatGroupWithResponse = appliedOnce(async (answer, signIn) => {
  const { SequenceID, Avatar = "" } = answer;
  const change = changeOf(answer);
  // The first notice of an edit is stored under this id, so finding it means that the edit was
  // applied before, even in an earlier run of the app.
  const noticeId = await noticeIdOf(change, answer.MessageID);
  if (await checkIfMessageExisted(noticeId)) return;

  const roomId = formGroupTalkTopicID(change.topicId);
  const [room, members] = await Promise.all([getChatGroupBySeqId(roomId), getChatContactByChatSeqId(roomId)]);
  assertSignedIn(signIn);
  const participants = participantsOf(answer);
  const isMember = participants.some(({ Email }) => Email === getMyEmailAddress());
  if (!room) return isMember ? applyCreation(answer, signIn) : undefined;

  const name = topicNameOf(answer);
  const added = newcomersAmong(participants, members);
  const removed = getRemovedUserList(members, participants);
  // The order is added, removed, renamed. With SequenceID 7, one newcomer, one removal and a new
  // name get the numbers 8, 9 and 10.
  const notices = identified(
    [
      ...added.map((participant) => addedNotice(change, participant)),
      ...removed.map((member) => removedNotice(change, member.seqid, member.displayName)),
      ...(name === room.name ? [] : [renamedNotice(change, name)]),
    ],
    noticeId,
    SequenceID === undefined ? undefined : SequenceID + 1,
  );
  // Those who stay keep their rows, and with them their mute state.
  const newMembers = [
    ...members.filter((member) => !removed.includes(member)),
    ...added.map((participant) => memberRow(roomId, participant)),
  ];

  // As after an exit, the member can then delete the talk, and no longer write into it.
  const status = isMember ? ChatGroupStatus.ACTIVE : ChatGroupStatus.INACTIVE;

  await Promise.all([
    storeGroupTalkRoomWithMembers({ ...room, name, image: Avatar, status }, newMembers),
    storeNotices(notices),
    keepContacts(added),
  ]);
  // The list is empty when only the picture changed, and the event is still sent.
  announceInOrder(roomId, ANNOUNCE_DELAY_MS, () =>
    eventBus.emit(SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK_USER, notices),
  );
  // Sent only when the edit took the member out or brought the member back.
  if (status !== room.status)
    later(ANNOUNCE_DELAY_MS, () =>
      eventBus.emit(SOCKET_EMIT.ON_UPDATE_TOPIC_INFO, { topicID: change.topicId }),
    );
});

/**
 * Compares by email, which is the seqid of a member row.
 */
function getRemovedUserList(members: ChatGroupContactBean[], participants: GroupTalkParticipant[]) {
  const staying = new Set(participants.map(({ Email }) => Email));
  return members.filter((member) => !staying.has(member.seqid));
}
