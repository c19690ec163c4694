import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { messagesWithFiles } from "@/chat/database/messages/messageReads";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { documentFileName, splitAtBar, videoFileName, voiceFileIn } from "@/chat/protocol/mediaNames";
import { deleteFileFromPath, getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { normalizeAppPath } from "@/platform/files/appPath";
import { type KindWithFile, namesFile } from "./messageKinds";
import { roomFilePath } from "./roomFiles";

// Peers choose the ids and names that lead to files. So whose a file is, and whether it may go, is decided here.

const FILE_NAMES: Record<KindWithFile, (row: ChatContentBean, fileName: string) => string[]> = {
  [Kind.IMAGE]: (_, fileName) => splitAtBar(fileName) ?? [fileName],
  [Kind.MARKETPLACE_ITEM]: (_, fileName) => [fileName],
  [Kind.VIDEO]: ({ seqid }, fileName) => [fileName, videoFileName(seqid)],
  [Kind.VOICE]: ({ chatgroupseqid }, fileName) => [voiceFileIn(chatgroupseqid, fileName) ?? fileName],
  [Kind.DOCUMENT]({ seqid }, fileName) {
    const isThere = fileName.startsWith(documentFileName(seqid, ""));
    const name = isThere ? undefined : splitAtBar(fileName)?.[1];
    return [name === undefined ? fileName : documentFileName(seqid, name)];
  },
};

/** The names, in its room's folder, of the files that a stored message has or waits for. */
export function fileNamesOf(row: ChatContentBean): string[] {
  const { messagetype: kind, fileName } = row;
  return fileName && namesFile(kind) ? FILE_NAMES[kind](row, fileName) : [];
}

/** The one spelling of a file's path. iOS takes the two ways to write an accented letter for the same name. */
function pathOf(roomId: string, fileName: string): string | undefined {
  const path = roomFilePath(roomId, fileName);
  return path && normalizeAppPath(getAbsoluePathForFilePath(path))?.normalize("NFC");
}

/** The message that each file of a room belongs to, by its path. */
export type FileOwners = Map<string, string>;

/** Pictures keep their names on the server, so several messages can share one. */
const SHARED = "";
const SHARING_KINDS: Kind[] = [Kind.IMAGE, Kind.MARKETPLACE_ITEM];

/** Makes a file the message's, unless it is another's already, which gives false. */
export function claimFile(owners: FileOwners, row: ChatContentBean, fileName: string): boolean {
  const path = pathOf(row.chatgroupseqid, fileName);
  if (!path) return false;
  const owner = SHARING_KINDS.includes(row.messagetype) ? SHARED : row.seqid;
  if (!owners.has(path)) owners.set(path, owner);
  return owners.get(path) === owner;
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
  for (const path of new Set(fileNames.map((name) => pathOf(roomId, name))))
    if (path && !owners.has(path)) await deleteFileFromPath(path);
}
