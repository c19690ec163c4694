/*
 * Runs chat rooms against the database, files and server that setUpChat provides, and checks three
 * things: the state a room shows, the rows stored and the packets sent. Most tests start with
 * openRoom, which stores the rows, attaches the listeners and sets up the page, in that order.
 * Things then happen to the room through its functions, the event bus or a received packet. Since
 * much of this ends later than the call that starts it, tests await settled or poll with
 * eventually before they look.
 */
import { describe, expect, it, onTestFinished, vi } from "vitest";
import { chatDatabase } from "@/chat/database/chatDatabase";
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { noteMissingFiles } from "@/chat/database/messages/missingFiles";
import { addChatGroupData, getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { ChatGroupTypeValue, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { fetchFileOf } from "@/chat/engine/inbound/media";
import { sendRefusedAgain } from "@/chat/engine/outbound/refusals";
import { refreshRoom } from "@/chat/engine/rooms";
import { deleteRoom } from "@/chat/lists/rooms/roomRemoval";
import { eventBus } from "@/core/eventBus";
import { resetCache } from "@/core/logout";
import { setAppState } from "@/platform/appState";
import { files } from "@/platform/files";
import { nextPicks, pickers } from "@/platform/pickers";
import type { PickResult } from "@/platform/pickers/types";
import { DEMO } from "../../../devserver/members/demoMembers";
import { aMessage, aRoom, messagesIn } from "../../../test/chatRecords";
import { breakInsertsInto, eventually, setUpChat } from "../../../test/setUpChat";
import { ChatRoom, type RoomParams } from "./ChatRoom";
import { onTapForward } from "./forward/forwarding";
import { clearBubbleChatMessages } from "./history/bubbleChat";
import { deleteForMe, onSelectMessageMenu } from "./messages/messageActions";
import { listenToRoomEvents } from "./roomEvents";
import { onTapAddContact } from "./roomInfo";
import { leavePage, setupPage } from "./roomLifecycle";
import { sendDocument, sendVideo } from "./sending/attachments";
import { clearChatbotRoom } from "./sending/chatbot";
import { sendTextMessage } from "./sending/composedMessages";

const app = setUpChat();
const { ben, chloe } = DEMO;
const FOLDER = `/documents/zarnel/Chat/${ben}`;

/**
 * A row that Ben sent in his own chat. The fields come last, so a test can override what is set
 * before them.
 */
const fromBen = (id: string, msgSequenceID: number, fields: Partial<ChatContentBean> = {}) =>
  aMessage(id, ben, { senderid: ben, messagestatus: 2, msgSequenceID, ...fields });
/**
 * Sequence numbers are even: m0 has 2, m1 has 4 and m129 has 260. The odd ones stay free for a row
 * that belongs between two others, as 3 does between m0 and m1.
 */
const lines = (count: number) =>
  Array.from({ length: count }, (_, index) => fromBen(`m${index}`, 2 * index + 2));
const shown = (room: ChatRoom) => room.history.state.get().messageList;
/**
 * A change that alters no field, awaited before a test looks at the list.
 */
const settled = (room: ChatRoom) => room.history.change("", () => ({}));

/**
 * The rows are stored first, so that the first page finds them, and the listeners are attached
 * before the page is set up. They are removed when the test finishes, even if it fails. Calling
 * this again for the same chat gives a second room object over the same stored data.
 */
async function openRoom(rows: ChatContentBean[] = [], params: RoomParams = {}) {
  await Promise.all([addChatGroupData(aRoom(ben, ChatGroupTypeValue.SINGLE)), createChatContent(rows)]);
  const room = new ChatRoom({ isPrivateChat: true, roomSeqId: ben, ...params });
  onTestFinished(listenToRoomEvents(room));
  setupPage(room);
  await settled(room);
  return room;
}

/**
 * The row is stored before it is announced. The second announcement of the same row must not show
 * it twice.
 */
async function arrive(row: ChatContentBean) {
  await createChatContent([row]);
  eventBus.emit("DID_RECEIVE_MESSAGE", row);
  eventBus.emit("DID_RECEIVE_MESSAGE", row);
}

describe("the history", () => {
  // The list is newest first. What is expected is three new messages on top, then the 126 of the
  // 130 rows that were not deleted, without a gap or a repeat.
  it("has no gap or duplicate when paging is mixed with sends, arrivals and deletions", async () => {
    const room = await openRoom(lines(130));
    // These rows leave the newest end before the next page is read. A page found by counting rows
    // would now begin too far down and skip some.
    for (const id of ["m129", "m125", "m121"]) await deleteForMe(room, id);
    // A page, a send and an arrival overlap here, so none of them may overwrite what another adds
    // to the list.
    await Promise.all([
      room.history.loadMoreMessage(),
      sendTextMessage(room, "mine"),
      arrive(fromBen("new", 900)),
    ]);
    // Its number 3 puts it between m0 and m1 in the stored order, though it arrives last. It is
    // shown near the top, and must not turn up again when paging gets down to its place.
    await arrive(fromBen("late", 3));
    // Newer than all the others and stored without an event. Paging leads to older messages and
    // must not bring it in.
    await createChatContent([fromBen("unannounced", 901)]);
    await Promise.all([
      deleteForMe(room, "m100"),
      room.history.loadMoreMessage(),
      room.history.loadMoreMessage(),
    ]);
    await room.history.loadMoreMessage();

    const ids = shown(room).map(({ _id }) => _id);
    const kept = lines(130)
      .map(({ seqid }) => seqid)
      .filter((id) => !["m129", "m125", "m121", "m100"].includes(id));
    // The third message is the member's own, whose id isn't known beforehand. The order among the
    // three is left open.
    expect(ids.slice(0, 3)).toEqual(expect.arrayContaining(["late", "new"]));
    expect(ids.slice(3)).toEqual(kept.reverse());
  });

  it("keeps the order when a backlog is still being announced as the room opens", async () => {
    const backlog = lines(30);
    const room = await openRoom(backlog);
    // These rows were stored before the room opened, so each may come by a page as well as by its
    // announcement. It must still appear once, in its old place.
    for (const row of backlog) eventBus.emit("DID_RECEIVE_MESSAGE", row);
    await room.history.loadMoreMessage();
    expect(shown(room).map(({ _id }) => _id)).toEqual(backlog.map(({ seqid }) => seqid).reverse());
  });

  it("shows what arrives after the room was cleared, without reading a page", async () => {
    const room = await openRoom(lines(30));
    await clearChatbotRoom(room);
    // Its number 1 lies below those of the cleared rows, 2 to 60, and it has to show all the same.
    // The expected array also checks that nothing else does, since toMatchObject compares the
    // lengths of arrays.
    await arrive(fromBen("fresh", 1));
    await settled(room);
    expect(shown(room)).toMatchObject([{ _id: "fresh" }]);
  });

  it("leaves every other message as it was when one arrives, so that their rows are spared", async () => {
    const room = await openRoom(lines(5));
    // Kept for a comparison by identity: includes finds the same object, not an equal one. A
    // message that was rebuilt with the same content would therefore count as new below, and its
    // row would render again.
    const before = shown(room);
    await arrive(fromBen("new", 900));
    // A message for another chat must add nothing to this list.
    await arrive(aMessage("elsewhere", chloe));
    await settled(room);
    expect(shown(room).filter((message) => !before.includes(message))).toMatchObject([{ _id: "new" }]);
  });

  it("drops a page that answers after the screen was left", async () => {
    const room = await openRoom(lines(30));
    const loading = room.history.loadMoreMessage();
    // Gives the load one turn to get going, so that the screen is left while the page is still on
    // its way.
    await Promise.resolve();
    room.history.leave();
    await loading;
    expect(room.history.state.get()).toEqual({ messageList: [], loadEarlier: false });
  });

  it("reads on when the list's end is reported before the first page is there", async () => {
    const { history } = await openRoom(lines(30));
    // Leaving empties the list, so the first page has to be read again. The request for more is
    // made in the same breath, before that page can be there, and must not be what stops the
    // reading.
    history.leave();
    await Promise.all([history.retrieveChatContent(), history.loadMoreMessage()]);
    expect(history.state.get().messageList).toHaveLength(30);
  });

  it("reads back to a replied-to message, and ends the spinner when there is none", async () => {
    const { history } = await openRoom(lines(100));
    // No row has this id, so the search has to come to an end by itself, with the spinner off and
    // nothing highlighted.
    await history.jumpToMessage("nowhere");
    expect(history.state.get()).toMatchObject({ loadEarlier: false });
    expect(history.state.get().highlightedId).toBeUndefined();
    await history.retrieveChatContent();
    await history.jumpToMessage("m45");
    // m45 is the 55th message counted from the newest, m99. The reading stops at 60, soon after it
    // is found, and doesn't go on to all 100.
    expect(history.state.get()).toMatchObject({ highlightedId: "m45", messageList: { length: 60 } });
  });
});

describe("sending", () => {
  it("shows a draft no longer once it was sent from the same room, opened further up", async () => {
    // Two room objects stand for one chat, as when its screen is open twice. The draft passes
    // between them by way of leavePage and setupPage.
    const below = await openRoom();
    below.update({ draftText: "Is it still there?" });
    leavePage(below);
    const above = await openRoom();
    expect(above.state.get().draftText).toBe("Is it still there?");
    await sendTextMessage(above);
    leavePage(above);
    // This object still holds the old draft in its state, so setting up the page must replace it
    // with the emptied one and not keep what it has.
    setupPage(below);
    expect(below.state.get().draftText).toBe("");
  });

  it("quotes no message that was deleted for everyone while the reply was being written", async () => {
    const room = await openRoom([fromBen("secret", 1, { message: "My PIN is 4711" })]);
    const message = shown(room)[0];
    if (!message) throw new Error("The message is not shown");
    // The message is held in two places, as the reply's target and by the open menu. Its deletion
    // has to reach both.
    room.update({ replyTarget: message, draftText: "Thanks", menu: { message, x: 0, y: 0 } });
    eventBus.emit("ON_RECEIVE_RECALL_MESSAGE_RESPONSE", { MessageID: "secret" });
    expect(room.state.get().menu).toBeUndefined();
    await sendTextMessage(room);
    // The connection comes after the send, so the packet examined is one that had to wait for it.
    await app.connect();
    await eventually(() => expect(app.sent(22)).toHaveLength(1));
    // Searching the whole packet as text finds the quoted words in whichever field they might
    // travel.
    expect(JSON.stringify(app.sent(22))).not.toContain("4711");
  });

  it("carries one marketplace card ahead of two quick messages, pending until the connection is there", async () => {
    const room = await openRoom([], { marketPlaceItem: { itemId: 7, name: " Canoe ", amount: 1234.5 } });
    await Promise.all([sendTextMessage(room, "one"), sendTextMessage(room, "two")]);
    await settled(room);
    // The name is trimmed and 1234.5 becomes "RM 1,234.50". Both sends begin together, yet the
    // card is stored once and ahead of the two texts.
    expect((await messagesIn(ben)).map((row) => row.message)).toEqual(["Canoe|#|RM 1,234.50", "one", "two"]);
    // The list is newest first, so the values belong to "two", "one" and the card, in that order.
    expect(shown(room).map(({ pending }) => pending)).toEqual([true, true, false]);

    await app.connect();
    await eventually(() => expect(shown(room).map(({ sent }) => sent)).toEqual([true, true, true]));
    // The packets leave in the order of the rows: the card with 17, then the texts with 1.
    expect(app.sent(22).map((packet) => packet.MessageType)).toEqual([17, 1, 1]);
  });

  it("shows a marketplace card that the server refuses as not sent, and sends it again when asked", async () => {
    // The server leaves these packets unanswered, so the card's first answer is the refusal that
    // the test hands in itself.
    await app.server.control.ignorePackets([22]);
    await app.connect();
    const room = await openRoom([], { marketPlaceItem: { itemId: 7, name: "Canoe", amount: 1 } });
    await sendTextMessage(room, "one");
    // The card is stored ahead of the text, so the first row is the card's. The refusal below has
    // to carry its id to be matched with it.
    const [card] = await messagesIn(ben);
    const MessageID = card?.seqid ?? "";
    app.receive({ ProtocolType: 22, Status: 2, MessageID, Prompt: "Not today." });
    // Looks the card up anew at each call, because a message that changes may be replaced by
    // another object in the list.
    const shownCard = () => shown(room).find(({ _id }) => _id === MessageID);
    await eventually(() => expect(shownCard()).toMatchObject({ refused: true, received: false }));
    expect(app.alerts()).toMatchObject([{ message: "Not today." }]);

    // The server has to answer again before the card is sent once more, or it would not become
    // sent.
    await app.server.control.ignorePackets([]);
    await sendRefusedAgain(MessageID);
    await eventually(() => expect(shownCard()).toMatchObject({ refused: false, sent: true }));
  });

  it("sends a text once when two taps come together", async () => {
    const room = await openRoom();
    room.update({ draftText: "hello" });
    // Both calls begin before either has finished, and a single row must come of them.
    await Promise.all([sendTextMessage(room), sendTextMessage(room)]);
    expect(await messagesIn(ben)).toMatchObject([{ message: "hello" }]);
  });

  it("keeps a file picked in bubble mode a bubble, though the picker puts the app in the background", async () => {
    const room = await openRoom();
    const file = { path: files.temporaryPath("a.pdf"), fileName: "a.pdf", type: "application/pdf" };
    await files.writeText(file.path, "%PDF");
    // The app goes to the background and returns while the pick is still open. If that made the
    // file an ordinary one, its row would lack the "Y" expected below.
    vi.spyOn(pickers, "document").mockImplementationOnce(async () => {
      setAppState("background");
      setAppState("active");
      return { status: "picked", files: [{ ...file, fileSize: 4, width: 0, height: 0 }] };
    });
    room.update({ bubbleMode: true });
    await sendDocument(room);
    expect(await messagesIn(ben)).toMatchObject([{ message: "a.pdf", bubbleChat: "Y" }]);
  });

  describe("a video that takes long to get ready", () => {
    // Starts sendVideo with a pick that stays open and returns the function that settles it.
    // Whatever a test does between the two calls happens while the video is being prepared. Called
    // without an argument, that function delivers the file written here.
    async function pickSlowly(room: ChatRoom) {
      const path = files.temporaryPath("a.mp4");
      await files.writeText(path, "video");
      const file = { path, fileName: "a.mp4", fileSize: 5, type: "video/mp4", width: 8, height: 8 };
      // The executor below runs at once, so this already holds the pick's resolve when the
      // returned function is called.
      let answer = (_: PickResult) => {};
      nextPicks.push(
        new Promise((resolve) => {
          answer = resolve;
        }),
      );
      const sending = sendVideo(room);
      // The promise is handed out by a function and not returned directly: an async function that
      // returns a promise waits for it, and this one can't end before the pick is answered.
      return (result: PickResult = { status: "picked", files: [file] }) => {
        answer(result);
        return sending;
      };
    }

    it("goes to its chat with its own reply, and shows in the room to which its member has returned", async () => {
      const room = await openRoom(lines(2));
      // The newest comes first, so second is m1 and first is m0.
      const [second, first] = shown(room);
      room.update({ replyTarget: first });
      const finish = await pickSlowly(room);
      // The reply now points to m1, while the video was begun as a reply to m0. Each message must
      // keep the target it was started with.
      room.update({ replyTarget: second, draftText: "Meanwhile" });
      await sendTextMessage(room);
      leavePage(room);
      // A new room object for the same chat. The video is sent through the one that was left, yet
      // has to appear in this one.
      const reopened = await openRoom();
      await finish();
      await settled(reopened);
      expect(shown(reopened)).toMatchObject([
        { messageType: Kind.VIDEO, replyMsgContent: { rplParentId: "m0" } },
        { text: "Meanwhile", replyMsgContent: { rplParentId: "m1" } },
        { _id: "m1" },
        { _id: "m0" },
      ]);
    });

    // In both cases the place the video was meant for is gone by the time it is ready. It must
    // then neither be stored nor lead to an alert.
    it.each([
      ["its member has signed out and in again", () => resetCache().then(() => app.signIn(DEMO.amira))],
      ["its chat is deleted", () => deleteRoom(ben)],
    ])("is not sent once %s", async (_, end) => {
      const room = await openRoom();
      // Waits until the room's info has been read, so that the case begins with a chat known to
      // exist.
      await eventually(() => expect(room.state.get().chatroomInfo).toBeDefined());
      const finish = await pickSlowly(room);
      leavePage(room);
      await end();
      await finish();
      expect([await messagesIn(ben), app.alerts()]).toEqual([[], []]);
    });

    it("is not dropped when the database can't tell whether its chat is still there", async () => {
      const room = await openRoom();
      await eventually(() => expect(room.state.get().chatroomInfo).toBeDefined());
      const finish = await pickSlowly(room);
      // The next read through this method fails, once. A lookup that fails must not be taken for a
      // chat that has been deleted, so the video is still stored.
      vi.spyOn(chatDatabase, "all").mockRejectedValueOnce(new Error("disk I/O error"));
      await finish();
      expect(await messagesIn(ben)).toHaveLength(1);
    });

    it("quotes no message that has been deleted for everyone", async () => {
      await app.connect();
      const room = await openRoom([fromBen("secret", 1, { message: "My PIN is 4711" })]);
      room.update({ replyTarget: shown(room)[0] });
      const finish = await pickSlowly(room);
      app.receive({ ProtocolType: 28, Status: 1, MessageID: "secret" });
      // The deletion must have taken effect before the pick is answered; otherwise the test could
      // pass or fail by timing.
      await eventually(() => expect(shown(room)).toMatchObject([{ recall: true }]));
      await finish();
      await settled(room);
      // The video still goes out, but as a plain message and not as a reply.
      expect(shown(room)[0]).toMatchObject({ messageType: Kind.VIDEO, isReplyMsg: false });
    });

    it("is told of if it can't be made ready, and leaves the reply to the next try", async () => {
      const room = await openRoom(lines(1));
      const [replyTarget] = shown(room);
      room.update({ replyTarget });
      const finish = await pickSlowly(room);
      await finish({ status: "failed", error: new Error("The disk is full") });
      expect(app.alerts()).toMatchObject([{ message: expect.stringContaining("could not be sent") }]);
      // toBe asks for the very same object, so the reply must have been left alone and not cleared
      // and rebuilt.
      expect(room.state.get().replyTarget).toBe(replyTarget);
    });
  });

  it("sends nothing that could not be stored, says so and keeps the text", async () => {
    await app.connect();
    const room = await openRoom();
    // The connection is up, so what keeps the message from being sent here is that its row can't
    // be stored. A message must be stored before it leaves the phone.
    await breakInsertsInto("vlomt_chatcontent");
    room.update({ draftText: "precious" });
    await sendTextMessage(room);
    expect(room.state.get().draftText).toBe("precious");
    expect(app.alerts()).toMatchObject([{ message: expect.stringContaining("could not be sent") }]);
    // Neither the list nor the server may have a message that has no row.
    expect([shown(room), app.sent(22)]).toEqual([[], []]);
  });
});

it("shows a talk's new name while it is open", async () => {
  const talk = {
    ...aRoom("CGT7.topicChat", ChatGroupTypeValue.GROUPTALK),
    topicId: "7",
    name: "Otter watch",
  };
  await addChatGroupData(talk);
  const room = new ChatRoom({ isGroupTalk: true, topicId: 7 });
  onTestFinished(listenToRoomEvents(room));
  setupPage(room);
  await eventually(() => expect(room.state.get().roomName).toBe("Otter watch"));
  // The new name is stored before the event is raised. The event carries just the TopicID, so the
  // room has to get the name from elsewhere.
  await refreshRoom({ ...talk, name: "Otter walks" });
  eventBus.emit("ON_RECEIVE_EDIT_GROUP_TALK", { TopicID: 7 });
  await eventually(() => expect(room.state.get().roomName).toBe("Otter walks"));
});

it("adds a peer to the contacts whom the phone has not looked up yet", async () => {
  await app.connect();
  // This room is made without openRoom, so no stored room or earlier lookup supplies the name that
  // the alert shows.
  await onTapAddContact(new ChatRoom({ isPrivateChat: true, roomSeqId: chloe }));
  expect(app.alerts()).toMatchObject([{ message: "Chloe Lim has been added to your contact" }]);
});

describe("files", () => {
  // Does what the menu and the sheet do together: it marks the message in the room's state, then
  // forwards it to Chloe as a contact. The message has to be in the shown list, since it is looked
  // up there by id.
  async function forward(room: ChatRoom, id: string) {
    room.update({ forwardMessage: shown(room).find(({ _id }) => _id === id) });
    await onTapForward(room, { privateRooms: [], groupTalks: [], contacts: [{ seqid: chloe }] });
  }

  it.each([
    [Kind.IMAGE, "../secret.jpg"],
    [Kind.VOICE, "0:03;N]../secret.jpg"],
    [Kind.VOICE, `0:03;N]${ben}/../secret.jpg`],
  ])("neither forwards nor deletes outside the room's folder: %s %s", async (messagetype, fileName) => {
    // This file lies one folder above Ben's, which is where "../" leads from there. The cases name
    // it directly, after a voice message's prefix, and through the folder's own name.
    await files.writeText("/documents/zarnel/Chat/secret.jpg", "secret");
    const room = await openRoom([fromBen("bad", 1, { messagetype, fileName, bubbleChat: "Y" })]);
    // Both spies let the calls through and record them, so a wrong path would really be used. All
    // their arguments are joined into one text below, and the name must appear nowhere in it.
    const touched = [vi.spyOn(files, "copy"), vi.spyOn(files, "exists")];
    await forward(room, "bad");
    await clearBubbleChatMessages(room);
    expect(touched.flatMap((spy) => spy.mock.calls.flat()).join()).not.toContain("secret");
    // Nothing was forwarded to Chloe, while the row itself is gone from Ben's chat: a bad file
    // name must not keep a bubble from being cleared.
    expect([await messagesIn(chloe), await messagesIn(ben)]).toEqual([[], []]);
    expect(await files.readText("/documents/zarnel/Chat/secret.jpg")).toBe("secret");
  });

  it("purges a bubble's picture but keeps its video, and the files that other messages have", async () => {
    const theirs = ["c.mp4", "d##r\u00e9sum\u00e9.pdf", "e.jpg"];
    await Promise.all(["a.jpg", "b.mp4", ...theirs].map((name) => files.writeText(`${FOLDER}/${name}`, "")));
    // Three messages, not marked as bubbles here, which own the files that have to survive.
    await createChatContent([
      aMessage("c", ben, { messagetype: Kind.VIDEO, fileName: "c.mp4" }),
      aMessage("d", ben, { messagetype: Kind.DOCUMENT, fileName: theirs[1] }),
      aMessage("e", ben, { messagetype: Kind.IMAGE, fileName: "e.jpg" }),
    ]);
    // Rows x and y are bubbles that name files of the other messages: x names e.jpg and, written
    // with "./", c.mp4, while y names the document of d after a voice prefix. Deleting by the
    // bubble's own row alone would take those files away.
    const room = await openRoom([
      fromBen("a", 1, { messagetype: Kind.IMAGE, fileName: "a.jpg", bubbleChat: "Y" }),
      fromBen("b", 2, { messagetype: Kind.VIDEO, fileName: "b.mp4", bubbleChat: "Y" }),
      fromBen("x", 3, { messagetype: Kind.IMAGE, fileName: "e.jpg|./c.mp4", bubbleChat: "Y" }),
      fromBen("y", 4, {
        messagetype: Kind.VOICE,
        fileName: "0:01;N]d##r\u00e9sum\u00e9.pdf",
        bubbleChat: "Y",
      }),
    ]);
    await clearBubbleChatMessages(room);
    // Of the five files a.jpg alone is gone. b.mp4 stays although its bubble is cleared, because
    // it is a video.
    expect((await files.list(FOLDER)).map(({ name }) => name)).toEqual(["b.mp4", ...theirs]);
  });

  it("asks for a video that has not been fetched to be downloaded before it is forwarded", async () => {
    // Noted before the room opens, so that the message is already known to lack its file when the
    // list is read.
    await noteMissingFiles([{ seqid: "v", fileName: "long.mp4" }]);
    const room = await openRoom([fromBen("v", 1, { messagetype: Kind.VIDEO, fileName: "long.mp4" })]);
    const [video] = shown(room);
    // The check satisfies the type. If no message were shown, the missing alert would fail the
    // test.
    if (video) onSelectMessageMenu(room, "Forward", video);
    expect(app.alerts()).toMatchObject([{ message: "Download this message before you forward it." }]);
    expect(room.state.get().forwardMessage).toBeUndefined();
  });

  it("forwards a card without a picture to a contact who has no room yet", async () => {
    await app.connect();
    const room = await openRoom([fromBen("card", 1, { messagetype: Kind.MARKETPLACE_ITEM, fileName: "" })]);
    await forward(room, "card");
    // Chloe has no room at first, so forwarding has to create one, named after her.
    expect(await getChatGroupBySeqId(chloe)).toMatchObject({ name: "Chloe Lim" });
    await eventually(() => expect(app.sent(22)).toMatchObject([{ To: chloe, MessageType: 19 }]));
  });

  it("takes over a full picture that is there already, in the row too", async () => {
    await Promise.all(["small.jpg", "full.jpg"].map((name) => files.writeText(`${FOLDER}/${name}`, "")));
    // The row names two pictures, the small one and the full one, parted by "|". Both files are in
    // the folder already.
    const room = await openRoom([
      fromBen("p", 1, { messagetype: Kind.IMAGE, fileName: "small.jpg|full.jpg" }),
    ]);
    // The test makes no connection, so the full picture has to be found among the local files.
    // Afterwards the shown message and the stored row both name full.jpg alone.
    await fetchFileOf("p");
    await eventually(() => expect(shown(room)[0]?.filename).toBe("full.jpg"));
    expect((await messagesIn(ben))[0]?.fileName).toBe("full.jpg");
  });
});
