import type { Unsubscribe } from "@/platform/support/listeners";

export interface LocalNotification {
  title: string;
  message: string;
  data?: Record<string, unknown>;
  badge?: number;
  /** The Android channel. */
  channelId?: string;
}

export interface NotificationTap {
  id: string;
  data: Record<string, unknown>;
}

export interface LocalNotifications {
  /** Does nothing on iOS. */
  createChannel(id: string, name: string): Promise<void>;
  show(notification: LocalNotification): Promise<void>;
  schedule(notification: LocalNotification, seconds: number): Promise<void>;
  listScheduled(): Promise<LocalNotification[]>;
  /** Removes the shown and the scheduled ones. */
  cancelAll(): Promise<void>;
  /** Taps on a local notification, or on one that the system showed for a Firebase push. */
  onTap(listener: (tap: NotificationTap) => void): Unsubscribe;
  /** The tap that started the app. Each tap is reported once, either here or to `onTap`. */
  launchTap(): Promise<NotificationTap | null>;
  getBadge(): Promise<number>;
  setBadge(count: number): Promise<void>;
}
