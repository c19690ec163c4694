/*
 * Connects to Huawei's native modules and the device events they send. A tap that started the app
 * is asked for separately, and a flag shared by all subscriptions keeps it from being reported
 * twice.
 */
import { AppRegistry, DeviceEventEmitter } from "react-native";
import { huawei } from "@/platform/vendors/huawei";
import type { HuaweiDataMessage, HuaweiPush } from "./types";

let launchReported = false;

export const huaweiPush: HuaweiPush = {
  // Both a missing module and an answer without a result end as ""; a rejected call still rejects.
  getToken: async () => (await huawei.HmsPushInstanceId?.getToken(""))?.result ?? "",
  onMessage(listener) {
    const subscription = DeviceEventEmitter.addListener(
      "REMOTE_DATA_MESSAGE_RECEIVED",
      (event: { msg: HuaweiDataMessage }) => listener(event.msg),
    );
    return () => subscription.remove();
  },
  registerHeadlessTask: (task) => AppRegistry.registerHeadlessTask("HMSPushHeadlessTask", () => task),
  async showNotification(notification) {
    await huawei.HmsLocalNotification?.localNotification({
      ...notification,
      number: `${notification.number}`,
    });
  },
  onNotificationOpened(listener) {
    const subscription = DeviceEventEmitter.addListener("NOTIFICATION_OPENED_EVENT", (event) => {
      // From here on, an answer from `getInitialNotification` that is still on its way is not
      // passed on as a second opening.
      launchReported = true;
      listener(event);
    });
    // The event for a tap that started the app may have fired before anyone listened.
    huawei.HmsPushMessaging?.getInitialNotification().then(
      ({ result }) => {
        if (result?.extras && !launchReported) listener(result);
        launchReported = true;
      },
      () => {},
    );
    return () => subscription.remove();
  },
};
