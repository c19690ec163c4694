import { roomFilePath } from "@/chat/engine/roomFiles";
import { parseVoiceFileName, splitAtBar, voiceFileIn } from "@/chat/protocol/mediaNames";
import { getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { files } from "@/platform/files";

type FileName = string | null | undefined;

/** A message's file as an app path. Peers choose these names: one that leaves the room's folder gives none. */
export function getChatFilePath(roomId: string, fileName: FileName): string | undefined {
  const path = fileName ? roomFilePath(roomId, fileName) : undefined;
  return path && getAbsoluePathForFilePath(path);
}

/** The same file as an address for an image view. */
export function getChatFileURI(roomId: string, fileName: FileName): string | undefined {
  const path = getChatFilePath(roomId, fileName);
  return path && files.displayUri(path);
}

/** The small preview while the full picture is still to be fetched. */
export const shownPictureName = (fileName: FileName) => splitAtBar(fileName ?? "")?.[0] ?? fileName;

export function voiceFileOf(roomId: string, fileName: FileName) {
  const voice = parseVoiceFileName(fileName ?? "");
  return (
    voice && {
      duration: voice.duration,
      path: getChatFilePath(roomId, voiceFileIn(roomId, fileName ?? "")),
    }
  );
}

/** Copies or moves a file into a room's folder, which is made if need be. Rejects when it cannot. */
export async function putInRoom(
  roomId: string,
  fileName: string,
  source: string | undefined,
  how: "copy" | "move",
) {
  const target = getChatFilePath(roomId, fileName);
  if (!source || !target) throw new Error("The file lies outside the room's folder");
  await files[how](source, target);
}
