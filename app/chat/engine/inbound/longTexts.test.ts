/*
 * Exercises the receiving path with texts, ids and topics at and far beyond the length limit. The
 * first test sends packets through the whole chat and reads the stored rows back through
 * `mapIMessageBean`. The second calls `receiveMessage` directly with its own `readText`, so that
 * it can record the order of reads and pauses and end the sign-in in the middle of a batch.
 */
import { expect, test, vi } from "vitest";
import { chatDatabase } from "@/chat/database/chatDatabase";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { mapIMessageBean } from "@/chat/engine/records/IMessageBean";
import { resetChatEngine } from "@/chat/engine/signIn";
import { LONGEST_MESSAGE } from "@/chat/protocol/limits";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { splitAtLinks } from "@/core/links/textLinks";
import { withoutGaps } from "@/core/text/withoutGaps";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { aMessage, idsIn, messagesIn } from "../../../../test/chatRecords";
import { enciphered, eventually, setUpChat } from "../../../../test/setUpChat";
import { receiveMessage } from "./inbox";

const chat = setUpChat();
const MEGABYTES = 3_000_000;

test("texts of megabytes neither freeze their room nor the chat list", async () => {
  await chat.connect();
  const from = (MessageID: string, text: string) => ({
    ProtocolType: 23,
    From: DEMO.ben,
    MessageType: 1,
    MessageID,
    SequenceID: 1,
    Message: enciphered(text),
  });
  const longId = "i".repeat(MEGABYTES);
  // The limit counts characters, not bytes: each of these takes three bytes in UTF-8, and the text
  // must still arrive whole.
  const longest = "漢".repeat(LONGEST_MESSAGE);
  const links = "a://b ".repeat(LONGEST_MESSAGE / 6);
  const packets = [
    from("refused", "".padEnd(MEGABYTES, "plain words ")),
    from("whole", longest),
    from("clipped", "a".repeat(LONGEST_MESSAGE + 1)),
    from("links", links),
    from(longId, "Hi"),
    {
      ProtocolType: 4,
      Status: 1,
      TopicID: 90,
      CommunityID: 2,
      MessageID: "talk",
      Topic: "x".repeat(MEGABYTES),
    },
  ];
  // This text is stored without passing `decipherText`, so its cut to the limit has to happen
  // elsewhere by the time the row is mapped.
  await createChatContent([aMessage("restored", DEMO.ben, { message: "a://b ".repeat(MEGABYTES / 6) })]);

  chat.receive(...packets);
  const talk = await eventually(async () => {
    const stored = await getChatGroupBySeqId(formGroupTalkTopicID(90));
    expect(stored).toBeDefined();
    return stored;
  });
  expect(talk?.name?.length).toBeLessThan(10_000);

  // The five received texts and the restored one could make six rows; five means that one packet
  // leaves none.
  const rows = await eventually(async () => {
    const stored = await messagesIn(DEMO.ben);
    expect(stored).toHaveLength(5);
    return stored;
  });
  // The server forgets only a message whose own id comes back.
  await eventually(() => expect(chat.sent(33).some((packet) => packet.MessageID === longId)).toBe(true));
  const texts = new Map<string, string>();
  for (const row of rows) {
    const { text } = await mapIMessageBean(row, DEMO.amira);
    texts.set(row.seqid, text);
    expect(splitAtLinks(withoutGaps(text)).filter((piece) => piece.open).length).toBeLessThanOrEqual(100);
  }
  // Far beyond the limit a received text becomes "" though its row stays, while one character
  // beyond it is merely cut.
  expect(texts.get("refused")).toBe("");
  expect(texts.get("whole")).toBe(longest);
  expect(texts.get("clipped")).toBe("a".repeat(LONGEST_MESSAGE));
  expect(texts.get("restored")).toHaveLength(LONGEST_MESSAGE);
  expect(
    splitAtLinks(links)
      .map((piece) => piece.text)
      .join(""),
  ).toBe(links);
});

test("the screen has its turn between long texts, and what a logout then overtakes is not stored", async () => {
  const steps: string[] = [];
  const transaction = vi.spyOn(chatDatabase, "transaction");
  const receive = (...ids: string[]) =>
    Promise.all(
      ids.map((id) =>
        receiveMessage({
          packet: { Message: "x".repeat(LONGEST_MESSAGE) },
          row: aMessage(id, DEMO.ben),
          // Each packet's `Message` is as long as the limit, so `readTexts` pauses after every
          // read. The immediate queued here runs in that pause, which puts "turn" before the next
          // id.
          async readText() {
            steps.push(id);
            setImmediate(() => steps.push("turn"));
            // The sign-in ends during the pause, so `assertSignedIn` stops `readTexts` before the
            // next text is read or either row is inserted.
            if (id === "overtaken") setImmediate(resetChatEngine);
            return id;
          },
          prepareRoom: async () => ({ announceAfterMs: 0 }),
        }),
      ),
    );

  expect(await receive("a", "b", "c")).toEqual([true, true, true]);
  // The three calls start in the same tick and share one batch, hence one transaction.
  expect(transaction).toHaveBeenCalledOnce();
  expect(await receive("overtaken", "never read")).toEqual([false, false]);
  expect(steps).toEqual(["a", "turn", "b", "turn", "c", "turn", "overtaken", "turn"]);
  expect(await idsIn(DEMO.ben)).toEqual(["a", "b", "c"]);
});
