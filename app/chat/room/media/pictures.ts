import { getAllImageMessageByChatSeqId } from "@/chat/database/messages/messageReads";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { showAlert } from "@/core/alerts";
import { logFailure } from "@/core/debugLog";
import { requestWriteExternalFilePermission, showSettingAlert } from "@/core/device/permissions";
import { translate } from "@/core/i18n/translate";
import { device } from "@/platform/device";
import { files } from "@/platform/files";
import { gallery } from "@/platform/gallery";
import { getChatFilePath, shownPictureName } from "./chatFiles";

export const mediaMessageOnError = (room: ChatRoom, messageId: string) =>
  room.history.change(messageId, () => ({ loadingError: true }));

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
