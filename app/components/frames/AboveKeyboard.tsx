import type { ReactNode } from "react";
import { KeyboardAvoidingView } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { KeyboardToolbarRoom } from "@/platform/keyboard/KeyboardFrame";

/** Wraps a whole screen, which then shrinks to the space above the keyboard. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  return (
    <KeyboardAvoidingView behavior="padding" style={CommonStyles.defaultFlex}>
      {children}
      <KeyboardToolbarRoom />
    </KeyboardAvoidingView>
  );
}
