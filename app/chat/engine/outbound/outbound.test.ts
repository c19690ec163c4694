/*
 * Exercises sending, resending, uploading, recalling and refusal against a chat server, with a
 * second member connected where the other side matters. Most tests store a row, start a send or a
 * resend pass, then poll until the row's status and the packets seen by the server agree. Packets
 * are picked by type number: 9 is what goes out to a group talk and 22 to a single chat. Each test
 * starts connected, with one room of either type in place.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { searchUnsuccessfulMessageStatus } from "@/chat/database/messages/messageReads";
import { addChatGroupData } from "@/chat/database/rooms/roomStore";
import {
  ChatGroupTypeValue,
  ChatMessageStatus,
  ChatMessageTypeValue as Kind,
} from "@/chat/database/schema/enums";
import { resetChatEngine } from "@/chat/engine/signIn";
import { closeSocketConnection } from "@/chat/engine/socket/connection";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { delay } from "@/core/delay";
import { eventBus } from "@/core/eventBus";
import { callZRDownloadImage } from "@/core/files/download";
import { shownToast } from "@/core/toast";
import { random } from "@/platform/random";
import { TALK as TALK_ID } from "../../../../devserver/chat/demoTalks";
import { decipherChatText } from "../../../../devserver/core/ciphers";
import { sharedSettings } from "../../../../devserver/core/sharedSettings";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { aMessage, aRoom, messagesIn } from "../../../../test/chatRecords";
import { eventually, setUpChat } from "../../../../test/setUpChat";
import { sendRefusedAgain } from "./refusals";
import { sendSocialChatRecallMessage } from "./requests";
import {
  performCheckFailedSocketMessage,
  performSendFailedMsg,
  stopCheckFailedSocketMessage,
} from "./resend";
import { sendGroupTalkTextMessage, sendPrivateChatTextMessage } from "./senders";

const chat = setUpChat();
const TALK = "CGT1.topicChat";
const uploads = () => chat.server.journal.requests.filter(({ name }) => name === "upload");
/**
 * No row left unconfirmed means that the server's answers have been applied, not just that the
 * packets have gone out.
 */
const allConfirmed = () =>
  eventually(async () => expect(await searchUnsuccessfulMessageStatus()).toEqual([]));

/**
 * Puts a real file into the room's folder and stores a row for it. The same image is used whatever
 * the extension, as the tests look at names and packets. `fields` is spread last, so a voice row
 * can replace `fileName` with its longer form while the file on disk keeps the short one.
 */
async function storeWithFile(room: string, file: string, fields: Partial<ChatContentBean>) {
  await callZRDownloadImage("demo-avatar-1.png", `/zarnel/Chat/${room}/${file}`);
  await createChatContent([
    aMessage("a", room, { communityid: "2", message: "", fileName: file, ...fields }),
  ]);
}

beforeEach(async () => {
  // A toast left from an earlier test would break the upload case that expects none.
  shownToast.set(undefined);
  await Promise.all([
    addChatGroupData(aRoom(TALK)),
    addChatGroupData(aRoom(DEMO.ben, ChatGroupTypeValue.SINGLE)),
    chat.connect(),
  ]);
});

test("a text reaches the others enciphered and once, and its row takes the server's number", async () => {
  const ben = await chat.connectAs(DEMO.ben);
  const row = aMessage("a", TALK, {
    communityid: "2",
    message: "Apa khabar? 🌶️",
    parentid: "p",
    bubbleChat: "Y",
    msgSequenceID: 40,
  });
  await createChatContent([row]);
  sendGroupTalkTextMessage(row);
  // The same row is sent twice on purpose: two packets leave, yet Ben must receive one.
  sendGroupTalkTextMessage(row);
  await allConfirmed();
  await eventually(() => expect([chat.sent(9).length, ben.received(10).length]).toEqual([2, 1]));
  // Compares the names and also the order of the packet's fields, and shows that no others are
  // sent.
  expect(Object.keys(chat.sent(9)[0] ?? {}).join(" ")).toBe(
    "MessageID CommunityID TopicID MessageType Message SenderTime CustomValue ParentMessageID ProtocolType",
  );
  expect(decipherChatText(String(ben.received(10)[0]?.Message), sharedSettings.chatKey)).toBe(row.message);
  // The row was stored with sequence number 40; the server's answer must replace that with 1.
  expect(await messagesIn(TALK)).toMatchObject([
    { messagestatus: ChatMessageStatus.DELIVERED, msgSequenceID: 1 },
  ]);
});

test("a text left from the last run goes out once, and before one written since", async () => {
  onTestFinished(stopCheckFailedSocketMessage);
  // With the connection closed, neither message can leave yet, so both are waiting when it opens
  // again and their order can be compared.
  closeSocketConnection();
  await createChatContent([aMessage("old", DEMO.ben)]);
  performCheckFailedSocketMessage();
  const row = aMessage("new", DEMO.ben);
  await createChatContent([row]);
  sendPrivateChatTextMessage(row);

  // Has the resend pass run on connecting. Both this listener and the repeated check are stopped
  // when the test finishes, so that they do not reach into later tests.
  onTestFinished(eventBus.on("SOCKET_CONNECTED", performCheckFailedSocketMessage));
  await chat.connect();
  await allConfirmed();
  expect(chat.sent(22).map((packet) => packet.MessageID)).toEqual(["old", "new"]);
});

test("a recall shows on both sides", async () => {
  const ben = await chat.connectAs(DEMO.ben);
  const row = aMessage("a", DEMO.ben);
  await createChatContent([row]);
  sendPrivateChatTextMessage(row);
  // Sent right behind the text, without waiting for its confirmation, so the recall has to hold up
  // while the message is still on its way.
  sendSocialChatRecallMessage({ MessageID: "a", To: DEMO.ben });
  await eventually(async () => {
    expect(ben.received(28)).toMatchObject([{ MessageID: "a" }]);
    expect(await messagesIn(DEMO.ben)).toMatchObject([{ messagestatus: ChatMessageStatus.RECALL }]);
  });
});

// The expected `FileName` differs by kind: two names joined by a bar for an image, duration and
// file for a voice message, and for a document the uploaded file followed by its readable name, so
// "a##plan.v2.pdf" ends in "plan.v2.pdf". A marketplace item keeps its name. Where a row sets
// `socketMessageType`, as with 12 and 19, that number is the packet's `MessageType`.
test.each([
  {
    room: TALK,
    file: "a.jpg",
    row: { messagetype: Kind.IMAGE, socketMessageType: 12, parentid: "p" },
    MessageType: 12,
    name: /^[\w-]+\.jpeg\|[\w-]+\.jpeg$/,
  },
  {
    room: DEMO.ben,
    file: "a.aac",
    row: { messagetype: Kind.VOICE, fileName: "0:07;N]a.aac", parentid: "p" },
    MessageType: 8,
    name: /^0:07\|[\w-]+\.aac$/,
  },
  { room: TALK, file: "a.mp4", row: { messagetype: Kind.VIDEO }, MessageType: 4, name: /^[\w-]+\.mp4$/ },
  {
    room: DEMO.ben,
    file: "a##plan.v2.pdf",
    row: { messagetype: Kind.DOCUMENT },
    MessageType: 5,
    name: /^[\w-]+\.pdf\|plan\.v2\.pdf$/,
  },
  {
    room: TALK,
    file: "item.png",
    row: { messagetype: Kind.MARKETPLACE_ITEM, socketMessageType: 19 },
    MessageType: 19,
    name: /^item\.png$/,
  },
])("the resend delivers a pending $file", async ({ room, file, row, MessageType, name }) => {
  await storeWithFile(room, file, row);
  await performSendFailedMsg();
  await allConfirmed();
  expect(chat.sent(room === TALK ? 9 : 22)).toMatchObject([
    { MessageType, Message: "", FileName: expect.stringMatching(name) },
  ]);
});

test("the resend leaves a running upload alone, and after a logout that upload sends nothing", async () => {
  await storeWithFile(TALK, "a.mp4", { messagetype: Kind.VIDEO });
  // Holding the upload keeps it running across both passes, so a second one started by the later
  // pass would be counted below.
  await chat.server.control.hold("upload");
  await performSendFailedMsg();
  await performSendFailedMsg();
  // Ends the sign-in while the upload is still held; once released, its completion must not send a
  // packet.
  resetChatEngine();
  await chat.server.control.release("upload");
  await eventually(() => expect(uploads()).not.toEqual([]));
  // Absence cannot be polled for, so this leaves time for a wrong packet to show up.
  await delay(200);
  expect([uploads().length, chat.sent(9).length]).toEqual([1, 0]);
});

// Both refusals keep the message unsent, but the member is told by a toast for the video and not
// for the image.
test.each([
  { file: "a.jpg", messagetype: Kind.IMAGE, toast: undefined },
  { file: "a.mp4", messagetype: Kind.VIDEO, toast: "Too large" },
])(
  "a refused upload of $file sends nothing, and the next pass tries again",
  async ({ file, messagetype, toast }) => {
    await storeWithFile(TALK, file, { messagetype });
    // Fails a single upload, so the second pass below can succeed and confirm the row.
    await chat.server.control.failNext("upload", "Too large");
    await performSendFailedMsg();
    await eventually(() => expect(uploads()).toHaveLength(1));
    await delay(200);
    await eventually(() => expect([shownToast.get()?.message, chat.sent(9)]).toEqual([toast, []]));
    await performSendFailedMsg();
    await allConfirmed();
  },
);

test("a text that cannot be enciphered is not sent", async () => {
  // The first request for random bytes throws, which hits message "a". That "b" still arrives
  // shows that one failure does not block those behind it.
  vi.spyOn(random, "bytes").mockImplementationOnce(() => {
    throw new Error("no randomness");
  });
  for (const id of ["a", "b"]) sendPrivateChatTextMessage(aMessage(id, DEMO.ben));
  await eventually(() => expect(chat.sent(22)).toMatchObject([{ MessageID: "b" }]));
});

test("a refused message waits for its member, who is told once", async () => {
  const talk = formGroupTalkTopicID(TALK_ID.sundayRun);
  await addChatGroupData(aRoom(talk));
  const me = chat.server.state.talks
    .find(({ id }) => id === TALK_ID.sundayRun)
    ?.members.find(({ email }) => email === DEMO.amira);
  // Muting the member in the server's own state makes it refuse the message.
  Object.assign(me ?? {}, { muted: true });
  await createChatContent([aMessage("a", talk, { communityid: "5", senderid: DEMO.amira })]);
  const statusOf = async () => (await messagesIn(talk))[0]?.messagestatus;

  await performSendFailedMsg();
  await eventually(async () => expect(await statusOf()).toBe(ChatMessageStatus.FAILED));
  // The server would accept the message from here on, so a count of one packet after the next pass
  // proves that the pass itself leaves a `FAILED` row alone.
  Object.assign(me ?? {}, { muted: false });
  await performSendFailedMsg();
  await delay(50);
  expect([chat.sent(9).length, chat.alerts().length]).toEqual([1, 1]);

  // Asking for this message by its id is what sends it again, making the second packet.
  await sendRefusedAgain("a");
  await eventually(async () => expect(await statusOf()).toBe(ChatMessageStatus.DELIVERED));
  expect(chat.sent(9)).toHaveLength(2);
});
