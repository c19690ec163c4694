/*
 * Tells whether the network is there, switches the offline banner, and restarts waiting work once
 * the connection is back: chat messages at once, attendance data 1.5 seconds later.
 */
import { network } from "@/platform/network";
import { createObservable } from "@/platform/support/listeners";
import { AppSession } from "./AppSession";
import { inBackground } from "./debugLog";
import { handlers } from "./handlers";

const QR_REPLAY_DELAY_MS = 1500;

/** The navigation root draws the banner while this is true. */
export const isOfflineBannerShown = createObservable(false);

export const NetworkUtil = {
  isNetworkAvailable: (): Promise<boolean> => network.isConnected(),

  showOfflineMessage(): void {
    // Only showing depends on the app being in front; hiding works in any state.
    if (AppSession.getInstance().appStateChange === "active") isOfflineBannerShown.set(true);
  },

  hideOfflineMessage(): void {
    isOfflineBannerShown.set(false);
  },
};

export function performTaskWhenInternetIsBack(): void {
  inBackground("chat resend", handlers.performSendFailedMsg);
  setTimeout(() => inBackground("attendance replay", handlers.processQROfflineData), QR_REPLAY_DELAY_MS);
}
