/*
 * Runs the message inserts, reads and updates against a real SQLite database and checks what the
 * rows, the room counters and the query plans show afterwards. Before a test the tables are
 * dropped and one room, "room", is stored; messages for other room ids therefore have no room row
 * until a test adds one. Records go in through the insert functions, are changed through the
 * updates and are read back through the reads or the helpers `messagesIn` and `idsIn`.
 * `toMatchObject` on a list also compares its length, so an extra or doubled row fails a test even
 * where few fields are named.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { chatDatabase, dropTables } from "@/chat/database/chatDatabase";
import { createAddressBook } from "@/chat/database/phoneBook/addressBookStore";
import { getAllGroupTalkChat } from "@/chat/database/rooms/roomLists";
import { addChatGroupData, getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { ChatMessageTypeValue as Kind, ChatMessageStatus as Status } from "@/chat/database/schema/enums";
import { aMessage, aRoom, idsIn, messagesIn } from "../../../../test/chatRecords";
import { recordEvents } from "../../../../test/recordEvents";
import { createChatContent, insertChatContent, newInsertChatContentWithList } from "./messageInserts";
import * as read from "./messageReads";
import * as update from "./messageUpdates";

const unread = (id: string, room = "room") => aMessage(id, room, { messagestatus: Status.UNREAD });
const unseenIn = async (room: string) => (await getChatGroupBySeqId(room))?.unseenMsgCount;
/**
 * The room is part of the id, because ids are looked up across all rooms: the same id in a second
 * room would count as stored before.
 */
const many = (count: number, room: string) =>
  Array.from({ length: count }, (_, index) => aMessage(`${room}-${index}`, room));

beforeEach(async () => {
  await dropTables();
  await addChatGroupData(aRoom("room"));
});

// The expected counts show the chunk limit: 401 rows go in as 400 and 1, so the last row proves
// that a second chunk is written. The quotes, bracket and dashes in the text would break the
// statement if values were pasted into the SQL instead of bound.
test("a batch of 401 is stored whole and in order, quotes and all", async () => {
  const rows = many(401, "room").map((row) => ({ ...row, message: `"it's ${row.seqid}"); --` }));
  expect(await newInsertChatContentWithList(rows)).toEqual([{ rowsAffected: 400 }, { rowsAffected: 1 }]);
  expect(await messagesIn("room")).toMatchObject(rows);
  expect(await newInsertChatContentWithList([])).toBe("No data to insert");
});

// Both notices find an empty room and take 0, so the message numbered 1 follows them. A number
// drawn from the whole table's row count would be 50 or more and would put them above it.
test("unnumbered notices never outrank the server's first message, however full other rooms are", async () => {
  await createChatContent(many(50, "other"));
  await newInsertChatContentWithList([aMessage("created", "room"), aMessage("added", "room")]);
  await createChatContent([aMessage("first", "room", { msgSequenceID: 1 })]);
  expect(await idsIn("room")).toEqual(["created", "added", "first"]);
  expect(await getAllGroupTalkChat(0, 15)).toMatchObject([{ message: "text of first" }]);

  // Within one batch the numbering moves along: the room's highest is 1 at first, "third" raises
  // it to 3, and the unnumbered notice after it shares that 3. The later row then wins the tie.
  await createChatContent([aMessage("third", "room", { msgSequenceID: 3 }), aMessage("notice", "room")]);
  expect((await messagesIn("room")).at(-1)).toMatchObject({ seqid: "notice", msgSequenceID: 3 });
});

// With the number 7 on all 25 rows only the rowid orders them. Rows 0 to 9 come from one query and
// 10 to 24 from the other, so both must break ties alike, or messages would repeat or go missing
// where the pages meet.
test("paging through tied numbers gives every message once", async () => {
  const rows = many(25, "room").map((row) => ({ ...row, msgSequenceID: 7 }));
  await createChatContent(rows);
  const pages = await Promise.all([
    read.getAllChatContentByChatSeqIdV2("room", 0, 10),
    read.getAllChatContentByChatSeqId("room", 10, 50),
  ]);
  expect(pages.flat().reverse()).toMatchObject(rows);
});

test("an insert tells new, repeated and unstorable records apart, and counts only the new", async () => {
  const badgeChanges = recordEvents("RELOAD_CHAT_LANDING_ALL_BADGE_COUNT");
  await createChatContent([unread("a")]);
  // The cast gets a record without its required date past the type check. SQLite's
  // insert-or-ignore skips such a row silently, so only the second lookup of ids can report it as
  // "failed".
  const withoutDate = { ...unread("c"), createddate: undefined as never };
  expect(await insertChatContent([unread("a"), unread("b"), unread("b"), withoutDate])).toEqual([
    "storedBefore",
    "stored",
    "storedBefore",
    "failed",
  ]);
  expect(await createChatContent([withoutDate])).toBe(false);
  expect(await createChatContent([unread("a")])).toBe(true);
  // "a" and the first "b" make 2. The repeats and the record without a date must not raise the
  // counter.
  expect(await unseenIn("room")).toBe(2);
  expect(badgeChanges).not.toHaveLength(0);
});

// The calls start together, without waiting for one another. The room ends at 1 only if "a" is
// stored before the read mark and "b" after it, with rows and counter changing in the same
// transaction. Message "c" arrives before its room exists, so storing the room must pick up the
// unread row.
test("the counter equals the unread rows after a racing read mark, and in a room stored late", async () => {
  await Promise.all([
    createChatContent([unread("a")]),
    update.markMessageStatusAsReadByChatGroupSeqiId("room"),
    createChatContent([unread("b"), unread("c", "late")]),
  ]);
  await addChatGroupData(aRoom("late"));
  expect([await unseenIn("room"), await unseenIn("late")]).toEqual([1, 1]);
});

test("a delivery answer numbers a recalled or deleted message without bringing it back", async () => {
  await createChatContent(["sent", "recalled", "deleted"].map((id) => aMessage(id, "room")));
  await update.updateChatMessageStatus("recalled", Status.RECALL);
  await update.deleteChatContentWithMessageId("deleted");
  expect(await update.updateChatMessageStatus("recalled", Status.DELIVERED)).toBe(false);
  // RECALL is refused here because a deleted row takes no further status, whereas the line above
  // is refused only for DELIVERED on a recalled row.
  expect(await update.updateChatMessageStatus("deleted", Status.RECALL)).toBe(false);
  for (const id of ["sent", "recalled", "deleted"]) await update.confirmChatMessage(id, 9);
  expect(await messagesIn("room")).toMatchObject([
    { messagestatus: Status.DELIVERED, msgSequenceID: 9 },
    { messagestatus: Status.RECALL, msgSequenceID: 9 },
  ]);
  // Deleting only marks the row, so its id is still found and a redelivery is not stored again.
  expect(await insertChatContent([unread("deleted")])).toEqual(["storedBefore"]);
});

// Joining the phone book by its numbers would return "b" twice for Mum's two entries. Ben has
// neither a phone book entry nor a contact, so his name falls back to the one stored with the
// message and his avatar is null.
test("the first page names a sender with two numbers once, and joins the message replied to", async () => {
  await createAddressBook({
    name: "Mum",
    msisdnArr: ["1", "2"],
    imageString: "",
    jid: "amira@example.com",
    status: 0,
  });
  await createChatContent([
    aMessage("a", "room", { senderid: "ben@example.com", displayName: "Ben" }),
    aMessage("b", "room", { parentid: "a" }),
  ]);
  expect(await read.getAllChatContentByChatSeqIdV2("room", 0, 10)).toMatchObject([
    { displayName: "Mum", rplSenderId: "ben@example.com", rplMessage: "text of a" },
    { displayName: "Ben", rplMessage: null, senderAvatar: null },
  ]);
  expect(await read.getChatContentByMessageId("missing")).toEqual({});
});

test("each read leaves out what is not its business", async () => {
  const picture = (id: string, messagestatus: Status) =>
    aMessage(id, "room", { messagetype: Kind.IMAGE, messagestatus });
  await createChatContent([
    picture("shown", Status.READ),
    picture("deleted", Status.DELETE),
    picture("recalled", Status.RECALL),
    aMessage("notice", "room", { messagetype: Kind.ADDED, messagestatus: Status.SEEN }),
    aMessage("bubble", "room", { bubbleChat: "Y" }),
    aMessage("roomless", "gone"),
  ]);
  expect(await read.getAllImageMessageByChatSeqId("room")).toMatchObject([{ seqid: "shown" }]);
  // Shown, recalled, notice and bubble make 4; the next count drops the notice and gives 3.
  // Recalled messages stay in both counts, deleted ones in neither.
  expect(await read.getChatContentCountByChatGroupSeqid("room")).toBe(4);
  expect(await read.getNormalMessageCountForRoomId("room")).toBe(3);
  expect(await read.searchUnsuccessfulMessageStatus()).toMatchObject([
    { seqid: "bubble", type: 4, name: "name of room" },
  ]);
  expect(await read.getAllBubbleChatMessageWithRoomId("room")).toMatchObject([{ seqid: "bubble" }]);
  await update.deleteBubbleChatContentForRoomId("room");
  // It has yet to be sent.
  expect(await idsIn("room")).toContain("bubble");
  // Once delivered, the bubble is no longer DEFAULT, so the same deletion now takes it.
  await update.updateChatMessageStatus("bubble", Status.DELIVERED);
  await update.deleteBubbleChatContentForRoomId("room");
  expect(await idsIn("room")).toEqual(["shown", "recalled", "notice"]);
  await update.clearAllChatMessageOfChat("room");
  // Clearing removes the rows themselves, including those marked deleted; any row left behind
  // would still yield a number.
  expect(await read.getLastMsgSequenceIdForRoomId("room")).toBeUndefined();
});

// Sorting by date would put "second", stamped 11:00, before "first", stamped 12:00.
test("unsent messages keep the order of writing, also when the clock was set back between them", async () => {
  await createChatContent([
    aMessage("first", "room", { createddate: "2026-03-01T12:00:00.000Z" }),
    aMessage("second", "room", { createddate: "2026-03-01T11:00:00.000Z" }),
  ]);
  expect(await read.searchUnsuccessfulMessageStatus()).toMatchObject([
    { seqid: "first" },
    { seqid: "second" },
  ]);
});

test("the newest page and the chat list neither scan nor sort a room's history", async () => {
  const all = vi.spyOn(chatDatabase, "all");
  await Promise.all([read.getAllChatContentByChatSeqIdV2("room", 0, 10), getAllGroupTalkChat(0, 15)]);
  // The page is requested first, so its statement is the first recorded. The spy is removed before
  // the plans are read, which keeps those queries out of the record.
  const statements = [...all.mock.calls];
  all.mockRestore();
  const [page, list] = await Promise.all(
    statements.map(async ([sql, values]) =>
      (await chatDatabase.all<{ detail: string }>(`EXPLAIN QUERY PLAN ${sql}`, values))
        .map((step) => step.detail)
        .join("\n"),
    ),
  );
  // In SQLite's plan, SCAN means walking through a whole table or index, and TEMP B-TREE a
  // separate sorting step.
  expect(page).not.toMatch(/SCAN|TEMP B-TREE/);
  expect(list).not.toMatch(/SCAN (m|latest|book)/);
  // The one sort is that of the rooms.
  expect(list?.match(/TEMP B-TREE/g)).toHaveLength(1);
});
