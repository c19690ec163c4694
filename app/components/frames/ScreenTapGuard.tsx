import { NavigationContext } from "@react-navigation/native";
import { type ReactNode, useCallback, useContext, useEffect, useEffectEvent, useRef } from "react";
import { StyleSheet } from "react-native";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { TapFilter } from "@/platform/gestures/TapFilter";
import { onHardwareBack } from "@/platform/hardwareBack";
import { elapsed } from "@/platform/support/elapsed";
import { pauseBeforeTap, repeatsTapBefore } from "./tapTrail";

/** The pause in a double tap is shorter, and nobody takes in a new screen and aims at it within this time. */
export const DOUBLE_TAP_MS = 250;

/**
 * Keeps from a stack's screen what was meant for another one: taps that a busy phone hands over after the
 * screen was left, and the second half of a double tap that changed the screen. Else a screen would open
 * twice, and "Back" would leave two. Taps that leave the screen in front are none of its business.
 */
export function ScreenTapGuard({ children }: { children: ReactNode }) {
  const navigation = useContext(NavigationContext);
  const isInFront = useScreenInFront();
  const arrivedAt = useRef(0);
  useOnFocus(
    useCallback(() => {
      arrivedAt.current = elapsed();
    }, []),
  );

  const isLeft = () => navigation?.isFocused() === false;
  // By the clock and not by a timer: a busy phone would be late to end it, and lose honest taps.
  const hasJustArrived = () => elapsed() - arrivedAt.current < DOUBLE_TAP_MS;
  const endsDoubleTap = () =>
    repeatsTapBefore(arrivedAt.current) && (hasJustArrived() || pauseBeforeTap() < DOUBLE_TAP_MS);

  const onBackKey = useEffectEvent(() => isLeft() || hasJustArrived());
  useEffect(() => (isInFront ? onHardwareBack(() => onBackKey()) : undefined), [isInFront]);

  return (
    <TapFilter accepts={() => !isLeft() && !endsDoubleTap()} style={styles.screen}>
      {children}
    </TapFilter>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
