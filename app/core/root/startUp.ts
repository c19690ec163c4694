import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground, logFailure, setupFileLogger } from "@/core/debugLog";
import { handlers } from "@/core/handlers";
import { setI18nConfig } from "@/core/i18n/setI18nConfig";
import { isShareLink } from "@/core/links/shareLink";
import { removeLeftOverPictures } from "@/core/media/photoEditing";
import { registerNotificationOpenHooks } from "@/core/notifications/notificationHooks";
import { handleHuaweiForegroundMessage } from "@/core/notifications/pushMessages";
import { refreshPushToken } from "@/core/notifications/pushToken";
import { getAsyncStorageData, removeAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { showThemeColor } from "@/core/theme/selectedTheme";
import { getThemeColor, getThemeColor2 } from "@/core/theme/themeColors";
import { getMyEmailAddress, getUserFirstName } from "@/core/user/currentUser";
import { appState } from "@/platform/appState";
import { crashReporter } from "@/platform/crashReporter";
import { device } from "@/platform/device";
import { huaweiPush } from "@/platform/huaweiPush";
import { linking } from "@/platform/linking";
import { localNotifications } from "@/platform/localNotifications";
import { findLostPictures } from "@/posts/composer/lostPosts";
import { openLocalDatabase, watchAppState } from "./foregroundReturn";
import { runVersionCheck } from "./versionCheck";

async function restoreSession(storeRestored: Promise<void>): Promise<void> {
  const [themeColor, themeColor2, profile, hidesOverview] = await Promise.all([
    getThemeColor(),
    getThemeColor2(),
    getAsyncStorageData(Constant.ZR_USER_PROFILE_INFO),
    getAsyncStorageData(Constant.HIDE_CREATE_POST_OVERVIEW),
    // The profile has the last word on what the store has saved of it.
    storeRestored,
  ]);
  const session = AppSession.getInstance();
  showThemeColor(themeColor);
  session.setThemeColor2(themeColor2);
  session.setHideCreatePostOverview(Boolean(hidesOverview));
  session.setUserInfo(profile);
  if (profile?.myTheme) session.setThemeTitle(profile.myTheme.cmntTitle ?? "");
}

/** The tab host routes the link, and holds its own first steps back for it. */
async function noteLaunchLink(): Promise<void> {
  if (!isShareLink((await linking.launchUrl()) ?? "")) return;
  const session = AppSession.getInstance();
  session.setRefreshLandingInfo(false);
  session.setHasNavigateWithLinking(true);
}

/**
 * What the first frame needs: the store, the language, the theme, the profile and the launch link. All are read at
 * once, as each read takes a phone a while. Never rejects.
 */
export async function prepareFirstFrame(storeRestored: Promise<void>): Promise<void> {
  await Promise.all([
    setI18nConfig().catch((error) => logFailure("language", error)),
    restoreSession(storeRestored).catch((error) => logFailure("session restore", error)),
    noteLaunchLink().catch((error) => logFailure("launch link", error)),
    removeAsyncStorageData(Constant.SOCKET.SOCKET_IS_CONNECTED),
  ]);
}

async function askForContactsOnce(): Promise<void> {
  if (await getAsyncStorageData(Constant.DONE_REQUEST_CONTACT_PERMISSION)) return;
  await (device.os === "ios"
    ? handlers.checkiOSContactPermission
    : handlers.checkAndroidContactPermission)?.();
}

/** Starts every start-up step, none waiting for another. Returns the function that undoes its subscriptions. */
export function runStartUpSequence(): () => void {
  const email = getMyEmailAddress();
  const stopWatchingAppState = watchAppState();
  registerNotificationOpenHooks();
  openLocalDatabase();

  const steps = {
    "notification channel": () =>
      localNotifications.createChannel(Constant.NOTIFICATION_CHANNEL_ID, Constant.APP_TITLE),
    // A push can start an iPhone's app in the background, when its notification has only just appeared.
    "clearing notifications": () =>
      appState.current() === "background" ? undefined : handlers.cancelAllLocalPushNotification?.(),
    "crash reports": () => crashReporter.setUser(email),
    "error monitor": () => crashReporter.startMonitor({ id: email, email, name: getUserFirstName() }),
    "version check": runVersionCheck,
    "contact permission": askForContactsOnce,
    "file log": setupFileLogger,
    "left-over pictures": () => removeLeftOverPictures(findLostPictures),
    "launch announcement": () => storeAsyncStorageData(Constant.LAUNCH_APP_ANNOUNCEMENT, true),
    "push token": refreshPushToken,
    "push replay": handlers.processNativePushNotificationList,
  };
  for (const [name, step] of Object.entries(steps)) inBackground(name, step);

  const stopHuaweiMessages =
    device.os === "android" ? huaweiPush.onMessage(handleHuaweiForegroundMessage) : undefined;
  return () => {
    stopWatchingAppState();
    stopHuaweiMessages?.();
  };
}
