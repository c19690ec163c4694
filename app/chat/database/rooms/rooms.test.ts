/*
 * Runs the room store, the room lists and the member store against the real chat tables, which are
 * dropped before each test so that no rows carry over. Each test writes through the store
 * functions and then reads back through the list or lookup functions, so a change in stored
 * columns or in a query shows up here. The expected counts follow from the rows set up at the top
 * of each test.
 */
import { beforeEach, expect, test } from "vitest";
import { dropTables } from "@/chat/database/chatDatabase";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { createAddressBook } from "@/chat/database/phoneBook/addressBookStore";
import { ChatGroupTypeValue, ChatMessageStatus } from "@/chat/database/schema/enums";
import { memberRow } from "@/chat/engine/rooms";
import { aMessage, aRoom } from "../../../../test/chatRecords";
import * as members from "./memberStore";
import * as lists from "./roomLists";
import {
  addChatGroupData,
  getChatGroupBySeqId,
  insertGroupTalkChatroomWithList,
  leaveChatGroup,
} from "./roomStore";

const { UNREAD, DELETE } = ChatMessageStatus;
/**
 * Serves as user id and as room id, because a private room here carries the other person's address
 * as its seqid.
 */
const BEN = "ben@example.com";

beforeEach(async () => void (await dropTables()));

test("a topic list refreshes a left room and keeps its owner, community and unread count", async () => {
  await createChatContent([aMessage("a", "CGT1.topicChat", { messagestatus: UNREAD })]);
  // One topic more than CHUNK_SIZE, so the insert needs two chunks, of 400 and 1, and returns two
  // results.
  const topics = Array.from({ length: 401 }, (_, index) => ({
    ID: index + 1,
    Name: "Old",
    Initiator: BEN,
    CommunityID: 2,
  }));
  expect(await insertGroupTalkChatroomWithList(topics)).toHaveLength(2);
  await leaveChatGroup("CGT1.topicChat");
  // Neither the other initiator nor the 9 may replace what room 1 holds, while the name, quotes
  // included, and the active status must change.
  await insertGroupTalkChatroomWithList([{ ID: 1, Name: `Ben's "new"`, Initiator: "other" }], 9);
  expect(await getChatGroupBySeqId("CGT1.topicChat")).toMatchObject({
    name: `Ben's "new"`,
    status: 1,
    ownerseqid: BEN,
    communityId: "2",
    topicId: "1",
    unseenMsgCount: 1,
  });
  // Still 401, so the second list updated room 1 and added no row.
  expect(await lists.getTotalCountOfGroupTalkChat()).toBe(401);
});

test("the lists show rooms with a message, latest first, private ones under the phone book's name", async () => {
  expect(await lists.getTotalUnseenMessageCountForAllChat()).toBeUndefined();
  for (const room of [
    aRoom("quiet"),
    aRoom("busy"),
    aRoom("empty"),
    aRoom(BEN, ChatGroupTypeValue.SINGLE),
    aRoom("bot", ChatGroupTypeValue.CHATBOT),
  ])
    await addChatGroupData(room);
  // Two numbers for each jid: a join with the phone book must not list a room twice. The group
  // talk "busy" has an entry too, yet keeps its own name.
  for (const jid of [BEN, "busy"])
    await createAddressBook({
      name: "Benny",
      msisdnArr: [`1${jid}`, `2${jid}`],
      imageString: "",
      jid,
      status: 0,
    });
  await createChatContent([
    aMessage("late", "busy", { createddate: "2026-04-01T00:00:00.000Z", messagestatus: UNREAD }),
    aMessage("deleted", "busy", { messagestatus: DELETE }),
    ...["quiet", BEN, "bot"].map((room) => aMessage(room, room, { messagestatus: UNREAD, bubbleChat: "Y" })),
  ]);

  expect(await lists.getAllGroupTalkChatByCommunityId("2")).toMatchObject([
    { name: "name of busy", message: "text of late" },
    { seqid: "quiet" },
  ]);
  expect(await lists.getAllGroupTalkChat(1, 15)).toMatchObject([{ seqid: "quiet" }]);
  expect(await lists.getAllPrivateChatroom()).toMatchObject([{ name: "Benny", bubbleChat: "Y" }]);
  expect(await lists.getGroupTalkWithChatForChatSeqId(BEN)).toMatchObject({
    name: "Benny",
    unseenMsgCount: 1,
  });
  // A room without messages gives a row of nulls, not undefined.
  expect(await lists.getGroupTalkWithChatForChatSeqId("empty")).toMatchObject({ seqid: null, name: null });
  // Group talks count "late" and "quiet", private chats one, and the overall 4 adds the bot's
  // message; the deleted one counts nowhere.
  expect(
    await Promise.all([
      lists.getTotalUnseenMessageCountOfGroupTalkChat(),
      lists.getTotalUnseenMessageCountOfPrivateChat(),
      lists.getTotalUnseenMessageCountForAllChat(),
    ]),
  ).toEqual([2, 1, 4]);
});

test("storing a member again keeps the row, and an unstorable room or member is reported", async () => {
  const ben = memberRow("room", { Email: BEN, DisplayName: "Ben", Avatar: "", Role: 1 });
  expect(await members.createChatGroupContact([ben, ben])).toBe(true);
  await members.updateChatContactMuteStatusForChatSeqId("room", BEN, 1);
  // Storing the row again must not reset the mute set just before.
  expect(await members.createChatGroupContact([ben])).toBe(true);
  expect(
    await Promise.all([
      members.isChatGroupMuted("room", BEN),
      members.isChatGroupAdmin("room", BEN),
      members.isChatGroupAdmin("other", BEN),
      members.isChatGroupContactExist(BEN, "room"),
    ]),
  ).toEqual([true, true, false, true]);
  expect(await members.getChatContactByUserSeqId(BEN)).toMatchObject({ chatgroupseqid: "room" });

  // The display name column is NOT NULL, so the store refuses this row and the call answers false
  // without throwing.
  expect(
    await members.createChatGroupContact([
      { ...ben, chatgroupseqid: "other", displayName: undefined as never },
    ]),
  ).toBe(false);
  expect(await addChatGroupData({ ...aRoom("room"), createdBy: undefined as never })).toBe(false);
});
