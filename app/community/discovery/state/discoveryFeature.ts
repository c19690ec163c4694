/*
 * Connects the discovery lists to the store. A `get…` action starts its workflow, which fetches,
 * dispatches a `set…` action for the reducers, and has its progress noted around it under the type
 * of the starting action.
 */
import { ActionTypes } from "@/store/actions/ActionTypes";
import type { StoreFeature } from "@/store/StoreFeature";
import { watchLatest } from "@/store/workflows/effects";
import {
  discoveryRequestReducer,
  listCommunityCategoryReducer,
  listFollowedCommunityReducer,
  listSuggestedCommunityReducer,
} from "./reducers";
import {
  callDiscoverSuggestedCmntList,
  callTopListCommunityCategory,
  callTopListSuggestedCommunity,
  noted,
  retrieveDiscoveryModuleData,
} from "./workflows";

/**
 * Merges the four slices into the shared state type. The keys must match those under `reducers`,
 * or selectors would be typed for state that isn't there.
 */
declare module "@/store/RootState" {
  interface RootState {
    listSuggestedCommunityReducer: ReturnType<typeof listSuggestedCommunityReducer>;
    listCommunityCategoryReducer: ReturnType<typeof listCommunityCategoryReducer>;
    listFollowedCommunityReducer: ReturnType<typeof listFollowedCommunityReducer>;
    discoveryRequestReducer: ReturnType<typeof discoveryRequestReducer>;
  }
}

/**
 * Progress is not among the `saved` slices: it belongs to a running workflow, and a restored
 * "running" would have none to end it.
 */
export const discoveryFeature: StoreFeature = {
  reducers: {
    listSuggestedCommunityReducer,
    listCommunityCategoryReducer,
    listFollowedCommunityReducer,
    discoveryRequestReducer,
  },
  saved: {
    listSuggestedCommunityReducer: true,
    listCommunityCategoryReducer: true,
    listFollowedCommunityReducer: true,
  },
  *saga() {
    // A new action cancels only an unfinished workflow of the same type.
    yield watchLatest(ActionTypes.GET_DISCOVERY_MODULE_DATA, noted(retrieveDiscoveryModuleData));
    yield watchLatest(ActionTypes.GET_DISCOVER_SUGGESTED_CMNT_LIST, noted(callDiscoverSuggestedCmntList));
    yield watchLatest(ActionTypes.GET_TOP_LIST_SUGGESTED_CMNT_DATA, noted(callTopListSuggestedCommunity));
    yield watchLatest(ActionTypes.GET_CMNT_CATEGORY_LISTING_DATA, noted(callTopListCommunityCategory));
  },
};
