/*
 * Drives incoming chat packets through the engine, from the socket or a push to the database, the
 * screen events, the phone's notifications and the files on disk. A test hands packets to
 * `chat.receive`, or connects another demo member who sends through the server, and then waits for
 * the packets of type 33 that acknowledge them. An acknowledgement tells that a message is
 * settled; its event, notification and download can still be on their way, so those are awaited
 * separately. All tests share `chat` and start with a talk room and a private room in place. Where
 * nothing may happen, a fixed pause comes before the check.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { downloadUserAvatar } from "@/chat/database/contacts/contactAvatar";
import { addContactIntoDB, newContactOf } from "@/chat/database/contacts/contactStore";
import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { messagesMissingFiles } from "@/chat/database/messages/missingFiles";
import { getChatContactByChatSeqId } from "@/chat/database/rooms/memberStore";
import { addChatGroupData, getChatGroupBySeqId, leaveChatGroup } from "@/chat/database/rooms/roomStore";
import { ChatGroupTypeValue, ChatMessageStatus } from "@/chat/database/schema/enums";
import { processReceivedChatMessageResponse } from "@/chat/engine/groupTalk/groupTalkMessages";
import { deleteUnusedFiles, fileNamesOf } from "@/chat/engine/messageFiles";
import { processSocketMessage } from "@/chat/engine/notifications/pushedPackets";
import { sendChatbotTextMessage } from "@/chat/engine/outbound/senders";
import { resetChatEngine } from "@/chat/engine/signIn";
import { shownDocumentName } from "@/chat/protocol/mediaNames";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { AESEncrypt } from "@/core/crypto/aes";
import { delay } from "@/core/delay";
import { NavigationService } from "@/navigation/NavigationService";
import "@/navigation/tree/sameRecords";
import { files } from "@/platform/files";
import { disk } from "@/platform/files/disk";
import { keyValueStore } from "@/platform/keyValueStore";
import { phone } from "@/platform/standIn/phone.web";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { aMessage, aRoom, idsIn, messagesIn } from "../../../../test/chatRecords";
import { recordEvents } from "../../../../test/recordEvents";
import { breakInsertsInto, enciphered, eventually, setUpChat } from "../../../../test/setUpChat";
import { fetchFileOf } from "./media";

const chat = setUpChat();
/**
 * The room that `TopicID: 1` in `ADDRESS.talk` leads to. The two must change together.
 */
const TALK = "CGT1.topicChat";
/**
 * What a packet of each kind needs to find its room. The private one names none, because its room
 * goes by the sender in `From`.
 */
const ADDRESS = {
  talk: { ProtocolType: 10, CommunityID: 2, TopicID: 1 },
  private: { ProtocolType: 23 },
  bot: { ProtocolType: 20, BotID: 1, CommunityID: 2 },
};
/**
 * `fields` is spread last, so a test can replace any default, or take one out with `{ From:
 * undefined }`. The text follows from the id: a message "parent" says "text of parent", which the
 * tests of replies look for.
 */
const packet = (kind: keyof typeof ADDRESS, MessageID?: string, fields: object = {}) => ({
  ...ADDRESS[kind],
  MessageID,
  From: DEMO.ben,
  DisplayName: "Ben",
  Message: enciphered(`text of ${MessageID}`),
  ServerUTC: "2026-03-01T10:00:00.000Z",
  ...fields,
});
/**
 * The count covers the whole test so far, not just the latest packets: after waiting for 2 and
 * sending two more, a test waits for 4. The match is exact, so a surplus acknowledgement makes a
 * later wait fail.
 */
const acknowledged = (count: number) => eventually(() => expect(chat.sent(33)).toHaveLength(count));

beforeEach(async () => {
  await Promise.all([
    addChatGroupData(aRoom(TALK)),
    addChatGroupData(aRoom(DEMO.ben, ChatGroupTypeValue.SINGLE)),
    chat.connect(),
  ]);
});

test.each([
  ["talk", TALK, "GROUPTALK"],
  ["private", DEMO.ben, "SOCIALCHAT"],
  ["bot", "CBot1.chatbot", "CHATBOT"],
] as const)(
  "copies of a %s message by socket, by push and after a restart count once",
  async (kind, room, Type) => {
    // Recording has to begin before the first copy goes in, or an early event would be missed.
    const announced = recordEvents("DID_RECEIVE_MESSAGE");
    const message = packet(kind, "a", { InAppPush: "%Initiator% wrote" });
    // Not awaited, so that the push's copy and the two socket copies overlap. That is the case in
    // which a message could be stored twice.
    void processSocketMessage({ msg: JSON.stringify(message) }, String(message.ProtocolType));
    chat.receive(message, message);
    // Three copies give two acknowledgements: both socket copies are answered, even the repeat,
    // while the push's copy sends none.
    await acknowledged(2);
    await eventually(() => expect(announced).toHaveLength(1));
    // A second announcement of "a" would turn up during this pause, and the list compared below
    // would then hold "a" twice.
    await delay(100);
    // Drops the ids that the engine remembers for the sign-in. The next copy of "a" can then be
    // recognised only by its row in the database.
    resetChatEngine();
    chat.receive(message, packet(kind, "b"));
    await eventually(() => expect(announced.map((row) => row.seqid)).toEqual(["a", "b"]));
    await acknowledged(4);

    expect(chat.sent(33)[0]).toEqual({ ProtocolType: 33, MessageID: "a", Type });
    expect(await idsIn(room)).toEqual(["a", "b"]);
    // Four copies of "a" and one "b" add up to 2 unseen messages, so a repeat must not raise the
    // count either.
    expect(await getChatGroupBySeqId(room)).toMatchObject({ unseenMsgCount: 2 });
    // The array must match in length, so the four copies of "a" may notify once between them. "b"
    // carries no `InAppPush` and is not expected here.
    expect(phone.notifications).toMatchObject([
      { message: kind === "bot" ? "Chatbot wrote" : "Ben wrote", data: { category: Type } },
    ]);
  },
);

test("a message that cannot be stored is not acknowledged, and its redelivery is stored", async () => {
  // The sender is a real connection, so the message passes through the server, which holds it
  // until it is acknowledged and can deliver it again.
  const ben = await chat.connectAs(DEMO.ben);
  const repair = await breakInsertsInto("vlomt_chatcontent");
  ben.send({
    ProtocolType: 9,
    MessageID: "a",
    TopicID: 1,
    MessageType: 1,
    Message: enciphered("Héllo"),
    SenderTime: "now",
  });
  await eventually(() => expect(ben.received(9)).toHaveLength(1));
  // `eventually` would accept an empty list at once, so a wrong acknowledgement gets time to
  // appear first.
  await delay(100);
  expect(chat.sent(33)).toEqual([]);

  await repair();
  // Cutting the receiver's connection brings the redelivery. It is stored because the failed
  // attempt took the id out of `seen`; otherwise the second copy would just get the first one's
  // failure.
  chat.server.chat.cut(DEMO.amira);
  await acknowledged(1);
  expect(await messagesIn(TALK)).toMatchObject([
    { message: "Héllo", displayName: "Ben Tan", msgSequenceID: 1 },
  ]);
  // Once acknowledged, the message is no longer held for redelivery.
  expect(chat.server.state.heldPackets[DEMO.amira]).toEqual({});
});

test.each(["talk", "private"] as const)(
  "a %s reply, a plain message and the reply's recall in one chunk end in order",
  async (kind) => {
    const announced = recordEvents("DID_RECEIVE_MESSAGE");
    // Makes the packets arrive together, so the recall is there before the reply's row has been
    // written.
    await chat.server.control.setChatWrites("merged");
    chat.receive(
      packet(kind, "parent"),
      packet(kind, "reply", { ParentMessageID: "parent" }),
      packet(kind, "plain"),
      { ProtocolType: 12, Status: 1, MessageID: "reply" },
    );
    await eventually(() => expect(announced.map((row) => row.seqid)).toEqual(["parent", "reply", "plain"]));
    // The quote is taken from the parent, although it came in the same chunk and had no row when
    // the reply arrived.
    expect(announced[1]).toMatchObject({ rplMessage: "text of parent", rplSenderId: DEMO.ben });
    expect(await getChatContentByMessageId("reply")).toMatchObject({
      messagestatus: ChatMessageStatus.RECALL,
    });
  },
);

test("a reply shows nothing of another room, whatever id its sender names", async () => {
  const announced = recordEvents("DID_RECEIVE_MESSAGE");
  chat.receive(packet("talk", "secret"));
  await acknowledged(1);
  // The parent's id is real but belongs to the talk, while this reply goes to the private room.
  chat.receive(packet("private", "reply", { ParentMessageID: "secret" }));
  await eventually(() => expect(announced).toHaveLength(2));
  const quotes = [announced[1], await getChatContentByMessageId("reply")].map((row) => row?.rplMessage);
  // The announced row lacks the field and the stored row holds null; both mean that there is no
  // quote.
  expect(quotes).toEqual([undefined, null]);
});

test("a notification carries what its tap reads, and not the whole packet", async () => {
  // The text alone is 25,000 characters and `Extra` a million more, so passing the packet on whole
  // would be plain to see.
  const large = { Message: enciphered("long ".repeat(5_000)), Participant: [], Extra: "x".repeat(1_000_000) };
  chat.receive(packet("private", "a", { InAppPush: "%Initiator% wrote", ...large }));
  await eventually(() => expect(phone.notifications).toHaveLength(1));
  // `toEqual` rather than `toMatchObject`: one further field with a value fails the test.
  expect(phone.notifications[0]?.data).toEqual({
    From: DEMO.ben,
    title: "zarnel",
    body: "Ben wrote",
    displayName: "Ben",
    category: "SOCIALCHAT",
    socketType: 23,
    isLocalNotification: true,
  });
});

test("what is recalled in the same chunk is not notified, however slow the phone's storage is", async () => {
  // The original has to be kept and bound before the spy replaces it, or the slowed version would
  // call itself without end.
  const getItem = keyValueStore.getItem.bind(keyValueStore);
  // With every read 200 ms slower, the recall is dealt with while the notification is still being
  // prepared, so a check made only at the start would come too early.
  vi.spyOn(keyValueStore, "getItem").mockImplementation((key) => delay(200).then(() => getItem(key)));
  await chat.server.control.setChatWrites("merged");
  const InAppPush = "%Initiator% wrote";
  // The talk message at the end is not recalled and serves as a marker: when its notification is
  // out, one for the recalled message has had its chance too.
  chat.receive(
    packet("private", "recalled", { InAppPush }),
    { ProtocolType: 28, Status: 1, MessageID: "recalled" },
    packet("talk", "plain", { InAppPush }),
  );
  await acknowledged(2);
  await eventually(() => expect(phone.notifications).toHaveLength(1));
  expect(phone.notifications).toMatchObject([{ data: { category: "GROUPTALK" } }]);
});

test("a recall is never announced ahead of its stored message", async () => {
  const [announced, recalls] = [
    recordEvents("DID_RECEIVE_MESSAGE"),
    recordEvents("ON_RECEIVE_RECALL_MESSAGE_RESPONSE"),
  ];
  chat.receive(packet("private", "a"));
  await acknowledged(1);
  // The acknowledgement above proves that the row is stored, not that it has been announced. The
  // recall may therefore catch up with the announcement, and `announceInOrder` has to keep it
  // behind.
  chat.receive({ ProtocolType: 28, Status: 1, MessageID: "a" });
  await eventually(() => expect(recalls).toHaveLength(1));
  expect(announced).toHaveLength(1);
});

test("a burst is stored in arrival order, and brings back a room that was left", async () => {
  const ids = Array.from({ length: 250 }, (_, index) => `m${index}`);
  // The room's row exists but has been left, so storing has to revive it rather than find it in
  // use or create it.
  await leaveChatGroup(TALK);
  chat.receive(...ids.map((id) => packet("talk", id)));
  await acknowledged(250);
  // Compares the order as well as the contents. Batches of one room run one after the other, so m0
  // to m249 must come out as they went in, however they are split.
  expect(await idsIn(TALK)).toEqual(ids);
  expect(await getChatGroupBySeqId(TALK)).toMatchObject({ status: 1, unseenMsgCount: 250 });
});

test("odd packets are settled: no id, no sender, another cipher, no cipher, fields of the wrong type", async () => {
  // None of these may block the room: each is acknowledged. Without an id the two talk messages
  // are still stored, and a text that cannot be deciphered ends up empty.
  chat.receive(
    packet("talk", undefined, { Message: await AESEncrypt("by AES", Constant.TRIPLE_DES_KEY) }),
    packet("talk", undefined, { Message: "not enciphered", DisplayName: null, SequenceID: {}, FileName: [] }),
    packet("private", "nobody's", { From: undefined }),
  );
  await acknowledged(3);
  expect(await messagesIn(TALK)).toMatchObject([{ message: "by AES" }, { message: "", displayName: "" }]);
});

test("only a room that is not in view notifies", async () => {
  const show = (params: object) =>
    vi
      .spyOn(NavigationService, "currentScreen")
      .mockReturnValue({ key: "", name: "GroupTalkChatView", params });
  // The text doubles as id and as notification, so the list at the end tells which arrivals
  // notified.
  const arrive = (kind: "talk" | "private", text: string) =>
    chat.receive(packet(kind, text, { InAppPush: text }));
  // The screen gives the topic as a string while the packet has the number 1; they must still
  // count as the same talk.
  show({ topicId: "1" });
  arrive("talk", "in view");
  arrive("private", "elsewhere");
  await acknowledged(2);
  // The talk is still the current screen, but with the app in the background nobody sees it, so
  // "away" has to notify.
  AppSession.getInstance().setAppStateChange("background");
  arrive("talk", "away");
  await acknowledged(3);
  AppSession.getInstance().setAppStateChange("active");
  // The topic matches, yet the screen shows the chatbot's room, so the talk itself is not in view.
  show({ topicId: 1, isChatbot: true, chatbotId: "CBot1.chatbot" });
  arrive("talk", "behind a bot");
  await acknowledged(4);
  show({ isPrivateChat: true, roomSeqId: DEMO.ben });
  arrive("private", "in view too");
  await acknowledged(5);
  // Sorted, since the order of notifications is not what is tested here. "in view" and "in view
  // too" must be absent.
  expect(phone.notifications.map(({ message }) => message).sort()).toEqual([
    "away",
    "behind a bot",
    "elsewhere",
  ]);
});

test("messages from unknown talks, a known user and a stranger each get their room", async () => {
  const updates = recordEvents("ON_UPDATE_TOPIC_INFO");
  chat.receive(
    packet("talk", "a", { TopicID: 2 }),
    packet("talk", "b", { TopicID: 3, CommunityID: 5 }),
    packet("private", "c", { From: DEMO.chloe }),
    packet("private", "d", { From: "who@x.io", DisplayName: "Who" }),
  );
  await acknowledged(4);
  await eventually(() => expect(updates).toHaveLength(4));
  // Only the stranger's room takes its name from the packet. Chloe's packet says "Ben" by default,
  // yet her room gets her own name. A room is dated just before its first message: one of 10:00:00
  // gives 09:59:59.
  expect(
    await Promise.all(["CGT2.topicChat", "CGT3.topicChat", DEMO.chloe, "who@x.io"].map(getChatGroupBySeqId)),
  ).toMatchObject([
    { name: "Good neighbours", unseenMsgCount: 1 },
    { name: "Sunday long run", ownerseqid: DEMO.ben },
    { name: "Chloe Lim", createdDate: "2026-03-01T09:59:59" },
    { name: "Who", unseenMsgCount: 1 },
  ]);
  expect(await idsIn("CGT2.topicChat")).toEqual(["a"]);
});

test("the chatbot greets the member by name and suggests tags", async () => {
  sendChatbotTextMessage(aMessage("hi", "CBot1.chatbot", { message: "Hi", systemMsg: "Y" }));
  await acknowledged(1);
  // The list has a single entry, so the "Hi" that asked for the greeting must leave no row of its
  // own.
  expect(await messagesIn("CBot1.chatbot")).toMatchObject([
    {
      senderid: "Chatbot",
      message: expect.stringMatching(/^Hello Amira Rahman!\n/),
      chatbotSuggestionList: expect.stringContaining(":-:"),
    },
  ]);
  expect(await getChatContactByChatSeqId("CBot1.chatbot")).toHaveLength(2);
});

// These ids hold path parts or the marks that separate the pieces of a stored file name, such as
// `;N]`, `##` and `|`, or run to 8,000 characters. `receiveMessage` reports them as settled
// without opening a batch.
test.each(["a\0", "./a", "../a", "x;N]a", "x##a", "x|a", ".", "long".repeat(2_000)])(
  "a message called %j is settled without a trace, and so is its recall",
  async (id) => {
    chat.receive(packet("private", "a"), packet("private", id));
    await acknowledged(2);
    expect(chat.sent(33).map((packet) => packet.MessageID)).toContain(id);
    chat.receive({ ProtocolType: 28, Status: 1, MessageID: id });
    await delay(50);
    // Several of the ids resemble "a". Neither the message nor its recall may touch that row, so
    // it is still there, alone and unread.
    expect(await messagesIn(DEMO.ben)).toMatchObject([
      { seqid: "a", messagestatus: ChatMessageStatus.UNREAD },
    ]);
  },
);

test("a message that a logout overtakes is not stored, and the next member can still get it", async () => {
  // Not awaited, so that the reset below falls between taking the message and storing it.
  const overtaken = processReceivedChatMessageResponse(packet("talk", "a"));
  resetChatEngine();
  // False means not stored. The ids seen belong to the sign-in, so the same id is new to the next
  // one and the second attempt succeeds.
  expect([await overtaken, await idsIn(TALK)]).toEqual([false, []]);
  expect(await processReceivedChatMessageResponse(packet("talk", "a"))).toBe(true);
});

describe("media", () => {
  const [PREVIEW, FULL] = ["demo-avatar-1.png", "demo-avatar-2.png"];
  const filesIn = async (room: string) =>
    (await files.list(`/documents/zarnel/Chat/${room}`)).map(({ name }) => name);

  // `stored` is what the row holds once the file is there. A pair "preview|full" shrinks to the
  // full name, a recording keeps its length before `;N]`, and a document joins id and shown name
  // with `##`. The id "a-b" loses its hyphen in a recording's name only.
  test.each([
    { kind: "talk", MessageType: 2, FileName: `${PREVIEW}|${FULL}`, stored: FULL, isAnnounced: true },
    { kind: "talk", MessageType: 2, FileName: `${FULL}|${FULL}`, stored: FULL, isAnnounced: true },
    { kind: "talk", MessageType: 3, FileName: `0:07|${FULL}`, stored: "0:07;N]ab.aac", isAnnounced: true },
    { kind: "talk", MessageType: 14, FileName: FULL, stored: "a-b.mp4", isAnnounced: true },
    {
      kind: "talk",
      MessageType: 5,
      FileName: `${FULL}|plan.pdf`,
      stored: "a-b##plan.pdf",
      isAnnounced: true,
    },
    {
      kind: "private",
      MessageType: 5,
      FileName: `${FULL}|plan.pdf`,
      stored: "a-b##plan.pdf",
      isAnnounced: true,
    },
    { kind: "private", MessageType: 17, FileName: FULL, stored: FULL, isAnnounced: false },
  ] as const)("$kind kind $MessageType ends as $stored", async ({ kind, stored, isAnnounced, ...fields }) => {
    const [announced, downloads] = [
      recordEvents("DID_RECEIVE_MESSAGE"),
      recordEvents("UPDATE_DONE_DOWNLOAD_MEDIA"),
    ];
    chat.receive(packet(kind, "a-b", fields));
    await eventually(async () => {
      expect(announced).toHaveLength(1);
      // A recording's row also holds its length, so "0:07;N]ab.aac" is "ab.aac" on disk. The exact
      // list also rules out a leftover preview or partial file.
      expect(await filesIn(kind === "talk" ? TALK : DEMO.ben)).toEqual([stored.replace("0:07;N]", "")]);
      expect(await getChatContentByMessageId("a-b")).toMatchObject({ fileName: stored });
      expect(downloads).toMatchObject(isAnnounced ? [{ fileName: stored }] : []);
    });
  });

  test("a download holds up no message, and an error page is not kept as the file", async () => {
    // With downloads held at the server, both messages can be acknowledged only if storing does
    // not wait for the file.
    await chat.server.control.hold("download");
    chat.receive(
      packet("private", "a", { MessageType: 5, FileName: "missing.pdf|plan.pdf" }),
      packet("private", "b"),
    );
    await acknowledged(2);
    await chat.server.control.release("download");
    await delay(100);
    expect(await filesIn(DEMO.ben)).toEqual([]);
    // The row keeps the name as it was sent, since no file has taken its place.
    expect(await getChatContentByMessageId("a")).toMatchObject({ fileName: "missing.pdf|plan.pdf" });
  });

  test("a file that broke off comes with the next connection, or when its reader asks", async () => {
    const voice = (id: string) => packet("private", id, { MessageType: 3, FileName: `0:07|${FULL}` });
    for (const id of ["a", "b"]) {
      // Breaks off one download per round, set before the message arrives, so that both messages
      // lose their file.
      await chat.server.control.dropNext("download");
      chat.receive(voice(id));
    }
    await acknowledged(2);
    await eventually(async () => expect(await messagesMissingFiles()).toHaveLength(2));
    // Gives a retry within the same connection time to show; the folder must still be empty.
    await delay(100);
    expect(await filesIn(DEMO.ben)).toEqual([]);

    // Fetches the file of "a" alone. The one of "b" has to wait for the reconnection that the cut
    // below brings about.
    await fetchFileOf("a");
    expect(await filesIn(DEMO.ben)).toEqual(["a.aac"]);
    chat.server.chat.cut();
    await eventually(async () => expect(await filesIn(DEMO.ben)).toEqual(["a.aac", "b.aac"]));
    await eventually(async () => expect(await messagesMissingFiles()).toEqual([]));
  });

  test("a document's name may be as long as its sender's script makes it", async () => {
    // Each of the 80 letters takes three bytes in UTF-8, so with the 8 bytes after them the name
    // has 248, although it counts only 88 characters. It also contains `##`, the mark between id
    // and name, so splitting at the wrong one would cut it short.
    const name = `${"แ".repeat(80)} ##2.pdf`;
    chat.receive(packet("private", "a", { MessageType: 5, FileName: `${FULL}|${name}` }));
    await eventually(async () => expect(await filesIn(DEMO.ben)).toHaveLength(1));
    const { fileName } = await getChatContentByMessageId("a");
    expect(shownDocumentName(fileName ?? "")).toBe(name);
  });

  test("a burst of files is fetched a few at a time, so that none is given up, and holds up no one's picture", async () => {
    const ids = Array.from({ length: 12 }, (_, index) => `v${index}`);
    const download = vi.spyOn(files, "download");
    await chat.server.control.hold("download");
    chat.receive(...ids.map((id) => packet("private", id, { MessageType: 4, FileName: FULL })));
    await acknowledged(12);
    await eventually(() => expect(download).toHaveBeenCalledTimes(3));
    // The wait above passes the moment the third download starts. Only this pause shows that a
    // fourth does not follow.
    await delay(100);
    expect(download).toHaveBeenCalledTimes(3);
    // Three held files fill the messages' share, so the picture can start only if it does not
    // queue behind them.
    const picture = downloadUserAvatar(DEMO.ben, FULL);
    await eventually(() => expect(download).toHaveBeenCalledTimes(4));
    await chat.server.control.release("download");
    await picture;
    await eventually(async () => expect(await filesIn(DEMO.ben)).toHaveLength(12));
  });

  test("a file that a push's copy failed to fetch comes with the socket's copy", async () => {
    const announced = recordEvents("DID_RECEIVE_MESSAGE");
    const video = packet("talk", "a", { MessageType: 4, FileName: FULL });
    // Fails the first download only; later ones go through to the real function.
    const download = vi.spyOn(files, "download").mockRejectedValueOnce(new Error("offline"));
    await processSocketMessage({ msg: video }, "10");
    await eventually(() => expect(download).toHaveBeenCalled());
    await eventually(async () => {
      // Sent anew on each try. Until the failure has been handled, the id still counts as seen and
      // a copy fetches nothing; once it is forgotten, the next copy fetches the file.
      chat.receive(video);
      expect(await getChatContentByMessageId("a")).toMatchObject({ fileName: "a.mp4" });
    });
    expect(announced).toHaveLength(1);
  });

  /** Lets each message fetch what it may, and gives what every file then holds. */
  async function filesAfter(...messages: ReturnType<typeof packet>[]) {
    // Writes the requested name into the file as its text, so the contents reveal whose download
    // ended up under a given name.
    vi.spyOn(files, "download").mockImplementation(({ url, path }) =>
      files.writeText(path, `${new URL(url).searchParams.get("name")}`),
    );
    chat.receive(...messages);
    await acknowledged(messages.length);
    // Waits for the first file only; the pause after it lets the others arrive or overwrite one
    // another.
    await eventually(async () => expect(await filesIn(TALK)).not.toEqual([]));
    await delay(100);
    const names = await filesIn(TALK);
    const texts = names.map((name) => files.readText(`/documents/zarnel/Chat/${TALK}/${name}`));
    return Object.fromEntries((await Promise.all(texts)).map((text, index) => [names[index], text]));
  }

  // The recording of "a-b" is stored as "ab.aac". The id "ab" would lead to the same name, and the
  // other cases name that file outright, in different places and spellings.
  test.each([
    { MessageType: 3, FileName: "0:07|ben's", id: "ab" },
    { MessageType: 3, FileName: "0:07;N]ab.aac|ben's", id: "c" },
    { MessageType: 2, FileName: "ben's|ab.aac", id: "c" },
    { MessageType: 2, FileName: "ab.aac|ben's", id: "c" },
    { MessageType: 2, FileName: "./ab.aac", id: "c" },
    { MessageType: 5, FileName: "ab.aac", id: "c" },
  ])("no other message gets at a recording: $MessageType $id $FileName", async ({ id, ...fields }) => {
    const own = packet("talk", "a-b", { MessageType: 3, FileName: "0:05|chloe's", From: DEMO.chloe });
    await chat.server.control.setChatWrites("merged");
    expect(await filesAfter(own, packet("talk", id, fields))).toMatchObject({ "ab.aac": "chloe's" });
    const stored = await getChatContentByMessageId(id);
    // Without a stored row the check below would prove nothing, so a missing one fails the test
    // here.
    if (stored.seqid === undefined) throw new Error("The message is not stored");
    // A message that laid claim to the recording could take it along when its own files are
    // deleted.
    expect(fileNamesOf(stored).join()).not.toContain("ab.aac");
    // The file stays under both spellings, because the message it belongs to still uses it.
    await deleteUnusedFiles(TALK, ["ab.aac", "./ab.aac"]);
    expect(await filesIn(TALK)).toContain("ab.aac");
  });

  test("a large file waits for its reader", async () => {
    // 17 MiB, or 17,825,792 bytes. Only the size is reported; no such amount is written.
    const size = 17 * 1024 * 1024;
    // Replaced at the disk level, so that the code in `files` above it still runs. Reporting the
    // size gives the caller its chance to abort, and the next line honours that before anything is
    // written.
    const download = vi.spyOn(disk, "download").mockImplementation(async ({ path, onProgress, signal }) => {
      onProgress?.(1, size);
      if (signal?.aborted) throw new Error("aborted");
      await disk.write(path, new Uint8Array(3), false);
    });
    chat.receive(packet("private", "a", { MessageType: 4, FileName: "film.mp4" }));
    await acknowledged(1);
    await eventually(() => expect(download).toHaveBeenCalledTimes(1));
    chat.server.chat.cut();
    await chat.connect();
    await delay(700);
    // One call in all: the new connection must not start the large file again.
    expect([await filesIn(DEMO.ben), download.mock.calls.length]).toEqual([[], 1]);
    // When the reader asks, the same size no longer aborts the download, and the three bytes are
    // written.
    await fetchFileOf("a");
    expect(await filesIn(DEMO.ben)).toEqual(["a.mp4"]);
  });

  test("names that lead outside the room's folder touch no file", async () => {
    // The bad part sits in a different place each time: the preview's name, the shown name, the
    // recording's length field, and the sender, whose name becomes the room's folder.
    chat.receive(
      packet("talk", "a", { MessageType: 2, FileName: `../victim.jpg|${FULL}` }),
      packet("talk", "b", { MessageType: 5, FileName: `${FULL}|../../x.pdf` }),
      packet("talk", "c", { MessageType: 3, FileName: `1;N]../x|${FULL}` }),
      packet("private", "d", { MessageType: 2, FileName: FULL, From: ".." }),
    );
    await acknowledged(4);
    // All four messages are stored, each without a file name, so nothing later can follow the
    // path.
    expect([...(await messagesIn(TALK)), ...(await messagesIn(".."))].map((row) => row.fileName)).toEqual(
      Array(4).fill(null),
    );
    // Not even the folder for chat files has been made, so no download began to write.
    expect(await files.exists("/documents/zarnel/Chat")).toBe(false);
  });
});

test("the first message of a contact from the phone book fetches their picture", async () => {
  const Avatar = "demo-avatar-5.png";
  // The contact names a picture but has no file for it yet; the first message is what sets off the
  // download.
  await addContactIntoDB(newContactOf({ Email: DEMO.noah, DisplayName: "Noah", MobileNumber: "", Avatar }));
  const noah = await chat.connectAs(DEMO.noah);
  noah.send({
    ProtocolType: 22,
    MessageID: "a",
    To: DEMO.amira,
    MessageType: 1,
    Message: enciphered("Hi"),
    SenderTime: "now",
  });
  await eventually(async () =>
    expect(await files.exists("/documents/zarnel/Contact/noah@example_com.jpg")).toBe(true),
  );
});
