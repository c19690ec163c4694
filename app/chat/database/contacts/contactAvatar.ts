import { isPlainName } from "@/chat/protocol/mediaNames";
import { logFailure } from "@/core/debugLog";
import { callDownloadUserAvatar } from "@/core/files/download";
import { getAbsoluePathForFilePath, retrieveUserAvatarLocalFilePath } from "@/core/files/localFiles";
import { checkIsBase64 } from "@/core/text/textChecks";
import { files } from "@/platform/files";
import { updateAvatarByJID } from "./contactStore";

// Every row of a room asks for its sender's picture, and one transfer serves them all.
const transfers = new Map<string, Promise<void>>();

/** Stores a user's picture, given as Base64 data or by its name on the server, and points the contact at it. */
export function downloadUserAvatar(email: string, avatar: string | null | undefined): Promise<void> {
  if (!avatar || !isPlainName(email)) return Promise.resolve();
  const key = `${email} ${avatar}`;
  const transfer =
    transfers.get(key) ??
    storeAvatar(email, avatar)
      .catch((error) => logFailure("downloadUserAvatar", error))
      .finally(() => transfers.delete(key));
  transfers.set(key, transfer);
  return transfer;
}

async function storeAvatar(email: string, avatar: string): Promise<void> {
  const path = retrieveUserAvatarLocalFilePath(email);
  if (checkIsBase64(avatar)) await files.writeBase64(getAbsoluePathForFilePath(path), avatar);
  else await callDownloadUserAvatar(email, avatar, path);
  await updateAvatarByJID(email, path);
}
