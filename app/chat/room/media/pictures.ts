import {
  getAllImageMessageByChatSeqId,
  getChatContentByMessageId,
} from "@/chat/database/messages/messageReads";
import { updateChatMessageImageFileName } from "@/chat/database/messages/messageUpdates";
import { roomFilePath } from "@/chat/engine/roomFiles";
import { splitAtBar } from "@/chat/protocol/mediaNames";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { showAlert } from "@/core/alerts";
import { logFailure } from "@/core/debugLog";
import { requestWriteExternalFilePermission, showSettingAlert } from "@/core/device/permissions";
import { callZRDownloadImage } from "@/core/files/download";
import { checkIsFilePathExist, deleteFileFromPath, getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { translate } from "@/core/i18n/translate";
import { device } from "@/platform/device";
import { files } from "@/platform/files";
import { gallery } from "@/platform/gallery";
import { getChatFilePath, shownPictureName } from "./chatFiles";

/** Downloads a stored file into the room's folder under its own name, unless it is there. */
export async function fetchIntoRoom(roomId: string, name: string): Promise<void> {
  const path = roomFilePath(roomId, name);
  if (!path) throw new Error("The file lies outside the room's folder");
  if (!(await checkIsFilePathExist(getAbsoluePathForFilePath(path)))) await callZRDownloadImage(name, path);
}

export const mediaMessageOnError = (room: ChatRoom, messageId: string) =>
  room.history.change(messageId, () => ({ loadingError: true }));

/** Fetches the full picture behind a preview, or tries a picture that failed to show once more. */
export async function reloadImageMessage(
  { topicSeqId, history }: ChatRoom,
  messageId: string,
): Promise<void> {
  const { fileName } = await getChatContentByMessageId(messageId);
  if (!fileName) return;
  const [preview, filename] = splitAtBar(fileName) ?? [undefined, fileName];
  if (preview !== undefined) {
    await fetchIntoRoom(topicSeqId, filename);
    await updateChatMessageImageFileName(messageId, filename);
  }
  await history.change(messageId, () => ({ loadingError: false, image: filename, filename }));

  const previewPath = preview !== filename && getChatFilePath(topicSeqId, preview);
  if (!previewPath) return;
  // A peer could name another message's picture as the preview.
  const pictures = await getAllImageMessageByChatSeqId(topicSeqId);
  if (!pictures.some((row) => row.fileName === preview)) await deleteFileFromPath(previewPath);
}

/** The room's pictures, newest first, and the place of one message among them (-1 when it is not there). */
export async function picturesAround(roomId: string, messageId: string) {
  const rows = await getAllImageMessageByChatSeqId(roomId);
  return {
    mediaList: rows.map((row) => getChatFilePath(roomId, shownPictureName(row.fileName))),
    index: rows.findIndex((row) => row.seqid === messageId),
  };
}

/** Saves the picture at an app path or a web address to the phone's photo library. */
export async function savePicture(picture: string): Promise<void> {
  if (!(await requestWriteExternalFilePermission())) return;
  try {
    await gallery.save(picture.startsWith("http") ? await downloaded(picture) : picture);
    showAlert(translate("Image is saved successfully."));
  } catch (error) {
    logFailure("savePicture", error);
    if (device.os === "ios")
      showSettingAlert("Access to photo library was denied. Please enable the access to Photos.");
  }
}

async function downloaded(url: string): Promise<string> {
  const path = files.temporaryPath("picture.jpg");
  await files.download({ url, path });
  return path;
}
