import { chatDatabase } from "@/chat/database/chatDatabase";
import { VlomtChatContentKey as Message } from "@/chat/database/schema/columnNames";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { missingFileTable } from "@/chat/database/schema/tables";
import { changesRows, firstRow, insertRows, loggedAs } from "@/chat/database/statements";
import type { ChatContentBean } from "./ChatContentBean";

// A message is acknowledged before its file has come, and its row does not always keep the file's name on the
// server. So that is noted here until the file is there.

interface MissingFile {
  seqid: string;
  /** The packet's `FileName`. */
  fileName: string;
}

const { DELETE, RECALL } = ChatMessageStatus;

export async function noteMissingFiles(files: MissingFile[]): Promise<void> {
  if (files.length === 0) return;
  const rows = files.map(({ seqid, fileName }) => ({ seqid, fileName }));
  await insertRows({ into: missingFileTable, rows, onConflict: "IGNORE" });
}

export const forgetMissingFile = (messageId: string) =>
  changesRows(`DELETE FROM ${missingFileTable.name} WHERE seqid = ?`, [messageId]).catch(
    loggedAs("forgetMissingFile", false),
  );

/** The packet's `FileName` of a message whose file has not come; nothing for any other. */
export const missingFileOf = (messageId: string): Promise<string | undefined> =>
  firstRow<MissingFile>(`SELECT * FROM ${missingFileTable.name} WHERE seqid = ?`, [messageId]).then(
    (file) => file?.fileName,
    loggedAs("missingFileOf", undefined),
  );

/** The messages that still wait for their files, newest first, each with its packet's `FileName`. */
export const messagesMissingFiles = (): Promise<(ChatContentBean & { missing: string })[]> =>
  chatDatabase
    .all<ChatContentBean & { missing: string }>(
      `SELECT m.*, f.fileName AS missing FROM ${missingFileTable.name} f
       JOIN ${Message.keyTableName} m ON m.${Message.keySeqId} = f.seqid
       WHERE m.${Message.keyMessageStatus} NOT IN (?, ?) ORDER BY m.${Message.keyCreatedDate} DESC`,
      [DELETE, RECALL],
    )
    .catch(loggedAs("messagesMissingFiles", []));
