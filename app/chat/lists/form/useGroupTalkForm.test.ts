/*
 * Exercises the group talk form's hook without its screen, from checking the input to the server's
 * answer. openForm renders the hook and supplies the followers by an event, and each test then
 * edits, submits and looks at what was sent, alerted or opened. Several tests emit the answers
 * themselves to control whose answer arrives and when. Others connect, or drop the connection, at
 * a chosen moment, because the order of request, outage and answer is what they are about.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { memberRow, storeGroupTalkRoomWithMembers } from "@/chat/engine/rooms";
import { closeSocketConnection } from "@/chat/engine/socket/connection";
import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import * as pictures from "@/core/media/choosePicture";
import { shownToast } from "@/core/toast";
import { NavigationService } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { setIsLoading } from "@/store/actions/overlays";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { aRoom } from "../../../../test/chatRecords";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { eventually, setUpChat } from "../../../../test/setUpChat";
import { type GroupTalkFormParams, useGroupTalkForm } from "./useGroupTalkForm";

addPageForHooks();
const chat = setUpChat();
afterEach(cleanup);

/**
 * Amira is the member who uses the form here: answers with her as Initiator count as the form's
 * own.
 */
const { amira, ben } = DEMO;
/**
 * Matches a queued request of the same packet type that chat.sent(4) lists once it has gone out.
 */
const creating = expect.objectContaining({ type: 4 });
const user = (Email: string) => ({ Email, DisplayName: Email, Avatar: "", MobileNumber: "" });

/**
 * Puts the member's own address in front of the followers, so each test also covers that it is
 * left out of the participants. The event comes after the render, since the hook has to be
 * listening by then.
 */
function openForm(followers: string[], params?: GroupTalkFormParams) {
  const { result } = renderHook(() => useGroupTalkForm({ cmnt: { cmntId: COMMUNITY.lakeside }, ...params }));
  act(() =>
    eventBus.emit("ON_RECEIVE_GROUP_TALK_FOLLOWER_LIST", { Follower: [amira, ...followers].map(user) }),
  );
  return result;
}

// Each title gets as far as the check it is meant for: the empty one stops at the first, "Four"
// has 4 characters where 5 are needed, and five blanks pass both and reach the count of
// participants.
it.each([
  ["", "Group talk title cannot be empty"],
  ["Four", "Group talk title must at least 5 letters"],
  ["     ", "Please select at least one participant"],
])("refuses the title %j with nobody chosen", async (title, message) => {
  const form = openForm([ben]);
  act(() => form.current.setTitle(title));
  await form.current.createGroupTalk();
  expect(chat.alerts()).toMatchObject([{ message }]);
});

// The upload fails in three different ways: a refusal inside a reply with status 200, a body that
// is not JSON, and a rejected promise.
it.each([
  ["refused", async () => ({ status: 200, body: '{"response":"1","data":{"responseMsg":"Too big"}}' })],
  ["answered with nonsense", async () => ({ status: 200, body: "<html>" })],
  ["broken off", () => Promise.reject(new Error("reset"))],
])("sends nothing and keeps the input when the upload is %s", async (_, upload) => {
  await chat.connect();
  // Cleared first, so that the toast found at the end must come from this upload.
  shownToast.set(undefined);
  vi.spyOn(files, "upload").mockImplementation(upload);
  vi.spyOn(pictures, "choosePicture").mockResolvedValue({ kind: "cropped", path: "/cache/crop.jpg" });
  const form = openForm([ben]);
  act(() => form.current.setTitle("Otter watch"));
  act(() => form.current.participants.toggle(ben));
  await act(() => form.current.pickPicture());
  await act(() => form.current.createGroupTalk());

  expect(chat.sent(4)).toEqual([]);
  expect(shownToast.get()).toBeDefined();
  // The overlay must be taken down after a failure as well, or the member could not try again.
  expect(chat.actions.at(-1)).toEqual(setIsLoading(false));
  expect(form.current).toMatchObject({ title: "Otter watch", pictureUri: expect.stringContaining("crop") });
});

it("edits without those who stopped following, and heeds only its own answer", async () => {
  await chat.connect();
  // The server keeps these packets back, so the edit stays unanswered until the test emits an
  // answer.
  chat.server.control.withholdPackets([5, 13]);
  const goBack = vi.spyOn(NavigationService, "goBack");
  const form = openForm([ben], {
    isEditInfo: true,
    chatroomInfo: { ...aRoom("room"), topicId: "1", image: "kept.png" },
    existingParticipantList: [amira, "gone@example.com", ben].map((email) => memberRow("room", user(email))),
  });
  // Not awaited here, because the promise stays open until the matching answer is emitted further
  // down.
  const saving = form.current.createGroupTalk();
  await eventually(() =>
    expect(chat.sent(5)).toMatchObject([{ Participant: [ben], Avatar: "kept.png", TopicID: 1 }]),
  );

  // Each event misses in one respect: the first is for a creation, the second has another
  // Initiator, the third another TopicID. None may end the save.
  await act(async () => {
    eventBus.emit("ON_RECEIVE_CREATE_GROUP_TALK", { Initiator: ben, TopicID: 9 });
    eventBus.emit("ON_RECEIVE_EDIT_GROUP_TALK", { Initiator: ben, TopicID: 1 });
    eventBus.emit("ON_RECEIVE_EDIT_GROUP_TALK", { Initiator: amira, TopicID: 2 });
  });
  expect(goBack).not.toHaveBeenCalled();
  eventBus.emit("ON_RECEIVE_EDIT_GROUP_TALK", { Initiator: amira, TopicID: 1 });
  await saving;
  expect(goBack).toHaveBeenCalledOnce();
});

it("undoes nothing that others changed while the form was open", async () => {
  const { chloe, dewi, farid } = DEMO;
  // The form derives the room's id from the topicId "1" to look up the stored talk, so the rows
  // have to be stored under this id.
  const roomId = "CGT1.topicChat";
  const talk = { ...aRoom(roomId), topicId: "1", name: "Otter watch", image: "otter.png" };
  const membersOf = (emails: string[]) => emails.map((email) => memberRow(roomId, user(email)));
  const form = openForm([ben, chloe, dewi, farid], {
    isEditInfo: true,
    chatroomInfo: talk,
    existingParticipantList: membersOf([amira, ben, chloe]),
  });
  // The member's own change, made before the others' changes arrive, which has to survive them.
  act(() => form.current.participants.toggle(farid));
  // Ben leaves, and another admin adds Dewi and renames the talk.
  await storeGroupTalkRoomWithMembers({ ...talk, name: "Otter walks" }, membersOf([amira, chloe, dewi]));
  // Emitted after the rows are stored, because the form takes the event as a signal and reads the
  // new state from the database.
  await act(async () => eventBus.emit("ON_RECEIVE_EDIT_GROUP_TALK", { Initiator: chloe, TopicID: 1 }));
  await eventually(() => expect(form.current.title).toBe("Otter walks"));

  await chat.connect();
  // Ben, Chloe and the newly ticked Farid were selected. The stored members lack Ben and add Dewi,
  // which leaves Chloe, Farid and Dewi.
  void form.current.createGroupTalk();
  await eventually(() =>
    expect(chat.sent(5)).toMatchObject([{ Topic: "Otter walks", Participant: [chloe, farid, dewi] }]),
  );
});

it('makes one talk when "Create" is pressed again after an outage', async () => {
  vi.spyOn(NavigationService, "push").mockImplementation(() => {});
  const form = openForm([ben]);
  act(() => form.current.setTitle("Otter watch"));
  act(() => form.current.participants.toggle(ben));
  // There is no connection yet, so the request stays in the queue, where the next line finds it.
  const failing = form.current.createGroupTalk();
  await eventually(() => expect(AppSession.getInstance().socketTaskList).toContainEqual(creating));
  // Ends the wait for an answer. submitGroupTalk then withdraws the queued request, and without
  // that the reconnection below would send two creations.
  eventBus.emit("SOCKET_HIT_ERROR", "Socket Disconnect");
  await failing;

  const creation = form.current.createGroupTalk();
  await chat.connect();
  await creation;
  expect(chat.sent(4)).toHaveLength(1);
});

it("opens a created talk also when the app was behind another as the answer came", async () => {
  const opened = vi.spyOn(NavigationService, "replace").mockImplementation(() => {});
  await chat.connect();
  const form = openForm([ben]);
  act(() => form.current.setTitle("Otter watch"));
  act(() => form.current.participants.toggle(ben));
  const creation = form.current.createGroupTalk();
  await eventually(() => expect(chat.sent(4)).toHaveLength(1));
  // Closed after the request has gone out, so the server may have made the talk although the form
  // gets no answer to its submission.
  closeSocketConnection();
  await creation;
  expect(opened).not.toHaveBeenCalled();

  // The answer arrives after the reconnection, and the form recognises it by the member's address
  // and the title it remembered.
  await chat.connect();
  await vi.waitFor(() => expect(opened).toHaveBeenCalledOnce());
});

it("stops at a thousand participants", () => {
  // One follower more than may be chosen: selecting all stops at 1000 with an alert, and the last
  // address, number 1001, is refused with a second.
  const form = openForm(Array.from({ length: 1001 }, (_, index) => `${index}@example.com`));
  act(() => form.current.participants.toggleAll());
  act(() => form.current.participants.toggle("1000@example.com"));
  expect(form.current.participants.selection.size).toBe(1000);
  expect(chat.alerts()).toHaveLength(2);
  // A full selection counts as all selected, even with one follower left out, so the same button
  // now clears it.
  act(() => form.current.participants.toggleAll());
  expect(form.current.participants.selection.size).toBe(0);
});
