import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";
import type { CommunityInfoBean, CommunityItem } from "./CommunityInfoBean";

/** The parameters of a screen that is about one community. */
export interface CommunityParams {
  cmntInfo?: CommunityInfoBean;
  cmntId?: number;
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    Community: {
      cmnt: CommunityInfoBean;
      logo?: string;
      personalisedCmntInfo?: CommunityInfoBean;
      title?: string;
    };
    CommunityHome: { cmntInfo: CommunityItem; logo?: string; personalisedCmntInfo?: CommunityItem };
    SubCommunity: { community: CommunityInfoBean; canCreateSubCommunity?: boolean };
    CreateSubCommunity: { cmnt: CommunityInfoBean };
    CommunityJoinRequestList: { cmntId: number };
    CommunityMembers: { community: CommunityInfoBean };
  }
}

export const communityScreens = {
  Community: () => PendingScreen,
  CommunityHome: () => PendingScreen,
  SubCommunity: () => PendingScreen,
  CreateSubCommunity: () => PendingScreen,
  CommunityJoinRequestList: () => PendingScreen,
  CommunityMembers: () => PendingScreen,
} satisfies ScreenTable;
