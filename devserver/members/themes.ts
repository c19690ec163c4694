import type { Member } from "../core/members";
import type { State } from "../core/state";
import { logoPicture, splashPicture } from "../pictures/names";

/** A community's theme, kept in the form in which it goes to the app. */
export interface Theme {
  themeId: number;
  cmntId: number;
  cmntTitle: string;
  logo: string;
  version: string;
  color1: string;
  color2: string;
  color3?: string;
  color4?: string;
  /** The classic splash picture; then the new splash's picture, background and bottom media. */
  icon3?: string;
  icon4?: string;
  icon5?: string;
  icon6?: string;
  poweredByVariant?: string;
  /** "P" when choosing the theme needs an e-mail address of that institution. */
  onboardingStatus?: string;
}

declare module "../core/state" {
  interface State {
    themes: Theme[];
  }
}

export const THEME = { standard: 1, lakeside: 2, university: 3, runners: 4 } as const;

const STANDARD_THEME: Theme = {
  themeId: THEME.standard,
  cmntId: 1,
  cmntTitle: "zarnel",
  logo: logoPicture("heart"),
  version: "1",
  // Without colours the app uses its own.
  color1: "",
  color2: "",
};

export const DEMO_THEMES: Theme[] = [
  STANDARD_THEME,
  {
    themeId: THEME.lakeside,
    cmntId: 2,
    cmntTitle: "Lakeside Neighbours",
    logo: logoPicture("home", 1),
    version: "3",
    color1: "#0F766E",
    color2: "#5EC4B6",
    color3: "#F0FAF8",
    color4: "#0F766E",
    icon3: splashPicture("lake", "classic"),
    icon4: splashPicture("lake", "emblem"),
    icon5: splashPicture("lake", "background"),
    icon6: splashPicture("lake", "bottom"),
    poweredByVariant: "1",
  },
  {
    themeId: THEME.university,
    cmntId: 7,
    cmntTitle: "Meranti University",
    logo: logoPicture("cap", 6),
    version: "1",
    color1: "#4338CA",
    color2: "#A5B4FC",
    onboardingStatus: "P",
  },
  {
    themeId: THEME.runners,
    cmntId: 5,
    cmntTitle: "Sunrise Runners",
    logo: logoPicture("sun", 4),
    version: "1",
    color1: "#E11D48",
    color2: "#FDA4AF",
    icon3: splashPicture("mountains", "classic"),
  },
];

export function themeOf(state: State, member: Member): Theme {
  return state.themes.find(({ themeId }) => themeId === member.themeId) ?? STANDARD_THEME;
}
