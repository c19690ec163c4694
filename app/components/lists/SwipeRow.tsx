/*
 * Slides a row's content sideways over a button fixed at its right edge. Swipes, focus on the
 * button and the callback handed to `onPressButton` all end in `settle`, which springs the offset
 * to one of two resting places: 0 or minus the button's width. While the row is open, a cover over
 * the content takes the next press and closes it.
 */
import { type ReactNode, useMemo, useRef, useState } from "react";
import { Animated, Pressable, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { Palette } from "@/core/look/Palette";
import { useNativeDriver } from "@/platform/animation";
import { suppressNextTap } from "@/platform/gestures/suppressNextTap";
import { swipeHandlers } from "@/platform/gestures/swipeHandlers";

const BUTTON_WIDTH = 75;

interface SwipeRowProps {
  buttonTitle: string;
  /** Screen readers reach the button without a swipe, so this names the row too. */
  buttonLabel: string;
  /**
   * A press leaves the row open until the caller runs `closeRow`.
   */
  onPressButton(closeRow: () => void): void;
  children: ReactNode;
}

/** A row that uncovers a red button when it is swiped to the left, with a finger or a mouse. */
export function SwipeRow({ buttonTitle, buttonLabel, onPressButton, children }: SwipeRowProps) {
  const [offset] = useState(() => new Animated.Value(0));
  const [isOpen, setOpen] = useState(false);
  // A ref, because the memoised handlers would go on seeing the `isOpen` of the first drawing.
  const restsAt = useRef(0);

  const { settle, panHandlers } = useMemo(() => {
    function settle(open: boolean) {
      restsAt.current = open ? -BUTTON_WIDTH : 0;
      setOpen(open);
      Animated.spring(offset, { toValue: restsAt.current, bounciness: 0, useNativeDriver }).start();
    }
    const panHandlers = swipeHandlers({
      // A move of 10 across and 4 down counts as a swipe; 10 across and 12 down does not.
      isSwipe: ({ dx, dy }) => Math.abs(dx) > 8 && Math.abs(dx) > Math.abs(dy),
      onMove: ({ dx }) => offset.setValue(Math.max(-BUTTON_WIDTH, Math.min(0, restsAt.current + dx))),
      onEnd({ dx }) {
        suppressNextTap();
        // From closed, a drag of -40 passes the halfway mark of -37.5 and opens the row; from
        // open, a drag of 40 ends at -35 and closes it.
        settle(restsAt.current + dx < -BUTTON_WIDTH / 2);
      },
    });
    return { settle, panHandlers };
  }, [offset]);
  const close = () => settle(false);

  return (
    <View style={styles.frame}>
      <Animated.View style={[styles.front, { transform: [{ translateX: offset }] }]} {...panHandlers}>
        {children}
        {isOpen && <Pressable aria-hidden tabIndex={-1} onPress={close} style={StyleSheet.absoluteFill} />}
      </Animated.View>
      <Touchable
        label={buttonLabel}
        onFocus={() => settle(true)}
        onPress={() => onPressButton(close)}
        style={styles.button}
      >
        <AppText font="bold" size={13} centered color={Palette.color.COLOR_WHITE}>
          {buttonTitle}
        </AppText>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: "hidden" },
  front: { zIndex: 1, userSelect: "none", backgroundColor: Palette.color.COLOR_WHITE },
  button: {
    position: "absolute",
    // Inset a little, or its colour would bleed round a row that ends between two pixels.
    top: 1,
    bottom: 1,
    right: 0,
    width: BUTTON_WIDTH,
    justifyContent: "center",
    backgroundColor: Palette.color.COLOR_BUSINESS_CARD_DELETE,
  },
});
