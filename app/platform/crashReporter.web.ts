import type { CrashReporter } from "./crashReporter.types";

/** In a browser, errors are in its console and are reported nowhere. */
export const crashReporter: CrashReporter = { setUser() {}, startMonitor() {} };
