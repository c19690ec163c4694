import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground, logFailure, withoutSecrets, writeLog } from "@/core/debugLog";
import { handlers } from "@/core/handlers";
import { asRecord, asText } from "@/core/json";
import { NativeBridge } from "@/core/NativeBridge";
import { getAsyncStorageData, isLoggedIn } from "@/core/storage";
import { fillInitiator } from "@/core/text/initiatorPlaceholder";
import { huaweiPush } from "@/platform/huaweiPush";
import type { HuaweiDataMessage } from "@/platform/huaweiPush/types";
import type { PushMessage } from "@/platform/push/types";

/** "HMSPushHeadlessTask": with no screen up, shows the message and keeps it for the next time there is one. */
export async function handleHuaweiBackgroundMessage({ data }: HuaweiDataMessage): Promise<void> {
  try {
    const payload = asRecord(data);
    const name = asText(payload.socketType ? asRecord(payload.msg).DisplayName : payload.displayName);
    await NativeBridge.storePushNotificationListWithResolver(data);
    await huaweiPush.showNotification({
      title: asText(payload.title),
      message: fillInitiator(asText(payload.body), name),
      // The ticker is the one field that comes back when the notification is tapped.
      ticker: data,
      number: await NativeBridge.applyNotificationBadgeCount(),
    });
  } catch (error) {
    logFailure("Huawei background message", error);
  }
}

/** The system has shown the notification already; the chat data in it is applied as if it came over the socket. */
export async function handleFirebaseBackgroundMessage({ data }: PushMessage): Promise<void> {
  if (!data) return;
  writeLog(`ENTRYPOINT BACKGROUNDMESSAGE: ${withoutSecrets(data)}`);
  try {
    if (!(await isLoggedIn())) return;
    // Started for this message alone, the script has not read back whose chats these are.
    const session = AppSession.getInstance();
    if (!session.userInfo) session.setUserInfo(await getAsyncStorageData(Constant.ZR_USER_PROFILE_INFO));
    await handlers.processSocketMessage?.(data, asText(data.socketType));
  } catch (error) {
    logFailure("background message", error);
  }
}

export function handleFirebaseForegroundMessage(message: PushMessage): void {
  writeLog(`ENTRYPOINT onMessage - remoteMessage:${withoutSecrets(message)}`);
  inBackground("foreground message", () =>
    handlers.didReceiveInAppNotification?.({ ...message, data: message.data ?? {} }),
  );
}

export function handleHuaweiForegroundMessage(message: HuaweiDataMessage): void {
  const data = asRecord(message.data);
  writeLog(`ENTRYPOINT HMS onMessage - remoteMessage:${withoutSecrets(data)}`);
  inBackground("foreground message", () => handlers.didReceiveInAppNotification?.({ data }));
}
