import { beforeEach, expect, it, vi } from "vitest";
import { deleteGroupContactBySeqId } from "@/chat/database/rooms/memberStore";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { callToRetrieveTopicInfo } from "@/chat/engine/groupTalk/topicInfo";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { setIsLoading } from "@/store/actions/overlays";
import { TALK } from "../../../../devserver/chat/demoTalks";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { recordEvents } from "../../../../test/recordEvents";
import { eventually, setUpChat } from "../../../../test/setUpChat";
import { leaveGroupTalk } from "./leaveGroupTalk";

const app = setUpChat();
const talk = { communityId: COMMUNITY.lakeside, topicId: TALK.neighbours, name: "Good neighbours" };

beforeEach(async () => {
  await app.connect();
  await callToRetrieveTopicInfo(talk.communityId, talk.topicId);
});

it("lets an admin leave a talk that has another", async () => {
  expect(await leaveGroupTalk(talk)).toBe(true);
});

it("ends a talk whose member somebody has taken out, on the screens too", async () => {
  const exits = recordEvents("ON_RECEIVE_EXIT_GROUP_TALK");
  const roomId = formGroupTalkTopicID(talk.topicId);
  await deleteGroupContactBySeqId(roomId, getMyEmailAddress());
  expect(await leaveGroupTalk(talk)).toBe(true);
  expect(await getChatGroupBySeqId(roomId)).toMatchObject({ status: 0 });
  expect(exits).toEqual([{ TopicID: talk.topicId, Participant: getMyEmailAddress() }]);
});

it("shows the server's refusal and ends the overlay", async () => {
  app.server.control.ignorePackets([6]);
  const leaving = leaveGroupTalk(talk);
  await eventually(() =>
    expect(AppSession.getInstance().socketTaskList).toContainEqual(expect.objectContaining({ type: 6 })),
  );
  app.receive({ ProtocolType: 6, Status: 2, Prompt: "Not today." });
  expect(await leaving).toBe(false);
  expect(app.alerts()).toMatchObject([{ message: "Not today." }]);
  expect(app.actions).toContainEqual(setIsLoading(false));
});

it("gives up after 45 seconds, whoever else leaves meanwhile", async () => {
  app.server.control.ignorePackets([6]);
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const leaving = leaveGroupTalk(talk);
  await vi.advanceTimersByTimeAsync(1_000);
  eventBus.emit("ON_RECEIVE_EXIT_GROUP_TALK", { TopicID: talk.topicId, Participant: "dewi@example.com" });
  await vi.advanceTimersByTimeAsync(45_000);
  expect(await leaving).toBe(false);
});
