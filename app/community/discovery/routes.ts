/*
 * Registers the community discovery screens with the navigation. The module declaration gives each
 * route its parameter type, `discoveryRecords` tells when two visits concern the same record, and
 * `discoveryScreens` maps route names to functions that fetch the component. A new screen needs an
 * entry in both the declaration and the screen table, under the same name.
 */
import type { ScreenTable } from "@/navigation/routeParams";
import { type SameRecords, sameIds } from "@/navigation/sameRecord";
import type { CommunityCategory } from "./api";

/**
 * Interface merging adds these routes to the shared `RouteParams`. `undefined` marks a route that
 * takes no parameters.
 */
declare module "@/navigation/routeParams" {
  interface RouteParams {
    SearchCommunityListing: undefined;
    DiscoveryCommunity: undefined;
    CommunitiesPreferences: undefined;
    SuggestedCmntListing: undefined;
    DiscoverCategoryListing: undefined;
    /**
     * The one route here with parameters. Only its `categoryId` is compared in `discoveryRecords`,
     * so other differences in `categoryInfo` play no part.
     */
    DiscoveryCategoryCmntListing: { categoryInfo: CommunityCategory };
    ManagePinCommunity: undefined;
    DiscoveryMyCmntListing: undefined;
    TrendingCmntListing: undefined;
    DiscoverAllCommunity: undefined;
    DiscoverCmntNotification: undefined;
    DiscoverManageCommunity: undefined;
  }
}

/** What one record is for each route. */
export const discoveryRecords = {
  DiscoveryCategoryCmntListing: sameIds(({ categoryInfo }) => [categoryInfo.categoryId]),
} satisfies Partial<SameRecords>;

/**
 * The `require` sits inside a function, so a screen's module is not loaded by this table until its
 * entry is called. `satisfies` checks the table while keeping the exact type of each entry.
 */
export const discoveryScreens = {
  // The path is written twice on purpose: `require` loads the module, while the `typeof import` is
  // erased and only lends its types. Both must name the same module, and as literals, since a
  // bundler resolves them without running the code.
  SearchCommunityListing: () =>
    (require("./search/SearchCommunityListing") as typeof import("./search/SearchCommunityListing"))
      .SearchCommunityListing,
  DiscoveryCommunity: () =>
    (require("./overview/DiscoveryCommunity") as typeof import("./overview/DiscoveryCommunity"))
      .DiscoveryCommunity,
  CommunitiesPreferences: () =>
    (require("./preferences/CommunitiesPreferences") as typeof import("./preferences/CommunitiesPreferences"))
      .CommunitiesPreferences,
  SuggestedCmntListing: () =>
    (require("./listings/SuggestedCmntListing") as typeof import("./listings/SuggestedCmntListing"))
      .SuggestedCmntListing,
  DiscoverCategoryListing: () =>
    (require("./overview/DiscoverCategoryListing") as typeof import("./overview/DiscoverCategoryListing"))
      .DiscoverCategoryListing,
  DiscoveryCategoryCmntListing: () =>
    (
      require("./listings/DiscoveryCategoryCmntListing") as typeof import("./listings/DiscoveryCategoryCmntListing")
    ).DiscoveryCategoryCmntListing,
  // The name picked from the module must match its export, here a named one and not a default.
  ManagePinCommunity: () =>
    (require("./preferences/ManagePinCommunity") as typeof import("./preferences/ManagePinCommunity"))
      .ManagePinCommunity,
  DiscoveryMyCmntListing: () =>
    (require("./listings/DiscoveryMyCmntListing") as typeof import("./listings/DiscoveryMyCmntListing"))
      .DiscoveryMyCmntListing,
  TrendingCmntListing: () =>
    (require("./listings/TrendingCmntListing") as typeof import("./listings/TrendingCmntListing"))
      .TrendingCmntListing,
  DiscoverAllCommunity: () =>
    (require("./listings/DiscoverAllCommunity") as typeof import("./listings/DiscoverAllCommunity"))
      .DiscoverAllCommunity,
  DiscoverCmntNotification: () =>
    (
      require("./preferences/DiscoverCmntNotification") as typeof import("./preferences/DiscoverCmntNotification")
    ).DiscoverCmntNotification,
  DiscoverManageCommunity: () =>
    (
      require("./preferences/DiscoverManageCommunity") as typeof import("./preferences/DiscoverManageCommunity")
    ).DiscoverManageCommunity,
} satisfies ScreenTable;
