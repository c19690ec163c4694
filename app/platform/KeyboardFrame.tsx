import { type ReactNode, useSyncExternalStore } from "react";
import { KeyboardProvider, KeyboardToolbar } from "react-native-keyboard-controller";
import { device } from "./device";
import { toolbarRequests } from "./keyboardToolbar";

/** Wraps the app once. On iOS it draws the bar that `useKeyboardToolbar` asks for. */
export function KeyboardFrame({ children, doneText }: { children: ReactNode; doneText: string }) {
  const requests = useSyncExternalStore(toolbarRequests.subscribe, toolbarRequests.get);
  if (device.os !== "ios") return children;
  return (
    <KeyboardProvider>
      {children}
      {requests > 0 && <KeyboardToolbar doneText={doneText} />}
    </KeyboardProvider>
  );
}
