import { setTimeout as sleep } from "node:timers/promises";
import { expect, test } from "vitest";
import { chatDatabase, dropTables } from "@/chat/database/chatDatabase";
import { newInsertChatContentWithList } from "@/chat/database/messages/messageInserts";
import { getAllChatContentByChatSeqIdV2 } from "@/chat/database/messages/messageReads";
import { newCreateAddressBookWithContactList } from "@/chat/database/phoneBook/addressBookStore";
import { newContinueProcessSyncContactData } from "@/chat/database/phoneBook/contactSync";
import { getAllGroupTalkChatByCommunityId } from "@/chat/database/rooms/roomLists";
import { addChatGroupData } from "@/chat/database/rooms/roomStore";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { contactTable, messageTable } from "@/chat/database/schema/tables";
import { insertRows, selectNumber } from "@/chat/database/statements";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { Constant } from "@/core/Constant";
import { PACKET } from "../devserver/chat/chatState";
import { TALK } from "../devserver/chat/demoTalks";
import { decipherChatText } from "../devserver/core/ciphers";
import { chatIdOf } from "../devserver/core/sharedSettings";
import { DEMO } from "../devserver/members/demoMembers";
import { aMessage, aRoom } from "../test/chatRecords";
import { enciphered, setUpChat } from "../test/setUpChat";
import { bestOf, report, timed } from "./measure";

const chat = setUpChat();

const times = <Item>(length: number, make: (index: number) => Item) =>
  Array.from({ length }, (_, index) => make(index));

const rowsIn = (table: { name: string }) => selectNumber(`SELECT COUNT(*) AS value FROM ${table.name}`);

async function fillRoom(roomId: string, count: number, communityId = "2") {
  await addChatGroupData({ ...aRoom(roomId), communityId });
  await newInsertChatContentWithList(
    times(count, (index) =>
      aMessage(`${roomId}-${index}`, roomId, {
        msgSequenceID: index + 1,
        messagestatus: ChatMessageStatus.DELIVERED,
      }),
    ),
  );
}

test("inbound messages", async () => {
  const COUNT = 5_000;
  const ROWS_PER_INSERT = 100;
  const roomId = formGroupTalkTopicID(TALK.committee);
  const texts = times(COUNT, (index) => enciphered(`Shall we meet at the clubhouse at ${index}?`));
  let round = 0;

  const fromEmpty = (work: () => Promise<unknown>, prepare?: () => void) => async () => {
    await dropTables();
    await fillRoom(roomId, 0);
    round += 1;
    chat.server.journal.packets = [];
    prepare?.();
    const elapsed = await timed(work);
    expect(await rowsIn(messageTable)).toBe(COUNT);
    return elapsed;
  };

  /** Not timed: the server is in this thread too, so the app begins only when all are sent. */
  const sendAll = () =>
    chat.receive(
      ...texts.map((Message, index) => ({
        ProtocolType: PACKET.talkMessage,
        TopicID: TALK.committee,
        MessageID: `${round}-${index}`,
        SequenceID: index + 1,
        From: DEMO.ben,
        Message,
      })),
    );

  async function allAcknowledged() {
    while (chat.sent(PACKET.acknowledgement).length < COUNT) await sleep(5);
  }

  const bareLoop = () =>
    chatDatabase.transaction(async (transaction) => {
      const rows = texts.map((text, index) =>
        aMessage(`${round}-${index}`, roomId, {
          message: decipherChatText(text, Constant.TRIPLE_DES_KEY),
          msgSequenceID: index + 1,
        }),
      );
      while (rows.length > 0)
        await insertRows(
          { into: messageTable, rows: rows.splice(0, ROWS_PER_INSERT), onConflict: "IGNORE" },
          transaction,
        );
    });

  await chat.connect();
  report({
    work: "5,000 inbound messages, stored and acknowledged",
    against: "OpenSSL's deciphering and inserts in a bare loop",
    atMost: 2,
    // Fewer rounds leave the best time of so short a floor to chance.
    ...(await bestOf(40, { figure: fromEmpty(allAcknowledged, sendAll), floor: fromEmpty(bareLoop) })),
  });
});

/** Times a read, having made sure that it finds what it should. */
const reading = (length: number, read: () => Promise<unknown[]>) => async () => {
  expect(await read()).toHaveLength(length);
  return timed(read, 20);
};

test("newest page", async () => {
  await fillRoom("long", 100_000);
  await fillRoom("short", 1_000);
  const page = (roomId: string) => reading(20, () => getAllChatContentByChatSeqIdV2(roomId, 0, 20));
  report({
    work: "newest page of a room with 100,000 messages",
    against: "the same with 1,000",
    atMost: 1.5,
    ...(await bestOf(20, { figure: page("long"), floor: page("short") })),
  });
});

test("chat list", async () => {
  // A community for each size lets the two lists take turns on one file.
  for (let room = 0; room < 200; room++) {
    for (const count of [5, 500]) await fillRoom(`${count}-${room}`, count, String(count));
  }
  const list = (communityId: string) => reading(200, () => getAllGroupTalkChatByCommunityId(communityId));
  report({
    work: "chat list of 200 rooms with 500 messages each",
    against: "the same with 5 each",
    atMost: 3,
    ...(await bestOf(10, { figure: list("500"), floor: list("5") })),
  });
});

test("contact matching", async () => {
  const matching = (count: number) => async () => {
    const numbers = times(count, (index) => `+6012${1_000_000 + index}`);
    const ContactList = numbers.map((MobileNumber, index) => ({
      JID: chatIdOf(`friend${index}@example.com`),
      MobileNumber,
    }));
    await dropTables();
    const elapsed = await timed(async () => {
      await newCreateAddressBookWithContactList(
        numbers.map((msisdn) => ({ name: msisdn, msisdn, imageString: "", jid: "", status: 0 })),
      );
      await newContinueProcessSyncContactData({ Status: 1, ContactList });
    });
    expect(await rowsIn(contactTable)).toBe(count);
    return elapsed;
  };
  // Ten in a row take as long as the figure does; a single short run would slip between a busy machine's pauses.
  async function floor() {
    let total = 0;
    for (let run = 0; run < 10; run++) total += await matching(500)();
    return total / 10;
  }
  report({
    work: "matching 5,000 phone contacts",
    against: "500 contacts",
    atMost: 12,
    ...(await bestOf(7, { figure: matching(5_000), floor })),
  });
});
