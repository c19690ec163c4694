import type { CrashReporter } from "./types";

/** In a browser, errors go to its console and are reported nowhere. */
export const crashReporter: CrashReporter = {
  setUser() {},
  startMonitor() {},
  // As an uncaught error, so that it fails a journey.
  report: (error) => reportError(error),
};
