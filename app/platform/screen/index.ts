/*
 * Measures the window once, as the module loads, so turning or resizing it later changes none of
 * these values.
 */
import { Dimensions, StatusBar } from "react-native";
import { initialWindowMetrics } from "react-native-safe-area-context";
import type { Screen } from "./types";

const { width, height, scale } = Dimensions.get("window");

/**
 * A top inset above 24 counts as a notch: 47 does, while 24 or unknown insets do not.
 */
export const screen: Screen = {
  width,
  height,
  pixelRatio: scale,
  androidStatusBarHeight: StatusBar.currentHeight ?? 0,
  hasNotch: (initialWindowMetrics?.insets.top ?? 0) > 24,
};
