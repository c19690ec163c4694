/*
 * Handles leaving a group talk and muting its members. Leaving has two halves: a request is sent
 * to the server, and only the server's answer changes the stored room, its members and its
 * history. Answers are worked through in turns, so that they don't overlap with other changes to
 * talks, and events follow once the data is stored.
 */
import {
  deleteGroupContactBySeqId,
  getChatContactByChatSeqId,
  updateChatContactMuteStatusForChatSeqId,
} from "@/chat/database/rooms/memberStore";
import { leaveChatGroup } from "@/chat/database/rooms/roomStore";
import { ChatGroupContactIsAdmin, ChatGroupContactMuteStatus } from "@/chat/database/schema/enums";
import { assertSignedIn, later } from "@/chat/engine/signIn";
import { sendObjectToSocketWithPrototype } from "@/chat/engine/socket/sendQueue";
import { memberEmailOf, type SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { eventBus } from "@/core/eventBus";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { identified, leftNotice, noticeIdOf, storeNotices } from "./notices";
import { changeOf } from "./talkRecords";
import { inTopicTurn, inTurnAfterMessages } from "./topicTurns";

/**
 * Counted from the moment the mute state is stored.
 */
const MUTE_EVENT_DELAY_MS = 200;

/** An admin may leave only while the talk has another. */
export async function checkIsAllowToExitGroupTalk(email: string, roomId: string): Promise<boolean> {
  const members = await getChatContactByChatSeqId(roomId);
  // The role of the one who leaves is not looked at. With admins A and B, A may leave; with A
  // alone, A may not. A room without stored members gives false.
  return members.some((member) => member.seqid !== email && member.isadmin === ChatGroupContactIsAdmin.YES);
}

/** Asks to leave; the server's answer does the local work. */
export function callSocketleaveGroupTalk(
  Participant: string,
  CommunityID: number,
  TopicID: number,
  Topic: string,
): void {
  sendObjectToSocketWithPrototype(SOCKET_RECEIVED_DATA_TYPE.EXIT_COMMUNITY_TOPIC, {
    CommunityID,
    TopicID,
    Topic,
    Participant,
  });
}

/** Somebody left a talk. When that is the member, the room and its messages stay, INACTIVE. */
export function mapExitCommunityTopicResponse(answer: SocketPacket): Promise<boolean> {
  const change = changeOf(answer);
  const roomId = formGroupTalkTopicID(change.topicId);
  const leaver = memberEmailOf(answer);
  // Waits for earlier messages, since handling a message sets a left room to active again and
  // would undo the exit.
  return inTurnAfterMessages(answer, async (signIn) => {
    // A replayed exit runs through all the steps again. The stored id keeps its notice from being
    // written twice, while the event is emitted once more.
    const noticeId = await noticeIdOf(change, answer.MessageID);
    assertSignedIn(signIn);
    await Promise.all([
      storeNotices(identified([leftNotice(change, leaver)], noticeId, answer.SequenceID)),
      deleteGroupContactBySeqId(roomId, leaver),
      leaver === getMyEmailAddress() && leaveChatGroup(roomId),
    ]);
    eventBus.emit(SOCKET_EMIT.ON_RECEIVE_EXIT_GROUP_TALK, answer);
  });
}

/**
 * An answer without Mute counts as unmuting. The event carries the result of the update, not the
 * new mute state.
 */
export function processMuteUnmuteResponse(answer: SocketPacket): Promise<boolean> {
  const { TopicID = 0, Mute = ChatGroupContactMuteStatus.UNMUTE } = answer;
  return inTopicTurn(async () => {
    const changed = await updateChatContactMuteStatusForChatSeqId(
      formGroupTalkTopicID(TopicID),
      memberEmailOf(answer),
      Mute,
    );
    later(MUTE_EVENT_DELAY_MS, () => eventBus.emit(SOCKET_EMIT.ON_UPDATE_MUTE_UNMUTE_STATUS, changed));
  });
}
