import { importDatabase } from "@/chat/database/chatDatabase";
import { assertSignedIn, currentSignIn } from "@/chat/engine/signIn";
import {
  copyBackupItem,
  DATABASE_COPY,
  DOWNLOADED_ZIP,
  MEDIA_FOLDERS,
  WORK_FOLDER,
} from "@/core/files/backupFolder";
import { getFileServletURL } from "@/core/files/mediaURL";
import { objToQueryString } from "@/core/links/queryString";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { files } from "@/platform/files";
import { zip } from "@/platform/zip";
import type { BackupSetting } from "./api";
import { type ShowProgress, withOverlayProgress } from "./overlayProgress";
import { buildBackupZipPassword } from "./zipPassword";

const PROGRESS_INTERVAL_MS = 250;

/** Puts the recorded backup back on the phone. Nothing is replaced until the whole zip has been unpacked. */
export async function restoreChats(
  { backupFileName, backupUserDate, userKey }: BackupSetting,
  showProgress: ShowProgress,
): Promise<void> {
  const signIn = currentSignIn();
  // The web server's servlet hands out what the backup host took in.
  const url = `${getFileServletURL()}?${objToQueryString({ type: "download", name: backupFileName })}`;
  await withOverlayProgress(showProgress, PROGRESS_INTERVAL_MS, (onProgress) =>
    files.download({ url, path: DOWNLOADED_ZIP, onProgress }),
  );

  assertSignedIn(signIn);
  await files.remove(WORK_FOLDER);
  const password = backupUserDate
    ? buildBackupZipPassword(getMyEmailAddress(), userKey, backupUserDate)
    : undefined;
  await zip.unpack(DOWNLOADED_ZIP, WORK_FOLDER, password);

  assertSignedIn(signIn);
  // The database goes first: a damaged one is refused before any media has been touched.
  if (await files.exists(DATABASE_COPY)) await importDatabase(DATABASE_COPY);
  for (const { live, copy } of MEDIA_FOLDERS) {
    assertSignedIn(signIn);
    await copyBackupItem(copy, live);
  }
}
