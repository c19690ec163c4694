/*
 * Runs the landing lists against a chat database and a test server: paging while talks move and
 * vanish, renamed rooms, recalled messages, and the request for the talks. Each test stores rooms,
 * lets messages arrive and then reads the list's state. Message ids and times come from one shared
 * clock, so later arrivals are newer.
 */
import { expect, it, vi } from "vitest";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { addChatGroupData } from "@/chat/database/rooms/roomStore";
import { ChatGroupStatus, ChatMessageStatus } from "@/chat/database/schema/enums";
import { handleRecallMessageResponse } from "@/chat/engine/inbound/recalls";
import { refreshRoom } from "@/chat/engine/rooms";
import { REPLY_TIMEOUT_MS } from "@/chat/engine/socket/replyTimer";
import { formGroupTalkTopicID as talk } from "@/chat/protocol/roomIds";
import { aMessage, aRoom } from "../../../../test/chatRecords";
import { eventually, setUpChat } from "../../../../test/setUpChat";
import { createLandingLists } from "./landingLists";

const chat = setUpChat();
/**
 * Shared by all tests here and never reset, so ids don't repeat. The first message is m1, dated
 * one second after the epoch, and the next is m2, one second later.
 */
let clock = 0;

const arrive = (topicId: number) =>
  createChatContent([
    aMessage(`m${++clock}`, talk(topicId), {
      messagestatus: ChatMessageStatus.UNREAD,
      createddate: new Date(clock * 1000).toISOString(),
    }),
  ]);

/** Talks 1 to `count`, the last being the newest, with their first page read. */
async function listOf(count: number) {
  // Awaited one by one, because the order of arrival decides the order of the list: with 40 talks,
  // talk 40 comes first.
  for (let id = 1; id <= count; id++) await addChatGroupData(aRoom(talk(id))).then(() => arrive(id));
  const lists = createLandingLists();
  await lists.talks.reload();
  const rows = () => lists.talks.state.get().rows ?? [];
  return { ...lists, rows, ids: () => rows().map(({ seqid }) => seqid) };
}

it("pages without gap or duplicate while talks move up and are deleted", async () => {
  const { talks, rows, ids, refreshRoom, deleteEntry } = await listOf(40);
  expect(ids()).toHaveLength(15);

  await arrive(3);
  // Talk 3 lies beyond the first page, which ends at talk 26. Two refreshes at once must still
  // bring it in as a single row.
  await Promise.all([refreshRoom(talk(3)), refreshRoom(talk(3))]);
  expect(ids().slice(0, 2)).toEqual([talk(3), talk(40)]);
  // The rows at 1 and 2 are talks 40 and 39, since talk 3 now comes first.
  await Promise.all(rows().slice(1, 3).map(deleteEntry));
  // This one moves up without the list hearing of it.
  await arrive(5);
  await Promise.all([talks.loadMore(), talks.loadMore()]);
  // The 15 rows of the first page plus talk 3 less two deleted make 14, and one page of 15 more
  // gives 29. Two calls at once thus load one page.
  expect(ids()).toHaveLength(29);
  await talks.loadMore();

  expect(ids().toSorted()).toEqual(Array.from({ length: 38 }, (_, index) => talk(index + 1)).toSorted());
  // 40 first messages and the two later ones make 42, less one for each deleted talk.
  expect(talks.state.get().unread).toBe(40);
});

it("takes over a talk's new name, picture and state", async () => {
  const lists = await listOf(2);
  await refreshRoom({ ...aRoom(talk(1)), name: "Renamed", image: "new.png" });
  await arrive(1);
  await lists.refreshRoom(talk(1));
  expect(lists.rows()[0]).toMatchObject({
    name: "Renamed",
    image: "new.png",
    status: ChatGroupStatus.ACTIVE,
  });
});

it("counts a recalled message no longer, though its list was never opened", async () => {
  await addChatGroupData(aRoom(talk(1))).then(() => arrive(1));
  const { talks } = createLandingLists();
  // Only counts, so rows stays undefined before and after the recall.
  await talks.readUnread();
  expect(talks.state.get()).toMatchObject({ unread: 1, rows: undefined });
  await handleRecallMessageResponse({ MessageID: `m${clock}` });
  await talks.refreshRoomOf(`m${clock}`);
  expect(talks.state.get()).toMatchObject({ unread: 0, rows: undefined });
});

it("shows the talks of a restored backup while the server can't be reached", async () => {
  await addChatGroupData(aRoom(talk(1))).then(() => arrive(1));
  const { talks, loadTalks } = createLandingLists();
  // Not awaited, because the stored rows have to appear before the wait for the server ends.
  void loadTalks();
  await eventually(() => expect(talks.state.get().rows).toMatchObject([{ seqid: talk(1) }]));
});

it.each([
  ["a refusal", async () => chat.receive({ ProtocolType: 21, Status: 2, Prompt: "Busy" })],
  ["silence", () => vi.advanceTimersByTimeAsync(REPLY_TIMEOUT_MS)],
])("asks for the talks again after %s, but not while it waits", async (_, endWait) => {
  await chat.connect();
  await chat.server.control.withholdPackets([21]);
  // Set before loadTalks, so that the reply timer is a fake one the silence case can advance.
  // Other time functions stay real.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const { loadTalks } = createLandingLists();
  const waiting = loadTalks();
  // Returns at once, as the first call is still waiting, so only one request is sent.
  await loadTalks();
  await eventually(() => expect(chat.sent(21)).toHaveLength(1));

  await chat.server.control.withholdPackets([]);
  // Counted beforehand, so that packets sent earlier can't satisfy the check below.
  const heartbeats = chat.sent(1).length;
  chat.receive({ ProtocolType: 1 });
  await eventually(() => expect(chat.sent(1).length).toBeGreaterThan(heartbeats));
  await endWait();
  await waiting;

  vi.useRealTimers();
  await chat.connect();
  await loadTalks();
  // The first request is still in the count, so a second one shows that the ended wait no longer
  // blocks loadTalks.
  expect(chat.sent(21).length).toBeGreaterThan(1);
});
