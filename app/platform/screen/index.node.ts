/*
 * Gives code that runs under Node fixed phone measurements, with no device to ask.
 */
import type { Screen } from "./types";

export const screen: Screen = {
  width: 375,
  height: 812,
  pixelRatio: 2,
  androidStatusBarHeight: 24,
  hasNotch: true,
};
