import { type ReactNode, useSyncExternalStore } from "react";
import { View } from "react-native";
import { KeyboardProvider, KeyboardToolbar } from "react-native-keyboard-controller";
import { device } from "@/platform/device";
import { toolbarRequests } from "./keyboardToolbar";

/** The bar is 42 high, and floats 11 above a keyboard with round corners. */
const TOOLBAR_ROOM = 53;

const useIsToolbarShown = () =>
  useSyncExternalStore(toolbarRequests.subscribe, toolbarRequests.get) > 0 && device.os === "ios";

/** Wraps the app once. On iOS it draws the bar that `useKeyboardToolbar` asks for. */
export function KeyboardFrame({ children, doneText }: { children: ReactNode; doneText: string }) {
  const isToolbarShown = useIsToolbarShown();
  if (device.os !== "ios") return children;
  return (
    <KeyboardProvider>
      {children}
      {isToolbarShown && <KeyboardToolbar doneText={doneText} />}
    </KeyboardProvider>
  );
}

/** Goes last in a view that ends at the keyboard, whose reported height leaves the bar out. */
export function KeyboardToolbarRoom() {
  return useIsToolbarShown() ? <View style={{ height: TOOLBAR_ROOM }} /> : null;
}
