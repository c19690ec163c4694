/*
 * Imitates the phone's notification tray: a posted notification is listed in `phone.notifications`
 * and shown as a banner at the top. A tap goes to the handler given with the post, or else to
 * those who listen to `notificationTaps`.
 */
import type { LocalNotification, NotificationTap } from "@/platform/localNotifications/types";
import { createListeners } from "@/platform/support/listeners";
import { showBanner } from "./banner.web";
import { phone } from "./phone.web";

export const notificationTaps = createListeners<NotificationTap>();
let hideBanner = () => {};

export function postNotification(id: string, notification: LocalNotification, onTap?: () => void): void {
  // A permission that was never set counts as granted. With any other answer the post is dropped
  // silently.
  if ((phone.permissions.get().notifications ?? "granted") !== "granted") return;
  const { title, message, data = {}, badge } = notification;
  const tap = () => {
    // Out of the tray first, so that whoever handles the tap finds it gone.
    phone.notifications = phone.notifications.filter((shown) => shown.id !== id);
    if (onTap) onTap();
    else notificationTaps.emit({ id, data });
  };
  phone.notifications.push({ ...notification, id, tap });
  if (badge !== undefined) phone.badge.set(badge);
  // Holds the latest banner alone, which is the one that `clearTray` hides.
  hideBanner = showBanner({ title, text: message, edge: "top", onTap: tap });
}

export function clearTray(): void {
  phone.notifications = [];
  hideBanner();
}
