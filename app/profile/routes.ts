/*
 * Describes the profile feature to the navigation: the parameters of its routes, the rule for when
 * two openings of a route show the same record, and a getter for each screen. The getters require
 * their module only when called, so importing these tables loads no screen. The satisfies checks
 * hold the tables to the navigation's types while their exact keys stay known.
 */
import type { NotificationPage } from "@/community/home/notifications/useNotificationList";
import type { ProfileTheme, UserProfileInfo } from "@/core/user/UserProfileInfo";
import type { UserSetting } from "@/core/webService/operations";
import type { ScreenTable } from "@/navigation/routeParams";
import { onlyOne, type SameRecords, sameIds } from "@/navigation/sameRecord";

/**
 * Merges into the navigation's own RouteParams, which adds these routes to it at the type level
 * only; nothing of it runs.
 */
declare module "@/navigation/routeParams" {
  interface RouteParams {
    Profile: { isNormalScreen?: boolean } | undefined;
    EditProfile: {
      userProfile: UserProfileInfo;
      getSetting: UserSetting;
      /** Told the theme's community after a good save. */
      onGoBack?: (cmntId: ProfileTheme["cmntId"]) => void;
    };
    Settings: undefined;
    ChangePassword: undefined;
    DataUsage: undefined;
    /**
     * The communityId tells records apart only together with isFromCommunityNotification; without
     * that flag the record is "all", whatever id is given.
     */
    ManageMainNotification:
      | {
          initialCommunityNotification?: NotificationPage;
          isFromCommunityNotification?: boolean;
          communityId?: number;
        }
      | undefined;
    Language: { storedLocale?: string } | undefined;
    AboutAndHelp: undefined;
    BackupRestoreDB: undefined;
  }
}

/** What one record is for each route. */
export const profileRecords = {
  Profile: onlyOne,
  EditProfile: onlyOne,
  ManageMainNotification: sameIds(({ isFromCommunityNotification, communityId }) => [
    isFromCommunityNotification ? communityId : "all",
  ]),
  Language: onlyOne,
} satisfies Partial<SameRecords>;

/**
 * Serves both the Settings route and the Menu tab, so the two show the same component. The cast
 * gives the result of require the module's type without importing the module at run time.
 */
const menu = () => (require("./menu/MenuScreen") as typeof import("./menu/MenuScreen")).MenuScreen;

export const profileScreens = {
  Profile: () => (require("./overview/Profile") as typeof import("./overview/Profile")).Profile,
  EditProfile: () =>
    (require("./edit/EditProfileScreen") as typeof import("./edit/EditProfileScreen")).EditProfileScreen,
  Settings: menu,
  ChangePassword: () =>
    (require("./password/ChangePasswordScreen") as typeof import("./password/ChangePasswordScreen"))
      .ChangePasswordScreen,
  DataUsage: () =>
    (require("./dataUsage/DataUsageScreen") as typeof import("./dataUsage/DataUsageScreen")).DataUsageScreen,
  ManageMainNotification: () =>
    (
      require("./notifications/ManageMainNotification") as typeof import("./notifications/ManageMainNotification")
    ).ManageMainNotification,
  Language: () =>
    (require("./language/LanguageScreen") as typeof import("./language/LanguageScreen")).LanguageScreen,
  AboutAndHelp: () =>
    (require("./menu/AboutAndHelpScreen") as typeof import("./menu/AboutAndHelpScreen")).AboutAndHelpScreen,
  BackupRestoreDB: () =>
    (require("./backup/BackupRestoreScreen") as typeof import("./backup/BackupRestoreScreen"))
      .BackupRestoreScreen,
} satisfies ScreenTable;

/** What the tab host shows of this feature. */
export const profileTabs = {
  Notifications: () =>
    (require("./notifications/NotificationsTab") as typeof import("./notifications/NotificationsTab"))
      .NotificationsTab,
  Menu: menu,
} satisfies ScreenTable;
