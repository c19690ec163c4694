import { inBackground } from "@/core/debugLog";
import { device } from "@/platform/device";
import { huaweiPush } from "@/platform/huaweiPush";
import { localNotifications } from "@/platform/localNotifications";
import { push } from "@/platform/push";
import {
  handleHuaweiNotificationOpened,
  handleLaunchNotification,
  handleLocalNotificationTap,
} from "./notificationTaps";
import {
  handleFirebaseBackgroundMessage,
  handleFirebaseForegroundMessage,
  handleHuaweiBackgroundMessage,
} from "./pushMessages";

/** To be called as the script loads: Android runs these without ever mounting the root. */
export function registerBackgroundPushHandlers(): void {
  if (device.os !== "android") return;
  inBackground("Firebase background hook", () => push.setBackgroundHandler(handleFirebaseBackgroundMessage));
  inBackground("Huawei background hook", () =>
    huaweiPush.registerHeadlessTask(handleHuaweiBackgroundMessage),
  );
}

let isSubscribed = false;

/** Android can mount the root several times in one script; the subscriptions outlive it, so they are made once. */
export function registerNotificationOpenHooks(): void {
  inBackground("launch notification", handleLaunchNotification);
  if (isSubscribed) return;
  isSubscribed = true;

  inBackground("tap hook", () =>
    localNotifications.onTap((tap) => inBackground("tap", () => handleLocalNotificationTap(tap))),
  );
  inBackground("Firebase foreground hook", () => push.onMessage(handleFirebaseForegroundMessage));
  if (device.os === "android") {
    inBackground("Huawei tap hook", () =>
      huaweiPush.onNotificationOpened((event) =>
        inBackground("tap", () => handleHuaweiNotificationOpened(event)),
      ),
    );
  }
}
