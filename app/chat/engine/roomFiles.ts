import { isPlainName, leadsOutsideFolder, storableName } from "@/chat/protocol/mediaNames";
import { Constant } from "@/core/Constant";
import { getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { files } from "@/platform/files";

/** A media file's path under the documents folder; nothing when either name would lead outside the room's folder. */
export function roomFilePath(roomId: string, fileName: string): string | undefined {
  const isInside =
    isPlainName(roomId) && !leadsOutsideFolder(fileName) && isPlainName(fileName.split("/").at(-1) ?? "");
  return isInside ? `${Constant.ZR_CHAT_PATH}${roomId}/${storableName(fileName)}` : undefined;
}

/** Whether an avatar is a file in the app's own folders rather than a name on the server. */
export const checkImageIsFromAsset = (path: string | null | undefined) => Boolean(path?.includes("zarnel/"));

/** What to give an `<Image>` for a path under the documents folder. */
export const getAvatarAbsoluteFilePath = (relativePath: string) =>
  files.displayUri(getAbsoluePathForFilePath(relativePath));
