import { withoutBannerAddresses } from "@/posts/feed/banners/placeBanners";
import { ActionTypes } from "@/store/actions/ActionTypes";
import type { StoreFeature } from "@/store/StoreFeature";
import { watchLatest } from "@/store/workflows/effects";
import { type HomePostList, type LandingState, landingReducer } from "./landingReducer";
import { type LandingRequestState, landingRequestReducer } from "./landingRequestReducer";
import { landingAsync, retrieveLatestSuggestedCmnt } from "./workflows";

declare module "@/store/RootState" {
  interface RootState {
    landingReducer: LandingState;
    landingRequestReducer: LandingRequestState;
  }
}

/** Enough to fill the screen at the next start. The whole of a long scroll would outgrow one stored entry. */
const MOST_SAVED_POSTS = 50;

function savedPosts({ post, ...paging }: HomePostList): HomePostList {
  const isCut = post !== undefined && post.length > MOST_SAVED_POSTS;
  // A cut list has no next page until the refresh that every start asks for.
  return { ...(!isCut && paging), post: post?.slice(0, MOST_SAVED_POSTS).map(withoutBannerAddresses) };
}

export const landingFeature: StoreFeature = {
  reducers: { landingReducer, landingRequestReducer },
  saved: {
    landingReducer: ({ homePostList, ...landing }) => ({
      ...landing,
      homePostList: savedPosts(homePostList),
    }),
  },
  *saga() {
    yield watchLatest(ActionTypes.GET_LANDING_INFO, landingAsync);
    yield watchLatest(ActionTypes.GET_LATEST_SUGGESTED_CMNT_LIST, retrieveLatestSuggestedCmnt);
  },
};
