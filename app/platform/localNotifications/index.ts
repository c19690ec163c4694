/*
 * Posts, schedules and cancels notifications on a phone, and brings taps on them into one form.
 * Taps come from two sources: expo-notifications for local ones and Firebase messaging for pushes.
 * A tap can turn up both as the launch and as an event, so both routes share one set of reported
 * ids, and the first to see an id reports it.
 */
import { getInitialNotification, onNotificationOpenedApp } from "@react-native-firebase/messaging";
import * as Notifications from "expo-notifications";
import { device } from "@/platform/device";
import type { PushMessage } from "@/platform/push/types";
import { createListeners } from "@/platform/support/listeners";
import { wholeWithin } from "@/platform/support/wholeWithin";
import { firebaseMessaging } from "@/platform/vendors/firebase";
import { huawei } from "@/platform/vendors/huawei";
import type { LocalNotification, LocalNotifications, NotificationTap } from "./types";

const YEAR_SECONDS = 366 * 86_400;

const isPush = ({ request: { trigger } }: Notifications.Notification) =>
  trigger !== null && "type" in trigger && trigger.type === "push";

// The app words a notification of its own for a push that arrives while it is in front.
Notifications.setNotificationHandler({
  async handleNotification(notification) {
    const show = !isPush(notification);
    return { shouldShowBanner: show, shouldShowList: show, shouldPlaySound: show, shouldSetBadge: show };
  },
});

const reportedTaps = new Set<string>();

/**
 * Passes a tap on the first time its id is seen and gives null after that. The ids live in memory,
 * so a restart of the script forgets them.
 */
function unlessReported(tap: NotificationTap): NotificationTap | null {
  if (reportedTaps.has(tap.id)) return null;
  reportedTaps.add(tap.id);
  return tap;
}

function localTap(response: Notifications.NotificationResponse | null): NotificationTap | null {
  // Pushes are left to pushTap; returning here also leaves the last response uncleared.
  if (!response || isPush(response.notification)) return null;
  // Otherwise the same tap would count as the launch again after the app restarts its script.
  Notifications.clearLastNotificationResponse();
  const { identifier, content } = response.notification.request;
  return unlessReported({ id: identifier, data: content.data ?? {} });
}

/**
 * The time takes the place of an id when a message has none, since the check for repeats needs
 * one.
 */
const pushTap = (message: PushMessage | null) =>
  message && unlessReported({ id: message.messageId ?? `${Date.now()}`, data: message.data ?? {} });

const taps = createListeners<NotificationTap>();
let listening = false;

/**
 * The native listeners are added with the first onTap and then stay, as unsubscribing only takes a
 * listener out of taps. The flag keeps later calls from adding them again, which would handle each
 * tap twice.
 */
function listenForTaps(): void {
  if (listening) return;
  listening = true;
  const report = (tap: NotificationTap | null) => tap && taps.emit(tap);
  Notifications.addNotificationResponseReceivedListener((response) => report(localTap(response)));
  const messaging = firebaseMessaging();
  if (messaging) onNotificationOpenedApp(messaging, (message) => report(pushTap(message)));
}

async function post(notification: LocalNotification, trigger: Notifications.NotificationTriggerInput) {
  const { title, message, data = {}, badge } = notification;
  await Notifications.scheduleNotificationAsync({
    content: { title, body: message, data, badge, sound: true },
    trigger,
  });
}

export const localNotifications: LocalNotifications = {
  async createChannel(id, name) {
    if (device.os !== "android") return;
    await Notifications.setNotificationChannelAsync(id, {
      name,
      importance: Notifications.AndroidImportance.HIGH,
    });
  },
  show(notification) {
    const { channelId } = notification;
    // A null trigger shows the notification at once; on Android a trigger with nothing but a
    // channel does the same in that channel.
    return post(notification, device.os === "android" && channelId ? { channelId } : null);
  },
  schedule: (notification, seconds) =>
    post(notification, {
      type: Notifications.SchedulableTriggerInputTypes.TIME_INTERVAL,
      seconds: wholeWithin(seconds, 1, YEAR_SECONDS),
      channelId: notification.channelId,
    }),
  listScheduled: async () =>
    (await Notifications.getAllScheduledNotificationsAsync()).map(({ content }) => ({
      title: content.title ?? "",
      message: content.body ?? "",
      data: content.data,
    })),
  async cancelAll() {
    await Promise.all([
      Notifications.cancelAllScheduledNotificationsAsync(),
      Notifications.dismissAllNotificationsAsync(),
      huawei.HmsLocalNotification?.cancelAllNotifications(),
    ]);
  },
  onTap(listener) {
    listenForTaps();
    return taps.add(listener);
  },
  async launchTap() {
    const tap = localTap(Notifications.getLastNotificationResponse());
    const messaging = firebaseMessaging();
    // A local tap goes first, and Firebase's initial message is only fetched when there is none.
    return tap ?? (messaging ? pushTap(await getInitialNotification(messaging)) : null);
  },
  getBadge: Notifications.getBadgeCountAsync,
  setBadge: async (count) => void (await Notifications.setBadgeCountAsync(count)),
};
