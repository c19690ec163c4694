import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent } from "react";
import { onHardwareBack } from "@/platform/hardwareBack";
import { useScreenInFront } from "./useScreenInFront";
import { useUnsentWork } from "./useUnsentWork";

/**
 * Keeps the system's ways back from skipping a form's leave question. While there are changes,
 * Android's back key calls `ask` as the header's button does, and iOS's back swipe is off. What is opened
 * in the form's place asks too, and says how to go on.
 */
export function useLeaveQuestion(hasChanges: boolean, ask: (leave?: () => void) => void): void {
  const navigation = useContext(NavigationContext);
  const inFront = useScreenInFront();

  const noteWork = useUnsentWork(ask);
  useEffect(() => noteWork(hasChanges), [noteWork, hasChanges]);

  const onBackKey = useEffectEvent(() => {
    if (hasChanges) ask();
    return hasChanges;
  });
  // Not renewed with `hasChanges`: that would put it ahead of an open overlay's handler.
  useEffect(() => (inFront ? onHardwareBack(() => onBackKey()) : undefined), [inFront]);

  useEffect(() => {
    if (!inFront || !hasChanges) return;
    // An outer stack would take the swipe that an inner one refuses.
    const allowSwipe = (gestureEnabled: boolean) => {
      for (let screen = navigation; screen; screen = screen.getParent())
        screen.setOptions({ gestureEnabled });
    };
    allowSwipe(false);
    return () => allowSwipe(true);
  }, [navigation, inFront, hasChanges]);
}
