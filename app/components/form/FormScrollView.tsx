import { useRef } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";
import { useRevealFocusedInput } from "@/platform/keyboard/useRevealFocusedInput";

/** A form's scroll view. When its screen makes room for the keyboard, the focused field stays in view. */
export function FormScrollView(props: ScrollViewProps) {
  const scrollView = useRef<ScrollView>(null);
  const revealsInput = useRevealFocusedInput((y) => scrollView.current?.scrollTo({ y }));
  return (
    <ScrollView
      ref={scrollView}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      {...revealsInput}
      {...props}
    />
  );
}
