import { asList, type ServerList, sameId } from "@/core/json";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import type { UserSetting } from "@/core/webService/operations";

/** A community's theme on offer. A community record has the same fields, but for the theme's own. */
export interface ThemeOption {
  cmntId?: number | string | null;
  themeId?: number | string | null;
  cmntTitle?: string | null;
  logo?: string | null;
  version?: number | string | null;
  color1?: string | null;
  /** "P" when the community only admits members with an e-mail address of its institution. */
  onboardingStatus?: string | null;
  onboardingTitle?: string | null;
  onboardingField1Label?: string | null;
}

declare module "@/core/webService/operations" {
  interface UserSetting {
    theme?: ServerList<ThemeOption>;
  }
}

declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    showThemeOption?: boolean;
  }
}

const DEFAULT_THEME_ID = "1";

export const needsOnboarding = (theme: ThemeOption): boolean => theme.onboardingStatus?.toUpperCase() === "P";

/** The themes to offer, the member's current one first, and the one that starts out selected. */
export function arrangeThemes(profile: UserProfileInfo | undefined, setting: UserSetting | undefined) {
  const offered = profile?.showThemeOption ? asList(setting?.theme) : [];
  const current = offered.find(({ cmntId }) => sameId(cmntId, profile?.myTheme?.cmntId));
  return {
    themes: current ? [current, ...offered.filter((theme) => theme !== current)] : offered,
    selected: current ?? offered.find(({ themeId }) => sameId(themeId, DEFAULT_THEME_ID)),
  };
}
