import { isPlainName } from "@/chat/protocol/mediaNames";
import { AppSession } from "@/core/AppSession";
import { logFailure } from "@/core/debugLog";
import { fetchUnaskedPicture } from "@/core/files/download";
import {
  checkIsFilePathExist,
  getAbsoluePathForFilePath,
  retrieveUserAvatarLocalFilePath,
} from "@/core/files/localFiles";
import { checkIsBase64 } from "@/core/text/textChecks";
import { files } from "@/platform/files";
import { getContactByJID, updateAvatarByJID } from "./contactStore";

const hasPicture = (email: string) =>
  checkIsFilePathExist(getAbsoluePathForFilePath(retrieveUserAvatarLocalFilePath(email)));

/**
 * Stores the picture that a user has now, given as Base64 data or by its name on the server, and points the contact
 * at it. The same one is fetched once.
 */
export function downloadUserAvatar(email: string, avatar: string | null | undefined): Promise<void> {
  if (!avatar || !isPlainName(email)) return Promise.resolve();
  const { avatarTransfers: transfers } = AppSession.getInstance();
  const earlier = transfers.get(email);
  if (earlier?.avatar === avatar) return earlier.end;

  // False once the user has changed it again, or the member has logged out.
  const isWanted = () => AppSession.getInstance().avatarTransfers.get(email)?.end === end;
  // An earlier picture that took longer would replace this one.
  const end: Promise<void> = Promise.resolve(earlier?.end).then(async () => {
    if (!isWanted()) return;
    await storeAvatar(email, avatar).catch((error) => logFailure("downloadUserAvatar", error));
    if (isWanted()) transfers.delete(email);
  });
  transfers.set(email, { avatar, end });
  return end;
}

async function storeAvatar(email: string, avatar: string): Promise<void> {
  const path = retrieveUserAvatarLocalFilePath(email);
  const { fetchedAvatars } = AppSession.getInstance();
  if (fetchedAvatars.get(email) !== avatar || !(await hasPicture(email))) {
    if (checkIsBase64(avatar)) await files.writeBase64(getAbsoluePathForFilePath(path), avatar);
    else await fetchUnaskedPicture(avatar, path);
    fetchedAvatars.set(email, avatar);
  }
  await updateAvatarByJID(email, path);
}

/** For a view that lacks a user's picture. The name may be an older picture's; by default it is the contact's. */
export async function fetchMissingAvatar(email: string, serverName?: string | null): Promise<void> {
  if (await hasPicture(email)) return;
  const name = serverName ?? (await getContactByJID(email))?.originalAvatarFileName;
  await (AppSession.getInstance().avatarTransfers.get(email)?.end ?? downloadUserAvatar(email, name));
}
