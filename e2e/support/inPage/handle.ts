/*
 * Gathers live modules of the app and a few journey helpers in one object, which the entry puts on
 * `window.journey`. It is built into the same bundle as the app, so a journey that uses it works
 * on the same store, navigation and storage as the screens do.
 */
import { AppSession } from "@/core/AppSession";
import * as alerts from "@/core/alerts";
import { eventBus } from "@/core/eventBus";
import { getMediaURL } from "@/core/files/mediaURL";
import { uploadFile } from "@/core/files/upload";
import { handlers } from "@/core/handlers";
import { openURLLink } from "@/core/links/openLink";
import * as logout from "@/core/logout";
import { AppImages } from "@/core/look/AppImages";
import { openImagePicker } from "@/core/media/pickMedia";
import { store } from "@/core/root/appStore";
import * as storage from "@/core/storage";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { askToCloseAll } from "@/navigation/askToCloseAll";
import { NavigationService, navigationRef, WebAppNavigationService } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { sqlite } from "@/platform/sqlite";
import { phone } from "@/platform/standIn/phone.web";
import { tcpSocket } from "@/platform/tcpSocket";
import { draw } from "./draw";
import { beUnhurried } from "./unhurried";
import { writes } from "./writes";

/** The parts of the running app that `app.evaluate` hands to a journey. Add what you need. */
export const handle = {
  alerts,
  AppImages,
  AppSession,
  askToCloseAll,
  beUnhurried,
  draw,
  eventBus,
  files,
  getMediaURL,
  handlers,
  logout,
  NavigationService,
  navigationRef,
  openImagePicker,
  openURLLink,
  requestUnderOverlay,
  phone,
  sqlite,
  storage,
  store,
  tcpSocket,
  uploadFile,
  WebAppNavigationService,
  writes,
};

/**
 * Taken from the object itself, so a new entry is typed for journeys at once. `launchApp` also
 * derives its phone settings from it.
 */
export type Handle = typeof handle;

/**
 * Lets the entry's assignment type-check. It creates nothing: until the entry has run,
 * `window.journey` is undefined.
 */
declare global {
  interface Window {
    journey: Handle;
  }
}
