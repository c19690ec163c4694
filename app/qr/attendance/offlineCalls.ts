import {
  cancelAllLocalPushNotification,
  createScheduleLocalPushNotification,
} from "@/chat/engine/notifications/localNotifications";
import { AppSession } from "@/core/AppSession";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { isRecord } from "@/core/json";
import { getAsyncStorageData, isLoggedIn, storeAsyncStorageData } from "@/core/storage";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { createTurns } from "@/platform/support/turns";
import { callScanPrambAPI } from "@/qr/model/attendance/callScanPrambAPI";

const DEFAULT_REMINDER_INTERVAL_MS = 3_600_000;
const DEFAULT_REMINDER_COUNT = 3;

export interface ScanPrambOfflineCall {
  /** As built at the time of the scan, with the request token of that time. */
  apiURL: string;
  /** The encoded record, which no two entries share. */
  data: string;
}

// Two lines of turns, so that a scan can be queued while a replay waits for the server.
const changeInTurn = createTurns();
const replayInTurn = createTurns();

const isCall = (value: unknown): value is ScanPrambOfflineCall =>
  isRecord(value) && typeof value.apiURL === "string";

const holds = (queue: ScanPrambOfflineCall[], call: ScanPrambOfflineCall) =>
  queue.some(({ data }) => data === call.data);

async function readQueue(): Promise<ScanPrambOfflineCall[]> {
  const stored = await getAsyncStorageData(Constant.SCAN_PRAMB_OFFLINE_CALLS);
  return Array.isArray(stored) ? stored.filter(isCall) : [];
}

const writeQueue = (queue: ScanPrambOfflineCall[]) =>
  storeAsyncStorageData(Constant.SCAN_PRAMB_OFFLINE_CALLS, queue);

/** Replaces all of the app's local notifications by reminders that count from now. */
async function setupOfflineQRPushScheduler(): Promise<void> {
  const interval = Number(
    getUserProfileConfigListValueWith("QRPushScheduler") || DEFAULT_REMINDER_INTERVAL_MS,
  );
  const count = Number(getUserProfileConfigListValueWith("QRPushSchedulerCount") || DEFAULT_REMINDER_COUNT);
  await cancelAllLocalPushNotification();
  const message = translate("Please launch zarnel to submit offline record");
  for (let nth = 1; nth <= count; nth++)
    createScheduleLocalPushNotification(translate("zarnel"), message, {}, (interval * nth) / 1000);
}

/** Resolves once the call is stored. */
export const addScanPrambOfflineCall = (call: ScanPrambOfflineCall): Promise<void> =>
  changeInTurn(async () => {
    // A call can fail long after its scan, and must not be left for the next member to send.
    if (!(await isLoggedIn())) return;
    const queue = await readQueue();
    if (!holds(queue, call)) await writeQueue([...queue, call]);
    await setupOfflineQRPushScheduler();
  });

/** The server's answer, or nothing when the call did not go through. */
export async function sendQROfflineData({ apiURL }: ScanPrambOfflineCall): Promise<string | undefined> {
  const answer = await callScanPrambAPI(apiURL).catch(() => undefined);
  return answer?.status === 200 ? answer.data : undefined;
}

/** The end of a replay, on the queue as it stands by then. */
async function proceedNext(tried: ScanPrambOfflineCall[], sent: ScanPrambOfflineCall[]): Promise<void> {
  const queue = await readQueue();
  const wasClearedByLogout = !tried.some((call) => holds(queue, call)) || !(await isLoggedIn());
  if (wasClearedByLogout) return;

  const left = queue.filter((call) => !holds(sent, call));
  await writeQueue(left);
  if (left.length > 0) return setupOfflineQRPushScheduler();
  await cancelAllLocalPushNotification();
  showAlert(translate("Your offline record is sent !"));
}

/** Sends the queued calls again. Replays take turns, so that none sends what another is sending. */
export const processQROfflineData = (): Promise<void> =>
  replayInTurn(async () => {
    const queue = await changeInTurn(readQueue);
    if (queue.length === 0) return;
    if (AppSession.getInstance().internetIsOffline) return changeInTurn(setupOfflineQRPushScheduler);

    const answers = await Promise.all(queue.map(sendQROfflineData));
    const sent = queue.filter((_, index) => answers[index] !== undefined);
    await changeInTurn(() => proceedNext(queue, sent));
  });
