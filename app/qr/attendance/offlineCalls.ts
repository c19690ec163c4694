import {
  cancelAllLocalPushNotification,
  createScheduleLocalPushNotification,
} from "@/chat/engine/notifications/localNotifications";
import { AppSession } from "@/core/AppSession";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { isRecord } from "@/core/json";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { retrieveToken } from "@/core/user/tokens";
import { createTurns } from "@/platform/support/turns";
import { wholeWithin } from "@/platform/support/wholeWithin";
import { callScanPrambAPI } from "@/qr/model/attendance/callScanPrambAPI";

const DEFAULT_REMINDER_INTERVAL_MS = 3_600_000;
const DEFAULT_REMINDER_COUNT = 3;
/** iOS keeps no more than 64 scheduled notifications. */
const MOST_REMINDERS = 50;

export interface ScanPrambOfflineCall {
  /** As built at the time of the scan, with the member's address and the request token of that time. */
  apiURL: string;
  /** The encoded record, which no two entries share. */
  data: string;
}

// Two lines of turns, so that a scan can be queued while a replay waits for the server.
const changeInTurn = createTurns();
const replayInTurn = createTurns();

/** The records of scans that wait for the server's first answer, which no replay sends as well. */
const underWay = new Set<string>();

const isCall = (value: unknown): value is ScanPrambOfflineCall =>
  isRecord(value) && typeof value.apiURL === "string";

async function readQueue(): Promise<ScanPrambOfflineCall[]> {
  const stored = await getAsyncStorageData(Constant.SCAN_PRAMB_OFFLINE_CALLS);
  return Array.isArray(stored) ? stored.filter(isCall) : [];
}

/** A change adds calls or removes them, or else nothing is written. */
const changeQueue = (change: (queue: ScanPrambOfflineCall[]) => ScanPrambOfflineCall[]) =>
  changeInTurn(async () => {
    const queue = await readQueue();
    const changed = change(queue);
    if (changed.length !== queue.length)
      await storeAsyncStorageData(Constant.SCAN_PRAMB_OFFLINE_CALLS, changed);
  });

/** Those of a session that has expired wait for its member, whoever signs in before. */
const isOwn = ({ apiURL }: ScanPrambOfflineCall) =>
  apiURL.includes(`&uid=${encodeURIComponent(AppSession.getInstance().userEmailAddress)}&`);

/** Other members' scans stay. */
export const forgetOwnScans = () => changeQueue((queue) => queue.filter((call) => !isOwn(call)));

const waitingCalls = async (): Promise<ScanPrambOfflineCall[]> =>
  (await readQueue()).filter((call) => isOwn(call) && !underWay.has(call.data));

/** Replaces all of the app's local notifications by reminders that count from now. */
async function setupOfflineQRPushScheduler(): Promise<void> {
  const interval = Number(
    getUserProfileConfigListValueWith("QRPushScheduler") || DEFAULT_REMINDER_INTERVAL_MS,
  );
  const count = Number(getUserProfileConfigListValueWith("QRPushSchedulerCount") || DEFAULT_REMINDER_COUNT);
  const last = wholeWithin(count, 0, MOST_REMINDERS);
  await cancelAllLocalPushNotification();
  const message = translate("Please launch zarnel to submit offline record");
  for (let nth = 1; nth <= last; nth++)
    createScheduleLocalPushNotification(translate("zarnel"), message, {}, (interval * nth) / 1000);
}

/** The server's answer, or nothing when the call did not go through and stays in the queue. */
async function sendQROfflineData(call: ScanPrambOfflineCall): Promise<string | undefined> {
  // Its member can have signed out while the phone was looking for its position.
  if (!isOwn(call)) return undefined;
  const { apiURL, data } = call;
  // The token of the time of the scan ends with its session.
  const { token } = AppSession.getInstance();
  const url = apiURL.replace(/&token=[^&]*/, () => `&token=${token}`);
  const answer = await callScanPrambAPI(url).catch(() => undefined);
  if (answer?.status !== 200) return undefined;
  await changeQueue((queue) => queue.filter((call) => call.data !== data));
  return answer.data;
}

const addScanPrambOfflineCall = (call: ScanPrambOfflineCall) =>
  changeQueue((queue) => (queue.some(({ data }) => data === call.data) ? queue : [...queue, call]));

/**
 * Sends a scan's call, unless the phone is offline, and gives the server's answer if there is one. The call is queued
 * first: the app or the session can end before the answer, and a logout has to find it.
 */
export async function recordAttendance(
  call: ScanPrambOfflineCall,
  isOffline: boolean,
): Promise<string | undefined> {
  underWay.add(call.data);
  await addScanPrambOfflineCall(call);
  const answer = isOffline ? undefined : await sendQROfflineData(call);
  underWay.delete(call.data);
  if (answer === undefined && (await waitingCalls()).length > 0) await setupOfflineQRPushScheduler();
  return answer;
}

/** The end of a replay, on the queue as it stands by then. */
async function proceedNext(): Promise<void> {
  if ((await waitingCalls()).length > 0) return setupOfflineQRPushScheduler();
  await cancelAllLocalPushNotification();
  showAlert(translate("Your offline record is sent !"));
}

/** Sends the queued calls again. Replays take turns, so that none sends what another is sending. */
export const processQROfflineData = (): Promise<void> =>
  replayInTurn(async () => {
    const session = AppSession.getInstance();
    const { identity } = session;
    const calls = await waitingCalls();
    if (calls.length === 0) return;
    if (session.internetIsOffline) return setupOfflineQRPushScheduler();

    // A session that has just begun may have none yet.
    if (!session.token) await retrieveToken();
    await Promise.all(calls.map(sendQROfflineData));
    // Whoever is signed in by now need not hear of it.
    if (session.identity === identity) await proceedNext();
  });
