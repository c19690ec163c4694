import { keyValueStore } from "@/platform/keyValueStore";
import { getUserAvatarURI } from "@/store/actions/avatar";
import { logOut, onUserResponse } from "@/store/actions/login";
import { setQuickAccessToChat, setSkipWelcome } from "@/store/actions/switches";
import { AppSession } from "./AppSession";
import { Constant } from "./Constant";
import { decodeStoredText, readStoredText, SECRET_KEYS, writeStoredValue } from "./storedValue";
import type { UserProfileInfo } from "./user/UserProfileInfo";

/**
 * Key → what reading it gives; any other key reads as `unknown`. Features may add rows, but mind
 * that a text which parses as JSON comes back parsed ("12" as 12): `getStoredText` avoids that.
 */
export interface StoredValues {
  [Constant.ZR_USER_ID]: string;
  [Constant.ZR_SESSION_ID]: string;
  [Constant.ZR_USER_PROFILE_INFO]: UserProfileInfo;
  [Constant.ZR_LOCALE_CODE]: string;
  [Constant.LOGIN_PARAM]: string;
  [Constant.FCM_TOKEN]: string;
  [Constant.CHAT_DATABASE_OWNER]: string;
  [Constant.LOGGED_IN]: boolean;
  [Constant.USER_DONE_INITIALIZE]: boolean;
}

type StoredValue<Key extends string> = Key extends keyof StoredValues ? StoredValues[Key] : unknown;

/** Gives nothing when the key is absent or the store fails. */
export async function getAsyncStorageData<Key extends string>(
  key: Key,
): Promise<StoredValue<Key> | undefined> {
  const text = await readStoredText(key).catch(() => undefined);
  return text === undefined ? undefined : (decodeStoredText(key, text) as StoredValue<Key>);
}

/** The text exactly as it is stored, or "". */
export async function getStoredText(key: string): Promise<string> {
  return (await readStoredText(key).catch(() => undefined)) ?? "";
}

/** The stored texts, not decoded, in the order of the keys. Gives nothing when the store fails. */
export async function multiGetAsyncStorageData(
  keys: readonly string[],
): Promise<(readonly [key: string, text: string | undefined])[] | undefined> {
  return Promise.all(keys.map(async (key) => [key, await readStoredText(key)] as const)).catch(
    () => undefined,
  );
}

/** No value removes the key. Storing the profile also hands it to the session and the state store. */
export async function storeAsyncStorageData(key: string, value: unknown): Promise<boolean> {
  try {
    if (key === Constant.ZR_USER_PROFILE_INFO)
      publishProfile((value ?? undefined) as UserProfileInfo | undefined);
  } catch {
    return false;
  }
  return writeStoredValue(key, value);
}

function publishProfile(profile: UserProfileInfo | undefined): void {
  const session = AppSession.getInstance();
  session.dispatch(onUserResponse({ data: profile ?? {}, sessionId: session.sessionId }));
  session.dispatch(getUserAvatarURI(profile ?? {}));
  session.setUserInfo(profile);
}

export async function removeAsyncStorageData(keys: string | readonly string[]): Promise<boolean> {
  const removed = await Promise.all([keys].flat().map((key) => writeStoredValue(key, undefined)));
  return removed.every(Boolean);
}

/** Removes every key but the kept ones, and logs the state store out. */
export async function clearAllAsyncStorageData(keptKeys: readonly string[] = []): Promise<void> {
  const storedKeys = await keyValueStore.getAllKeys().catch(() => []);
  await removeAsyncStorageData([...SECRET_KEYS, ...storedKeys].filter((key) => !keptKeys.includes(key)));

  const session = AppSession.getInstance();
  session.dispatch(logOut());
  session.dispatch(setSkipWelcome(false));
  session.dispatch(setQuickAccessToChat(false));
}

export async function isLoggedIn(): Promise<boolean> {
  return Boolean(await getAsyncStorageData(Constant.LOGGED_IN));
}
