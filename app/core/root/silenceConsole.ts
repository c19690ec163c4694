import { LogBox } from "react-native";

/** A release keeps no trace but the debug file log: the phone's system log can be read from outside the app. */
export function silenceConsole(): void {
  LogBox.ignoreAllLogs();
  if (__DEV__) return;
  for (const output of ["log", "info", "warn", "error", "debug"] as const) console[output] = () => {};
}
