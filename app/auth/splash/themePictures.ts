import { Constant } from "@/core/Constant";
import { checkIsFilePathExist, getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { getStoredText, removeAsyncStorageData } from "@/core/storage";
import { getSplashScreenImage } from "@/core/theme/splashImages";
import { deviceSplashName, splashFilePath } from "@/core/theme/splashNames";

const keys = Constant.ZR_SELECTED_THEME;

/** In reading order. */
const SLOTS = [
  ["splash", keys.THEME_SPLASH_IMAGE],
  ["foreground", keys.THEME_SPLASH_IMAGE_NEW],
  ["background", keys.THEME_SPLASH_IMAGE_NEW_BG],
  ["bottomMedia", keys.THEME_SPLASH_NEW_BOTTOM_MEDIA],
] as const;

type Slot = (typeof SLOTS)[number][0];

interface SplashFile {
  slot: Slot;
  name: string;
}

export interface SplashMedia {
  /** The file's extension. Only the bottom media can be "html". */
  mimeType: string;
  /** A picture's data address, or a page's path. */
  uri: string;
}

export type ThemePictures = Partial<Record<Slot, SplashMedia>>;

async function storedFiles(): Promise<SplashFile[]> {
  const named = await Promise.all(
    SLOTS.map(async ([slot, key]) => ({ slot, name: await getStoredText(key) })),
  );
  return named
    .filter(({ name }) => name !== "")
    .map(({ slot, name }) => ({ slot, name: slot === "splash" ? deviceSplashName(name) : name }));
}

async function readFile(
  { slot, name }: SplashFile,
  version: string,
  themeId: string,
): Promise<SplashMedia | undefined> {
  const mimeType = name.split(".")[1] ?? "";
  if (slot === "bottomMedia" && mimeType === "html") {
    const uri = getAbsoluePathForFilePath(splashFilePath(name, version, themeId));
    return (await checkIsFilePathExist(uri)) ? { mimeType, uri } : undefined;
  }
  const data = await getSplashScreenImage(name, version, themeId).catch(() => undefined);
  return data === undefined ? undefined : { mimeType, uri: `data:image/${mimeType};base64,${data}` };
}

/**
 * Reads the theme's downloaded splash files in order. The first one that is missing comes from the
 * theme's previous version; `failed` says that this did not help, or that the theme has no pictures.
 */
export async function loadThemePictures(themeId: string, version: string) {
  const wanted = await storedFiles();
  const pictures: ThemePictures = {};

  /** Gives the file at which the reading stopped. */
  async function checkSplashScreenImage(): Promise<SplashFile | undefined> {
    for (const file of wanted) {
      pictures[file.slot] ??= await readFile(file, version, themeId);
      if (!pictures[file.slot]) return file;
    }
    return undefined;
  }

  async function checkPreviousVersionSplashScreen(file: SplashFile): Promise<boolean> {
    const previous = (await getStoredText(keys.THEME_PREVIOUS_VERSION_ID)) || "0";
    pictures[file.slot] = await readFile(file, previous, themeId);
    if (!pictures[file.slot]) return false;
    if (file.slot !== "bottomMedia") await removeAsyncStorageData(keys.THEME_PREVIOUS_VERSION_ID);
    return true;
  }

  const missing = await checkSplashScreenImage();
  if (!missing || (await checkPreviousVersionSplashScreen(missing)))
    return { pictures, failed: wanted.length === 0 };
  // A download may have ended in the meantime.
  return { pictures, failed: (await checkSplashScreenImage()) !== undefined };
}
