import { addDatabaseAppStateListener } from "@/chat/database/closeInBackground";
import { registerChatHandlers } from "./registerChatHandlers";

/** Plugs the features into the core, once per script: push messages need them without any screen. */
export function registerFeatureHandlers(): void {
  registerChatHandlers();
  addDatabaseAppStateListener();
}
