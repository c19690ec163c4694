import { type ReactNode, useEffect, useEffectEvent } from "react";
import { Keyboard, KeyboardAvoidingView } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { useScreenInFront } from "@/components/useScreenInFront";
import { onHardwareBack } from "@/platform/hardwareBack";

/** Around a whole writing screen: it shrinks for the keyboard, and Android's back key asks as the header does. */
export function ComposerFrame({ onBack, children }: { onBack(): void; children: ReactNode }) {
  const inFront = useScreenInFront();
  const back = useEffectEvent(onBack);
  useEffect(() => {
    if (!inFront) return;
    return onHardwareBack(() => {
      back();
      return true;
    });
  }, [inFront]);
  useEffect(() => () => Keyboard.dismiss(), []);

  return (
    <KeyboardAvoidingView behavior="padding" style={CommonStyles.defaultFlex}>
      {children}
    </KeyboardAvoidingView>
  );
}
