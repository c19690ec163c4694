/*
 * Exercises the chat server over real TCP connections, from the handshake to a forced close. Each
 * test opens its own connection, sends JSON packets that end in a carriage return, and steers the
 * server through its control client. A packet type added for these tests answers with its text in
 * capitals. Answers come asynchronously, so expectations poll what has arrived so far.
 */
import { once } from "node:events";
import { connect } from "node:net";
import { expect, it } from "vitest";
import { DEMO } from "../members/demoMembers";
import { serverPerTest } from "../testClient";

const SHOUT = 900;
const api = serverPerTest({
  heartbeatMs: 50,
  extraAreas: [{ packets: { [SHOUT]: ({ body }) => ({ Text: body.text("Text").toUpperCase() }) } }],
});

function openConnection() {
  const socket = connect(api.server.chatPort, api.server.chatHost).setEncoding("utf8");
  let received = "";
  socket.on("data", (text) => {
    received += text;
  });
  socket.on("error", () => socket.destroy());
  const send = (packet: object) => socket.write(`${JSON.stringify(packet)}\r`);
  // Parses all the text again on each call, so a packet that was cut between chunks turns up in a
  // later poll. What follows the last carriage return is dropped: it is empty or an unfinished
  // packet that `JSON.parse` would reject.
  const packets = (type: number) =>
    received
      .split(/\r\0?/)
      .slice(0, -1)
      .map((line) => JSON.parse(line.replace("\0", "")))
      .filter(({ ProtocolType }) => ProtocolType === type);

  async function shakeHands(UserID: string, sessionOf = UserID) {
    send({ ProtocolType: 2, UserID, SessionID: await api.server.control.openSession(sessionOf) });
    // The server sends one READY packet unasked on connecting and a second as its verdict, also
    // when it refuses, so the verdict is at index 1.
    await expect.poll(() => packets(2)).toHaveLength(2);
    return packets(2)[1];
  }
  return { socket, send, packets, shakeHands };
}

it("beats on its own clock, and accepts nothing before a handshake with the member's own session", async () => {
  const chat = openConnection();
  chat.send({ ProtocolType: SHOUT, Text: "too early" });
  expect(await chat.shakeHands(DEMO.amira, DEMO.ben)).toMatchObject({ Status: 2 });
  chat.send({ ProtocolType: SHOUT, Text: "as an impostor" });

  // Both packets are journaled although neither is dispatched. Waiting for them, and then for
  // another heartbeat, gives a wrong answer time to show up.
  await expect.poll(() => api.server.control.packets(SHOUT)).toHaveLength(2);
  const beats = chat.packets(1).length;
  await expect.poll(() => chat.packets(1).length).toBeGreaterThan(beats);
  expect(chat.packets(SHOUT)).toEqual([]);
});

it.each(["whole", "split", "merged"] as const)("answers in order with %s writes", async (mode) => {
  await api.server.control.setChatWrites(mode);
  const chat = openConnection();
  await chat.shakeHands(DEMO.amira);

  // The refusal of the bad line carries no ProtocolType, so the filter below leaves it out.
  chat.socket.write(`not json\r{"ProtocolType":${SHOUT},`);
  chat.socket.write('"Text":"café ☕"}\r');
  chat.send({ ProtocolType: SHOUT, MessageID: "empty" });

  await expect
    .poll(() => chat.packets(SHOUT))
    .toEqual([
      { ProtocolType: SHOUT, Status: 1, Text: "CAFÉ ☕" },
      { ProtocolType: SHOUT, Status: 2, Prompt: 'The field "Text" is required.', MessageID: "empty" },
    ]);
});

it("keeps the order of packets on a slow network, in both directions", async () => {
  await api.server.control.setLag(1);
  const chat = openConnection();
  await chat.shakeHands(DEMO.amira);
  const words = ["A", "B", "C", "D", "E", "F"];
  for (const Text of words) chat.send({ ProtocolType: SHOUT, Text });
  await expect.poll(() => chat.packets(SHOUT).map(({ Text }) => Text)).toEqual(words);
});

it("withholds answers, stops serving an expired session, and cuts the connection", async () => {
  const { control } = api.server;
  const chat = openConnection();
  await chat.shakeHands(DEMO.amira);

  // The packet is still handled, but its answer is dropped and not queued, which is why one answer
  // is expected at the end.
  await control.withholdPackets([SHOUT]);
  chat.send({ ProtocolType: SHOUT, Text: "unanswered" });
  await expect.poll(() => control.packets(SHOUT)).toHaveLength(1);
  await control.withholdPackets([]);

  await control.expireSessions(DEMO.amira);
  chat.send({ ProtocolType: SHOUT, Text: "too late" });
  await expect.poll(() => chat.packets(SHOUT)).toMatchObject([{ Status: 2 }]);

  // The listener for "close" is attached before the cut is requested, so the event cannot be
  // missed.
  await Promise.all([once(chat.socket, "close"), control.cutChat(DEMO.amira)]);
});
