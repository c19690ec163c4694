import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { insertChatContent, storedIdsAmong } from "@/chat/database/messages/messageInserts";
import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { noteMissingFiles } from "@/chat/database/messages/missingFiles";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { type FileOwners, fileOwnersIn } from "@/chat/engine/messageFiles";
import { isFileKind, namesFile } from "@/chat/engine/messageKinds";
import { assertSignedIn, type SignIn } from "@/chat/engine/signIn";
import { LONGEST_MESSAGE } from "@/chat/protocol/limits";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { inBackground, logFailure } from "@/core/debugLog";
import { delay } from "@/core/delay";
import { eventBus } from "@/core/eventBus";
import { announceInOrder } from "./announcements";
import { type Media, prepareMedia } from "./media";
import { isRecalledEarly } from "./recalls";

/** A received message, with the steps in which group talks, private chats and chatbots differ. */
export interface Arrival {
  packet: SocketPacket;
  row: ChatContentBean;
  /** Absent when the row holds its text already. */
  readText?(): Promise<string>;
  /** Absent when the message has no media step. */
  mediaName?: string;
  /** Makes sure of the room, for the first new message of a batch. */
  prepareRoom(signIn: SignIn): Promise<PreparedRoom>;
  /** Absent when the message is not to be notified. */
  notify?(): void;
}

export interface PreparedRoom {
  announceAfterMs: number;
  afterAnnouncing?(): void;
}

/** Stores, notifies and announces some messages of one room. Gives the ids that are now in the database. */
export async function storeArrivals(
  arrivals: Arrival[],
  signIn: SignIn,
  onDownloadFailed: (messageId: string) => void,
): Promise<Set<string>> {
  const stored = await storedIdsAmong(arrivals.map(({ row }) => row));
  const media = await mediaOf(arrivals);

  const missing = [...media].flatMap(([{ row }, { missing: fileName }]) =>
    fileName && isFileKind(row.messagetype) ? [{ seqid: row.seqid, fileName }] : [],
  );
  // First, as an open room shows a file that isn't noted as one that is there.
  await noteMissingFiles(missing).catch((error) => logFailure("missing chat files", error));

  const fresh = arrivals.filter(({ row }) => !stored.has(row.seqid));
  for (const arrival of fresh) arrival.row.fileName = media.get(arrival)?.fileName;
  for (const { row } of await storeNew(fresh, signIn)) stored.add(row.seqid);

  // Also for a copy of a stored message, whose first download may have failed.
  for (const [{ row }, { download }] of media) {
    if (!download || !stored.has(row.seqid)) continue;
    download(row).catch((error) => {
      logFailure("chat media download", error);
      onDownloadFailed(row.seqid);
    });
  }
  return stored;
}

async function mediaOf(arrivals: Arrival[]): Promise<Map<Arrival, Media>> {
  const media = new Map<Arrival, Media>();
  let owners: FileOwners | undefined;
  for (const arrival of arrivals) {
    const { row, mediaName } = arrival;
    // Most are plain texts, and a burst of those need not wait one by one.
    if (mediaName === undefined || !namesFile(row.messagetype)) continue;
    owners ??= await fileOwnersIn(row.chatgroupseqid);
    media.set(arrival, await prepareMedia(row, mediaName, owners));
  }
  return media;
}

async function storeNew(arrivals: Arrival[], signIn: SignIn): Promise<Arrival[]> {
  const [first] = arrivals;
  if (!first) return [];
  const rows = arrivals.map(({ row }) => row);
  await readTexts(arrivals, signIn);
  await addReplyFields(rows);
  assertSignedIn(signIn);
  const room = await first.prepareRoom(signIn);
  assertSignedIn(signIn);

  // Nothing may be awaited between this check and the insert; see `handleRecallMessageResponse`.
  for (const row of rows) if (isRecalledEarly(row.seqid)) row.messagestatus = ChatMessageStatus.RECALL;
  const outcomes = await insertChatContent(rows);
  assertSignedIn(signIn);

  announce(
    first.row.chatgroupseqid,
    arrivals.filter((_, index) => outcomes[index] === "stored"),
    room,
  );
  return arrivals.filter((_, index) => outcomes[index] !== "failed");
}

/** A phone needs a tenth of a second for each of the longest texts, and its screen a turn in between. */
async function readTexts(arrivals: Arrival[], signIn: SignIn): Promise<void> {
  let lengthInTurn = 0;
  for (const { packet, row, readText } of arrivals) {
    if (!readText) continue;
    row.message = await readText();
    lengthInTurn += packet.Message?.length ?? 0;
    if (lengthInTurn < LONGEST_MESSAGE) continue;
    await delay(0);
    assertSignedIn(signIn);
    lengthInTurn = 0;
  }
}

async function addReplyFields(rows: ChatContentBean[]): Promise<void> {
  for (const row of rows) {
    if (!row.parentid) continue;
    const parent =
      rows.find(({ seqid }) => seqid === row.parentid) ?? (await getChatContentByMessageId(row.parentid));
    if (parent.chatgroupseqid !== row.chatgroupseqid) continue;
    if (parent.messagestatus === ChatMessageStatus.RECALL || isRecalledEarly(row.parentid)) continue;
    row.rplSenderId = parent.senderid;
    row.rplMessageType = parent.messagetype;
    row.rplMessage = parent.message;
    row.rplFileName = parent.fileName;
  }
}

function announce(roomId: string, arrivals: Arrival[], room: PreparedRoom): void {
  if (arrivals.length === 0) return;
  for (const { row, notify } of arrivals) {
    if (row.messagestatus !== ChatMessageStatus.RECALL) notify?.();
  }
  announceInOrder(roomId, room.announceAfterMs, () => {
    for (const { row } of arrivals)
      inBackground("announcement", () => eventBus.emit(SOCKET_EMIT.DID_RECEIVE_MESSAGE, row));
    room.afterAnnouncing?.();
  });
}
