/*
 * Gives a browser the same push interface: a push event becomes a message for the foreground
 * listeners or for the single headless task, while a notification handed to the tray carries a
 * callback that emits the opened event. Pushes are ignored and the token is empty when `hasHuawei`
 * says no.
 */
import { appState } from "./appState";
import type { HuaweiDataMessage, HuaweiOpenedEvent, HuaweiPush } from "./huaweiPush.types";
import { createListeners } from "./listeners";
import { mobileServices } from "./mobileServices";
import { random } from "./random";
import { phoneEvents } from "./standIn/phone.web";
import { registerForPush } from "./standIn/pushStream.web";
import { postNotification } from "./standIn/tray.web";

const foregroundMessages = createListeners<HuaweiDataMessage>();
const openings = createListeners<HuaweiOpenedEvent>();
/**
 * Holds one task, so a later registration replaces the earlier one; before the first, a push
 * outside the active state is dropped.
 */
let headlessTask: ((message: HuaweiDataMessage) => Promise<void>) | undefined;

phoneEvents.push.add(async ({ data = {} }) => {
  if (!(await mobileServices.hasHuawei())) return;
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
