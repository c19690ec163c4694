/*
 * Declares the routes for managing communities: their parameters, what makes two visits the same
 * record, and how each screen's module is loaded. The declaration merges into `RouteParams`, so
 * the types of navigation calls and `ScreenProps` know these routes. The three parts are tied by
 * route name, and `satisfies` has the compiler check the tables against the shared types while
 * keeping their exact keys.
 */
import type { CommunityParams } from "@/community/model/CommunityParams";
import type { ScreenTable } from "@/navigation/routeParams";
import { type SameRecords, sameIds } from "@/navigation/sameRecord";
import type { CoverPhoto } from "./cover/saveCover";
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
    /**
     * `photoResponse.path` is part of this route's identity below, so the same community with
     * another photo counts as another record.
     */
    EditCoverImage: CommunityParams & { photoResponse?: CoverPhoto };
    CommunitySettings: CommunityParams;
    CommunityOverview: CommunityParams;
    EditCommunityInfo: CommunityParams & { logoUrl?: string | null };
  }
}

/**
 * The route's own id comes first and the one inside `cmntInfo` fills in for it: `{ cmntId: 7 }`
 * and `{ cmntInfo: { cmntId: 7 } }` both give 7.
 */
const sameCommunity = sameIds(({ cmntId, cmntInfo }: CommunityParams) => [cmntId ?? cmntInfo?.cmntId]);

/** What one record is for each route. */
export const communityAdminRecords = {
  CreateCommunity: sameIds(({ getType, userProfile }) => [getType, userProfile?.cmntId]),
  CommunityInfo: sameCommunity,
  EditCoverImage: sameIds(({ cmntId, photoResponse }) => [cmntId, photoResponse?.path]),
  CommunitySettings: sameCommunity,
  CommunityOverview: sameCommunity,
  EditCommunityInfo: sameCommunity,
} satisfies Partial<SameRecords>;

/**
 * The `require` sits inside a function, so a screen's module runs only when its entry is called.
 * The `typeof import` beside it is a type and loads nothing.
 */
export const communityAdminScreens = {
  ManageCommunity: () =>
    (require("./grids/ManageCommunity") as typeof import("./grids/ManageCommunity")).ManageCommunity,
  CreateCommunity: () =>
    (require("./form/CreateCommunity") as typeof import("./form/CreateCommunity")).CreateCommunity,
  OwnCommunityList: () =>
    (require("./grids/OwnCommunityList") as typeof import("./grids/OwnCommunityList")).OwnCommunityList,
  CommunityInfo: () =>
    (require("./info/CommunityInfo") as typeof import("./info/CommunityInfo")).CommunityInfo,
  EditCoverImage: () =>
    (require("./cover/EditCoverImage") as typeof import("./cover/EditCoverImage")).EditCoverImage,
} satisfies ScreenTable;

export const communitySettingsScreens = {
  CommunitySettings: () =>
    (require("./settings/CommunitySettings") as typeof import("./settings/CommunitySettings"))
      .CommunitySettings,
  CommunityOverview: () =>
    (require("./overview/CommunityOverview") as typeof import("./overview/CommunityOverview"))
      .CommunityOverview,
  EditCommunityInfo: () =>
    (require("./info/EditCommunityInfo") as typeof import("./info/EditCommunityInfo")).EditCommunityInfo,
} satisfies ScreenTable;
