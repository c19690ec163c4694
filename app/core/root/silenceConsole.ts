import { LogBox } from "react-native";

// Both warn of things that this app never does. It neither saves its navigation state nor builds it from
// a link, so a callback among the parameters is safe. And `NavigationService` finds the navigator for a
// name itself, so "Login" and "Landing" may each name a stack and its first screen.
const HARMLESS_WARNINGS = [
  "Non-serializable values were found in the navigation state",
  "Found screens with the same name nested inside one another",
];

function dropHarmlessWarnings() {
  const { warn } = console;
  console.warn = (...parts: unknown[]) => {
    const [message] = parts;
    const isHarmless =
      typeof message === "string" && HARMLESS_WARNINGS.some((start) => message.startsWith(start));
    if (!isHarmless) warn(...parts);
  };
}

/** A release keeps no trace but the debug file log: the phone's system log can be read from outside the app. */
export function silenceConsole(): void {
  LogBox.ignoreAllLogs();
  if (__DEV__) dropHarmlessWarnings();
  else for (const output of ["log", "info", "warn", "error", "debug"] as const) console[output] = () => {};
}
