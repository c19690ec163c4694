import type { PushPayload } from "./notifications/tapRecord";

/** What the core sets off in the layers above it. */
export interface Handlers {
  // Chat database
  getDatabase(): Promise<unknown>;
  getTotalUnseenMessageCountForAllChat(): Promise<number | null | undefined>;
  checkAndroidContactPermission(): unknown;
  checkiOSContactPermission(): unknown;

  // Chat engine
  setupZarnelSocketFromPreLogin(): unknown;
  closeSocketConnection(): unknown;
  sendObjectToSocketWithPrototype(type: number, fields: object): void;
  /** Forgets what the engine holds in memory for the member who is logging out. */
  resetChatEngine(): unknown;
  performSendFailedMsg(): unknown;
  getContactDisplayNameFromList(email: string, fallbackName: string): Promise<string>;

  // Push handling
  firebaseCheckFCMPermission(): unknown;
  cancelAllLocalPushNotification(): unknown;
  processNativePushNotificationList(): unknown;
  processSocketMessage(data: PushPayload, socketType: string): unknown;
  didReceiveInAppNotification(message: {
    notification?: { title?: string; body?: string };
    data: PushPayload;
  }): unknown;

  // Attendance
  processQROfflineData(): unknown;
  forgetOwnScans(): Promise<void>;
}

const registered: Partial<Handlers> = {};

/** Call as `handlers.closeSocketConnection?.()`. Filled in `root/registerFeatureHandlers.ts`. */
export const handlers: Readonly<Partial<Handlers>> = registered;

export function registerHandlers(more: Partial<Handlers>): void {
  Object.assign(registered, more);
}
