import { Constant } from "@/core/Constant";
import { getStoredText } from "@/core/storage";
import { getThemePoweredByVariant } from "@/core/theme/themeColors";
import { loadThemePictures, type ThemePictures } from "./themePictures";

const keys = Constant.ZR_SELECTED_THEME;
const DEFAULT_THEME_ID = "1";

export interface SplashLook {
  pictures: ThemePictures;
  /** The animated logo on the app's own colour. */
  showsLogo: boolean;
  poweredBy?: "dark" | "light";
}

/** Plain white, until the stored values are read. */
export const BLANK_SPLASH: SplashLook = { pictures: {}, showsLogo: false };

export async function readSplashLook(): Promise<SplashLook> {
  const themeId = (await getStoredText(keys.THEME_ID)) || DEFAULT_THEME_ID;
  const version = await getStoredText(keys.THEME_VERSION_ID);
  const isCommunityTheme = themeId !== DEFAULT_THEME_ID;
  const isCustom =
    (await getStoredText(keys.IS_CUSTOM_SPLASH)) === "Y" && (isCommunityTheme || Number(version) !== 0);

  const { pictures, failed } = isCustom
    ? await loadThemePictures(themeId, version)
    : { ...BLANK_SPLASH, failed: true };
  const showsMark =
    (isCommunityTheme && (!isCustom || pictures.foreground)) ||
    (Constant.DEFAULT_SHOW_POWERWORDING && !pictures.splash);
  const mark = isCustom && (await getThemePoweredByVariant()) ? "dark" : "light";
  return {
    pictures,
    showsLogo: failed && !pictures.splash && !pictures.foreground,
    poweredBy: showsMark ? mark : undefined,
  };
}
