import { type CommunityInfoBean, readCommunities } from "@/community/model/CommunityInfoBean";
import type { ServerBanner } from "@/community/model/HomeBanner";
import { type Listing, NO_ROWS, withPage } from "@/components/lists/withPage";
import { asList, readList, sameId } from "@/core/json";
import { getUnique } from "@/core/lists";
import { number } from "@/core/readFields";
import { askedAtOf, markAsked } from "@/core/recordChanges";
import type { LandingInfo, PersonalisedCommunity } from "@/posts/feed/api";
import { type FeedPost, placeBanners } from "@/posts/feed/banners/placeBanners";
import { processPostListMedia } from "@/posts/model/mediaSplit";
import { mapPostBean } from "@/posts/model/PostBean";
import type { setIsCustomizedLandingPost } from "@/store/actions/switches";
import { type ActionOf, createReducer, resetOnSignOut } from "@/store/createReducer";
import type { setLandingCache, setLandingPostLike, setLatestSuggestedCmntList } from "./actions";
import { sharingCommunities } from "./sharingCommunities";

const FIRST_PAGE = 1;

/** The feed's list as `withPage` leaves it, in a form that is saved. */
export interface HomePostList extends Partial<Pick<Listing<FeedPost>, "hasRepeated" | "isRunDry">> {
  nextPage?: number;
  totalPages?: number;
  /** All pages since the last refresh. */
  post?: FeedPost[];
}

export interface LandingState {
  personalisedCommunityInfo?: PersonalisedCommunity;
  trendingList: CommunityInfoBean[];
  followedList: CommunityInfoBean[];
  nonFollowingCommunityList: CommunityInfoBean[];
  /** The trending communities, then the followed ones, each once. */
  featuredList: CommunityInfoBean[];
  /** The posts under which the two carousels stand; -1 for none. */
  suggestedCommunityIndexPosition: number;
  trendingCommunityIndexPosition: number;
  homePostList: HomePostList;
  /** The banners of the last refresh, placed again as each page arrives. */
  bannerList: ServerBanner[];
  isCustomizedLandingPost: boolean;
}

const noCommunities = { trendingList: [], followedList: [], nonFollowingCommunityList: [], featuredList: [] };

/** Takes the community lists that the answer carries, and keeps the others. */
function withCommunities(state: LandingState, answer: LandingInfo): LandingState {
  const read = (list: LandingInfo["followCommunityList"]) =>
    list?.community ? readCommunities(list.community, answer) : undefined;
  const trendingList = read(answer.trendingCommunityList) ?? state.trendingList;
  const followedList = read(answer.followCommunityList) ?? state.followedList;
  return {
    ...state,
    trendingList,
    followedList,
    nonFollowingCommunityList: read(answer.nonFollowingCommunityList) ?? state.nonFollowingCommunityList,
    featuredList: getUnique([...state.featuredList, ...trendingList, ...followedList], "cmntId"),
  };
}

/** Everything of a first page but its posts. */
function restarted(state: LandingState, answer: LandingInfo): LandingState {
  return {
    ...withCommunities({ ...state, ...noCommunities }, answer),
    personalisedCommunityInfo: undefined,
    // The server's 0 means that it names no position.
    suggestedCommunityIndexPosition:
      number(answer.suggestedCommunityIndexPosition) || state.suggestedCommunityIndexPosition,
    trendingCommunityIndexPosition:
      number(answer.trendingCommunityIndexPosition) || state.trendingCommunityIndexPosition,
    homePostList: {},
    bannerList: asList(answer.postList?.bannerList),
  };
}

function withPosts(state: LandingState, answer: LandingInfo, isFurther: boolean): LandingState {
  const { personalisedCommunityInfo, postList } = answer;
  const { post: earlier = [], nextPage, ...ending } = state.homePostList;
  const posts = readList(postList?.post)?.map((post) => markAsked(askedAtOf(answer), mapPostBean(post)));
  const { rows, next, hasRepeated, isRunDry } = withPage<FeedPost>(
    { ...NO_ROWS, ...ending, rows: earlier, next: nextPage },
    posts
      ? { rows: processPostListMedia(sharingCommunities(posts, earlier)), next: number(postList?.nextPage) }
      : "unchanged",
    { start: isFurther ? (nextPage ?? FIRST_PAGE) : FIRST_PAGE, isFurther, keyOf: ({ postId }) => postId },
  );
  return {
    ...state,
    personalisedCommunityInfo: personalisedCommunityInfo ?? state.personalisedCommunityInfo,
    homePostList: {
      post: placeBanners(rows, state.bannerList),
      nextPage: next,
      totalPages: number(postList?.totalPages),
      hasRepeated,
      isRunDry,
    },
  };
}

export const landingReducer = resetOnSignOut(
  createReducer<
    LandingState,
    ActionOf<
      | typeof setLandingCache
      | typeof setLandingPostLike
      | typeof setLatestSuggestedCmntList
      | typeof setIsCustomizedLandingPost
    >
  >(
    {
      ...noCommunities,
      suggestedCommunityIndexPosition: -1,
      trendingCommunityIndexPosition: -1,
      homePostList: {},
      bannerList: [],
      isCustomizedLandingPost: false,
    },
    {
      LANDING_CACHE: (state, { responseData: { latest, data } }) =>
        withPosts(latest ? restarted(state, data) : state, data, !latest),
      SET_LATEST_SUGGESTED_CMNT_LIST: (state, { responseData }) => withCommunities(state, responseData),
      SET_LANDING_POST_LIKE: (state, { postId, like }) => ({
        ...state,
        homePostList: {
          ...state.homePostList,
          post: state.homePostList.post?.map((post) =>
            sameId(post.postId, postId) ? { ...post, ...like } : post,
          ),
        },
      }),
      SET_LANDING_CUSTOM_FLAG: (state, { isCustomizedLandingPost }) => ({
        ...state,
        isCustomizedLandingPost,
      }),
    },
  ),
);
