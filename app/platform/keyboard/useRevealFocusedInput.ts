import { type RefObject, useRef } from "react";
import { type LayoutChangeEvent, type ScrollViewProps, TextInput, type View } from "react-native";
import { device } from "@/platform/device";

const MARGIN = 16;

/**
 * Props for a scroll view that shrinks for the keyboard, which keep its focused field in view.
 * Android does that by itself; iOS leaves a field of several lines under the keyboard.
 */
export function useRevealFocusedInput(
  scrollTo: (offset: number) => void,
): Pick<ScrollViewProps, "innerViewRef" | "onLayout"> {
  const innerViewRef = useRef<View>(null);

  function onLayout({ currentTarget: frame, nativeEvent: { layout } }: LayoutChangeEvent) {
    const content = innerViewRef.current;
    if (!content) return;
    // Gives no answer for a field outside this scroll view.
    TextInput.State.currentlyFocusedInput()?.measureLayout(content, (_x, top, _width, height) => {
      const wanted = Math.min(top, top + height + MARGIN - layout.height);
      frame.measureInWindow((_frameX, frameTop) =>
        content.measureInWindow((_contentX, contentTop) => {
          if (wanted > frameTop - contentTop) scrollTo(wanted);
        }),
      );
    });
  }

  // The prop's type forgets that a ref starts empty.
  return device.os === "ios" ? { innerViewRef: innerViewRef as RefObject<View>, onLayout } : {};
}
