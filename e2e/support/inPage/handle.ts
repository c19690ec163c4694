import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import { getMediaURL } from "@/core/files/mediaURL";
import { uploadFile } from "@/core/files/upload";
import { openURLLink } from "@/core/links/openLink";
import { openImagePicker } from "@/core/media/pickMedia";
import { store } from "@/core/root/appStore";
import * as storage from "@/core/storage";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { NavigationService } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { sqlite } from "@/platform/sqlite";
import { phone } from "@/platform/standIn/phone.web";
import { tcpSocket } from "@/platform/tcpSocket";

/** The parts of the running app that `app.evaluate` hands to a journey. Add what you need. */
export const handle = {
  AppSession,
  eventBus,
  files,
  getMediaURL,
  NavigationService,
  openImagePicker,
  openURLLink,
  requestUnderOverlay,
  phone,
  sqlite,
  storage,
  store,
  tcpSocket,
  uploadFile,
};

export type Handle = typeof handle;

declare global {
  interface Window {
    journey: Handle;
  }
}
