import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { updateChatMessageImageFileName } from "@/chat/database/messages/messageUpdates";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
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
import { checkIsGroupTalkRoomID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { writeLog } from "@/core/debugLog";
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
  /** Whether the room has to redraw the message afterwards. */
  announced?: boolean;
}

export interface Media {
  /** What to store with the row. */
  fileName?: string;
  /** Fetches a missing file. Call it once the row is stored, since it updates the row. */
  download?(row: ChatContentBean): Promise<void>;
}

function planFor(
  { seqid, messagetype, chatgroupseqid }: ChatContentBean,
  fileName: string,
): MediaPlan | undefined {
  const [first, second] = splitAtBar(fileName) ?? [];
  if (messagetype === Kind.VIDEO) return { source: fileName, local: videoFileName(seqid), announced: true };
  if (messagetype === Kind.MARKETPLACE_ITEM || (messagetype === Kind.IMAGE && second === undefined)) {
    return { source: fileName, local: fileName };
  }
  if (first === undefined || second === undefined) return undefined;
  switch (messagetype) {
    case Kind.IMAGE:
      return { source: second, local: second, preview: first, announced: true };
    case Kind.DOCUMENT:
      return {
        source: first,
        local: documentFileName(seqid, second),
        announced: !checkIsGroupTalkRoomID(chatgroupseqid),
      };
    case Kind.VOICE: {
      const local = `${removeSpecialCharacterFromString(seqid, "-")}.aac`;
      const name = voiceFileName(first, local);
      return { source: second, local, before: name, after: name };
    }
    default:
      return undefined;
  }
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
    return { fileName: plan.before ?? fileName, download: (stored) => download(stored, plan, path) };
  if (plan.preview) logPicture("already exist");
  return { fileName: plan.after ?? plan.local };
}

const isPresent = (path: string) => checkIsFilePathExist(getAbsoluePathForFilePath(path));

const logPicture = (step: string) => writeLog(`GROUPTALKUTIL - type 10 image - ${step}`);

async function download(row: ChatContentBean, plan: MediaPlan, path: string): Promise<void> {
  const signIn = currentSignIn();
  const preview = await downloadPreview(row.chatgroupseqid, plan, signIn);
  await fetchInTurn(plan.source, path, signIn);
  assertSignedIn(signIn);

  const fileName = plan.after ?? plan.local;
  await updateChatMessageImageFileName(row.seqid, fileName);
  if (preview) {
    await deleteFileFromPath(getAbsoluePathForFilePath(preview));
    logPicture("Done update clear image filename");
  }
  if (!plan.announced) return;
  announceInOrder(row.chatgroupseqid, 0, () =>
    eventBus.emit(SOCKET_EMIT.UPDATE_DONE_DOWNLOAD_MEDIA, { ...row, fileName }),
  );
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
