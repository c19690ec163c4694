import type { ScrollViewProps } from "react-native";

/** A browser keeps the focused field in view by itself. */
export const useRevealFocusedInput = (
  _scrollTo: (offset: number) => void,
): Pick<ScrollViewProps, "innerViewRef" | "onLayout"> => ({});
