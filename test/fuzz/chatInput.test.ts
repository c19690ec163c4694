/*
 * Feeds damaged chat packets to the app by two routes, as socket frames and as push payloads, and
 * then checks that the chats still work. `PACKETS` holds the sound samples for both, and
 * `generate` turns them into damaged texts with ids of their own. Each test connects first and
 * ends with `expectChatIntact`, which relies on the room, the stored message, the download spy and
 * the watch that `beforeEach` sets up anew.
 */
import { setTimeout as sleep } from "node:timers/promises";
import fc from "fast-check";
import { beforeEach, expect, it, type MockInstance, vi } from "vitest";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { getAllChatContentByChatSeqIdV2 } from "@/chat/database/messages/messageReads";
import { getAllGroupTalkChat, getAllPrivateChatroom } from "@/chat/database/rooms/roomLists";
import { addChatGroupData } from "@/chat/database/rooms/roomStore";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { NotificationCategory } from "@/chat/engine/notifications/NotificationBean";
import { processNativePushNotificationList } from "@/chat/engine/notifications/pushedPackets";
import { mapIMessageBean } from "@/chat/engine/records/IMessageBean";
import { getSystemLatestMessage } from "@/chat/engine/records/latestMessage";
import { SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { Constant } from "@/core/Constant";
import { getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { asRecord } from "@/core/json";
import {
  handleFirebaseBackgroundMessage,
  handleFirebaseForegroundMessage,
  handleHuaweiBackgroundMessage,
  handleHuaweiForegroundMessage,
} from "@/core/notifications/pushMessages";
import { onTapNotification } from "@/landing/tabs/tapDestinations";
import { files } from "@/platform/files";
import { tcpSocket } from "@/platform/tcpSocket";
import { TALK } from "../../devserver/chat/demoTalks";
import { DEMO } from "../../devserver/members/demoMembers";
import { scenePicture } from "../../devserver/pictures/names";
import { aMessage, aRoom, idsIn, messagesIn } from "../chatRecords";
import { enciphered, eventually, setUpChat } from "../setUpChat";
import { mutatedJson, mutatedText, runs } from "./mutations";
import { watchForHarm } from "./watchForHarm";

const chat = setUpChat();
const ROOM = formGroupTalkTopicID(TALK.committee);
const KEPT = aMessage("kept", ROOM, { messagestatus: ChatMessageStatus.DELIVERED });
const FILE = scenePicture("lake", 2);
/** Longer than any delay with which the engine hands a packet on. */
const HAND_OVER_MS = 1_600;

const user = { Email: DEMO.ben, DisplayName: "Ben", Avatar: FILE, MobileNumber: "+60123456789", Role: 1 };
/**
 * "#id" is a placeholder that survives `JSON.stringify`, so `generate` can replace it in the
 * finished text, also where the damage has copied or moved its surroundings.
 */
const common = {
  Status: 1,
  MessageID: "#id",
  SequenceID: 7,
  CommunityID: 2,
  TopicID: TALK.committee,
  ServerUTC: "2026-03-01T10:00:00.000Z",
  DisplayName: "Ben",
  InAppPush: "%Initiator% wrote",
};
/**
 * The parent is the message stored before each test, so the damaged packets refer to a row that
 * has to come through unchanged.
 */
const message = { ...common, From: DEMO.ben, Message: enciphered("Hello"), ParentMessageID: KEPT.seqid };
const talk = { Avatar: FILE, Breadcrumb: "Lakeside", Initiator: DEMO.ben, Participant: [user] };

/**
 * The first group pairs 4 forms of file name with 8 message types, 32 packets, where odd types go
 * to the community topic and even ones to the private chat. The second sends two shapes for each
 * packet type: one with `Topic` as a text and `Participant` as a list, the other with `Topic` as a
 * list and `Participant` as a single email. A handler thus also meets fields in a form meant for
 * another type.
 */
const PACKETS = [
  ...[FILE, `small.jpg|${FILE}`, `${FILE}|plan.pdf`, `0:05|${FILE}`].flatMap((FileName) =>
    [1, 2, 3, 4, 5, 6, 7, 8].map((MessageType) => ({
      ...message,
      ProtocolType: MessageType % 2 ? Type.COMMUNITY_TOPIC_RECEIVED : Type.PRIVATE_CHAT_RECEIVED,
      MessageType,
      FileName,
    })),
  ),
  ...Object.values(Type).flatMap((ProtocolType) => [
    { ...message, ...talk, ProtocolType, Topic: "Talk", BotID: 5, CommunityAvatar: FILE, SearchTag: "a:-:b" },
    {
      ...common,
      ...user,
      ProtocolType,
      Participant: DEMO.ben,
      Topic: [{ ID: 90, Name: "Talk", CommunityID: 2, ...talk }],
      Mute: 1,
    },
  ]),
];

/** A fresh id for each, or the engine would drop most of them as repeats. */
const generate = (texts: fc.Arbitrary<string>, count: number) =>
  fc.sample(texts, runs(count)).map((text, index) => text.replaceAll("#id", `id${index}`));

let expectNoHarm: () => void;
let download: MockInstance<typeof files.download>;

beforeEach(async () => {
  await addChatGroupData(aRoom(ROOM));
  await createChatContent([KEPT]);
  // The spy lets the calls through and keeps their promises, which `expectChatIntact` waits for.
  download = vi.spyOn(files, "download");
  // The watch starts once the room and the message are stored, so it covers what the packets bring
  // about and not this preparation.
  expectNoHarm = watchForHarm(
    ...[Constant.ZR_CHAT_PATH, Constant.ZR_CONTACT_IMAGE_PATH].map(getAbsoluePathForFilePath),
  );
});

/** Messages still arrive, the earlier one is as it was, and whatever was stored can be shown. */
async function expectChatIntact() {
  // Packets that the engine still holds back have to be handed on first, or they could change the
  // chats after they were judged.
  await sleep(HAND_OVER_MS);
  // A sound packet. Its id "last" differs from the `id0`, `id1` and so on of the generated ones,
  // so it isn't dropped as a repeat of them.
  chat.receive({ ...message, ProtocolType: Type.COMMUNITY_TOPIC_RECEIVED, MessageID: "last" });
  await eventually(async () => expect(await idsIn(ROOM)).toContain("last"));
  const stored = await messagesIn(ROOM);
  // Enough of the damaged packets must have been stored. An engine that refused them all would
  // otherwise pass without its storage and display being tried.
  expect(stored.length).toBeGreaterThan(20);
  // Only the id and the text are compared, so the other columns may change.
  expect(stored).toContainEqual(expect.objectContaining({ seqid: KEPT.seqid, message: KEPT.message }));

  // Reads each listed room's latest message and maps its stored rows for display. Nothing is
  // compared: a row that can't be shown fails the test by throwing.
  for (const room of [...(await getAllGroupTalkChat(0, -1)), ...(await getAllPrivateChatroom())]) {
    await getSystemLatestMessage(room);
    for (const row of await getAllChatContentByChatSeqIdV2(room.seqid, 0, -1))
      await mapIMessageBean(row, DEMO.amira);
  }
  // A preview's end starts the next download, and each writes a file that has to be judged.
  for (let ended = 0; ended < download.mock.results.length; await sleep(100)) {
    // `allSettled` waits only for the downloads known when it is called, and failed ones count as
    // ended. If 3 settle while 2 more start, `ended` is 3 against 5 results, so after 100 ms
    // another round follows.
    ended = (await Promise.allSettled(download.mock.results.map(({ value }) => value))).length;
  }
  // Without a download the watch would have had no downloaded file to judge.
  expect(download).toHaveBeenCalled();
  expectNoHarm();
  // The app's replies to nonsense are nonsense to the server.
  chat.server.journal.problems = [];
}

it("survives damaged socket frames", async () => {
  // The spy must be in place before the app connects, since `feed` takes the socket's `onData`
  // from the recorded call.
  const connect = vi.spyOn(tcpSocket, "connect");
  await chat.connect();
  // Hands the text straight to the app's handler, past the server. The last call is looked up each
  // time, so the text goes to the newest connection.
  const feed = (text: string) => connect.mock.lastCall?.[0].onData(text);
  for (const frame of generate(mutatedJson(...PACKETS), 1_500)) feed(frame);

  // Broken JSON can leave the stream inside an object; the next connection starts clean.
  for (const text of generate(mutatedText(...PACKETS.map((packet) => JSON.stringify(packet))), 200))
    feed(text);
  chat.server.chat.cut();
  await eventually(() => expect(chat.server.chat.isConnected(DEMO.amira)).toBe(true));
  await expectChatIntact();
});

it("survives damaged push payloads, received and tapped", async () => {
  await chat.connect();
  const packets = generate(mutatedJson(...PACKETS), 400);
  const categories = Object.values(NotificationCategory);
  // One envelope for each category, with two placeholders that are filled after the damage.
  const envelopes = categories.map((category) => ({
    ...{ category, title: "zarnel", body: "%Initiator% wrote", displayName: "Ben", From: DEMO.ben },
    ...{ post_id: "1", community_id: "2", item_id: "3", event_id: "4", search_key: "bike" },
    ...{ socketType: "#type", msg: "#packet" },
  }));
  // Filling the placeholders after the damage lets an intact envelope carry a damaged packet
  // together with that packet's own type. The quotes are replaced too, so a type of 10 becomes a
  // bare number and the packet a JSON text inside the JSON. The replacements are functions because
  // a packet may contain "$&", which `replace` would expand in a plain string.
  const payloads = generate(mutatedJson(...envelopes), 400).map((envelope, index) =>
    envelope
      .replace('"#type"', () => JSON.stringify(asRecord(packets[index]).ProtocolType ?? null))
      .replace('"#packet"', () => JSON.stringify(packets[index])),
  );

  // Each of these takes a tenth of a second, so they run side by side.
  const backgroundPushes: Promise<void>[] = [];
  // The added texts may no longer be JSON. The Huawei handlers get each text as it is, the
  // Firebase ones the record read from it.
  for (const text of [...payloads, ...generate(mutatedText(...payloads.slice(0, 5)), 50)]) {
    const data = asRecord(text) as Record<string, string>;
    handleFirebaseForegroundMessage({ data });
    handleHuaweiForegroundMessage({ data: text });
    backgroundPushes.push(handleFirebaseBackgroundMessage({ data }));
    await handleHuaweiBackgroundMessage({ data: text });
    await processNativePushNotificationList();
    onTapNotification({ data });
  }
  // Pushes still at work could store messages after the chats were judged. One that rejected fails
  // the test here.
  await Promise.all(backgroundPushes);
  await expectChatIntact();
});
