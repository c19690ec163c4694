import { getDatabase } from "@/chat/database/chatDatabase";
import { addDatabaseAppStateListener } from "@/chat/database/closeInBackground";
import {
  checkAndroidContactPermission,
  checkiOSContactPermission,
} from "@/chat/database/phoneBook/contactPermissions";
import { getTotalUnseenMessageCountForAllChat } from "@/chat/database/rooms/roomLists";
import { registerHandlers } from "@/core/handlers";

/** Plugs the features into the core, once per script: push messages need them without any screen. */
export function registerFeatureHandlers(): void {
  registerHandlers({
    getDatabase,
    getTotalUnseenMessageCountForAllChat,
    checkAndroidContactPermission,
    checkiOSContactPermission,
  });
  addDatabaseAppStateListener();
}
