import { frontOverlay, overlayStack } from "@/components/overlay/overlayStack";
import { AppSession } from "@/core/AppSession";
import { NavigationService, navigationRef } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { sqlite } from "@/platform/sqlite";

/** The parts of the running app that `phone.evaluate` hands to a test. Getters load nothing before its time. */
export const handle = {
  get AppSession() {
    return AppSession;
  },
  get NavigationService() {
    return NavigationService;
  },
  get navigationRef() {
    return navigationRef;
  },
  closeOverlay() {
    frontOverlay(overlayStack.get())?.onRequestClose?.();
  },
  get files() {
    return files;
  },
  get sqlite() {
    return sqlite;
  },
};

export type Handle = typeof handle;
