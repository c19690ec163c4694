import type { ViewProps } from "react-native";

/** Where on the window a tap comes down. */
export interface Tap {
  pageX: number;
  pageY: number;
  /**
   * Milliseconds on the clock of taps, to be compared only with another tap's: an iPhone's stands still while the phone
   * sleeps, unlike that of `elapsed`.
   */
  madeAt: number;
}

export interface TapFilterProps extends ViewProps {
  /** Asked for each tap before any control sees it. False lets none see it. */
  accepts(tap: Tap): boolean;
}
