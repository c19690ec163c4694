import { newCreateContactWithGroupTalkParticipantList } from "@/chat/database/contacts/contactStore";
import { newInsertChatContentWithList } from "@/chat/database/messages/messageInserts";
import { getChatContactByChatSeqId, insertChatGroupContactWithList } from "@/chat/database/rooms/memberStore";
import { insertGroupTalkChatroomWithList, isChatGroupExist } from "@/chat/database/rooms/roomStore";
import { memberRow } from "@/chat/engine/rooms";
import { assertSignedIn, later, type SignIn } from "@/chat/engine/signIn";
import type { GroupTalkTopic } from "@/chat/protocol/packet";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { Constant } from "@/core/Constant";
import { logFailure } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { getUnique } from "@/core/lists";
import { storeAsyncStorageData } from "@/core/storage";
import { addedNotices, createdNotice, foundingNotices } from "./notices";
import { newcomersAmong } from "./talkRecords";
import { appliedOnce } from "./topicTurns";

declare module "@/core/eventBus" {
  interface AppEvents {
    /** The list of all the member's talks has been dealt with, whether or not it could be stored. */
    ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM: undefined;
  }
}

const ALL_TALKS_EVENT_MS = 100;
const COMMUNITY_TALKS_EVENT_MS = 200;

/** The answer that lists all the member's talks. */
export const mapAllGroupTalkListData = appliedOnce(async ({ Topic: topics }, signIn) => {
  try {
    // A member without talks may be sent no list at all.
    if (!Array.isArray(topics) || topics.length === 0) return;
    await storeTopics(topics, signIn);
    await storeAsyncStorageData(Constant.CHAT.DONE_GET_ALL_GROUP_TALK_LIST, "A");
  } finally {
    later(ALL_TALKS_EVENT_MS, () =>
      eventBus.emit(Constant.GENERAL_EVENT_EMIT.ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM),
    );
  }
});

/** The answer that lists the member's talks in one community. */
export const newMapCommunityGroupTalkData = appliedOnce(async (answer, signIn) => {
  const { Topic: topics, CommunityID } = answer;
  const announce = () => eventBus.emit(SOCKET_EMIT.ON_RECEIVE_TOPIC_LIST, answer);
  if (!Array.isArray(topics) || topics.length === 0) return announce();
  await storeTopics(topics, signIn, CommunityID);
  later(COMMUNITY_TALKS_EVENT_MS, announce);
});

/** A list can hold many talks with many members, so it is written in batches and fetches no picture. */
async function storeTopics(topics: GroupTalkTopic[], signIn: SignIn, communityId?: number): Promise<void> {
  const talks = await Promise.all(
    getUnique(topics, "ID").map((topic) => mapTopicIntoGroupTalkData(topic, communityId)),
  );
  assertSignedIn(signIn);
  await Promise.all([
    insertGroupTalkChatroomWithList(topics, communityId),
    newInsertChatContentWithList(talks.flatMap((talk) => talk.notices)),
    insertChatGroupContactWithList(talks.flatMap((talk) => talk.members)),
    newCreateContactWithGroupTalkParticipantList(combineAllParticipantsList(topics)).catch((error) =>
      logFailure("storing participants", error),
    ),
  ]);
  assertSignedIn(signIn);
}

const combineAllParticipantsList = (topics: GroupTalkTopic[]) =>
  getUnique(
    topics.flatMap((topic) => topic.Participant),
    "Email",
  );

/** The member rows and notices that the database lacks for this talk. A list never removes a member. */
async function mapTopicIntoGroupTalkData(topic: GroupTalkTopic, communityId?: number) {
  const roomId = formGroupTalkTopicID(topic.ID);
  const [isStored, storedMembers] = await Promise.all([
    isChatGroupExist(roomId),
    getChatContactByChatSeqId(roomId),
  ]);
  const newcomers = newcomersAmong(getUnique(topic.Participant, "Email"), storedMembers);
  const creation = {
    topicId: topic.ID,
    communityId: communityId || topic.CommunityID,
    initiator: topic.Initiator,
    initiatorName: topic.DisplayName,
    date: topic.CreatedDate,
  };
  return {
    members: newcomers.map((participant) => memberRow(roomId, participant, topic.CreatedDate)),
    notices: isStored
      ? // They have joined since, so they stand after the messages so far.
        addedNotices({ ...creation, date: undefined }, newcomers)
      : [createdNotice(creation), ...foundingNotices(creation, newcomers)],
  };
}
