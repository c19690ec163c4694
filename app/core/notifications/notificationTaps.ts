import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground, withoutSecrets, writeLog } from "@/core/debugLog";
import { hasHuaweiServices } from "@/core/device/HasHms";
import { eventBus } from "@/core/eventBus";
import { handlers } from "@/core/handlers";
import { asRecord } from "@/core/json";
import { NativeBridge } from "@/core/NativeBridge";
import { device } from "@/platform/device";
import type { HuaweiOpenedEvent } from "@/platform/huaweiPush/types";
import { localNotifications } from "@/platform/localNotifications";
import type { NotificationTap } from "@/platform/localNotifications/types";
import type { TapRecord } from "./tapRecord";

/** The tab host takes the tap from the bus when it is mounted, and from the session when it mounts later. */
function announce(tap: TapRecord): void {
  AppSession.getInstance().setfcmNotificationData(tap);
  eventBus.emit(Constant.HANDLE_FCM_NOTIFICATION, tap);
}

const clearTray = () => inBackground("clearing notifications", handlers.cancelAllLocalPushNotification);

let lastSeenId: string | undefined;

/**
 * One tap can be reported by two paths at once, and Android reports the launching tap again when it
 * restores the app. The first needs the id in memory, the second in storage.
 */
async function isFirstReport(id: string): Promise<boolean> {
  if (id === lastSeenId) return false;
  lastSeenId = id;
  if (device.os !== "android") return true;
  if (id === (await NativeBridge.getNotificationLastTappedID())) return false;
  await NativeBridge.setNotificationLastTappedID(id);
  return true;
}

async function routeOnce(tap: NotificationTap): Promise<void> {
  if (!(await isFirstReport(tap.id))) return;
  clearTray();
  announce({ ...tap, userInteraction: true });
}

export function handleLocalNotificationTap(tap: NotificationTap): Promise<void> {
  writeLog(`ENTRYPOINT NOTIFICATION:${withoutSecrets(tap)}`);
  return routeOnce(tap);
}

export async function handleLaunchNotification(): Promise<void> {
  const tap = await localNotifications.launchTap();
  writeLog(`ENTRYPOINT Notification caused app to open from quit state: ${withoutSecrets(tap)}`);
  if (tap) await routeOnce(tap);
}

export async function handleHuaweiNotificationOpened(event: HuaweiOpenedEvent): Promise<void> {
  if (!(await hasHuaweiServices())) return;
  writeLog(`ENTRYPOINT onNotificationOpenedApp${withoutSecrets(event)}`);

  const { id, ticker, userInteraction, userInfo = {} } = event.extras?.notification ?? {};
  if (ticker) announce({ data: asRecord(ticker), userInteraction: true });
  else if (userInteraction && (id === undefined || (await isFirstReport(id)))) announce({ data: userInfo });
  clearTray();
}
