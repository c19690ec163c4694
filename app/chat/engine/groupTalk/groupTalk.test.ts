/*
 * Runs the group-talk engine against the development chat server, with amira signed in and ben as
 * a second connection where a real peer is needed. Packets arrive either from that server or
 * straight through chat.receive, which lets a test replay an answer or choose its MessageID.
 * Answers are handled asynchronously, so tests wait with eventually for an event or a stored row
 * before they check the database.
 */
import { beforeEach, expect, test } from "vitest";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { getChatContactByChatSeqId, isChatGroupMuted } from "@/chat/database/rooms/memberStore";
import { getAllGroupTalkChat, getGroupTalkWithChatForChatSeqId } from "@/chat/database/rooms/roomLists";
import { getChatGroupBySeqId, isChatGroupExist } from "@/chat/database/rooms/roomStore";
import { mapIMessageBean } from "@/chat/engine/records/IMessageBean";
import { getSystemLatestMessage } from "@/chat/engine/records/latestMessage";
import { resetChatEngine } from "@/chat/engine/signIn";
import { sendObjectToSocketWithPrototype as request } from "@/chat/engine/socket/sendQueue";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { eventBus } from "@/core/eventBus";
import { getAsyncStorageData } from "@/core/storage";
import { phone } from "@/platform/standIn/phone.web";
import { TALK } from "../../../../devserver/chat/demoTalks";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { aMessage, messagesIn } from "../../../../test/chatRecords";
import { recordEvents } from "../../../../test/recordEvents";
import { breakInsertsInto, enciphered, eventually, setUpChat } from "../../../../test/setUpChat";
import { callSocketleaveGroupTalk, checkIsAllowToExitGroupTalk } from "./membership";
import { callToRetrieveTopicInfo, refreshTalk } from "./topicInfo";

const chat = setUpChat();
const { amira, ben, chloe, dewi } = DEMO;
const COMMITTEE = formGroupTalkTopicID(TALK.committee);

/**
 * The texts are made for amira as the reader, which is why her own entries say "You".
 */
const history = async (room: string) =>
  Promise.all((await messagesIn(room)).map(async (row) => (await mapIMessageBean(row, amira)).text));
/**
 * Sorted, so that a test doesn't depend on the order in which the rows are stored.
 */
const membersOf = async (room: string) =>
  (await getChatContactByChatSeqId(room)).map((member) => member.seqid).sort();

beforeEach(() => chat.connect());

test("creating, editing and leaving write each notice once and in order, also when replayed after a restart", async () => {
  const exits = recordEvents("ON_RECEIVE_EXIT_GROUP_TALK");
  const peer = await chat.connectAs(ben);
  peer.send({ ProtocolType: 4, CommunityID: 2, Topic: "Picnic", Participant: [amira, chloe] });
  await eventually(() => expect(peer.received(4)).toHaveLength(1));
  // The server picks the id of a new talk, so it is read from the answer that ben gets.
  const TopicID = Number(peer.received(4)[0]?.TopicID);
  const room = formGroupTalkTopicID(TopicID);
  // This message sits between creation and edits, so the history below also shows that notices and
  // messages keep their order.
  peer.send({
    ProtocolType: 9,
    TopicID,
    MessageID: "a",
    MessageType: 1,
    Message: enciphered("Welcome"),
    SenderTime: "now",
  });
  // The name stays and chloe makes way for dewi, which gives one added and one removed notice. The
  // next edit keeps the members and gives only a renamed notice.
  peer.send({ ProtocolType: 5, TopicID, Topic: "Picnic", Participant: [amira, dewi] });
  peer.send({ ProtocolType: 5, TopicID, Topic: "Barbecue", Participant: [amira, dewi] });
  await eventually(() => expect(peer.received(5)).toHaveLength(2));
  callSocketleaveGroupTalk(amira, 2, TopicID, "Barbecue");
  await eventually(() => expect([exits.length, peer.received(6).length]).toEqual([1, 1]));

  // From here on only stored rows can tell that the answers were applied before.
  resetChatEngine();
  chat.receive(...peer.received(4), ...peer.received(5), ...peer.received(6));
  // A replayed exit writes no second notice but does emit its event again. It is the last packet
  // of the replay, so its event shows that the replay is through.
  await eventually(() => expect(exits).toHaveLength(2));
  expect(await history(room)).toEqual([
    "Ben Tan created this group",
    "Ben Tan added You",
    "Ben Tan added Chloe Lim",
    "Welcome",
    "Ben Tan added Dewi Lestari",
    "Ben Tan removed Chloe Lim",
    "Ben Tan changed the subject to Barbecue",
    "You leave the group",
  ]);
  // Status 0 shows that the replayed creation and edits did not bring back the talk that amira has
  // left.
  expect(await getChatGroupBySeqId(room)).toMatchObject({
    name: "Barbecue",
    status: 0,
    breadcrumb: "Lakeside Neighbours",
  });
  expect(await membersOf(room)).toEqual([ben, dewi]);
  expect(phone.notifications.map(({ message }) => message)).toContain("Ben Tan added you to Picnic");
});

test("who is taken out of a talk has left it, and is back when added again", async () => {
  const peer = await chat.connectAs(ben);
  const TopicID = TALK.neighbours;
  const room = formGroupTalkTopicID(TopicID);
  // The room must be stored first. Without it, an edit that leaves amira out would be dropped and
  // one that names her would count as a creation.
  await callToRetrieveTopicInfo(2, TopicID);
  const edit = (...Participant: string[]) =>
    peer.send({ ProtocolType: 5, TopicID, Topic: "Good neighbours", Participant });
  const status = async () => (await getChatGroupBySeqId(room))?.status;
  // The list leaves out amira, so her room becomes inactive but stays stored. The second edit
  // names her and finds that same room again.
  edit(chloe);
  await eventually(async () => expect(await status()).toBe(0));
  expect(await membersOf(room)).not.toContain(amira);
  edit(chloe, amira);
  await eventually(async () => expect(await status()).toBe(1));
});

test("who is taken out of a talk that this phone doesn't hold gets no such talk", async () => {
  const TopicID = TALK.neighbours;
  const edit = { ProtocolType: 5, Status: 1, TopicID, Topic: "Good neighbours", Initiator: ben };
  chat.receive({ ...edit, MessageID: "a", Participant: [{ Email: ben }] });
  // Talk 99 does list amira and is created. Its room appearing shows that the answer before it has
  // been dealt with, which gives the check for a missing room its meaning.
  chat.receive({ ...edit, MessageID: "b", TopicID: 99, Participant: [{ Email: ben }, { Email: amira }] });
  await eventually(async () => expect(await isChatGroupExist(formGroupTalkTopicID(99))).toBe(true));
  expect(await isChatGroupExist(formGroupTalkTopicID(TopicID))).toBe(false);
});

test("no message can pass for an edit that was seen, and a replay of it is one", async () => {
  const TopicID = TALK.neighbours;
  const room = formGroupTalkTopicID(TopicID);
  await callToRetrieveTopicInfo(2, TopicID);
  const edit = {
    ProtocolType: 5,
    Status: 1,
    TopicID,
    Topic: "Good neighbours",
    Initiator: ben,
    MessageID: "e",
  };
  // A private message takes the id "e" first. The edit with the same id must still be applied, so
  // noticeIdOf gives its notice an id made of the room and "e".
  chat.receive({ ProtocolType: 23, MessageID: "e", From: chloe, Message: enciphered("Hello") });
  await eventually(async () => expect(await messagesIn(chloe)).toHaveLength(1));
  const removal = { ...edit, Participant: [{ Email: ben }] };
  const status = async () => (await getChatGroupBySeqId(room))?.status;
  chat.receive(removal);
  await eventually(async () => expect(await status()).toBe(0));
  // Brings amira back, so that a removal applied a second time would show as status 0.
  chat.receive({ ...edit, MessageID: "f", Participant: [{ Email: ben }, { Email: amira }] });
  await eventually(async () => expect(await status()).toBe(1));

  resetChatEngine();
  const done = recordEvents("ON_RECEIVE_EDIT_GROUP_TALK");
  // The replay should write nothing, so there is no row to wait for and the test waits for an
  // event instead.
  chat.receive(removal);
  await eventually(() => expect(done).toHaveLength(1));
  expect(await status()).toBe(1);
});

test.each(["leaves", "is removed"])(
  "a talk that the member %s right after a burst stays left",
  async (how) => {
    const TopicID = TALK.neighbours;
    const room = formGroupTalkTopicID(TopicID);
    await callToRetrieveTopicInfo(2, TopicID);
    // Each message sets the room to active when it is handled, so one that is handled after the
    // end would undo the leaving.
    const burst = Array.from({ length: 100 }, (_, index) => ({
      ProtocolType: 10,
      TopicID,
      MessageID: `m${index}`,
      From: ben,
      Message: enciphered("Hello"),
    }));
    const end =
      how === "leaves"
        ? { ProtocolType: 6, Participant: amira }
        : { ProtocolType: 5, Topic: "Good neighbours", Participant: [{ Email: ben }] };
    chat.receive(...burst, { ...end, Status: 1, TopicID, MessageID: "end" });
    await eventually(async () => {
      // In both cases the first notice takes the answer's id, so a row "end" proves that the exit
      // or removal was stored. Together with the first and last message it shows that the burst is
      // done.
      const ids = (await messagesIn(room)).map((row) => row.seqid);
      expect(ids).toEqual(expect.arrayContaining(["m0", "m99", "end"]));
    });
    expect(await getChatGroupBySeqId(room)).toMatchObject({ status: 0 });
  },
);

test("overlapping lists and topic information store each talk once", async () => {
  const [done, lists] = [
    recordEvents("ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM"),
    recordEvents("ON_RECEIVE_TOPIC_LIST"),
  ];
  await chat.server.control.setChatWrites("merged");
  // The full list, one community's list and the information on a single talk are all under way
  // together, and the talk sundayRun is asked for by name as well.
  request(21, {});
  request(8, { CommunityID: 5 });
  expect(await callToRetrieveTopicInfo(5, TALK.sundayRun)).toBe(true);
  await eventually(() => expect([done.length, lists.length]).toEqual([1, 1]));

  // The limit of 50 is well above 16, so a talk stored twice would raise the count.
  expect(await getAllGroupTalkChat(0, 50)).toHaveLength(16);
  expect(await getAsyncStorageData("DONE_GET_ALL_GROUP_TALK_LIST")).toBe("A");
  // Amira founded this talk, and an initiator gets no added notices, so only the creation is told.
  expect(await history(COMMITTEE)).toEqual(["You created this group"]);
  const run = await getGroupTalkWithChatForChatSeqId(formGroupTalkTopicID(TALK.sundayRun));
  if (run.seqid === null) throw new Error("The talk is not listed");
  expect(await history(run.seqid)).toEqual(["Ben Tan created this group", "Ben Tan added You"]);
  expect(await getSystemLatestMessage(run)).toBe("Ben Tan have added you");
});

test("a talk is listed by the message that came before it, behind which its founding stays", async () => {
  const room = formGroupTalkTopicID(TALK.sundayRun);
  const createddate = "2099-01-01T10:00:00.000Z";
  // Stored while its room is still unknown. Its number 40 is above the -1 of the founding notices,
  // so they come first in the history and the list shows this message as the latest.
  const early = aMessage("early", room, { senderid: ben, msgSequenceID: 40, createddate });
  await createChatContent([early]);
  const done = recordEvents("ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM");
  request(21, {});
  await eventually(() => expect(done).toHaveLength(1));
  expect(await history(room)).toEqual(["Ben Tan created this group", "Ben Tan added You", early.message]);
  expect(await getAllGroupTalkChat(0, 1)).toMatchObject([{ seqid: room, message: early.message }]);
});

test("a list that cannot be stored still ends the wait, without being marked as fetched", async () => {
  const done = recordEvents("ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM");
  // Storing the rooms now fails. The event must come all the same, or a screen that waits for the
  // list would wait on, and the missing mark shows that the list was not fetched.
  await breakInsertsInto("drova_chatgroup");
  request(21, {});
  await eventually(() => expect(done).toHaveLength(1));
  expect(await getAsyncStorageData("DONE_GET_ALL_GROUP_TALK_LIST")).toBeUndefined();
});

// Covers a list field that is absent and one that is null.
test.each([
  [21, "ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM", {}],
  [21, "ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM", { Topic: null }],
  [8, "ON_RECEIVE_TOPIC_LIST", { CommunityID: 2 }],
] as const)("an answer of type %i without a list ends the wait", async (ProtocolType, event, fields) => {
  const done = recordEvents(event);
  chat.receive({ ProtocolType, Status: 1, ...fields });
  await eventually(() => expect(done).toHaveLength(1));
});

test("topic information outlives another request's refusal, and is applied even after its request gave up", async () => {
  const outcomes = Promise.all([
    callToRetrieveTopicInfo(2, 999),
    callToRetrieveTopicInfo(2, TALK.neighbours),
  ]);
  // Topic information has type 17, as in the next test, so a refusal of type 13 must end neither
  // request. The false comes from talk 999, the true from the talk that exists.
  chat.receive({ ProtocolType: 13, Status: 2 });
  expect(await outcomes).toEqual([false, true]);

  // The cut makes the request give up and return false, but it stays among the unanswered ones.
  // The late answer therefore still stores the room, without notices, as the request asked.
  chat.server.chat.cut();
  expect(await callToRetrieveTopicInfo(2, TALK.committee, true)).toBe(false);
  await eventually(async () => expect(await isChatGroupExist(COMMITTEE)).toBe(true));
  expect(await history(COMMITTEE)).toEqual([]);
});

test("a refusal that names no talk is the waiting request's, not one's that gave up", async () => {
  // With type 17 ignored by the server, the outcomes depend only on the two events that the test
  // produces itself.
  await chat.server.control.ignorePackets([17]);
  const lost = refreshTalk(2, 999);
  eventBus.emit("SOCKET_HIT_ERROR", "Socket Disconnect");
  const waiting = refreshTalk(2, TALK.neighbours);
  // Without a TopicID the refusal goes to the oldest request that still waits. The lost one is
  // older but has given up, so it is passed over.
  chat.receive({ ProtocolType: 17, Status: 2 });
  expect(await Promise.all([lost, waiting])).toEqual(["failed", "refused"]);
});

test("a muted member stays muted through an edit, and the only admin cannot leave", async () => {
  const [mutes, edits] = [
    recordEvents("ON_UPDATE_MUTE_UNMUTE_STATUS"),
    recordEvents("ON_RECEIVE_EDIT_GROUP_TALK_USER"),
  ];
  await Promise.all([
    callToRetrieveTopicInfo(2, TALK.committee),
    callToRetrieveTopicInfo(2, TALK.neighbours),
  ]);
  request(11, { TopicID: TALK.committee, Participant: ben, Mute: 1 });
  // Name and members stay as they are and only the picture changes, so the edit event carries an
  // empty list of notices.
  request(5, {
    TopicID: TALK.committee,
    Topic: "Residents' committee",
    Avatar: "new.jpg",
    Participant: [ben, chloe, dewi],
  });
  await eventually(() => expect([mutes, edits]).toEqual([[true], [[]]]));
  // Members who stay keep their stored row through an edit, and the mute state is part of it.
  expect(await isChatGroupMuted(COMMITTEE, ben)).toBe(true);
  expect(await getChatGroupBySeqId(COMMITTEE)).toMatchObject({ image: "new.jpg" });
  // Amira is the committee's only admin, while the other talk has one besides her.
  expect(await checkIsAllowToExitGroupTalk(amira, COMMITTEE)).toBe(false);
  expect(await checkIsAllowToExitGroupTalk(amira, formGroupTalkTopicID(TALK.neighbours))).toBe(true);
});
