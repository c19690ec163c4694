/*
 * Connects push messages to Firebase, while the permission status comes from expo-notifications.
 * Each Firebase call fetches the messaging object anew and has an answer for when there is none:
 * an empty token, an unsubscriber that does nothing, or no handler set.
 */
import {
  getToken,
  onMessage,
  onTokenRefresh,
  setBackgroundMessageHandler,
} from "@react-native-firebase/messaging";
import * as Notifications from "expo-notifications";
import { permissions } from "@/platform/permissions";
import { firebaseMessaging } from "@/platform/vendors/firebase";
import type { Push, PushPermission } from "./types";

function toPermission({ granted, status, ios }: Notifications.NotificationPermissionsStatus): PushPermission {
  // Tested before granted, so that a provisional permission is reported as such whatever that flag
  // says.
  if (ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL) return "provisional";
  if (granted) return "authorized";
  return status === "undetermined" ? "notDetermined" : "denied";
}

export const push: Push = {
  permission: async () => toPermission(await Notifications.getPermissionsAsync()),
  async requestPermission() {
    // The returned status is not used, as it has no value for "provisional"; the full status is
    // read afresh instead.
    await permissions.request("notifications");
    return push.permission();
  },
  async getToken() {
    const messaging = firebaseMessaging();
    return messaging ? getToken(messaging) : "";
  },
  onToken(listener) {
    const messaging = firebaseMessaging();
    return messaging ? onTokenRefresh(messaging, listener) : () => {};
  },
  onMessage(listener) {
    const messaging = firebaseMessaging();
    return messaging ? onMessage(messaging, listener) : () => {};
  },
  setBackgroundHandler(handler) {
    const messaging = firebaseMessaging();
    // The async wrapper gives Firebase a promise even if the handler returns a plain value, and it
    // settles only when the handler's work does.
    if (messaging) setBackgroundMessageHandler(messaging, async (message) => handler(message));
  },
};
