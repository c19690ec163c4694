import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { asText } from "@/core/json";
import { Palette } from "@/core/look/Palette";
import { NativeBridge } from "@/core/NativeBridge";
import { removeAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import type { ProfileTheme, UserProfileInfo } from "@/core/user/UserProfileInfo";
import { NEW_SPLASH_KEYS, processNewThemeSplashImage, processThemeSplashImage } from "./splashImages";
import { platformSplashName } from "./splashNames";
import { themeColor } from "./themeColor";

const keys = Constant.ZR_SELECTED_THEME;

/** A community's theme. An absent text is "". */
export interface SelectedThemeInfo {
  themeId: string | number;
  themeVersion: string;
  cmntId: string | number;
  cmntTitle: string;
  themeColor: string;
  themeColor2: string;
  themeColor3: string;
  themeColor4: string;
  /** The classic splash, with its platform suffix. */
  themeSplashImage: string;
  newThemeSplashImage: string;
  newThemeSplashBackground: string;
  newThemeSplashBottomMedia: string;
  poweredByVariant?: string | number | null;
}

export function mapSelectedThemeInfo(theme: ProfileTheme): SelectedThemeInfo {
  return {
    themeId: theme.themeId ?? "",
    themeVersion: asText(theme.version),
    cmntId: theme.cmntId ?? "",
    cmntTitle: asText(theme.cmntTitle),
    themeColor: asText(theme.color1),
    themeColor2: asText(theme.color2),
    themeColor3: asText(theme.color3),
    themeColor4: asText(theme.color4),
    themeSplashImage: platformSplashName(asText(theme.icon3)),
    newThemeSplashImage: asText(theme.icon4),
    newThemeSplashBackground: asText(theme.icon5),
    newThemeSplashBottomMedia: asText(theme.icon6),
    poweredByVariant: theme.poweredByVariant,
  };
}

function startSplashSteps({ themeId, themeVersion: version, ...info }: SelectedThemeInfo): void {
  // What a theme no longer names must not stay in the way of what it does.
  if (info.newThemeSplashImage || info.newThemeSplashBottomMedia) {
    inBackground("new splash", () =>
      processNewThemeSplashImage({
        themeId,
        version,
        themeImage: info.newThemeSplashImage,
        themeImageBackground: info.newThemeSplashBackground,
        themeNewBottomMedia: info.newThemeSplashBottomMedia,
      }),
    );
  } else inBackground("new splash", () => Promise.all(NEW_SPLASH_KEYS.map(removeAsyncStorageData)));
  if (info.themeSplashImage)
    inBackground("classic splash", () => processThemeSplashImage(themeId, version, info.themeSplashImage));
  else inBackground("classic splash", () => removeAsyncStorageData(keys.THEME_SPLASH_IMAGE));
}

/** None brings the app's own colour back. */
export function showThemeColor(color?: string): void {
  const shown = color || Palette.color.COLOR_ZARNEL_APRICOT;
  AppSession.getInstance().setThemeColor(shown);
  themeColor.set(shown);
}

/** Applies a theme to the session at once. Resolves when it is stored; its pictures follow in the background. */
export async function storeSelectedThemeInfo(info: SelectedThemeInfo): Promise<void> {
  // First, because they compare with the theme that was stored until now.
  startSplashSteps(info);

  const session = AppSession.getInstance();
  session.setThemeId(info.themeId);
  session.setThemeCmntId(info.cmntId);
  session.setThemeTitle(info.cmntTitle);
  showThemeColor(info.themeColor);
  session.setThemeColor2(info.themeColor2 || Palette.color.COLOR_ZARNEL_APRICOT_TWO);
  session.setTabBackgroundColor(info.themeColor3);
  // A theme colours the tab icons only when it has a second colour.
  session.setTabIconColor(info.themeColor2 ? info.themeColor4 : "");
  session.setPBThemeIdArr(getUserProfileConfigListValueWith(Constant.ENABLE_PB));

  inBackground("window colour", () => NativeBridge.saveActivityBackgroundColor(""));

  const values = {
    [keys.IS_CUSTOM_SPLASH]: "Y",
    [keys.SELECTED_PERSONALISE_COMMUNITY]: "true",
    [keys.THEME_ID]: info.themeId,
    [keys.THEME_COLOR]: session.themeColor,
    [keys.THEME_COLOR2]: session.themeColor2,
    [keys.THEME_COLOR3]: session.tabBackgroundColor,
    [keys.THEME_COLOR4]: session.tabIconColor,
    [keys.THEME_POWEREDBY_VARIANT]: Boolean(Number(info.poweredByVariant)),
    [keys.THEME_TITLE]: info.cmntTitle,
    [keys.THEME_COMMUNITY_ID]: info.cmntId,
  };
  await Promise.all(Object.entries(values).map(([key, value]) => storeAsyncStorageData(key, value)));
}

/** A profile without a theme leaves the last one in place. */
export async function processGetUserProfileMyThemeInfo(profile: UserProfileInfo | undefined): Promise<void> {
  const theme = profile?.myTheme;
  if (theme?.themeId === undefined || theme.themeId === null) return;
  await storeSelectedThemeInfo(mapSelectedThemeInfo(theme));
  await storeAsyncStorageData(Constant.NOTIFICATION_FLAG, profile?.notificationFlag ?? "Y");
}
