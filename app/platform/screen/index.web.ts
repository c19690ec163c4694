/*
 * Reads the browser window's measurements once at load, and reports neither status bar nor notch.
 */
import type { Screen } from "./types";

export const screen: Screen = {
  width: window.innerWidth,
  height: window.innerHeight,
  pixelRatio: window.devicePixelRatio,
  androidStatusBarHeight: 0,
  hasNotch: false,
};
