import { Constant } from "@/core/Constant";
import { inBackground, logFailure } from "@/core/debugLog";
import { storeAsyncStorageData } from "@/core/storage";
import { callAPIUpdateDeviceToken } from "@/core/webService/commonCalls";
import { push } from "@/platform/push";
import type { PushPermission } from "@/platform/push/types";

/** At start and after a logout: asks unless notifications are allowed, and registers the token either way. */
export async function firebaseCheckFCMPermission(): Promise<void> {
  try {
    const permission = await push.permission();
    await recordPermission(permission);
    if (permission === "denied" || permission === "notDetermined")
      await recordPermission(await push.requestPermission());
    await registerToken();
  } catch (error) {
    logFailure("firebaseCheckFCMPermission", error);
  }
}

/** Whether notifications are permitted, as they are until the member refuses. Asks nothing. */
export async function checkFCMPermission(): Promise<boolean> {
  const isPermitted = await recordPermission(await push.permission());
  if (isPermitted) inBackground("push token", registerToken);
  return isPermitted;
}

/** Asks the member. A provisional grant does not count. */
export async function requestFCMPermission(): Promise<boolean> {
  const isGranted = (await push.requestPermission().catch(() => "denied")) === "authorized";
  if (isGranted) inBackground("push token", registerToken);
  return isGranted;
}

async function recordPermission(permission: PushPermission): Promise<boolean> {
  const isPermitted = permission !== "denied";
  await storeAsyncStorageData(Constant.ALLOW_NOTIFICATION_FLAG, isPermitted ? "Y" : "N");
  return isPermitted;
}

let stopWaiting = () => {};

async function registerToken(): Promise<void> {
  stopWaiting();
  stopWaiting = push.onToken((token) => inBackground("push token", () => sendToken(token)));
  await sendToken(await push.getToken());
}

async function sendToken(token: string): Promise<void> {
  if (!token) return;
  callAPIUpdateDeviceToken(token);
  await storeAsyncStorageData(Constant.FCM_TOKEN, token);
}
