import type { Unsubscribe } from "@/platform/support/listeners";

/** Android 13 and later tell no difference between not asked yet and refused: both are "denied" there. */
export type PushPermission = "notDetermined" | "denied" | "authorized" | "provisional";

export interface PushMessage {
  messageId?: string;
  notification?: { title?: string; body?: string };
  data?: Record<string, unknown>;
}

/** Firebase Cloud Messaging. A tap on one of its notifications is reported by `localNotifications`. */
export interface Push {
  permission(): Promise<PushPermission>;
  requestPermission(): Promise<PushPermission>;
  /** "" in a build without Firebase. Rejects until Apple has registered an iPhone, which can take a while. */
  getToken(): Promise<string>;
  /** The first token, when it comes, and each that replaces it. */
  onToken(listener: (token: string) => void): Unsubscribe;
  /** Messages that arrive while the app is in front; the system shows nothing for them. */
  onMessage(listener: (message: PushMessage) => void): Unsubscribe;
  /** Messages that arrive in the background. Set it as the script loads: there may be no screen. */
  setBackgroundHandler(handler: (message: PushMessage) => Promise<void> | void): void;
}
