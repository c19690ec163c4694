import { device } from "@/platform/device";
import { localNotifications } from "@/platform/localNotifications";
import { createTurns } from "@/platform/support/turns";
import { systemBars } from "@/platform/systemBars";
import { asRecord, isRecord } from "./json";
import type { PushPayload } from "./notifications/tapRecord";
import { getAsyncStorageData, getStoredText, storeAsyncStorageData } from "./storage";

const PUSH_LIST_KEY = "zr_pushNotificationList";
const BADGE_COUNT_KEY = "zr_notificationBadgeCount";
const LAST_TAPPED_KEY = "zr_notificationLastTappedId";

// Pushes come in bursts, and each one reads a stored value, changes it and writes it back.
const inTurn = createTurns();

async function readPushList(): Promise<PushPayload[]> {
  const stored = await getAsyncStorageData(PUSH_LIST_KEY);
  return Array.isArray(stored) ? stored.filter(isRecord) : [];
}

const readBadgeCount = async () => Number(await getStoredText(BADGE_COUNT_KEY)) || 0;

async function writeBadgeCount(count: number): Promise<void> {
  await storeAsyncStorageData(BADGE_COUNT_KEY, count || undefined);
  // Not every launcher can show a badge.
  await localNotifications.setBadge(count).catch(() => {});
}

/** What the app keeps on the phone's side: it outlives a launch and works without a screen. */
export const NativeBridge = {
  /** Keeps a push message's data, given as JSON text, until the app next comes to the front. */
  storePushNotificationListWithResolver: (data: string) =>
    inTurn(async () => storeAsyncStorageData(PUSH_LIST_KEY, [...(await readPushList()), asRecord(data)])),
  /** The kept data as JSON text of a list. */
  retrievePushNotificationListWithResolver: () => inTurn(async () => JSON.stringify(await readPushList())),
  /** Removes the oldest `count` entries, or all. What arrived since the list was read can so be kept. */
  clearPushNotificationList: (count = Number.POSITIVE_INFINITY) =>
    inTurn(async () => {
      const rest = (await readPushList()).slice(count);
      return storeAsyncStorageData(PUSH_LIST_KEY, rest.length > 0 ? rest : undefined);
    }),

  /** Raises the count on the app's icon by one, and gives it. */
  applyNotificationBadgeCount: () =>
    inTurn(async () => {
      const count = (await readBadgeCount()) + 1;
      await writeBadgeCount(count);
      return count;
    }),
  getNotificationBadgeCount: () => inTurn(readBadgeCount),
  clearNotificationBadgeCount: () => inTurn(() => writeBadgeCount(0)),

  getNotificationLastTappedID: () => getStoredText(LAST_TAPPED_KEY),
  setNotificationLastTappedID: (id: string) => storeAsyncStorageData(LAST_TAPPED_KEY, id),

  /** The colour of the Android window behind the app's views; "" clears it. */
  async saveActivityBackgroundColor(color: string): Promise<void> {
    if (device.os === "android") await systemBars.setWindowColor(color);
  },
};
