import { type ReactNode, useSyncExternalStore } from "react";
import { View } from "react-native";
import { device } from "@/platform/device";
import { KeyboardToolbarLayer } from "./KeyboardToolbarLayer";
import { toolbarFields, toolbarRequests } from "./keyboardToolbar";

/** The bar is 42 high, and floats 11 above a keyboard with round corners. */
const TOOLBAR_ROOM = 53;

const useIsToolbarShown = () =>
  useSyncExternalStore(toolbarRequests.subscribe, toolbarRequests.get) > 0 && device.os === "ios";

/** Wraps the app once. On iOS it draws the bar that `useKeyboardToolbar` asks for. */
export function KeyboardFrame({ children, doneText }: { children: ReactNode; doneText: string }) {
  const hasFields = useSyncExternalStore(toolbarFields.subscribe, toolbarFields.get);
  const isShown = useIsToolbarShown();
  return (
    <>
      {children}
      {hasFields && device.os === "ios" && <KeyboardToolbarLayer isShown={isShown} doneText={doneText} />}
    </>
  );
}

/** Goes last in a view that ends at the keyboard, whose reported height leaves the bar out. */
export function KeyboardToolbarRoom() {
  return useIsToolbarShown() ? <View style={{ height: TOOLBAR_ROOM }} /> : null;
}
