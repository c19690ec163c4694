import type { ViewProps } from "react-native";

/** Where on the window a tap comes down, and when, by the clock of `elapsed`. A busy phone hands it over later. */
export interface Tap {
  pageX: number;
  pageY: number;
  at: number;
}

export interface TapFilterProps extends ViewProps {
  /** Asked for each tap before any control sees it. False lets none see it. */
  accepts(tap: Tap): boolean;
}
