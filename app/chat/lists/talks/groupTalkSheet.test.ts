/*
 * Checks the edit entry of a group talk's menu against the demo server. The helper `edit` opens
 * the menu as an admin and chooses the entry, while a spy on `NavigationService.push` takes the
 * place of opening the form. The work then goes on in the background, so a test waits for a sign
 * of its end before it looks at the spy.
 */
import { expect, it, vi } from "vitest";
import {
  createChatGroupContact,
  deleteGroupContactBySeqId,
  getChatContactByChatSeqId,
} from "@/chat/database/rooms/memberStore";
import { updateGroupName } from "@/chat/database/rooms/roomStore";
import { callToRetrieveTopicInfo } from "@/chat/engine/groupTalk/topicInfo";
import { memberRow } from "@/chat/engine/rooms";
import { closeSocketConnection } from "@/chat/engine/socket/connection";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { eventBus } from "@/core/eventBus";
import { NavigationService } from "@/navigation/NavigationService";
import { TALK } from "../../../../devserver/chat/demoTalks";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { messagesIn } from "../../../../test/chatRecords";
import { eventually, setUpChat } from "../../../../test/setUpChat";
import { chooseInSheet } from "../../../../test/sheetAndAlerts";
import { showGroupTalkSheet } from "./groupTalkSheet";

const app = setUpChat();
const { ben, farid } = DEMO;
const talk = { communityId: COMMUNITY.lakeside, topicId: TALK.committee, name: "Residents' committee" };
const roomId = formGroupTalkTopicID(talk.topicId);

/**
 * The spy has to be in place before the option is chosen. `isAdmin` must be true, or the sheet
 * would not list the option at all.
 */
function edit() {
  const push = vi.spyOn(NavigationService, "push").mockReturnValue(undefined);
  showGroupTalkSheet({ talk, isAdmin: true });
  chooseInSheet("Edit Group Talk Info");
  return push;
}

it("fills the form from the server, as the phone's members can be those of an old backup", async () => {
  await app.connect();
  await callToRetrieveTopicInfo(talk.communityId, talk.topicId);
  // Read after the first retrieval and before the phone's rows are spoilt, so that the last line
  // can show that the refresh adds no message to the room.
  const notices = await messagesIn(roomId);
  // Makes the phone wrong in three ways: an old name, a member missing and one too many. The
  // refresh has to put all three right.
  await Promise.all([
    updateGroupName(roomId, "Old name"),
    deleteGroupContactBySeqId(roomId, ben),
    createChatGroupContact([memberRow(roomId, { Email: farid, DisplayName: "Farid", Avatar: "" })]),
  ]);
  const push = edit();
  await eventually(() => expect(push).toHaveBeenCalledOnce());
  // Read after the push, so these are the members as the refresh has stored them. The form must
  // get the same ones in the same order.
  const emails = (await getChatContactByChatSeqId(roomId)).map(({ seqid }) => seqid);
  expect(emails).toContain(ben);
  expect(emails).not.toContain(farid);
  expect(push.mock.lastCall).toMatchObject([
    "CreateGroupTalk",
    {
      chatroomInfo: { name: talk.name },
      existingParticipantList: emails.map((seqid) => ({ seqid })),
    },
  ]);
  expect(await messagesIn(roomId)).toEqual(notices);
});

it("opens no form without the server's answer", async () => {
  await app.connect();
  await callToRetrieveTopicInfo(talk.communityId, talk.topicId);
  closeSocketConnection();
  const push = edit();
  eventBus.emit("SOCKET_HIT_ERROR", "Socket Disconnect");
  // The alert is on the path that returns before the push, so once it has appeared the check on
  // `push` is no longer too early.
  await eventually(() => expect(app.alerts()).toHaveLength(1));
  expect(push).not.toHaveBeenCalled();
});

it("opens no form over what a notification has opened meanwhile", async () => {
  await app.connect();
  // Answers that the member has moved on. `edit` asks it just after the refresh, so its first call
  // also shows that the wait for the server is over.
  const isStillHere = vi.fn(() => false);
  vi.spyOn(NavigationService, "whileHere").mockReturnValue(isStillHere);
  const push = edit();
  await eventually(() => expect(isStillHere).toHaveBeenCalled());
  // The form would come after some more reads.
  for (let read = 0; read < 4; read++) await getChatContactByChatSeqId(roomId);
  expect(push).not.toHaveBeenCalled();
});
