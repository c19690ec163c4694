import { isChatGroupExist } from "@/chat/database/rooms/roomStore";
import { memberRow, storeGroupTalkRoomWithMembers } from "@/chat/engine/rooms";
import { assertSignedIn, later, perSignIn } from "@/chat/engine/signIn";
import { REPLY_TIMEOUT_MS } from "@/chat/engine/socket/replyTimer";
import { sendObjectToSocketWithPrototype } from "@/chat/engine/socket/sendQueue";
import type { SocketPacket } from "@/chat/protocol/packet";
import { CommunityRoleTypeValue, PacketStatus, SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { eventBus } from "@/core/eventBus";
import { createdNotice, foundingNotices, storeNotices } from "./notices";
import { changeOf, keepContacts, participantsOf, talkRoom } from "./talkRecords";
import { inTopicTurn } from "./topicTurns";

const { GET_COMMUNITY_TOPIC_INFO } = SOCKET_RECEIVED_DATA_TYPE;
const STORED_EVENT_MS = 150;

interface Request {
  communityId: number;
  topicId: number;
  withoutNotices: boolean;
  complete(isStored: boolean | Promise<boolean>): void;
}

/** Oldest first. One that gave up stays: its line is still queued, and the late answer is still wanted. */
const unanswered = perSignIn(() => new Set<Request>());

/** Fetches and stores a talk that the app does not know. True once its room is stored. */
export function callToRetrieveTopicInfo(
  communityId: number | string | undefined,
  topicId: number | string | undefined,
  withoutNotices = false,
): Promise<boolean> {
  const [CommunityID, TopicID] = [Number(communityId), Number(topicId)];
  if (!CommunityID || !TopicID) return Promise.resolve(false);
  return new Promise((resolve) => {
    // The socket's own reply timer is no limit, since any heartbeat cancels it.
    const limit = setTimeout(() => resolve(false), REPLY_TIMEOUT_MS);
    unanswered().add({
      communityId: CommunityID,
      topicId: TopicID,
      withoutNotices,
      complete(isStored) {
        clearTimeout(limit);
        resolve(isStored);
      },
    });
    sendObjectToSocketWithPrototype(GET_COMMUNITY_TOPIC_INFO, { CommunityID, TopicID });
  });
}

/** Takes out the requests for the answer's talk or, when it names none, the oldest. */
function takeRequestsFor({ TopicID }: SocketPacket): Request[] {
  const all = [...unanswered()];
  const answered = TopicID ? all.filter((request) => request.topicId === TopicID) : all.slice(0, 1);
  for (const request of answered) unanswered().delete(request);
  return answered;
}

export function handleTopicInfoAnswer(answer: SocketPacket): void {
  for (const { communityId, topicId, withoutNotices, complete } of takeRequestsFor(answer)) {
    const applied = processDataFromTopicInfo(answer, withoutNotices);
    complete(applied);
    // The talk's messages may have been announced long ago, when no list could show them yet.
    const talk = { communityID: communityId, topicID: topicId };
    void applied.then((isStored) => {
      if (isStored) later(STORED_EVENT_MS, () => eventBus.emit(SOCKET_EMIT.ON_UPDATE_TOPIC_INFO, talk));
    });
  }
  eventBus.emit(SOCKET_EMIT.ON_RECEIVE_TOPIC_INFO, answer);
}

eventBus.on(SOCKET_EMIT.SOCKET_HIT_ERROR, (error) => {
  if (typeof error === "string") for (const request of unanswered()) request.complete(false);
  else if (error.ProtocolType === GET_COMMUNITY_TOPIC_INFO)
    for (const request of takeRequestsFor(error)) request.complete(false);
});

/** Stores the talk unless its room exists, which topic information never refreshes. */
export async function processDataFromTopicInfo(
  answer: SocketPacket,
  withoutNotices: boolean,
): Promise<boolean> {
  if (answer.Status !== PacketStatus.SUCCESS) return false;
  return inTopicTurn(async (signIn) => {
    const creation = changeOf(answer);
    const roomId = formGroupTalkTopicID(creation.topicId);
    if (await isChatGroupExist(roomId)) return;
    assertSignedIn(signIn);

    const participants = participantsOf(answer);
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
