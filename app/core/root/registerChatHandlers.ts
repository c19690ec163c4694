/*
 * Collects the chat's functions and hands them to the core's registry in one call, so that core
 * code can reach the chat through `handlers` without importing it. `watchAppState`, for instance,
 * opens the database, resumes the socket and replays pushes this way. `registerFeatureHandlers`
 * calls this before it adds the attendance functions, and it has to happen before anything looks
 * up a handler.
 */
import { getDatabase } from "@/chat/database/chatDatabase";
import {
  checkAndroidContactPermission,
  checkiOSContactPermission,
} from "@/chat/database/phoneBook/contactPermissions";
import { getTotalUnseenMessageCountForAllChat } from "@/chat/database/rooms/roomLists";
import { cancelAllLocalPushNotification } from "@/chat/engine/notifications/localNotifications";
import {
  didReceiveInAppNotification,
  processNativePushNotificationList,
  processSocketMessage,
} from "@/chat/engine/notifications/pushedPackets";
import { firebaseCheckFCMPermission } from "@/chat/engine/notifications/pushPermission";
import { performSendFailedMsg } from "@/chat/engine/outbound/resend";
import { getContactDisplayNameFromList } from "@/chat/engine/records/displayNames";
import { resetChatEngine } from "@/chat/engine/signIn";
import { closeSocketConnection, setupZarnelSocketFromPreLogin } from "@/chat/engine/socket/connection";
import { sendObjectToSocketWithPrototype } from "@/chat/engine/socket/sendQueue";
import { registerHandlers } from "@/core/handlers";

/** Plugs the chat database and engine into the core, and the engine into the database. */
export function registerChatHandlers(): void {
  // The shorthand makes each import's name its key in the registry, so renaming a function here
  // also changes the name its callers look up.
  registerHandlers({
    getDatabase,
    getTotalUnseenMessageCountForAllChat,
    checkAndroidContactPermission,
    checkiOSContactPermission,
    setupZarnelSocketFromPreLogin,
    closeSocketConnection,
    sendObjectToSocketWithPrototype,
    resetChatEngine,
    performSendFailedMsg,
    getContactDisplayNameFromList,
    firebaseCheckFCMPermission,
    cancelAllLocalPushNotification,
    processNativePushNotificationList,
    processSocketMessage,
    didReceiveInAppNotification,
  });
}
