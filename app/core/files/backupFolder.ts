import { Constant, Database } from "@/core/Constant";
import { files } from "@/platform/files";
import { getAbsoluePathForFilePath } from "./localFiles";

/** Holds what the zip holds. It stays after a run, and the next run starts by deleting it. */
export const WORK_FOLDER = getAbsoluePathForFilePath("/BackupDB");
export const BACKUP_ZIP = getAbsoluePathForFilePath("/BackupDB.zip");
export const DOWNLOADED_ZIP = getAbsoluePathForFilePath("/BackupChat.zip");
export const DATABASE_COPY = `${WORK_FOLDER}/${Database.FILE_NAME}`;

export const MEDIA_FOLDERS = [
  { live: getAbsoluePathForFilePath(Constant.ZR_CHAT_PATH), copy: `${WORK_FOLDER}/Chat` },
  { live: getAbsoluePathForFilePath(Constant.ZR_CONTACT_IMAGE_PATH), copy: `${WORK_FOLDER}/Contact` },
];

/** They hold a member's chats in the clear, so none may outlast the member's time on this phone. */
export async function removeBackupFiles(): Promise<void> {
  for (const path of [WORK_FOLDER, BACKUP_ZIP, DOWNLOADED_ZIP]) await files.remove(path);
}

/**
 * Copies a folder. One that is missing is skipped, and so is a file of its name. Files of the same name are replaced, and
 * others in the destination stay.
 */
export async function copyBackupItem(source: string, destination: string): Promise<void> {
  if ((await files.stat(source))?.isDirectory) await files.copy(source, destination);
}
