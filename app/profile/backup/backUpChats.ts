/*
 * Gathers the chat database and the media in a work folder, zips them with a password, uploads the
 * zip and records it on the server. The order matters: the record is what makes a zip the member's
 * backup, so it is written last. The sign-in is noted at the start and checked before and after
 * the upload, so a logout during the copying or the upload ends the run before the record.
 */
import { exportDatabase } from "@/chat/database/chatDatabase";
import { assertSignedIn, currentSignIn } from "@/chat/engine/signIn";
import { AppSession } from "@/core/AppSession";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { writeLog } from "@/core/debugLog";
import {
  BACKUP_ZIP,
  copyBackupItem,
  DATABASE_COPY,
  MEDIA_FOLDERS,
  WORK_FOLDER,
} from "@/core/files/backupFolder";
import { deleteFileFromPath } from "@/core/files/localFiles";
import { FileUploadServletCateogry, retrieveUploadFileName, uploadImageToServer } from "@/core/files/upload";
import { asRecord, asText } from "@/core/json";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { WebServiceURL } from "@/core/WebServiceURL";
import { files } from "@/platform/files";
import { zip } from "@/platform/zip";
import { type BackupSetting, recordBackup } from "./api";
import { type ShowProgress, withOverlayProgress } from "./overlayProgress";
import { buildBackupZipPassword } from "./zipPassword";

const PROGRESS_INTERVAL_MS = 200;

/** Names the step that failed in the debug log. The run still fails. */
const logged =
  (step: string) =>
  (error: unknown): never => {
    writeLog(`${step} ${error}`);
    // Thrown on, so that `catch(logged(...))` never turns a failure into a value.
    throw error;
  };

async function uploadZip(email: string, showProgress: ShowProgress): Promise<string> {
  if (AppSession.getInstance().internetIsOffline) throw new Error("The phone is offline");
  const { body } = await withOverlayProgress(showProgress, PROGRESS_INTERVAL_MS, (onProgress) =>
    uploadImageToServer(
      { path: BACKUP_ZIP, type: "application/zip", fileName: `${email}.zip` },
      FileUploadServletCateogry.CHAT_BACKUP,
      { url: WebServiceURL.BACKUP_CHAT_URL, keepAsIs: true, onProgress },
    ),
  );
  const { response, result } = asRecord(body);
  // False for a refusal, and without a name when the result holds none; either ends in the error
  // below.
  const storedName = response === "00000" && retrieveUploadFileName(asText(result));
  // Recording an empty name would erase the previous backup.
  if (!storedName) throw new Error("The upload was refused");
  return storedName;
}

/**
 * Zips the chat database and its media, uploads them and gives the new record; nothing when the server
 * refused it. Any other failure rejects. The previous backup stays the recorded one until the last step.
 */
export async function backUpChats(
  { userKey }: BackupSetting,
  showProgress: ShowProgress,
): Promise<BackupSetting | undefined> {
  const signIn = currentSignIn();
  const email = getMyEmailAddress();
  // Removed first, or leftovers of an earlier run would go into the zip.
  await files.remove(WORK_FOLDER);
  await files.makeDir(WORK_FOLDER);
  await exportDatabase(DATABASE_COPY);
  for (const { live, copy } of MEDIA_FOLDERS) await copyBackupItem(live, copy);

  // Goes into the password and, at the end, into the record: the password can be rebuilt only from
  // the same text.
  const backupUserDate = getCurrentUTCDateString();
  await zip.pack(WORK_FOLDER, BACKUP_ZIP, buildBackupZipPassword(email, userKey, backupUserDate));
  const backupFileSize = (await files.stat(BACKUP_ZIP).catch(logged("[BACKUP] file stat error:")))?.size;
  if (!backupFileSize) throw new Error("The zip is empty");

  assertSignedIn(signIn);
  const backupFileName = await uploadZip(email, showProgress).catch(logged("[BACKUP] upload file failed:"));
  // A logout may have come while the upload was under way.
  assertSignedIn(signIn);
  await deleteFileFromPath(BACKUP_ZIP);
  return recordBackup({ backupFileName, backupFileSize, backupUserDate }, userKey).catch(
    logged("[BACKUP] saveSetting error:"),
  );
}
