import { appState } from "@/platform/appState";
import { mobileServices } from "@/platform/mobileServices";
import { permissions } from "@/platform/permissions";
import type { PermissionStatus } from "@/platform/permissions/types";
import { random } from "@/platform/random";
import { phoneEvents } from "@/platform/standIn/phone.web";
import { registerForPush } from "@/platform/standIn/pushStream.web";
import { postNotification } from "@/platform/standIn/tray.web";
import { createListeners } from "@/platform/support/listeners";
import type { Push, PushMessage, PushPermission } from "./types";

/** Emits nothing by itself: a browser keeps its token. */
export const newTokens = createListeners<string>();
const foregroundMessages = createListeners<PushMessage>();
/**
 * Holds one handler at a time: setting another replaces it, and until one is set background
 * messages only reach the tray.
 */
let backgroundHandler: ((message: PushMessage) => unknown) | undefined;

phoneEvents.push.add(async (message) => {
  // With Huawei's services present the message stops here, before listeners, tray or handler.
  if (await mobileServices.hasHuawei()) return;
  // The app state is read after the wait above, so it is the state at delivery that decides. The
  // return keeps an active app from also getting a tray entry.
  if (appState.current() === "active") return foregroundMessages.emit(message);
  const { messageId = random.uuid(), notification, data } = message;
  // A message with data alone posts nothing, yet still reaches the handler below.
  if (notification) {
    postNotification(messageId, { title: notification.title ?? "", message: notification.body ?? "", data });
  }
  backgroundHandler?.(message);
});

/**
 * Narrows four statuses to three: "blocked" is reported as "denied", and only "undetermined" as
 * not yet asked.
 */
function toPermission(status: PermissionStatus): PushPermission {
  if (status === "granted") return "authorized";
  return status === "undetermined" ? "notDetermined" : "denied";
}

export const push: Push = {
  permission: async () => toPermission(await permissions.check("notifications")),
  requestPermission: async () => toPermission(await permissions.request("notifications")),
  getToken: async () => registerForPush(),
  onToken: newTokens.add,
  onMessage: foregroundMessages.add,
  setBackgroundHandler(handler) {
    backgroundHandler = handler;
  },
};
