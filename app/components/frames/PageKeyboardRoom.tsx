import type { ReactNode } from "react";
import { KeyboardAvoidingView } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { device } from "@/platform/device";

/** Wraps a whole screen that shows a page. On iOS the web view makes room for the keyboard by itself. */
export function PageKeyboardRoom({ children }: { children: ReactNode }) {
  return (
    <KeyboardAvoidingView
      enabled={device.os === "android"}
      behavior="padding"
      style={CommonStyles.defaultFlex}
    >
      {children}
    </KeyboardAvoidingView>
  );
}
