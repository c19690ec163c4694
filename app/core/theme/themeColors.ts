import { Constant } from "@/core/Constant";
import { Palette } from "@/core/look/Palette";
import { getAsyncStorageData, getStoredText, multiGetAsyncStorageData } from "@/core/storage";

const { THEME_COLOR, THEME_COLOR2, THEME_COLOR3, THEME_COLOR4, THEME_POWEREDBY_VARIANT } =
  Constant.ZR_SELECTED_THEME;

export async function getThemeColor(): Promise<string> {
  return (await getStoredText(THEME_COLOR)) || Palette.color.COLOR_ZARNEL_APRICOT;
}

export async function getThemeColor2(): Promise<string> {
  return (await getStoredText(THEME_COLOR2)) || Palette.color.COLOR_ZARNEL_APRICOT_TWO;
}

/** The tab bar's background, or "". */
export function getThemeColor3(): Promise<string> {
  return getStoredText(THEME_COLOR3);
}

/** The tab bar's icons, or "". */
export function getThemeColor4(): Promise<string> {
  return getStoredText(THEME_COLOR4);
}

export async function getThemePoweredByVariant(): Promise<boolean | undefined> {
  const stored = await getAsyncStorageData(THEME_POWEREDBY_VARIANT);
  return stored === undefined ? undefined : Boolean(stored);
}

/** @public The four stored colours by their storage keys, without defaults. */
export async function getAllThemeColor(): Promise<Record<string, string | undefined> | undefined> {
  const pairs = await multiGetAsyncStorageData([THEME_COLOR, THEME_COLOR2, THEME_COLOR3, THEME_COLOR4]);
  return pairs && Object.fromEntries(pairs);
}
