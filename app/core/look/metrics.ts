import { device } from "@/platform/device";
import { screen } from "@/platform/screen";

const DESIGN_WIDTH = 375;

const barHeights =
  device.os === "android"
    ? { navBarHeight: 66, tabBarHeight: 55, statusBarHeight: screen.androidStatusBarHeight }
    : {
        navBarHeight: 54,
        tabBarHeight: screen.hasNotch ? 80 : 60,
        statusBarHeight: screen.hasNotch ? 44 : 20,
      };

/** In layout units. Turning the phone changes none of them. */
export const ScreenMetrics = {
  screenWidth: Math.min(screen.width, screen.height),
  screenHeight: Math.max(screen.width, screen.height),
  ...barHeights,
} as const;

/** Scales a size drawn for a screen 375 units wide to this phone. */
export function normalizePixel(size: number): number {
  const scaled = (size * ScreenMetrics.screenWidth) / DESIGN_WIDTH;
  return Math.round(Math.round(scaled * screen.pixelRatio) / screen.pixelRatio);
}
