/** Each service is off in a build without its configuration. */
export interface CrashReporter {
  /** Names the member in Crashlytics reports. */
  setUser(email: string): void;
  /** Starts Bugsnag, or names another member when it already runs. */
  startMonitor(user: { id: string; email: string; name: string }): void;
  /** Reports an error that the app has survived. */
  report(error: Error): void;
}
