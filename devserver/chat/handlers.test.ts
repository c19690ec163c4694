/*
 * Plays members who exchange packets with a running chat server, and judges it by the answers they
 * receive and by what stays in `heldPackets`. The table checks that packets beyond a member's
 * rights are answered with Status 2 and a Prompt. The last test follows two messages and a recall
 * from sender to a receiver who connects late.
 */
import { expect, test } from "vitest";
import { eventually, setUpChat } from "../../test/setUpChat";
import { DEMO } from "../members/demoMembers";
import { TALK } from "./demoTalks";

const chat = setUpChat();
const TopicID = TALK.committee;
const text = (MessageID: string) => ({
  ProtocolType: 9,
  TopicID,
  MessageID,
  MessageType: 1,
  SenderTime: "now",
});

test.each([
  ["an outsider's message", DEMO.farid, text("a")],
  ["an outsider's look at a talk", DEMO.farid, { ProtocolType: 17, TopicID }],
  ["a follower's edit", DEMO.ben, { ProtocolType: 5, TopicID, Topic: "Mine now" }],
  ["a follower's mute", DEMO.ben, { ProtocolType: 11, TopicID, Participant: DEMO.chloe, Mute: 1 }],
  ["the only admin's exit", DEMO.amira, { ProtocolType: 6, TopicID, Participant: DEMO.amira }],
  [
    "a talk with somebody from outside the community",
    DEMO.amira,
    { ProtocolType: 4, CommunityID: 2, Topic: "Hello", Participant: [DEMO.noah] },
  ],
  ["the recall of another's message", DEMO.ben, { ProtocolType: 12, TopicID, MessageID: "chloe's" }],
  ["the reuse of another's message id", DEMO.ben, text("chloe's")],
])("%s is refused", async (_, email, packet) => {
  const [chloe, peer] = await Promise.all([chat.connectAs(DEMO.chloe), chat.connectAs(email)]);
  // Chloe's message has to be on record first. If the packet under test overtook it, the reuse of
  // her id would be accepted as a new message.
  chloe.send(text("chloe's"));
  await eventually(() => expect(chloe.received(9)).toMatchObject([{ Status: 1 }]));
  peer.send(packet);
  await eventually(() =>
    expect(peer.received(packet.ProtocolType)).toMatchObject([{ Status: 2, Prompt: expect.any(String) }]),
  );
});

test("a message waits until it is acknowledged, and its recall until the member has got it", async () => {
  const chloe = await chat.connectAs(DEMO.chloe);
  // The second "a" repeats an id that is already recorded, so it gets sequence 1 again and nothing
  // more is held for Ben.
  for (const packet of [text("a"), text("b"), text("a"), { ProtocolType: 12, TopicID, MessageID: "b" }])
    chloe.send(packet);
  await eventually(() => expect(chloe.received(12)).toHaveLength(1));
  expect(chloe.received(9).map((answer) => answer.SequenceID)).toEqual([1, 2, 1]);

  const ben = await chat.connectAs(DEMO.ben);
  await eventually(() => expect([ben.received(10).length, ben.received(12).length]).toEqual([2, 1]));
  ben.send({ ProtocolType: 33, MessageID: "a", Type: "GROUPTALK" });
  await eventually(() =>
    expect(Object.keys(chat.server.state.heldPackets[DEMO.ben] ?? {})).toEqual(["GROUPTALK:b", "12:b"]),
  );
  // The heartbeat drops the held recall, while "b" stays because Ben has not acknowledged it.
  ben.send({ ProtocolType: 1 });
  await eventually(() =>
    expect(Object.keys(chat.server.state.heldPackets[DEMO.ben] ?? {})).toEqual(["GROUPTALK:b"]),
  );
});
