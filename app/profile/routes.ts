import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";
import { ChangePasswordScreen } from "./password/ChangePasswordScreen";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    Profile: { isNormalScreen?: boolean } | undefined;
    EditProfile:
      | { userProfile?: object; getSetting?: object; onGoBack?: (themeCmntId?: number | string) => void }
      | undefined;
    Settings: undefined;
    ChangePassword: undefined;
    DataUsage: undefined;
    ManageMainNotification:
      | {
          initialCommunityNotification?: object;
          initialMarketNotification?: object;
          isFromCommunityNotification?: boolean;
          communityId?: number;
        }
      | undefined;
    Language: { storedLocale?: string } | undefined;
    AboutAndHelp: undefined;
    BackupRestoreDB: undefined;
  }
}

export const profileScreens = {
  Profile: () => PendingScreen,
  EditProfile: () => PendingScreen,
  Settings: () => PendingScreen,
  ChangePassword: () => ChangePasswordScreen,
  DataUsage: () => PendingScreen,
  ManageMainNotification: () => PendingScreen,
  Language: () => PendingScreen,
  AboutAndHelp: () => PendingScreen,
  BackupRestoreDB: () => PendingScreen,
} satisfies ScreenTable;

/** What the tab host shows of this feature. */
export const profileTabs = {
  Notifications: () => PendingScreen,
  Menu: () => PendingScreen,
} satisfies ScreenTable;
