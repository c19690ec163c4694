/*
 * Registers the community screens with the app's navigation. The module declaration types the
 * parameters each route takes, the records table compares two sets of parameters by community id,
 * and the screen table maps a route name to a function that loads its component. The four tab
 * routes have parameters and record rules but no entry in the screen table, because the tab
 * navigator mounts them itself.
 */
import type { CommunityInfoBean, CommunityItem } from "@/community/model/CommunityInfoBean";
import type { ScreenTable } from "@/navigation/routeParams";
import { onlyOne, type SameRecords, sameIds } from "@/navigation/sameRecord";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    Community: {
      /**
       * The whole community travels here, not just its id, since the tab navigator passes this
       * object on to its four tabs as their initial parameters.
       */
      cmnt: CommunityInfoBean;
      logo?: string;
      personalisedCmntInfo?: CommunityInfoBean;
    };
    CommunityHome: { cmntInfo: CommunityItem; logo?: string; personalisedCmntInfo?: CommunityItem };
    /**
     * Without `canCreateSubCommunity` the screen leaves out the add button in its header.
     */
    SubCommunity: { community: CommunityInfoBean; canCreateSubCommunity?: boolean };
    CreateSubCommunity: { cmnt: CommunityInfoBean };
    CommunityJoinRequestList: { cmntId?: number };
    CommunityMembers: { community: CommunityItem };
    // The tabs of "Community".
    COMMUNITY: RouteParams["CommunityHome"];
    SUBCOMMUNITY: RouteParams["SubCommunity"];
    NOTIFICATION: { community: CommunityInfoBean };
    GROUPTALK: { community: CommunityInfoBean };
  }
}

/** What one record is for each route. */
export const communityRecords = {
  Community: sameIds(({ cmnt }) => [cmnt.cmntId]),
  CommunityHome: sameIds(({ cmntInfo }) => [cmntInfo.cmntId]),
  SubCommunity: sameIds(({ community }) => [community.cmntId]),
  CreateSubCommunity: sameIds(({ cmnt }) => [cmnt.cmntId]),
  CommunityJoinRequestList: sameIds(({ cmntId }) => [cmntId]),
  CommunityMembers: sameIds(({ community }) => [community.cmntId]),
  // The tabs belong to the community of the screen around them.
  COMMUNITY: onlyOne,
  SUBCOMMUNITY: onlyOne,
  NOTIFICATION: onlyOne,
  GROUPTALK: onlyOne,
} satisfies Partial<SameRecords>;

/**
 * Each `require` runs inside its function, so asking for a route is what loads its module through
 * this table. The `typeof import` cast is erased at compile time and brings in the types alone; a
 * plain top-level import would load the screens along with this table.
 */
export const communityScreens = {
  Community: () =>
    (require("./tabs/CommunityTabNavigator") as typeof import("./tabs/CommunityTabNavigator"))
      .CommunityTabNavigator,
  CommunityHome: () =>
    (require("./page/CommunityHome") as typeof import("./page/CommunityHome")).CommunityHome,
  SubCommunity: () => (require("./tree/SubCommunity") as typeof import("./tree/SubCommunity")).SubCommunity,
  CreateSubCommunity: () =>
    (require("./create/CreateSubCommunity") as typeof import("./create/CreateSubCommunity"))
      .CreateSubCommunity,
  CommunityJoinRequestList: () =>
    (require("./members/CommunityJoinRequestList") as typeof import("./members/CommunityJoinRequestList"))
      .CommunityJoinRequestList,
  CommunityMembers: () =>
    (require("./members/CommunityMembers") as typeof import("./members/CommunityMembers")).CommunityMembers,
} satisfies ScreenTable;
