import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { handlers } from "@/core/handlers";
import { NetworkUtil } from "@/core/NetworkUtil";
import { isLoggedIn, removeAsyncStorageData } from "@/core/storage";
import { retrieveToken } from "@/core/user/tokens";
import { appState } from "@/platform/appState";
import type { AppStateStatus } from "@/platform/appState/types";
import { runVersionCheck } from "./versionCheck";

export function openLocalDatabase(): void {
  inBackground("database open", handlers.getDatabase);
}

async function resumeSocketIfLoggedIn(): Promise<void> {
  const loggedIn = await isLoggedIn();
  await removeAsyncStorageData(Constant.SOCKET.SOCKET_FORCED_STOP);
  // A quick look can be over by now, and nothing would close the connection again.
  if (loggedIn && appState.current() === "active") await handlers.setupZarnelSocketFromPreLogin?.();
}

/** Brings the app up to date at each return to the foreground. Returns the function that stops this. */
export function watchAppState(): () => void {
  // So that an app started in the background treats its first showing as a return.
  let previous: AppStateStatus = "inactive";
  const session = AppSession.getInstance();
  session.setAppStateChange(appState.current());
  // A start that is active already reports no change, and may skip the splash screen, which also connects.
  if (appState.current() === "active") inBackground("socket resume", resumeSocketIfLoggedIn);

  return appState.onChange(function handleAppStateChange(state) {
    const from = previous;
    previous = state;
    session.setAppStateChange(state);
    if (state !== "active" || from === "active") return;

    // The network is often switched off from the system's own panels, while the app is not active.
    if (session.internetIsOffline) NetworkUtil.showOfflineMessage();
    openLocalDatabase();
    inBackground("socket resume", resumeSocketIfLoggedIn);
    inBackground("request token", retrieveToken);
    inBackground("version check", runVersionCheck);
    // "inactive" alone is a system dialog: nothing can have been missed.
    if (from === "background") {
      inBackground("push replay", handlers.processNativePushNotificationList);
      inBackground("attendance replay", handlers.processQROfflineData);
    }
  });
}
