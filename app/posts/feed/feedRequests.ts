// The three things that the feed asks the landing workflow for.
import type { Store } from "redux";
import { AppSession } from "@/core/AppSession";
import { asText } from "@/core/json";
import type { RootState } from "@/store/RootState";
import type { LandingInfoBody } from "./api";
import { getLandingInfo, getLatestSuggestedCmntList } from "./state/actions";
import type { HomePostList } from "./state/landingReducer";

type AppStore = Store<RootState>;

function firstPageBody(
  { landingReducer }: RootState,
  trendingCommunityListFilterFollowed: boolean,
): LandingInfoBody {
  return {
    trendingCommunityList: "Y",
    followingCommunityList: "Y",
    postList: "Y",
    trendingCommunityListFilterFollowed,
    nonFollowingCommunityList: "Y",
    isCustomizedLandingPost:
      landingReducer.isCustomizedLandingPost || AppSession.getInstance().isCustomizedLandingPost,
  };
}

/** Replaces the posts and the community lists. Does nothing offline. */
export function refreshFeed(store: AppStore): void {
  const { internetIsOffline, themeCmntId } = AppSession.getInstance();
  if (internetIsOffline) return;
  const state = store.getState();
  const body = firstPageBody(state, !state.showCombinedTrendingTopListReducer.status);
  store.dispatch(getLandingInfo(body, true, asText(themeCmntId)));
}

export function refreshCarousels(store: AppStore): void {
  const { isCustomizedLandingPost } = AppSession.getInstance();
  const body = { ...firstPageBody(store.getState(), true), isCustomizedLandingPost };
  store.dispatch(getLatestSuggestedCmntList(body));
}

export const hasNextPage = ({ post = [], nextPage = 0, totalPages = 0 }: HomePostList) =>
  post.length > 0 && nextPage > 1 && nextPage <= totalPages;

/** Does nothing at the feed's end, or while a refresh or another page is under way. */
export function loadNextPage(store: AppStore): void {
  const { landingReducer, landingRequestReducer } = store.getState();
  const { homePostList, personalisedCommunityInfo } = landingReducer;
  if (landingRequestReducer.pending || !hasNextPage(homePostList)) return;
  const body: LandingInfoBody = {
    trendingCommunityList: "N",
    followingCommunityList: "N",
    postList: "Y",
    page: homePostList.nextPage,
    isCustomizedLandingPost: AppSession.getInstance().isCustomizedLandingPost,
  };
  store.dispatch(getLandingInfo(body, false, personalisedCommunityInfo?.cmntId?.toString()));
}
