import { appState } from "./appState";
import { createListeners } from "./listeners";
import { mobileServices } from "./mobileServices";
import { permissions } from "./permissions";
import type { PermissionStatus } from "./permissions.types";
import type { Push, PushMessage, PushPermission } from "./push.types";
import { random } from "./random";
import { phoneEvents } from "./standIn/phone.web";
import { registerForPush } from "./standIn/pushStream.web";
import { postNotification } from "./standIn/tray.web";

const foregroundMessages = createListeners<PushMessage>();
let backgroundHandler: ((message: PushMessage) => unknown) | undefined;

phoneEvents.push.add(async (message) => {
  // A phone with Huawei's services gets nothing through this channel.
  if (await mobileServices.hasHuawei()) return;
  if (appState.current() === "active") return foregroundMessages.emit(message);
  // A message without an id gets a random one, as the tray needs an id for each entry.
  const { messageId = random.uuid(), notification, data } = message;
  if (notification) {
    postNotification(messageId, { title: notification.title ?? "", message: notification.body ?? "", data });
  }
  // Runs for data-only messages too, after any notification has been posted.
  backgroundHandler?.(message);
});

function toPermission(status: PermissionStatus): PushPermission {
  // Both "denied" and "blocked" end up as "denied".
  if (status === "granted") return "authorized";
  return status === "undetermined" ? "notDetermined" : "denied";
}

export const push: Push = {
  permission: async () => toPermission(await permissions.check("notifications")),
  requestPermission: async () => toPermission(await permissions.request("notifications")),
  getToken: async () => registerForPush(),
  onMessage: foregroundMessages.add,
  setBackgroundHandler(handler) {
    backgroundHandler = handler;
  },
};
