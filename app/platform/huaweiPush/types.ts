import type { Unsubscribe } from "@/platform/support/listeners";

export interface HuaweiDataMessage {
  /** The JSON text of the push's data. */
  data: string;
}

export interface HuaweiNotification {
  title: string;
  message: string;
  /** Comes back in the opened event. */
  ticker: string;
  /** The badge number. */
  number: number;
}

export interface HuaweiOpenedEvent {
  extras?: {
    notification?: {
      id?: string;
      ticker?: string;
      userInteraction?: boolean;
      userInfo?: Record<string, unknown>;
    };
  };
}

/** Huawei's push kit. Where it is missing, nothing arrives and the token is "". */
export interface HuaweiPush {
  getToken(): Promise<string>;
  /** Data messages that arrive while the app is in front. */
  onMessage(listener: (message: HuaweiDataMessage) => void): Unsubscribe;
  /** Registers "HMSPushHeadlessTask" for all other data messages. Call it as the script loads. */
  registerHeadlessTask(task: (message: HuaweiDataMessage) => Promise<void>): void;
  showNotification(notification: HuaweiNotification): Promise<void>;
  /** Also reports the notification that started the app. */
  onNotificationOpened(listener: (event: HuaweiOpenedEvent) => void): Unsubscribe;
}
