import type { FileNamingRow } from "@/chat/database/messages/messageReads";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import {
  documentFileName,
  leadsOutsideFolder,
  removeSpecialCharacterFromString,
  splitAtBar,
  videoFileName,
  voiceFileName,
} from "@/chat/protocol/mediaNames";
import { type KindWithFile, namesFile } from "./messageKinds";

/** How a packet's file gets into the room's folder. */
export interface MediaPlan {
  /** The file's name on the server; "" when there is none to fetch. */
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

type Names = [first: string, second: string] | undefined;

const PLANS: Record<
  KindWithFile,
  (row: FileNamingRow, fileName: string, names: Names) => MediaPlan | undefined
> = {
  [Kind.MARKETPLACE_ITEM]: (_, fileName) => ({ source: fileName, local: fileName }),
  [Kind.VIDEO]: ({ seqid }, fileName) => ({ source: fileName, local: videoFileName(seqid) }),
  [Kind.IMAGE]: (_, fileName, names) =>
    names ? { source: names[1], local: names[1], preview: names[0] } : { source: fileName, local: fileName },
  [Kind.DOCUMENT]: ({ seqid }, fileName, names) =>
    names ? { source: names[0], local: documentFileName(seqid, names[1]) } : { source: "", local: fileName },
  [Kind.VOICE]({ seqid }, _, names) {
    if (!names) return undefined;
    const local = `${removeSpecialCharacterFromString(seqid, "-")}.aac`;
    const name = voiceFileName(names[0], local);
    return { source: names[1], local, before: name, after: name };
  },
};

/** Names that would lead outside the room's folder give no media at all. */
export function planFor(row: FileNamingRow, fileName: string): MediaPlan | undefined {
  const { messagetype: kind } = row;
  if (!namesFile(kind) || leadsOutsideFolder(fileName)) return undefined;
  return PLANS[kind](row, fileName, splitAtBar(fileName));
}
