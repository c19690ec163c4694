import type { SocketPacket } from "@/chat/protocol/packet";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground, logFailure } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { NativeBridge } from "@/core/NativeBridge";
import type { PushPayload } from "@/core/notifications/tapRecord";
import { pickFields } from "@/core/pickFields";
import { fillInitiator } from "@/core/text/initiatorPlaceholder";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import { isSameRecord } from "@/navigation/sameRecord";
import { device } from "@/platform/device";
import { localNotifications } from "@/platform/localNotifications";

const DEFAULT_DELAY_SECONDS = 60;

const notificationOf = (title: string, message: string, data: PushPayload = {}) => ({
  title,
  message,
  data,
  badge: 1,
  channelId: Constant.NOTIFICATION_CHANNEL_ID,
});

export function createLocalPushNotification(title: string, message: string, data?: PushPayload): void {
  inBackground("local notification", () => localNotifications.show(notificationOf(title, message, data)));
}

export function createScheduleLocalPushNotification(
  title: string,
  message: string,
  data?: PushPayload,
  seconds?: number,
): void {
  inBackground("scheduled notification", () =>
    localNotifications.schedule(notificationOf(title, message, data), seconds || DEFAULT_DELAY_SECONDS),
  );
}

/** Removes the shown and the scheduled notifications, and clears the app's badge. */
export async function cancelAllLocalPushNotification(): Promise<void> {
  try {
    await localNotifications.cancelAll();
    if (device.os === "ios" && (await localNotifications.getBadge()) < 1) return;
    await Promise.all([localNotifications.setBadge(0), NativeBridge.clearNotificationBadgeCount()]);
  } catch (error) {
    logFailure("cancelling notifications", error);
  }
}

/** What a tap needs to open the packet's room. The rest, its id too, can be megabytes, and phones refuse those. */
const TAP_FIELDS = ["From", "CommunityID", "TopicID"];

/** Notifies of a chat packet. */
export function scheduleChatLocalNotification(
  text: string,
  packet: SocketPacket,
  { displayName, socketType, category }: { displayName: string; socketType: number; category: string },
): void {
  const title = translate("zarnel");
  const body = fillInitiator(text, displayName);
  createLocalPushNotification(title, body, {
    ...pickFields(packet, TAP_FIELDS),
    body,
    category,
    displayName,
    title,
    socketType,
    isLocalNotification: true,
  });
}

/** Whether the member is looking at this chat room. A chatbot's can have the number of a talk. */
export function isRoomInView(room: RouteParams["GroupTalkChatView"]): boolean {
  const screen = NavigationService.currentScreen();
  return (
    AppSession.getInstance().appStateChange !== "background" &&
    screen?.name === "GroupTalkChatView" &&
    isSameRecord(screen.name, screen.params, room)
  );
}
