import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import * as storage from "@/core/storage";
import { NavigationService } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { sqlite } from "@/platform/sqlite";
import { tcpSocket } from "@/platform/tcpSocket";

/** The parts of the running app that `app.evaluate` hands to a journey. Add what you need. */
export const handle = {
  AppSession,
  eventBus,
  files,
  NavigationService,
  sqlite,
  storage,
  tcpSocket,
};

export type Handle = typeof handle;

declare global {
  interface Window {
    journey: Handle;
  }
}
