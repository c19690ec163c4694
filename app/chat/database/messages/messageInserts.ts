import { chatDatabase } from "@/chat/database/chatDatabase";
import type { Statements } from "@/chat/database/connection";
import { announceBadgeChange } from "@/chat/database/events";
import { advanceUpdateUnseenMsgCount } from "@/chat/database/rooms/roomStore";
import { VlomtChatContentKey as Message } from "@/chat/database/schema/columnNames";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { messageTable } from "@/chat/database/schema/tables";
import {
  type BatchResult,
  eachChunk,
  insertRows,
  loggedAs,
  placeholders,
  writeInChunks,
} from "@/chat/database/statements";
import { writeLog } from "@/core/debugLog";
import type { ChatContentBean } from "./ChatContentBean";
import { highestSequenceNumber } from "./messageReads";

export type InsertOutcome = "stored" | "storedBefore" | "failed";

/** True once every row is stored or found stored already. */
export async function createChatContent(records: ChatContentBean[]): Promise<boolean> {
  return !(await insertChatContent(records)).includes("failed");
}

/** Stores the records in one transaction and tells, for each in order, what became of it. */
export async function insertChatContent(records: ChatContentBean[]): Promise<InsertOutcome[]> {
  if (records.length === 0) return [];
  const outcomes = await chatDatabase
    .transaction((transaction) => eachChunk(records, (chunk) => insertChunk(transaction, chunk)))
    .then((chunks) => chunks.flatMap((chunk) => chunk.outcomes), loggedAs("insertChatContent", undefined));
  if (!outcomes) return records.map(() => "failed");

  writeLog(`[DB] done insertChatContent: ${records.map((record) => record.seqid).join(", ")}`);
  if (records.some(isUnread)) announceBadgeChange();
  return outcomes;
}

/** For the notices of a whole topic list. Raises no event, and fails with the first failing chunk. */
export function newInsertChatContentWithList(records: ChatContentBean[]): Promise<BatchResult> {
  return writeInChunks("executeBatchCreateChatContent", records, async (chunk) => {
    const { rowsAffected } = await chatDatabase.transaction((transaction) => insertChunk(transaction, chunk));
    return { rowsAffected };
  });
}

const isUnread = (record: ChatContentBean) => record.messagestatus === ChatMessageStatus.UNREAD;

async function insertChunk(transaction: Statements, records: ChatContentBean[]) {
  const known = await storedIdsAmong(records, transaction);
  const outcomes = records.map(({ seqid }): InsertOutcome => {
    if (known.has(seqid)) return "storedBefore";
    known.add(seqid);
    return "stored";
  });
  const fresh = records.filter((_, index) => outcomes[index] === "stored");
  if (fresh.length === 0) return { outcomes, rowsAffected: 0 };

  const rows = await withSequenceNumbers(transaction, fresh);
  const { rowsAffected } = await insertRows({ into: messageTable, rows, onConflict: "IGNORE" }, transaction);
  for (const roomId of new Set(fresh.filter(isUnread).map((record) => record.chatgroupseqid))) {
    await advanceUpdateUnseenMsgCount(roomId, 0, transaction);
  }

  if (rowsAffected < rows.length) {
    // Insert-or-ignore also skips, without a word, a record that leaves a required column empty.
    const stored = await storedIdsAmong(records, transaction);
    records.forEach(({ seqid }, index) => {
      if (!stored.has(seqid)) outcomes[index] = "failed";
    });
  }
  return { outcomes, rowsAffected };
}

/** The ids of those records that are stored, in any state. For one chunk of records at most. */
export async function storedIdsAmong(
  records: ChatContentBean[],
  database: Statements = chatDatabase,
): Promise<Set<string>> {
  const rows = await database.all<{ seqid: string }>(
    `SELECT ${Message.keySeqId} FROM ${Message.keyTableName} WHERE ${Message.keySeqId} IN (${placeholders(records.length)})`,
    records.map((record) => record.seqid),
  );
  return new Set(rows.map((row) => row.seqid));
}

/** An unnumbered row shares its room's highest number, so it follows what is there and precedes what comes. */
async function withSequenceNumbers(transaction: Statements, records: ChatContentBean[]) {
  const highest = new Map<string, number>();
  for (const { chatgroupseqid: roomId, msgSequenceID } of records) {
    if (msgSequenceID || highest.has(roomId)) continue;
    highest.set(roomId, (await highestSequenceNumber(roomId, transaction)) ?? 0);
  }
  return records.map((record) => {
    const soFar = highest.get(record.chatgroupseqid) ?? 0;
    if (!record.msgSequenceID) return { ...record, msgSequenceID: soFar };
    highest.set(record.chatgroupseqid, Math.max(soFar, record.msgSequenceID));
    return record;
  });
}
