/*
 * Collects the app's session, navigation and platform modules, together with a few actions from
 * outside the app, in one object. Its getters read an import only when they are used, while
 * `leaveApp` and `rebuildScreens` are read as soon as the object is built. Closing an overlay goes
 * through the front one's own `onRequestClose` and does nothing if there is none.
 */
import { frontOverlay, overlayStack } from "@/components/overlay/overlayStack";
import { AppSession } from "@/core/AppSession";
import * as logout from "@/core/logout";
import { NavigationService, navigationRef } from "@/navigation/NavigationService";
import { calendar } from "@/platform/calendar";
import { files } from "@/platform/files";
import { keyValueStore } from "@/platform/keyValueStore";
import { linking } from "@/platform/linking";
import { permissions } from "@/platform/permissions";
import { sqlite } from "@/platform/sqlite";
import { leaveApp } from "./eventLoop";
import { finishPicture } from "./expoModules";
import { rebuildScreens } from "./startApp";

/** Metro's own list, which development bundles have. */
declare const __r: { getModules(): Map<number, { isInitialized: boolean; verboseName: string }> };

/** The parts of the running app that `phone.evaluate` hands to a test. Getters load nothing before its time. */
export const handle = {
  get AppSession() {
    return AppSession;
  },
  get logout() {
    return logout;
  },
  get NavigationService() {
    return NavigationService;
  },
  get navigationRef() {
    return navigationRef;
  },
  get calendar() {
    return calendar;
  },
  closeOverlay() {
    frontOverlay(overlayStack.get())?.onRequestClose?.();
  },
  // Metro's table also holds modules that haven't run yet, hence the check of `isInitialized`. The
  // names are paths from the project's root.
  executedFiles: () =>
    [...__r.getModules().values()]
      .filter(({ isInitialized, verboseName }) => isInitialized && verboseName.startsWith("app/platform/"))
      .map(({ verboseName }) => verboseName),
  get files() {
    return files;
  },
  finishPicture: () => finishPicture(),
  get keyValueStore() {
    return keyValueStore;
  },
  leaveApp,
  get linking() {
    return linking;
  },
  get permissions() {
    return permissions;
  },
  rebuildScreens,
  get sqlite() {
    return sqlite;
  },
};

export type Handle = typeof handle;
