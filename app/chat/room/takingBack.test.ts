/*
 * Checks that deleting a message or its chat also stops what has not gone out, and that a deletion
 * for everyone still reaches the server. The tests send through the functions that the room itself
 * uses, take the message back, and then connect and look at the packets. Some hold or drop an
 * upload at the server to catch a video at a certain moment. The last one follows a quote whose
 * original is deleted.
 */
import { describe, expect, it, onTestFinished } from "vitest";
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { addChatGroupData } from "@/chat/database/rooms/roomStore";
import {
  ChatGroupTypeValue,
  ChatMessageTypeValue as Kind,
  ChatMessageStatus as Status,
} from "@/chat/database/schema/enums";
import { performSendFailedMsg } from "@/chat/engine/outbound/resend";
import { resetChatEngine } from "@/chat/engine/signIn";
import { closeSocketConnection } from "@/chat/engine/socket/connection";
import { deleteRoom } from "@/chat/lists/rooms/roomRemoval";
import { AppSession } from "@/core/AppSession";
import { delay } from "@/core/delay";
import { resetCache } from "@/core/logout";
import { files } from "@/platform/files";
import { DEMO } from "../../../devserver/members/demoMembers";
import { aMessage, aRoom, messagesIn } from "../../../test/chatRecords";
import { eventually, setUpChat } from "../../../test/setUpChat";
import { ChatRoom } from "./ChatRoom";
import { deleteForEveryone, deleteForMe } from "./messages/messageActions";
import { listenToRoomEvents } from "./roomEvents";
import { setupPage } from "./roomLifecycle";
import { prepareVideoMessage, sendTextMessage } from "./sending/composedMessages";

const app = setUpChat();
const { ben } = DEMO;

async function openRoom(rows: ChatContentBean[] = []) {
  // The room and its rows must be stored before the page is set up and the history asked for.
  await Promise.all([addChatGroupData(aRoom(ben, ChatGroupTypeValue.SINGLE)), createChatContent(rows)]);
  const room = new ChatRoom({ isPrivateChat: true, roomSeqId: ben });
  // The returned function runs when the test ends, so that this room does not react to the events
  // of the next test.
  onTestFinished(listenToRoomEvents(room));
  setupPage(room);
  await room.history.change("", () => ({}));
  return room;
}

const newest = async () => {
  const row = (await messagesIn(ben)).at(-1);
  // Throws instead of giving undefined, so that a missing row fails here with a clear message.
  if (!row) throw new Error("The room is empty");
  return row;
};

async function sendVideo(room: ChatRoom) {
  const path = files.temporaryPath("a.mp4");
  // A real file is needed, because sending moves it into the room's folder.
  await files.writeText(path, "video");
  // Resolves once the row is stored and handed to the engine, so the upload may still be running
  // when the test goes on.
  await prepareVideoMessage(room, { path, fileName: "a.mp4", type: "video/mp4", bubbleChat: "" });
}

/** Gives the ids that reach the server, after everything pending has had its chance. */
async function idsSentAfterConnecting() {
  await app.connect();
  await performSendFailedMsg();
  // Nothing signals that a message was not sent, so a fixed wait gives a wrongly kept one the time
  // to show up.
  await delay(150);
  // The set drops repeats: a message sent both on connecting and by the resend counts once.
  return [...new Set(app.sent(22).map((packet) => packet.MessageID))];
}

/** What the end of the app leaves of it. */
function endApp() {
  resetChatEngine();
  closeSocketConnection();
  // Emptied as well, so that a deletion which arrives after this cannot have come from the list in
  // memory.
  AppSession.getInstance().setSocketTaskList([]);
}

describe.each([
  ["for me", deleteForMe],
  ["for everyone", deleteForEveryone],
])("what is deleted %s before it has gone out is never sent:", (_, takeBack) => {
  it("a text written offline", async () => {
    const room = await openRoom();
    await sendTextMessage(room, "oops");
    await takeBack(room, (await newest()).seqid);
    // Shows that sending works at all. Without this second text, an empty result could also mean
    // that nothing ever goes out.
    await sendTextMessage(room, "better");
    expect(await idsSentAfterConnecting()).toEqual([(await newest()).seqid]);
    expect(app.alerts()).toEqual([]);
  });

  it("a video that is still uploading", async () => {
    await app.connect();
    const room = await openRoom();
    // Keeps the upload open until the video is taken back. The release then lets it finish, and
    // still no id may follow.
    await app.server.control.hold("upload");
    await sendVideo(room);
    await takeBack(room, (await newest()).seqid);
    await app.server.control.release("upload");
    expect(await idsSentAfterConnecting()).toEqual([]);
  });

  it("a video whose upload has failed", async () => {
    await app.connect();
    const room = await openRoom();
    await app.server.control.dropNext("upload");
    await sendVideo(room);
    // Time for the dropped upload to fail, so that the deletion meets a failed video and not one
    // under way.
    await delay(100);
    await takeBack(room, (await newest()).seqid);
    expect(await idsSentAfterConnecting()).toEqual([]);
    expect(app.alerts()).toEqual([]);
  });
});

it("a chat that is deleted takes along what has not gone out", async () => {
  const room = await openRoom();
  await sendTextMessage(room, "oops");
  await deleteRoom(ben);
  expect(await idsSentAfterConnecting()).toEqual([]);
});

describe("deleting for everyone", () => {
  it("marks at once what may not have gone out, and tells the server all the same", async () => {
    const room = await openRoom();
    await sendTextMessage(room, "oops");
    const { seqid } = await newest();
    await deleteForEveryone(room, seqid);
    // Offline, the server has confirmed nothing, so the row is marked without waiting for an
    // answer.
    expect(await newest()).toMatchObject({ messagestatus: Status.RECALL });
    // Lies between the deletion and the connection, so the packet expected below has to outlast
    // the end of the app.
    endApp();
    expect(await idsSentAfterConnecting()).toEqual([]);
    await eventually(() => expect(app.sent(28)).toMatchObject([{ MessageID: seqid }]));
  });

  it("waits for the server where it has confirmed the message, past a logout and the chat's end", async () => {
    await app.connect();
    // With ben connected the message can become delivered, and the test can count the deletions
    // that reach him.
    const peer = await app.connectAs(ben);
    const room = await openRoom();
    await sendTextMessage(room, "oops");
    await eventually(async () => expect(await newest()).toMatchObject({ messagestatus: Status.DELIVERED }));
    closeSocketConnection();
    await deleteForEveryone(room, (await newest()).seqid);
    // Still delivered and not recalled: with the connection closed, the deletion has to wait for
    // the server.
    expect(await newest()).toMatchObject({ messagestatus: Status.DELIVERED });
    // The chat goes, then the cache is reset and the member signs in anew; the waiting deletion
    // must survive all of it.
    await deleteRoom(ben);
    await resetCache();
    await app.signIn(DEMO.amira);
    // Called for its connecting and resending; the ids do not matter here.
    await idsSentAfterConnecting();
    await eventually(() => expect(peer.received(28)).toHaveLength(1));
    await performSendFailedMsg();
    await delay(50);
    // Another resend must not repeat the deletion, so the count stays at 1.
    expect(peer.received(28)).toHaveLength(1);
  });
});

it("a quote of a message that was deleted for everyone is gone, also from a later reply", async () => {
  const fromBen = { senderid: ben, messagestatus: Status.READ, messagetype: Kind.MESSAGE };
  const room = await openRoom([
    aMessage("secret", ben, { ...fromBen, message: "My PIN is 4711", msgSequenceID: 1 }),
    aMessage("reply", ben, { ...fromBen, parentid: "secret", msgSequenceID: 2 }),
  ]);
  // Joins the quotes of the whole list into one string, so that a leftover in any message is
  // found.
  const quotes = () =>
    JSON.stringify(room.history.state.get().messageList.map(({ replyMsgContent }) => replyMsgContent));
  // The quote has to be there first, or its absence later would prove nothing.
  expect(quotes()).toContain("4711");
  await app.connect();
  // Both packets come in together, so the new reply must not bring back the text that the deletion
  // removes.
  app.receive(
    { ProtocolType: 28, Status: 1, MessageID: "secret" },
    { ProtocolType: 23, MessageID: "later", From: ben, ParentMessageID: "secret", SequenceID: 3 },
  );
  await eventually(() => expect(room.history.state.get().messageList).toHaveLength(3));
  await eventually(() => expect(quotes()).not.toContain("4711"));
  // Sets the room up once more, to see that the quote does not return when the history is asked
  // for again.
  setupPage(room);
  await room.history.change("", () => ({}));
  expect(quotes()).not.toContain("4711");
});
