import { addDatabaseAppStateListener } from "@/chat/database/closeInBackground";
import { registerHandlers } from "@/core/handlers";
import { forgetOwnScans, processQROfflineData } from "@/qr/attendance/offlineCalls";
import { registerChatHandlers } from "./registerChatHandlers";

/** Plugs the features into the core, once per script: push messages need them without any screen. */
export function registerFeatureHandlers(): void {
  registerChatHandlers();
  registerHandlers({ forgetOwnScans, processQROfflineData });
  addDatabaseAppStateListener();
}
