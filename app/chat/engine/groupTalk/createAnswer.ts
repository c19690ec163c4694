/*
 * Applies the answer that a group talk was created: it derives the room, members and notices from
 * one packet and stores them together. The exported handler wraps applyCreation in appliedOnce. A
 * talk whose room is stored already gets no further writes.
 */
import { isChatGroupExist } from "@/chat/database/rooms/roomStore";
import { ChatGroupType } from "@/chat/database/schema/enums";
import { scheduleChatLocalNotification } from "@/chat/engine/notifications/localNotifications";
import { memberRow, storeGroupTalkRoomWithMembers } from "@/chat/engine/rooms";
import { assertSignedIn, type SignIn } from "@/chat/engine/signIn";
import { type SocketPacket, topicNameOf } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { getCurrentUTCDateString, substractSecondFromDate } from "@/core/dates/timestamps";
import { createdNotice, foundingNotices, identified, noticeIdOf, storeNotices } from "./notices";
import { changeOf, keepContacts, participantsOf, talkRoom } from "./talkRecords";
import { appliedOnce } from "./topicTurns";

/** A talk was created, by the member or with the member in it. */
export const processCreateGroupResponse = appliedOnce(applyCreation);

export async function applyCreation(answer: SocketPacket, signIn: SignIn): Promise<void> {
  // An empty server time also falls back to the device's clock.
  const date = answer.ServerUTC || getCurrentUTCDateString();
  const joining = { ...changeOf(answer), date };
  // A second earlier, so that by date too the creation comes before the first members.
  const creation = { ...joining, date: substractSecondFromDate(date, 1) };
  // The room takes the earlier date, the member rows below the later one.
  const room = talkRoom(creation, topicNameOf(answer), answer);

  // Comes before the room check, so an answer for a stored room still notifies.
  if (answer.InAppPush) {
    scheduleChatLocalNotification(answer.InAppPush, answer, {
      displayName: creation.initiatorName,
      socketType: SOCKET_RECEIVED_DATA_TYPE.ADD_COMMUNITY_TOPIC,
      category: ChatGroupType.GROUPTALK,
    });
  }
  if (await isChatGroupExist(room.seqid)) return;
  assertSignedIn(signIn);

  const participants = participantsOf(answer);
  const notices = [createdNotice(creation), ...foundingNotices(joining, participants)];
  const noticeId = await noticeIdOf(creation, answer.MessageID);
  // Finding the notice id gave up control again, so the sign-in is checked once more right before
  // the writes.
  assertSignedIn(signIn);
  // The writes run side by side; if one fails the call rejects, but the others are not undone.
  await Promise.all([
    storeGroupTalkRoomWithMembers(
      room,
      participants.map((participant) => memberRow(room.seqid, participant, date)),
    ),
    storeNotices(identified(notices, noticeId, answer.SequenceID)),
    keepContacts(participants),
  ]);
}
