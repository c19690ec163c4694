import type { CommunityParams } from "@/community/home/routes";
import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";
import type { CommunityFormRecord } from "./openCommunityForm";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    ManageCommunity: undefined;
    CreateCommunity: {
      getType: "create" | "edit" | "approve";
      userProfile?: CommunityFormRecord;
      getSetting?: object;
    };
    OwnCommunityList: undefined;
    CommunityInfo: CommunityParams;
    EditCoverImage: CommunityParams & { photoResponse?: object };
    CommunitySettings: CommunityParams;
    CommunityOverview: CommunityParams;
    EditCommunityInfo: CommunityParams;
  }
}

export const communityAdminScreens = {
  ManageCommunity: () => PendingScreen,
  CreateCommunity: () => PendingScreen,
  OwnCommunityList: () => PendingScreen,
  CommunityInfo: () => PendingScreen,
  EditCoverImage: () => PendingScreen,
} satisfies ScreenTable;

export const communitySettingsScreens = {
  CommunitySettings: () => PendingScreen,
  CommunityOverview: () => PendingScreen,
  EditCommunityInfo: () => PendingScreen,
} satisfies ScreenTable;
