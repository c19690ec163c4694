import type { ViewProps } from "react-native";

/** Where on the window a tap comes down. */
export interface TapPlace {
  pageX: number;
  pageY: number;
}

export interface TapFilterProps extends ViewProps {
  /** Asked for each tap before any control sees it. False lets none see it. */
  accepts(place: TapPlace): boolean;
}
