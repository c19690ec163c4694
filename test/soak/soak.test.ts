/*
 * Runs three phones against one development server, lets them write, withdraw and suffer mishaps
 * by a seeded plan, and then compares each phone's database with that plan. The plan is fixed
 * before the first message; playing it yields the record of withdrawals, which the later checks
 * need to know what may be absent. Those checks repeat until all hold or time runs out, so they
 * must stand being run many times. Removing a member from a talk comes last, because it changes a
 * room and raises an alert that the earlier checks would not accept.
 */
import { setTimeout as sleep } from "node:timers/promises";
import fc from "fast-check";
import { expect, it, onTestFinished, vi } from "vitest";
import { ChatGroupStatus, ChatMessageStatus } from "@/chat/database/schema/enums";
import { SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { TALK } from "../../devserver/chat/demoTalks";
import { DEMO } from "../../devserver/members/demoMembers";
import { type DevServer, startDevServer } from "../../devserver/startDevServer";
import { startIntruder } from "./intruder";
import { MISHAPS } from "./mishaps";
import { Phone } from "./Phone";

// `npm run soak` sets both. The seed fixes who writes what and what goes wrong, though not the timing.
const SEED = Number(process.env.SOAK_SEED ?? 1);
const MESSAGES = Number(process.env.SOAK_MESSAGES ?? 400);

/**
 * The order matters: phones are created in it and found again by index, and the closing removal
 * takes the first as admin and the third as the one removed.
 */
const MEMBERS: string[] = [DEMO.amira, DEMO.ben, DEMO.chloe];
const TALKS = [TALK.committee, TALK.neighbours].map(formGroupTalkTopicID);
const MESSAGES_PER_MISHAP = 25;
/** After every so many messages a document follows. */
const MESSAGES_PER_FILE = 20;
/** After every so many messages one is taken back, or its document. */
const MESSAGES_PER_WITHDRAWAL = 6;
const PACE_MS = 5;
/**
 * Grows with the run: 400 messages give 60,000 + 4,000 = 64,000 ms. The test's own limit is twice
 * this plus 50 ms a message, here 148,000 ms.
 */
const SETTLE_MS = 60_000 + 10 * MESSAGES;

/**
 * A private room goes by the other member's email. What Amira writes to Ben is therefore under
 * Ben's email on her phone and under Amira's on his.
 */
const roomsOf = (email: string) => [...TALKS, ...MEMBERS.filter((other) => other !== email)];

function plan() {
  const member = fc.constantFrom(...MEMBERS);
  // The sender is drawn first and the room from that sender's own rooms, so nobody writes to
  // themselves.
  const message = member.chain((from) =>
    fc.record({
      from: fc.constant(from),
      room: fc.constantFrom(...roomsOf(from)),
      text: fc.string({ unit: fc.constantFrom(...'ab {}"\\\r\né字😀'), minLength: 1, maxLength: 40 }),
    }),
  );
  // Every sample starts from the same seed, which makes the plan repeatable. Without `unbiased`,
  // fast-check would favour small and extreme values.
  const sample = <Value>(values: fc.Arbitrary<Value>, numRuns: number) =>
    fc.sample(values, { seed: SEED, numRuns, unbiased: true });
  // Dealt like cards, so that even a short run meets every mishap.
  const kinds = Object.entries(MISHAPS);
  const count = Math.ceil(MESSAGES / MESSAGES_PER_MISHAP);
  // Each shuffle holds all ten kinds, as the minimum length is the full length. With 400 messages
  // there are 16 mishaps: the first ten all differ, and six more come from the second shuffle.
  // Meeting all ten takes at least 226 messages, since the tenth falls on index 225.
  const deck = sample(fc.shuffledSubarray(kinds, { minLength: kinds.length }), count).flat();
  const withdrawals = sample(
    fc.record({
      /** So many messages ago. */
      age: fc.oneof(fc.constant(0), fc.integer({ min: 0, max: 30 })),
      ofFile: fc.constantFrom(true, false, false, false),
      forEveryone: fc.boolean(),
    }),
    Math.ceil(MESSAGES / MESSAGES_PER_WITHDRAWAL),
  );
  const details = sample(fc.record({ email: member, lasts: fc.integer({ min: 5, max: 120 }) }), count);
  return {
    messages: sample(message, MESSAGES).map((fields, index) => ({ id: `m${index}`, ...fields })),
    withdrawals,
    mishaps: details.map((detail, index) => ({ ...detail, kind: deck[index] })),
  };
}

type Plan = ReturnType<typeof plan>;
type Written = Plan["messages"][number];

/** What was taken back, by its id. */
type Withdrawn = Map<string, Written & { forEveryone: boolean; hadGoneOut: boolean }>;

/**
 * This form keeps documents out of the text comparison, which takes only ids such as `m40`.
 */
const fileIdOf = (id: string) => `file of ${id}`;

/** What a member's phone should hold of a room's messages. */
const belongsTo =
  (email: string, roomId: string) =>
  ({ from, room }: Written) =>
    TALKS.includes(roomId)
      ? room === roomId
      : (from === email && room === roomId) || (from === roomId && room === email);

/** Gives what was taken back, and how often each mishap happened. */
async function play(
  { messages, mishaps, withdrawals }: Plan,
  server: DevServer,
  phoneOf: (email: string) => Phone,
) {
  const withdrawn: Withdrawn = new Map();
  async function withdraw(index: number) {
    // Called only with multiples of six, so the division gives a whole index into the withdrawals.
    const { age, ofFile, forEveryone } = withdrawals[index / MESSAGES_PER_WITHDRAWAL] ?? {};
    // A file's withdrawal goes back to the latest message that had a document: at index 42 that is
    // 42 - 2 = 40. Otherwise the age counts, so age 5 gives `m37`. Early in the run the result can
    // be negative, which finds no message and ends the withdrawal.
    const at = ofFile ? index - (index % MESSAGES_PER_FILE) : index - (age ?? 0);
    const message = messages[at];
    if (!message) return;
    const id = ofFile ? fileIdOf(message.id) : message.id;
    if (withdrawn.has(id)) return;
    const phone = phoneOf(message.from);
    // Judged before the deletion starts and with no await in between, so that it describes the
    // very moment of withdrawal. Either sign is enough: the server has seen the packet, or the
    // phone no longer holds it back.
    const hadGoneOut =
      server.journal.packets.some(({ packet }) => packet.MessageID === id) || !phone.holdsBack(id);
    withdrawn.set(id, { ...message, forEveryone: Boolean(forEveryone), hadGoneOut });
    await (forEveryone ? phone.deleteForEveryone(message.room, id) : phone.deleteForMe(id));
  }

  const counts: Record<string, number> = {};
  const endings: { at: number; end(): void }[] = [];
  for (const [index, { id, from, room, text }] of messages.entries()) {
    // Endings run before a new mishap begins, so one that ends at index 75 cannot undo another of
    // its kind that starts there. A spell begun at 50 that lasts 30 ends just before message 80 is
    // written.
    for (const { at, end } of endings) if (at === index) end();
    // Only multiples of 25 find an entry; the fractions in between give undefined.
    const mishap = mishaps[index / MESSAGES_PER_MISHAP];
    if (mishap?.kind) {
      const [name, begin] = mishap.kind;
      const end = await begin({ server, phone: phoneOf(mishap.email) });
      if (end) endings.push({ at: index + mishap.lasts, end });
      counts[name] = (counts[name] ?? 0) + 1;
    }
    // Awaited one by one, so that each sender's messages are written in plan order, which the
    // later check per sender relies on.
    await phoneOf(from).write(room, id, text);
    if (index % MESSAGES_PER_FILE === 0) await phoneOf(from).writeFile(room, fileIdOf(id));
    if (index % MESSAGES_PER_WITHDRAWAL === 0) await withdraw(index);
    await sleep(PACE_MS);
  }
  // Spells due after the last message never met their index in the loop. They must end here, or
  // the server would go on misbehaving while the phones settle.
  for (const { at, end } of endings) if (at >= messages.length) end();
  return { counts, withdrawn };
}

/** Nobody has what was taken back before it had gone out, and everybody knows of the rest. */
async function expectWithdrawn(withdrawn: Withdrawn, server: DevServer, { email, app }: Phone) {
  for (const roomId of roomsOf(email)) {
    const rows = new Map((await app.messagesIn(roomId)).map((row) => [row.seqid, row.messagestatus]));
    for (const [id, message] of withdrawn) {
      if (!belongsTo(email, roomId)(message)) continue;
      const isOwn = message.from === email;
      const isOut = server.state.chatMessages[`id:${id}`] !== undefined;
      // Checked in one direction only: a message that had gone out may still have been lost on the
      // way, so its arrival is left open.
      if (!message.hadGoneOut) expect(isOut, `${id}, taken back in time`).toBe(false);
      // The sender keeps a row only when withdrawing for everyone; the others have one if the
      // server got the message. If Ben deletes a delivered message just for himself, he must show
      // [false, false] and Amira [true, false]. Had he recalled it for everyone, both must show
      // [true, true].
      const isHeld = isOwn ? message.forEveryone : isOut;
      const status = rows.get(id);
      expect(
        [status !== undefined, status === ChatMessageStatus.RECALL],
        `whether ${id} is there and recalled for ${email} in ${roomId}`,
      ).toEqual([isHeld, isHeld && message.forEveryone]);
    }
  }
}

async function expectAllHeld(
  { messages }: Plan,
  withdrawn: Withdrawn,
  server: DevServer,
  { email, app }: Phone,
) {
  const sequenceOf = (id: string) => server.state.chatMessages[`id:${id}`]?.sequence ?? Number.NaN;
  const isKept = ({ id }: { id: string }) => !withdrawn.has(id);
  for (const roomId of roomsOf(email)) {
    const isTalk = TALKS.includes(roomId);
    // Withdrawn messages leave both sides of the comparison, since they have a check of their own.
    const written = messages.filter(belongsTo(email, roomId)).filter(isKept);
    // A talk's notices are the app's own rows, not messages.
    const held = (await app.messagesIn(roomId)).filter(
      ({ seqid }) => /^m\d+$/.test(seqid) && isKept({ id: seqid }),
    );

    const place = `${email} in ${roomId}`;
    const pending = held.filter(({ messagestatus }) => messagestatus === ChatMessageStatus.DEFAULT);
    expect(pending.length, `pending for ${place}`).toBe(0);
    for (const sender of MEMBERS) {
      // Compares before any sorting, so a lost, doubled or swapped message of one sender shows up
      // here.
      const heldOfSender = held.filter(({ senderid }) => senderid === sender).map(({ seqid }) => seqid);
      const writtenBySender = written.filter(({ from }) => from === sender).map(({ id }) => id);
      expect(heldOfSender, `messages of ${sender} for ${place}`).toEqual(writtenBySender);
    }

    written.sort((one, other) => sequenceOf(one.id) - sequenceOf(other.id));
    // In a talk the phone's own row order must match the server's sequence. In a private room the
    // rows are sorted first, so only the order within each sender, checked above, counts.
    if (!isTalk) held.sort((one, other) => sequenceOf(one.seqid) - sequenceOf(other.seqid));
    expect(
      held.map(({ seqid, senderid, message }) => `${seqid} ${senderid} ${message}`),
      place,
    ).toEqual(written.map(({ id, from, text }) => `${id} ${from} ${text}`));
  }
}

/** Uploads and downloads that broke off are made up for. */
async function expectAllFiles({ messages }: Plan, withdrawn: Withdrawn, { email, readFile }: Phone) {
  // The index must be taken from the full message list, as it decides which messages had a
  // document.
  const sent = messages.filter(
    ({ id }, index) => index % MESSAGES_PER_FILE === 0 && !withdrawn.has(fileIdOf(id)),
  );
  for (const roomId of roomsOf(email))
    for (const { id } of sent.filter(belongsTo(email, roomId)))
      expect(await readFile(roomId, fileIdOf(id)), `${fileIdOf(id)} for ${email} in ${roomId}`).toBe(
        fileIdOf(id),
      );
}

/** An admin takes a member out of a talk, who learns of it, and is told once that a message was refused. */
async function expectRemoval(server: DevServer, admin: Phone, removed: Phone, topicId: number) {
  const roomId = formGroupTalkTopicID(topicId);
  const { messagesIn, getChatGroupBySeqId, performSendFailedMsg } = removed.app;
  const alertsBefore = removed.alerts.length;
  admin.app.sendObjectToSocketWithPrototype(Type.EDIT_COMMUNITY_TOPIC, {
    CommunityID: 2,
    TopicID: topicId,
    Topic: "Fewer neighbours",
    Participant: MEMBERS.filter((email) => email !== admin.email && email !== removed.email),
  });
  // The phone must have learnt of the removal before it writes, or the message could still be
  // accepted.
  await vi.waitFor(async () =>
    expect((await getChatGroupBySeqId(roomId))?.status).toBe(ChatGroupStatus.INACTIVE),
  );
  await removed.write(roomId, "refused", "Am I still here?");
  const sendings = () => server.journal.packets.filter(({ packet }) => packet.MessageID === "refused").length;
  await vi.waitFor(async () => {
    const row = (await messagesIn(roomId)).find(({ seqid }) => seqid === "refused");
    expect(row?.messagestatus).toBe(ChatMessageStatus.FAILED);
  });
  // A refused message must not go out again in the pass for failed ones. The pause gives a second
  // sending or alert time to appear, as the wait below would otherwise succeed on its first look.
  await performSendFailedMsg();
  await sleep(100);
  await vi.waitFor(() =>
    expect([sendings(), removed.alerts.length - alertsBefore], "refused sendings and alerts").toEqual([1, 1]),
  );
}

it(`three members hold each of ${MESSAGES} messages once, whatever goes wrong (seed ${SEED})`, {
  timeout: 2 * SETTLE_MS + 50 * MESSAGES,
}, async () => {
  console.log(`Soak: seed ${SEED}, ${MESSAGES} messages`);
  const server = await startDevServer();
  vi.stubEnv("EXPO_PUBLIC_DEV_SERVER", server.origin);
  vi.stubEnv("EXPO_PUBLIC_CHAT_PORT", String(server.chatPort));
  // Everything held later counts as unacknowledged, so the run has to start with nothing held.
  server.state.heldPackets = {};
  const phones: Phone[] = [];
  // Registered before any phone exists, so a sign-in that fails halfway still gets the earlier
  // phones stopped. The phones go before the server they talk to.
  onTestFinished(async () => {
    await Promise.all(phones.map((phone) => phone.kill()));
    await server.close();
  });
  for (const email of MEMBERS) phones.push(await Phone.signedIn(server, email));
  await vi.waitUntil(() => phones.every((phone) => phone.isConnected), SETTLE_MS);

  await startIntruder(server, DEMO.dewi);

  const script = plan();
  const { counts, withdrawn } = await play(
    script,
    server,
    (email) => phones[MEMBERS.indexOf(email)] as Phone,
  );

  // The server repeats what is unacknowledged only after a handshake.
  server.chat.cut();
  // Any failed expectation starts the whole block again after 250 ms, including the resend pass,
  // until everything holds in one go.
  await vi.waitFor(
    async () => {
      const unacknowledged = MEMBERS.flatMap((email) =>
        // A recall is held until the next heartbeat.
        Object.keys(server.state.heldPackets[email] ?? {}).filter((key) => !/^(12|28):/.test(key)),
      );
      expect(unacknowledged.length, "unacknowledged messages").toBe(0);
      // The app's own pass comes every minute.
      for (const phone of phones) await phone.app.performSendFailedMsg();
      for (const phone of phones) {
        await expectAllHeld(script, withdrawn, server, phone);
        await expectWithdrawn(withdrawn, server, phone);
        await expectAllFiles(script, withdrawn, phone).catch((missing) => {
          // A download that broke off again is made up for by the next connection.
          if (phone.isConnected) server.chat.cut(phone.email);
          throw missing;
        });
      }
    },
    { timeout: SETTLE_MS, interval: 250 },
  );
  for (const { email, announced } of phones) {
    // Keeps each id that occurred earlier in the list: `m1, m2, m1` gives `m1`.
    const repeats = announced.filter((id, index) => announced.indexOf(id) < index);
    expect(repeats, `announced to ${email} again`).toEqual([]);
  }
  // Has to come before the removal, which causes one alert on purpose.
  expect(
    phones.flatMap(({ alerts }) => alerts),
    "alerts that answer nothing",
  ).toEqual([]);
  const [amira, , chloe] = phones as [Phone, Phone, Phone];
  await expectRemoval(server, amira, chloe, TALK.committee);
  // Read last, so that it covers the removal as well.
  expect(server.journal.problems).toEqual([]);

  const inTalks = script.messages.filter(({ room }) => TALKS.includes(room)).length;
  const taken = [...withdrawn.values()];
  const inTime = taken.filter(({ hadGoneOut }) => !hadGoneOut).length;
  console.table({
    "taken back": taken.length,
    "of these in time": inTime,
    "group messages": inTalks,
    "private messages": MESSAGES - inTalks,
    ...counts,
  });
});
