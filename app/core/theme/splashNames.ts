import { Constant } from "@/core/Constant";
import { ScreenMetrics } from "@/core/look/metrics";
import { device } from "@/platform/device";
import { screen } from "@/platform/screen";

const IPHONE_X_HEIGHT = 812;

/** Where a theme's splash file is kept, relative to the documents folder. */
export function splashFilePath(name: string, version: string, themeId: string | number): string {
  return `${Constant.ZR_SPLASH_SCREEN_IMAGE_PATH}${themeId}/${version}_${name}`;
}

/** "splash.png" → "splash_a.png" or "splash_i.png": the name under which the classic splash is stored. */
export function platformSplashName(name: string): string {
  const [base, extension] = name.split(".");
  return extension === undefined ? name : `${base}${device.os === "ios" ? "_i" : "_a"}.${extension}`;
}

/** The server keeps the classic splash in three shapes for iPhones. */
function deviceSuffix(): string {
  if (device.os !== "ios") return "_a";
  if (!screen.hasNotch) return "_i";
  return ScreenMetrics.screenHeight <= IPHONE_X_HEIGHT ? "_ix" : "_is";
}

/** The stored name of the classic splash → the name of the file that fits this device. */
export function deviceSplashName(name: string): string {
  const suffix = deviceSuffix();
  const [base = "", extension] = name.split(".");
  if (name.includes(suffix) || extension === undefined) return name;
  return `${device.os === "ios" ? base.split("_i")[0] : base}${suffix}.${extension}`;
}
