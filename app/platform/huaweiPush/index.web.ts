/*
 * Routes pushes and notifications in a browser through two listener lists and one task slot. The
 * app's state decides whether a push goes to the foreground list or to the task; a notification's
 * ticker stays in the callback given to the tray, which hands it back through the openings list.
 */
import { appState } from "@/platform/appState";
import { mobileServices } from "@/platform/mobileServices";
import { random } from "@/platform/random";
import { phoneEvents } from "@/platform/standIn/phone.web";
import { registerForPush } from "@/platform/standIn/pushStream.web";
import { postNotification } from "@/platform/standIn/tray.web";
import { createListeners } from "@/platform/support/listeners";
import type { HuaweiDataMessage, HuaweiOpenedEvent, HuaweiPush } from "./types";

const foregroundMessages = createListeners<HuaweiDataMessage>();
const openings = createListeners<HuaweiOpenedEvent>();
let headlessTask: ((message: HuaweiDataMessage) => Promise<void>) | undefined;

phoneEvents.push.add(async ({ data = {} }) => {
  if (!(await mobileServices.hasHuawei())) return;
  // The data travels as text: `{ a: 1 }` arrives as `{"a":1}`, and a push without data as `{}`.
  const message = { data: JSON.stringify(data) };
  if (appState.current() === "active") foregroundMessages.emit(message);
  else await headlessTask?.(message);
});

export const huaweiPush: HuaweiPush = {
  getToken: async () => ((await mobileServices.hasHuawei()) ? registerForPush() : ""),
  onMessage: foregroundMessages.add,
  registerHeadlessTask(task) {
    headlessTask = task;
  },
  async showNotification({ title, message, ticker, number }) {
    const id = random.uuid();
    postNotification(id, { title, message, badge: number }, () =>
      openings.emit({ extras: { notification: { id, ticker, userInteraction: true } } }),
    );
  },
  onNotificationOpened: openings.add,
};
