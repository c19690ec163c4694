import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { objToQueryString } from "@/core/links/queryString";
import { getMyEmailAddress } from "@/core/user/currentUser";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { files } from "@/platform/files";
import { createTurns } from "@/platform/support/turns";
import {
  getAbsoluePathForFilePath,
  getFileBase64FromFilePath,
  retrieveUserAvatarLocalFilePath,
} from "./localFiles";
import { getFileServletURL } from "./mediaURL";

export class TooLargeError extends Error {}

/**
 * Saves a stored file under the documents folder. On any failure, and once the member has logged out, it
 * rejects and leaves the target as it was. A file of more than `maxBytes` is given up with a `TooLargeError`.
 */
export async function callZRDownloadImage(
  name: string,
  relativePath: string,
  maxBytes = Number.POSITIVE_INFINITY,
): Promise<void> {
  const session = AppSession.getInstance();
  const { identity } = session;
  const isWanted = () => session.identity === identity;
  const givenUp = new AbortController();
  let isTooLarge = false;
  try {
    await files.download({
      isWanted,
      url: `${getFileServletURL()}?${objToQueryString({ type: "download", name })}`,
      path: getAbsoluePathForFilePath(relativePath),
      signal: givenUp.signal,
      onProgress(received, total) {
        isTooLarge = Math.max(received, total) > maxBytes;
        // The next member's files would wait for this one.
        if (isTooLarge || !isWanted()) givenUp.abort();
      },
    });
  } catch (error) {
    throw isTooLarge ? new TooLargeError(`${name} is too large`) : error;
  }
}

/** What comes unasked. Members must not be able to use up each other's data; the rest waits for a tap. */
const UNASKED_BYTES = 16 * 1024 * 1024;

/** By their names on the server. */
const knownLargeFiles = new Set<string>();

/**
 * Makes a line for files that other members' messages or profiles name. Each is saved in its turn, and not when it is
 * large.
 */
function createUnaskedLine(places: number) {
  const inTurn = createTurns(places);
  return (name: string, relativePath: string): Promise<void> => {
    const session = AppSession.getInstance();
    const { identity } = session;
    return inTurn(async () => {
      if (session.identity !== identity) throw new Error("The member has logged out");
      if (knownLargeFiles.has(name)) throw new TooLargeError(`${name} waits for a tap`);
      await callZRDownloadImage(name, relativePath, UNASKED_BYTES).catch((error) => {
        if (error instanceof TooLargeError) knownLargeFiles.add(name);
        throw error;
      });
    });
  };
}

// Android loads five files of a server at a time, and one that waits behind them for a minute would be given up for
// good. Users' pictures are small: they must not wait behind a backlog of videos, and soon make room for what the
// member asks for.
export const fetchUnaskedFile = createUnaskedLine(3);
export const fetchUnaskedPicture = createUnaskedLine(2);

export async function callDownloadUserAvatar(
  jid: string,
  name: string,
  relativePath: string,
): Promise<{ jid: string; relativePath: string }> {
  await callZRDownloadImage(name, relativePath);
  return { jid, relativePath };
}

/** A community picture as Base64, downloaded on first use. Gives nothing when it cannot be had. */
export async function callZRGetImage(
  id: string | number,
  name: string,
  prefix?: string,
): Promise<string | undefined> {
  const extension = name.split(".")[1] ?? "";
  const path = `${Constant.ZR_COMMUNITY_IMAGE_PATH}${prefix ? `${prefix}_` : ""}${id}.${extension}`;
  const read = () => getFileBase64FromFilePath(path);
  return read()
    .catch(() => callZRDownloadImage(name, path).then(read))
    .catch(() => undefined);
}

/** Brings the contact folder, where the chat screens look, up to the member's own avatar or the lack of one. */
export function updateUserAvatar(profile: UserProfileInfo | undefined): void {
  const email = getMyEmailAddress();
  const path = retrieveUserAvatarLocalFilePath(email);
  inBackground("own avatar", async () => {
    if (profile?.avatar) await callDownloadUserAvatar(email, profile.avatar, path);
    else await files.remove(getAbsoluePathForFilePath(path));
  });
}
