import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { updateChatMessageImageFileName } from "@/chat/database/messages/messageUpdates";
import {
  forgetMissingFile,
  messagesMissingFiles,
  missingFileOf,
} from "@/chat/database/messages/missingFiles";
import { type MediaPlan, planFor } from "@/chat/engine/mediaPlans";
import { claimFile, deleteUnusedFiles, type FileOwners } from "@/chat/engine/messageFiles";
import { isFileKind } from "@/chat/engine/messageKinds";
import { roomFilePath } from "@/chat/engine/roomFiles";
import { assertSignedIn, currentSignIn, perSignIn } from "@/chat/engine/signIn";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { inBackground, writeLog } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { callZRDownloadImage, fetchUnaskedFile } from "@/core/files/download";
import { checkIsFilePathExist, getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { announceInOrder } from "./announcements";

export interface Media {
  /** What to store with the row. */
  fileName?: string;
  /** The packet's `FileName`, when the file has still to be fetched. */
  missing?: string;
  /** Fetches a missing file. Call it once the row is stored, since it updates the row. */
  download?(row: ChatContentBean): Promise<void>;
}

/** The media step of a received message. A file that is another message's already gives no media. */
export async function prepareMedia(
  row: ChatContentBean,
  fileName: string,
  owners: FileOwners,
): Promise<Media> {
  const plan = planFor(row, fileName);
  if (!plan) return {};
  if (!plan.local) return { fileName };
  if (!claimFile(owners, row, plan.local)) return {};
  if (!plan.source) return { fileName };

  if (await isPresent(row, plan.local)) {
    if (plan.preview) logPicture("already exist");
    return { fileName: plan.after ?? plan.local };
  }
  const showsPreview = Boolean(plan.preview && claimFile(owners, row, plan.preview));
  return {
    fileName: plan.before ?? fileName,
    missing: fileName,
    download: (stored) => fetchOnce(stored, plan, { showsPreview }),
  };
}

const isPresent = ({ chatgroupseqid: roomId }: ChatContentBean, fileName: string) =>
  checkIsFilePathExist(getAbsoluePathForFilePath(pathInRoom(roomId, fileName)));

function pathInRoom(roomId: string, fileName: string): string {
  const path = roomFilePath(roomId, fileName);
  if (!path) throw new Error("The file lies outside the room's folder");
  return path;
}

const logPicture = (step: string) => writeLog(`GROUPTALKUTIL - type 10 image - ${step}`);

interface Occasion {
  /** Its reader has tapped on it. */
  isAsked?: boolean;
  showsPreview?: boolean;
}

const running = perSignIn(() => new Map<string, Promise<void>>());

/** A message that comes by push and socket is fetched once. What its reader asks for waits behind no other file. */
function fetchOnce(row: ChatContentBean, plan: MediaPlan, occasion: Occasion): Promise<void> {
  const fetches = running();
  const key = `${occasion.isAsked ? "asked" : "unasked"} ${row.seqid}`;
  const earlier = fetches.get(key);
  if (earlier) return earlier;
  const started = fetchMedia(row, plan, occasion).finally(() => fetches.delete(key));
  fetches.set(key, started);
  return started;
}

async function fetchMedia(row: ChatContentBean, plan: MediaPlan, { isAsked, showsPreview }: Occasion) {
  const { chatgroupseqid: roomId } = row;
  const { source, local, preview } = plan;
  const signIn = currentSignIn();
  const fetch = isAsked ? callZRDownloadImage : fetchUnaskedFile;
  if (preview && showsPreview && !(await isPresent(row, preview))) {
    await fetch(preview, pathInRoom(roomId, preview));
    logPicture("Done download blur image");
  }
  await fetch(source, pathInRoom(roomId, local));
  assertSignedIn(signIn);

  await settle(row, plan.after ?? local);
  if (!preview) return;
  await deleteUnusedFiles(roomId, [preview]);
  logPicture("Done update clear image filename");
}

async function settle(row: ChatContentBean, fileName: string): Promise<void> {
  await updateChatMessageImageFileName(row.seqid, fileName);
  if (!isFileKind(row.messagetype)) return;
  await forgetMissingFile(row.seqid);
  announceInOrder(row.chatgroupseqid, 0, () =>
    eventBus.emit(SOCKET_EMIT.UPDATE_DONE_DOWNLOAD_MEDIA, { ...row, fileName }),
  );
}

/** Fetches the file of a stored message, whose packet's `FileName` is `missing`, unless it is there. */
async function fetchFile(row: ChatContentBean, missing: string, occasion: Occasion): Promise<void> {
  const plan = planFor(row, missing);
  if (!plan?.source) return;
  if (await isPresent(row, plan.local)) await settle(row, plan.after ?? plan.local);
  else await fetchOnce(row, plan, occasion);
}

/** Fetches what earlier connections have not brought. */
export async function fetchMissingFiles(): Promise<void> {
  const signIn = currentSignIn();
  for (const row of await messagesMissingFiles()) {
    if (signIn.ended) return;
    inBackground("missing chat file", () => fetchFile(row, row.missing, {}));
  }
}

/** Fetches one message's file for its reader. Rejects when it cannot be had. */
export async function fetchFileOf(messageId: string): Promise<void> {
  const row = await getChatContentByMessageId(messageId);
  const missing = (await missingFileOf(messageId)) ?? row.fileName;
  if (row.seqid !== undefined && missing) await fetchFile(row, missing, { isAsked: true });
}

/** Fetches a picture that belongs to no message yet, unless it is there. */
export async function fetchIntoRoom(roomId: string, name: string): Promise<void> {
  const path = pathInRoom(roomId, name);
  if (!(await checkIsFilePathExist(getAbsoluePathForFilePath(path)))) await callZRDownloadImage(name, path);
}
