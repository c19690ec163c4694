/*
 * Passes errors and the member's identity to Crashlytics and Bugsnag, each only where it is set
 * up. `startMonitor` sets `monitoring`, and until then `report` leaves Bugsnag out.
 */
import Bugsnag from "@bugsnag/expo";
import { getCrashlytics, recordError, setAttribute, setUserId } from "@react-native-firebase/crashlytics";
import Constants from "expo-constants";
import { hasFirebase } from "@/platform/vendors/firebase";
import type { CrashReporter } from "./types";

let monitoring = false;

export const crashReporter: CrashReporter = {
  setUser(email) {
    if (!hasFirebase()) return;
    const crashlytics = getCrashlytics();
    // `allSettled` does not reject when one of the calls fails, so nothing here becomes an
    // unhandled rejection although nobody waits for it.
    void Promise.allSettled([setUserId(crashlytics, email), setAttribute(crashlytics, "email", email)]);
  },
  startMonitor({ id, email, name }) {
    const apiKey: string | undefined = Constants.expoConfig?.extra?.bugsnag?.apiKey;
    if (!apiKey) return;
    // Request and console breadcrumbs are left out: some addresses carry the member's token.
    if (!monitoring) Bugsnag.start({ apiKey, enabledBreadcrumbTypes: ["error", "navigation", "state"] });
    // Stays true from here on, so a later call only changes the user and does not start Bugsnag
    // twice.
    monitoring = true;
    Bugsnag.setUser(id, email, name);
  },
  report(error) {
    if (hasFirebase()) recordError(getCrashlytics(), error);
    if (monitoring) Bugsnag.notify(error);
  },
};
