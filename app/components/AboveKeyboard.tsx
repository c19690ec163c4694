import type { ReactNode } from "react";
import { KeyboardAvoidingView } from "react-native";
import { KeyboardToolbarRoom } from "@/platform/KeyboardFrame";
import { CommonStyles } from "./CommonStyles";

/** Wraps a whole screen, which then shrinks to the space above the keyboard. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  return (
    <KeyboardAvoidingView behavior="padding" style={CommonStyles.defaultFlex}>
      {children}
      <KeyboardToolbarRoom />
    </KeyboardAvoidingView>
  );
}
