/*
 * Plays a phone's notifications in a browser: they are posted to a simulated tray, and taps come
 * back through that tray's listeners. A scheduled one is held twice, in the phone's list for
 * listing and as a timer for posting, so cancelling clears both. The timers belong to the page and
 * end with it.
 */
import { random } from "@/platform/random";
import { phone } from "@/platform/standIn/phone.web";
import { storedValue } from "@/platform/standIn/storedValue.web";
import { clearTray, notificationTaps, postNotification } from "@/platform/standIn/tray.web";
import type { LocalNotifications, NotificationTap } from "./types";

/** A journey stores this before a reload to start the app from a notification. */
const launchTap = storedValue<NotificationTap | null>("launchTap", null);
const timers = new Set<ReturnType<typeof setTimeout>>();

export const localNotifications: LocalNotifications = {
  async createChannel() {},
  show: async (notification) => postNotification(random.uuid(), notification),
  async schedule(notification, seconds) {
    const id = random.uuid();
    phone.scheduledNotifications.push({ ...notification, id, seconds });
    const post = () => {
      // Taken off the list before it is posted, so that a shown notification no longer counts as
      // scheduled.
      phone.scheduledNotifications = phone.scheduledNotifications.filter((waiting) => waiting.id !== id);
      postNotification(id, notification);
    };
    timers.add(setTimeout(post, seconds * 1000));
  },
  listScheduled: async () => [...phone.scheduledNotifications],
  async cancelAll() {
    for (const timer of timers) clearTimeout(timer);
    timers.clear();
    phone.scheduledNotifications = [];
    clearTray();
  },
  onTap: notificationTaps.add,
  async launchTap() {
    const tap = launchTap.get();
    // Clearing the stored tap makes it count for one launch; the next call gets null.
    launchTap.set(null);
    return tap;
  },
  getBadge: async () => phone.badge.get(),
  setBadge: async (count) => phone.badge.set(count),
};
