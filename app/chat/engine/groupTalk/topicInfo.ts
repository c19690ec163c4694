import type { ChatGroupBean, ChatGroupContactBean } from "@/chat/database/rooms/ChatGroupBean";
import { getChatContactByChatSeqId } from "@/chat/database/rooms/memberStore";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { ChatGroupStatus } from "@/chat/database/schema/enums";
import { memberRow, storeGroupTalkRoomWithMembers } from "@/chat/engine/rooms";
import { assertSignedIn, later, perSignIn } from "@/chat/engine/signIn";
import { REPLY_TIMEOUT_MS } from "@/chat/engine/socket/replyTimer";
import { sendObjectToSocketWithPrototype } from "@/chat/engine/socket/sendQueue";
import type { SocketPacket } from "@/chat/protocol/packet";
import { CommunityRoleTypeValue, PacketStatus, SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { eventBus } from "@/core/eventBus";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { createdNotice, foundingNotices, storeNotices } from "./notices";
import { changeOf, keepContacts, newcomersAmong, participantsOf, talkRoom } from "./talkRecords";
import { inTopicTurn } from "./topicTurns";

const { GET_COMMUNITY_TOPIC_INFO } = SOCKET_RECEIVED_DATA_TYPE;
const STORED_EVENT_MS = 150;

/** A lost connection and too long a silence say nothing about the talk, and count as failed. */
type Outcome = "stored" | "refused" | "failed";

interface Request {
  communityId: number;
  topicId: number;
  withoutNotices: boolean;
  hasGivenUp?: boolean;
  complete(outcome: Outcome | Promise<Outcome>): void;
}

/** Oldest first. One that gave up stays: its line is still queued, and the late answer is still wanted. */
const unanswered = perSignIn(() => new Set<Request>());

/**
 * Has the server say how a talk stands, and stores that: the phone may hold older members after a restored backup, a
 * lost connection or changes made elsewhere.
 */
export function refreshTalk(
  communityId: number | string,
  topicId: number | string,
  withoutNotices = true,
): Promise<Outcome> {
  const [CommunityID, TopicID] = [Number(communityId) || 0, Number(topicId)];
  return new Promise((resolve) => {
    const request: Request = {
      communityId: CommunityID,
      topicId: TopicID,
      withoutNotices,
      complete(outcome) {
        clearTimeout(limit);
        resolve(outcome);
      },
    };
    // The socket's own reply timer is no limit, since any heartbeat cancels it.
    const limit = setTimeout(() => giveUp(request), REPLY_TIMEOUT_MS);
    unanswered().add(request);
    sendObjectToSocketWithPrototype(GET_COMMUNITY_TOPIC_INFO, { CommunityID, TopicID });
  });
}

function giveUp(request: Request): void {
  request.hasGivenUp = true;
  request.complete("failed");
}

/** Fetches and stores a talk that the app does not know. True once its room is stored. */
export async function callToRetrieveTopicInfo(
  communityId: number | string | undefined,
  topicId: number | string | undefined,
  withoutNotices = false,
): Promise<boolean> {
  if (!Number(communityId) || !Number(topicId)) return false;
  return (await refreshTalk(Number(communityId), Number(topicId), withoutNotices)) === "stored";
}

/** Takes out the requests for the answer's talk or, when it names none, the oldest that still waits. */
function takeRequestsFor({ TopicID }: SocketPacket): Request[] {
  const all = [...unanswered()];
  const oldest = all.find(({ hasGivenUp }) => !hasGivenUp) ?? all[0];
  const answered = all.filter((request) => (TopicID ? request.topicId === TopicID : request === oldest));
  for (const request of answered) unanswered().delete(request);
  return answered;
}

export function handleTopicInfoAnswer(answer: SocketPacket): void {
  for (const { communityId, topicId, withoutNotices, complete } of takeRequestsFor(answer)) {
    const applied = processDataFromTopicInfo(answer, withoutNotices);
    complete(applied.then((isStored) => (isStored ? "stored" : "failed")));
    // The talk's messages may have been announced long ago, when no list could show them yet.
    const talk = { communityID: communityId, topicID: topicId };
    void applied.then((isStored) => {
      if (isStored) later(STORED_EVENT_MS, () => eventBus.emit(SOCKET_EMIT.ON_UPDATE_TOPIC_INFO, talk));
    });
  }
  eventBus.emit(SOCKET_EMIT.ON_RECEIVE_TOPIC_INFO, answer);
}

eventBus.on(SOCKET_EMIT.SOCKET_HIT_ERROR, (error) => {
  if (typeof error === "string") for (const request of unanswered()) giveUp(request);
  else if (error.ProtocolType === GET_COMMUNITY_TOPIC_INFO)
    for (const request of takeRequestsFor(error)) request.complete("refused");
});

/** Stores the talk, or brings its stored room in line with it. */
export async function processDataFromTopicInfo(
  answer: SocketPacket,
  withoutNotices: boolean,
): Promise<boolean> {
  if (answer.Status !== PacketStatus.SUCCESS) return false;
  return inTopicTurn(async (signIn) => {
    const creation = changeOf(answer);
    const roomId = formGroupTalkTopicID(creation.topicId);
    const participants = participantsOf(answer);
    const [room, members] = await Promise.all([
      getChatGroupBySeqId(roomId),
      getChatContactByChatSeqId(roomId),
    ]);
    assertSignedIn(signIn);
    if (room) return refreshStoredTalk(room, members, answer);

    const notices = [createdNotice(creation)];
    let byOwner = creation;
    for (const participant of participants) {
      if (participant.Role === CommunityRoleTypeValue.OWNER)
        byOwner = { ...creation, initiator: participant.Email };
      notices.push(...foundingNotices(byOwner, [participant]));
    }
    await Promise.all([
      storeGroupTalkRoomWithMembers(
        talkRoom(byOwner, answer.TopicName ?? "", answer),
        participants.map((participant) => memberRow(roomId, participant)),
      ),
      storeNotices(withoutNotices ? [] : notices),
      keepContacts(participants),
    ]);
  });
}

/** Nobody is told of the changes: how they came about is not known. */
async function refreshStoredTalk(
  room: ChatGroupBean,
  members: ChatGroupContactBean[],
  answer: SocketPacket,
): Promise<void> {
  const participants = participantsOf(answer);
  const isMember = participants.some(({ Email }) => Email === getMyEmailAddress());
  const before = new Map(members.map((member) => [member.seqid, member]));
  const rows = participants.map((participant) => {
    const { createddate, muteStatus } = before.get(participant.Email) ?? {};
    return { ...memberRow(room.seqid, participant, createddate), muteStatus };
  });
  await Promise.all([
    storeGroupTalkRoomWithMembers(
      {
        ...room,
        name: answer.TopicName || room.name,
        image: answer.Avatar ?? "",
        status: isMember ? ChatGroupStatus.ACTIVE : ChatGroupStatus.INACTIVE,
      },
      rows,
    ),
    keepContacts(newcomersAmong(participants, members)),
  ]);
}
