import { Constant } from "@/core/Constant";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";

/** The e-mail addresses of the authors blocked on this device. Signing out removes them. */
export async function readBlockList(): Promise<string[]> {
  const stored = await getAsyncStorageData(Constant.BLOCKED_USER_LIST);
  return Array.isArray(stored) ? stored.filter((entry) => typeof entry === "string") : [];
}

/** Changes the stored list, not a screen's older copy of it, and gives the new one. */
export async function setBlocked(author: string, blocked: boolean): Promise<string[]> {
  const others = (await readBlockList()).filter((entry) => entry !== author);
  const list = blocked ? [...others, author] : others;
  await storeAsyncStorageData(Constant.BLOCKED_USER_LIST, list);
  return list;
}
