import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { callZRDownloadImage } from "@/core/files/download";
import {
  checkIsFilePathExist,
  getAbsoluePathForFilePath,
  getFileBase64FromFilePath,
} from "@/core/files/localFiles";
import { getStoredText, removeAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { setSkipWelcome } from "@/store/actions/switches";
import { deviceSplashName, splashFilePath } from "./splashNames";

const keys = Constant.ZR_SELECTED_THEME;

export const NEW_SPLASH_KEYS = [
  keys.THEME_SPLASH_IMAGE_NEW,
  keys.THEME_SPLASH_IMAGE_NEW_BG,
  keys.THEME_SPLASH_NEW_BOTTOM_MEDIA,
];

export interface NewThemeSplash {
  themeId: string | number;
  version: string;
  themeImage: string;
  themeImageBackground: string;
  themeNewBottomMedia: string;
}

/** A splash file as Base64. Rejects when it has not been downloaded. */
export function getSplashScreenImage(
  name: string,
  version: string,
  themeId: string | number,
): Promise<string> {
  return getFileBase64FromFilePath(splashFilePath(name, version, themeId));
}

async function ensureSplashFile(name: string, version: string, themeId: string | number): Promise<void> {
  const path = splashFilePath(name, version, themeId);
  if (!(await checkIsFilePathExist(getAbsoluePathForFilePath(path)))) await callZRDownloadImage(name, path);
}

/** Both reads start at once, before the caller goes on to store the new theme. */
async function compareWithStoredTheme(themeId: string | number, version: string) {
  const [storedId, storedVersion] = await Promise.all([
    getStoredText(keys.THEME_ID),
    getStoredText(keys.THEME_VERSION_ID),
  ]);
  const isOtherTheme = storedId !== String(themeId);
  return { storedVersion, isOtherTheme, hasChanged: isOtherTheme || storedVersion !== version };
}

async function storeVersion(version: string, stored: { storedVersion: string; hasChanged: boolean }) {
  await storeAsyncStorageData(keys.THEME_VERSION_ID, version);
  // The splash screen falls back on this version's pictures while the new ones are missing.
  if (stored.hasChanged) await storeAsyncStorageData(keys.THEME_PREVIOUS_VERSION_ID, stored.storedVersion);
}

/** The classic splash: one picture. Resolves without waiting for its download. */
export async function processThemeSplashImage(
  themeId: string | number,
  version: string,
  name: string,
): Promise<void> {
  const stored = await compareWithStoredTheme(themeId, version);
  await storeAsyncStorageData(keys.THEME_SPLASH_IMAGE, name);
  await storeVersion(version, stored);
  // Also for an unchanged theme, so that a download that failed is tried again.
  inBackground("splash download", () => ensureSplashFile(deviceSplashName(name), version, themeId));

  if (stored.hasChanged) {
    // The member gets to see the new theme's splash at the next start.
    AppSession.getInstance().dispatch(setSkipWelcome(false));
    await removeAsyncStorageData(Constant.SKIP_WELCOME_SCREEN_FLAG);
  }
}

/** The new splash: up to three files, each named in storage only once it is on the phone. */
export async function processNewThemeSplashImage({
  themeId,
  version,
  ...names
}: NewThemeSplash): Promise<void> {
  const stored = await compareWithStoredTheme(themeId, version);
  await storeVersion(version, stored);

  const parts = [
    [keys.THEME_SPLASH_IMAGE_NEW, names.themeImage],
    [keys.THEME_SPLASH_IMAGE_NEW_BG, names.themeImageBackground],
    [keys.THEME_SPLASH_NEW_BOTTOM_MEDIA, names.themeNewBottomMedia],
  ] as const;
  for (const [key, name] of parts) {
    // Another theme has no file of the old name, and one that names none would keep showing it.
    if (!name || stored.isOtherTheme) await removeAsyncStorageData(key);
    if (!name) continue;
    inBackground("splash download", async () => {
      await ensureSplashFile(name, version, themeId);
      // The member may have chosen another theme meanwhile.
      if (AppSession.getInstance().themeId === themeId) await storeAsyncStorageData(key, name);
    });
  }
}
