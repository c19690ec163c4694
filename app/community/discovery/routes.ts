import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";
import type { CommunityCategory } from "./api";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    SearchCommunityListing: undefined;
    DiscoveryCommunity: undefined;
    CommunitiesPreferences: undefined;
    SuggestedCmntListing: undefined;
    DiscoverCategoryListing: undefined;
    DiscoveryCategoryCmntListing: { categoryInfo: CommunityCategory };
    ManagePinCommunity: undefined;
    DiscoveryMyCmntListing: undefined;
    TrendingCmntListing: undefined;
    DiscoverAllCommunity: undefined;
    DiscoverCmntNotification: undefined;
    DiscoverManageCommunity: undefined;
  }
}

export const discoveryScreens = {
  SearchCommunityListing: () => PendingScreen,
  DiscoveryCommunity: () => PendingScreen,
  CommunitiesPreferences: () => PendingScreen,
  SuggestedCmntListing: () => PendingScreen,
  DiscoverCategoryListing: () => PendingScreen,
  DiscoveryCategoryCmntListing: () => PendingScreen,
  ManagePinCommunity: () => PendingScreen,
  DiscoveryMyCmntListing: () => PendingScreen,
  TrendingCmntListing: () => PendingScreen,
  DiscoverAllCommunity: () => PendingScreen,
  DiscoverCmntNotification: () => PendingScreen,
  DiscoverManageCommunity: () => PendingScreen,
} satisfies ScreenTable;
