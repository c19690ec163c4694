import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { updateChatMessageImageFileName } from "@/chat/database/messages/messageUpdates";
import {
  forgetMissingFile,
  messagesMissingFiles,
  missingFileOf,
} from "@/chat/database/messages/missingFiles";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { type FileKind, isFileKind } from "@/chat/engine/messageKinds";
import { roomFilePath } from "@/chat/engine/roomFiles";
import { assertSignedIn, currentSignIn, perSignIn, type SignIn } from "@/chat/engine/signIn";
import {
  documentFileName,
  leadsOutsideFolder,
  removeSpecialCharacterFromString,
  splitAtBar,
  videoFileName,
  voiceFileName,
} from "@/chat/protocol/mediaNames";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { inBackground, writeLog } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { callZRDownloadImage } from "@/core/files/download";
import { checkIsFilePathExist, deleteFileFromPath, getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { createTurns } from "@/platform/support/turns";
import { announceInOrder } from "./announcements";

// Android loads five files of a server at a time, and one that waits behind them for a minute would be given
// up for good. The fifth place is left to what the member asks for.
const downloadTurns = perSignIn(() => createTurns(4));

/** How a packet's file gets into the room's folder. */
interface MediaPlan {
  /** The file's name on the server. */
  source: string;
  /** Its name in the room's folder. */
  local: string;
  /** The row's `fileName` until the file is there; the packet's by default. */
  before?: string;
  /** The row's `fileName` from then on; the local name by default. */
  after?: string;
  /** A small picture to show meanwhile. */
  preview?: string;
}

export interface Media {
  /** What to store with the row. */
  fileName?: string;
  /** The packet's `FileName`, when the file has still to be fetched. */
  missing?: string;
  /** Fetches a missing file. Call it once the row is stored, since it updates the row. */
  download?(row: ChatContentBean): Promise<void>;
}

type Names = [first: string, second: string] | undefined;

const PLANS: Record<
  FileKind,
  (row: ChatContentBean, fileName: string, names: Names) => MediaPlan | undefined
> = {
  [Kind.VIDEO]: ({ seqid }, fileName) => ({ source: fileName, local: videoFileName(seqid) }),
  [Kind.IMAGE]: (_, fileName, names) =>
    names ? { source: names[1], local: names[1], preview: names[0] } : { source: fileName, local: fileName },
  [Kind.DOCUMENT]: ({ seqid }, _, names) =>
    names && { source: names[0], local: documentFileName(seqid, names[1]) },
  [Kind.VOICE]({ seqid }, _, names) {
    if (!names) return undefined;
    const local = `${removeSpecialCharacterFromString(seqid, "-")}.aac`;
    const name = voiceFileName(names[0], local);
    return { source: names[1], local, before: name, after: name };
  },
};

function planFor(row: ChatContentBean, fileName: string): MediaPlan | undefined {
  const { messagetype: kind } = row;
  if (kind === Kind.MARKETPLACE_ITEM) return { source: fileName, local: fileName };
  return isFileKind(kind) ? PLANS[kind](row, fileName, splitAtBar(fileName)) : undefined;
}

/** The media step of a received message. Names that would lead outside the room's folder give no media at all. */
export async function prepareMedia(row: ChatContentBean, fileName = ""): Promise<Media> {
  if (leadsOutsideFolder(fileName) || leadsOutsideFolder(row.seqid)) return {};
  const plan = planFor(row, fileName);
  if (!plan) return row.messagetype === Kind.DOCUMENT ? { fileName } : {};
  if (!plan.source) return { fileName };
  const path = roomFilePath(row.chatgroupseqid, plan.local);
  if (!path) return {};

  if (!(await isPresent(path)))
    return {
      fileName: plan.before ?? fileName,
      missing: fileName,
      download: (stored) => downloadOnce(stored, plan, path),
    };
  if (plan.preview) logPicture("already exist");
  return { fileName: plan.after ?? plan.local };
}

const isPresent = (path: string) => checkIsFilePathExist(getAbsoluePathForFilePath(path));

const logPicture = (step: string) => writeLog(`GROUPTALKUTIL - type 10 image - ${step}`);

const running = perSignIn(() => new Map<string, Promise<void>>());

/** A message that comes by push and socket, or is asked for meanwhile, is fetched once. */
function downloadOnce(row: ChatContentBean, plan: MediaPlan, path: string): Promise<void> {
  const downloads = running();
  const earlier = downloads.get(row.seqid);
  if (earlier) return earlier;
  const started = download(row, plan, path).finally(() => downloads.delete(row.seqid));
  downloads.set(row.seqid, started);
  return started;
}

/** Fetches the file of a stored message, of which the server's name is `missing`. */
async function fetchFile(row: ChatContentBean, missing: string): Promise<void> {
  const media = await prepareMedia(row, missing);
  if (media.download) return media.download(row);
  // It came after all, before that could be noted.
  await settle(row, media.fileName ?? missing);
}

/** Fetches what earlier connections have not brought. */
export async function fetchMissingFiles(): Promise<void> {
  const signIn = currentSignIn();
  for (const row of await messagesMissingFiles()) {
    if (signIn.ended) return;
    inBackground("missing chat file", () => fetchFile(row, row.missing));
  }
}

/** Fetches one message's file for its reader. Rejects when it cannot be had. */
export async function fetchFileOf(messageId: string): Promise<void> {
  const row = await getChatContentByMessageId(messageId);
  const missing = (await missingFileOf(messageId)) ?? row.fileName;
  if (row.seqid !== undefined && missing) await fetchFile(row, missing);
}

async function settle(row: ChatContentBean, fileName: string): Promise<void> {
  await updateChatMessageImageFileName(row.seqid, fileName);
  if (!isFileKind(row.messagetype)) return;
  await forgetMissingFile(row.seqid);
  announceInOrder(row.chatgroupseqid, 0, () =>
    eventBus.emit(SOCKET_EMIT.UPDATE_DONE_DOWNLOAD_MEDIA, { ...row, fileName }),
  );
}

async function download(row: ChatContentBean, plan: MediaPlan, path: string): Promise<void> {
  const signIn = currentSignIn();
  const preview = await downloadPreview(row.chatgroupseqid, plan, signIn);
  await fetchInTurn(plan.source, path, signIn);
  assertSignedIn(signIn);

  await settle(row, plan.after ?? plan.local);
  if (!preview) return;
  await deleteFileFromPath(getAbsoluePathForFilePath(preview));
  logPicture("Done update clear image filename");
}

/** Gives the path only of a file that it fetched: a peer must not get another message's picture deleted. */
async function downloadPreview(
  roomId: string,
  { preview, local }: MediaPlan,
  signIn: SignIn,
): Promise<string | undefined> {
  if (!preview || preview === local) return undefined;
  const path = roomFilePath(roomId, preview);
  if (!path || (await isPresent(path))) return undefined;
  await fetchInTurn(preview, path, signIn);
  logPicture("Done download blur image");
  return path;
}

function fetchInTurn(name: string, path: string, signIn: SignIn): Promise<void> {
  return downloadTurns()(() => {
    assertSignedIn(signIn);
    return callZRDownloadImage(name, path);
  });
}
