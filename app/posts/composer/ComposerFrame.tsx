import { type ReactNode, useEffect } from "react";
import { Keyboard, KeyboardAvoidingView } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { CommonStyles } from "@/components/CommonStyles";

/** Around a whole writing screen: it shrinks for the keyboard, and takes the keyboard along when it goes. */
export function ComposerFrame({ children }: { children: ReactNode }) {
  // The keyboard covers the screen's bottom inset, which would else stand as a gap above it.
  const { bottom } = useSafeAreaInsets();
  useEffect(() => () => Keyboard.dismiss(), []);

  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={-bottom}
      style={CommonStyles.defaultFlex}
    >
      {children}
    </KeyboardAvoidingView>
  );
}
