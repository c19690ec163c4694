/*
 * Plugs the home feed into the store: its reducers, the form in which the feed is saved, and the
 * workflows that answer its two request actions.
 */
import { withoutBannerAddresses } from "@/landing/banners/placeBanners";
import { ActionTypes } from "@/store/actions/ActionTypes";
import type { StoreFeature } from "@/store/StoreFeature";
import { watchLatest } from "@/store/workflows/effects";
import { type LandingState, landingReducer } from "./landingReducer";
import { type LandingRequestState, landingRequestReducer } from "./landingRequestReducer";
import { landingAsync, retrieveLatestSuggestedCmnt } from "./workflows";

declare module "@/store/RootState" {
  interface RootState {
    landingReducer: LandingState;
    landingRequestReducer: LandingRequestState;
  }
}

export const landingFeature: StoreFeature = {
  reducers: { landingReducer, landingRequestReducer },
  saved: {
    // Each post passes through `withoutBannerAddresses` before it is saved, and the other fields
    // stay as they are. A feed without `post` is saved with it undefined.
    landingReducer: ({ homePostList, ...landing }) => ({
      ...landing,
      homePostList: { ...homePostList, post: homePostList.post?.map(withoutBannerAddresses) },
    }),
  },
  *saga() {
    yield watchLatest(ActionTypes.GET_LANDING_INFO, landingAsync);
    yield watchLatest(ActionTypes.GET_LATEST_SUGGESTED_CMNT_LIST, retrieveLatestSuggestedCmnt);
  },
};
