/*
 * Checks the ways in which leaving a talk can end, against the demo server. Leaving asks for the
 * talk with packet type 17 and then requests the exit with type 6. A test that needs a particular
 * answer makes the server ignore one of these types and plays the answer in with `app.receive`, or
 * lets the time run out. Before each test the phone connects and stores the talk, so that there is
 * a room to leave.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { createChatGroupContact, deleteGroupContact } from "@/chat/database/rooms/memberStore";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { ChatGroupStatus } from "@/chat/database/schema/enums";
import { callToRetrieveTopicInfo } from "@/chat/engine/groupTalk/topicInfo";
import { memberRow } from "@/chat/engine/rooms";
import { closeSocketConnection } from "@/chat/engine/socket/connection";
import { LONGEST_MESSAGE } from "@/chat/protocol/limits";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { setIsLoading } from "@/store/actions/overlays";
import { TALK } from "../../../../devserver/chat/demoTalks";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { idsIn } from "../../../../test/chatRecords";
import { recordEvents } from "../../../../test/recordEvents";
import { enciphered, eventually, setUpChat } from "../../../../test/setUpChat";
import { leaveGroupTalk } from "./leaveGroupTalk";

const app = setUpChat();
const talk = { communityId: COMMUNITY.lakeside, topicId: TALK.neighbours, name: "Good neighbours" };
/**
 * Fills the fields of a member row that don't matter here.
 */
const NOBODY = { DisplayName: "", Avatar: "" };

beforeEach(async () => {
  await app.connect();
  await callToRetrieveTopicInfo(talk.communityId, talk.topicId);
});

// The plain case: the server answers both requests itself.
it("lets an admin leave a talk that has another", async () => {
  expect(await leaveGroupTalk(talk)).toBe(true);
});

const roomId = formGroupTalkTopicID(talk.topicId);
/**
 * Waits until a request of this type is in the task list, so that a test doesn't answer before the
 * question is asked.
 */
const isQueued = (type: number) =>
  eventually(() =>
    expect(AppSession.getInstance().socketTaskList).toContainEqual(expect.objectContaining({ type })),
  );
const statusOnPhone = async () => (await getChatGroupBySeqId(roomId))?.status;

// Two answers with one ending. Status 2 is a refusal; with Status 1 the talk is there, but its
// only participant is somebody else, so the member's own row isn't found.
it.each([
  ["refuses to speak of", { Status: 2 }],
  ["lists without its member", { Status: 1, Participant: [{ Email: DEMO.ben, Role: 2 }] }],
])("ends a talk that the server %s, on the screens too", async (_, answer) => {
  // Otherwise the demo server's own answer, with the member still in the talk, could come first.
  await app.server.control.ignorePackets([17]);
  const exits = recordEvents("ON_RECEIVE_EXIT_GROUP_TALK");
  const leaving = leaveGroupTalk(talk);
  await isQueued(17);
  app.receive({ ProtocolType: 17, TopicID: talk.topicId, ...answer });
  expect(await leaving).toBe(true);
  expect(await statusOnPhone()).toBe(ChatGroupStatus.INACTIVE);
  expect(exits).toEqual([{ TopicID: talk.topicId, Participant: getMyEmailAddress() }]);
  // No exit request goes out, as the server already counts the member as gone.
  expect(app.sent(6)).toEqual([]);
});

it("ends a talk for good, though its last messages are still being stored", async () => {
  await app.server.control.ignorePackets([17]);
  const leaving = leaveGroupTalk(talk);
  // Twenty texts of 30,000 characters take a while to store, so the refusal that follows them
  // arrives while they are still being worked on.
  const Message = enciphered("x".repeat(LONGEST_MESSAGE));
  const ids = Array.from({ length: 20 }, (_, place) => `late ${place}`);
  app.receive(...ids.map((MessageID) => ({ ProtocolType: 10, TopicID: talk.topicId, MessageID, Message })));
  app.receive({ ProtocolType: 17, TopicID: talk.topicId, Status: 2 });
  expect(await leaving).toBe(true);
  // The status is read only when all twenty are stored, because a message stored after the leaving
  // is what could make the room active again.
  await eventually(async () => expect(await idsIn(roomId)).toEqual(expect.arrayContaining(ids)));
  expect(await statusOnPhone()).toBe(ChatGroupStatus.INACTIVE);
});

// Unlike a refusal, silence says nothing about membership, so the room stays active and the member
// gets an alert.
it("ends no talk for want of an answer", async () => {
  closeSocketConnection();
  const leaving = leaveGroupTalk(talk);
  eventBus.emit("SOCKET_HIT_ERROR", "Socket Disconnect");
  expect(await leaving).toBe(false);
  expect(await statusOnPhone()).toBe(ChatGroupStatus.ACTIVE);
  expect(app.alerts()).toHaveLength(1);
});

it("lets an admin leave whose phone doesn't know of the others yet", async () => {
  // Leaves the admin's own row as the only one on the phone. Judged by that, nobody else could
  // take over; the refresh has to bring in the others before the check for another admin.
  await deleteGroupContact(roomId);
  await createChatGroupContact([memberRow(roomId, { ...NOBODY, Email: getMyEmailAddress(), Role: 2 })]);
  expect(await leaveGroupTalk(talk)).toBe(true);
  expect(app.sent(6)).toHaveLength(1);
});

it("shows the server's refusal and ends the overlay", async () => {
  // Only the exit is ignored. The refresh before it is still answered by the server, so the
  // refusal meets the second request.
  await app.server.control.ignorePackets([6]);
  const leaving = leaveGroupTalk(talk);
  await isQueued(6);
  app.receive({ ProtocolType: 6, Status: 2, Prompt: "Not today." });
  expect(await leaving).toBe(false);
  expect(app.alerts()).toMatchObject([{ message: "Not today." }]);
  expect(app.actions).toContainEqual(setIsLoading(false));
});

it("gives up after 45 seconds, whoever else leaves meanwhile", async () => {
  await app.server.control.ignorePackets([6]);
  // Faked before leaving starts, so that its time limit runs on the fake clock. Only `setTimeout`
  // is replaced; other timers keep running.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const leaving = leaveGroupTalk(talk);
  await vi.advanceTimersByTimeAsync(1_000);
  // The same talk but another member, so it must not pass for the answer to this request.
  eventBus.emit("ON_RECEIVE_EXIT_GROUP_TALK", { TopicID: talk.topicId, Participant: "dewi@example.com" });
  // With the first second this makes 46 seconds, enough even if the wait for the exit began up to
  // a second after the start.
  await vi.advanceTimersByTimeAsync(45_000);
  expect(await leaving).toBe(false);
});
