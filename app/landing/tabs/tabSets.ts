import { createContext } from "react";
import type { IconName } from "@/components/Icon";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import {
  getUserProfileConfigListValueWith,
  hasAttendanceTheme,
  hasPartnerAssistant,
} from "@/core/user/currentUser";

declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    isScanPrambBeta?: boolean;
  }
}

const {
  TAB_NAME_HOME: HOME,
  TAB_NAME_EVENT: EVENT,
  TAB_NAME_NOTIFICATION: NOTIFICATION,
  TAB_NAME_MARKETPLACE: MARKETPLACE,
  TAB_NAME_SUBMENU: SUBMENU,
  TAB_NAME_WEBAPP: WEBAPP,
  TAB_NAME_SCANPRAMB: SCANPRAMB,
} = Constant;

/** A tab's route name, which is also its label in every language. */
export type TabName = (typeof Constant)[Extract<keyof typeof Constant, `TAB_NAME_${string}`>];

interface Tab {
  icon: IconName;
  initialParams?: object;
  /** Emitted on every press, also when the tab is already selected. */
  pressEvent?: (typeof Constant)["RELOAD_HOME_PAGE" | "CLEAR_UNREAD_NOTIFICATION" | "RELOAD_SCANPRAMB_PAGE"];
}

export const TABS: Record<TabName, Tab> = {
  [HOME]: { icon: "home", pressEvent: Constant.RELOAD_HOME_PAGE },
  [EVENT]: { icon: "calendar" },
  [NOTIFICATION]: { icon: "notifications", pressEvent: Constant.CLEAR_UNREAD_NOTIFICATION },
  [MARKETPLACE]: { icon: "storefront" },
  [SUBMENU]: { icon: "menu" },
  [WEBAPP]: { icon: "apps-outline", initialParams: { initialRouteName: "PebloProfileScreen" } },
  [SCANPRAMB]: { icon: "scan-outline", pressEvent: Constant.RELOAD_SCANPRAMB_PAGE },
};

const ATTENDANCE_TABS = [HOME, EVENT, NOTIFICATION, SCANPRAMB, SUBMENU];
const WEB_APP_TABS = [HOME, MARKETPLACE, NOTIFICATION, WEBAPP, SUBMENU];
const STANDARD_TABS = [HOME, EVENT, NOTIFICATION, MARKETPLACE, SUBMENU];

/** `hasPartnerAssistant` for views, which the session doesn't draw again. It changes with the choice of tabs. */
export const PartnerAssistantOffered = createContext(false);

/** Hands the profile's theme and assistant switch to the session, and gives the tabs that follow from them. */
export function chooseTabSet(): TabName[] {
  const session = AppSession.getInstance();
  const { myTheme, isScanPrambBeta } = session.userInfo ?? {};
  session.setPBThemeIdArr(getUserProfileConfigListValueWith(Constant.ENABLE_PB));
  if (myTheme) {
    session.setThemeId(myTheme.themeId ?? "");
    session.setThemeCmntId(myTheme.cmntId ?? "");
  }

  if (isScanPrambBeta && hasAttendanceTheme()) return ATTENDANCE_TABS;
  return hasPartnerAssistant() ? WEB_APP_TABS : STANDARD_TABS;
}
