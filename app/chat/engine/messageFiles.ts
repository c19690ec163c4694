import { type FileNamingRow, messagesWithFiles } from "@/chat/database/messages/messageReads";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { voiceFileIn } from "@/chat/protocol/mediaNames";
import { deleteFileFromPath, getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { normalizeAppPath } from "@/platform/files/appPath";
import { planFor } from "./mediaPlans";
import { namesFile } from "./messageKinds";
import { roomFilePath } from "./roomFiles";

// Peers choose the ids and names that lead to files. So whose a file is, and whether it may go, is decided here.

/** The names, in its room's folder, of the files that a stored message has or waits for: only a plan knows the latter. */
export function fileNamesOf(row: FileNamingRow): string[] {
  const { messagetype: kind, chatgroupseqid: roomId, fileName } = row;
  if (!fileName || !namesFile(kind)) return [];
  const present = (kind === Kind.VOICE && voiceFileIn(roomId, fileName)) || fileName;
  const { local = present, preview = present } = planFor(row, fileName) ?? {};
  return [...new Set([present, local, preview])];
}

/** A path in one spelling. iOS takes the two ways to write an accented letter for the same name. */
const spelledOnce = (path: string) =>
  normalizeAppPath(getAbsoluePathForFilePath(path))?.normalize("NFC") ?? path;

/** The message that each file of a room belongs to, by its path. */
export type FileOwners = Map<string, string>;

/** For files with the names that they have on the server. Several messages can show the same picture. */
const SHARED = "";

const withoutDashes = (text: string) => text.replaceAll("-", "");
const isCalledAfter = (messageId: string, fileName: string) =>
  withoutDashes(fileName).startsWith(withoutDashes(messageId));

/** Makes a file the message's, unless it is another's already, which gives false. */
export function claimFile(owners: FileOwners, row: FileNamingRow, fileName: string): boolean {
  const path = roomFilePath(row.chatgroupseqid, fileName);
  if (!path) return false;
  const file = spelledOnce(path);
  const owner = isCalledAfter(row.seqid, fileName) ? row.seqid : SHARED;
  if (!owners.has(file)) owners.set(file, owner);
  return owners.get(file) === owner;
}

/** What was stored first has the first claim. */
export async function fileOwnersIn(roomId: string): Promise<FileOwners> {
  const owners: FileOwners = new Map();
  for (const row of await messagesWithFiles(roomId))
    for (const name of fileNamesOf(row)) claimFile(owners, row, name);
  return owners;
}

/** Deletes those of a room's files that no message names any more. */
export async function deleteUnusedFiles(roomId: string, fileNames: string[]): Promise<void> {
  if (fileNames.length === 0) return;
  const owners = await fileOwnersIn(roomId);
  for (const name of fileNames) {
    const path = roomFilePath(roomId, name);
    if (path && !owners.has(spelledOnce(path))) await deleteFileFromPath(getAbsoluePathForFilePath(path));
  }
}
