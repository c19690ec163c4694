import { type CommunityInfoBean, readCommunities } from "@/community/model/CommunityInfoBean";
import type { ServerBanner } from "@/community/model/HomeBanner";
import { getUnique } from "@/core/lists";
import { markAsked } from "@/core/recordChanges";
import type { LandingInfo, PersonalisedCommunity } from "@/posts/feed/api";
import { type FeedPost, placeBanners } from "@/posts/feed/banners/placeBanners";
import { processPostListMedia } from "@/posts/model/mediaSplit";
import { mapPostBean } from "@/posts/model/PostBean";
import type { setIsCustomizedLandingPost } from "@/store/actions/switches";
import { type ActionOf, createReducer, resetOnSignOut } from "@/store/createReducer";
import type { setLandingCache, setLandingPostLike, setLatestSuggestedCmntList } from "./actions";
import { sharingCommunities } from "./sharingCommunities";

export interface HomePostList {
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
  const read = (list: { community?: CommunityInfoBean[] | null } | null | undefined) =>
    list?.community && readCommunities(list.community, answer);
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
      answer.suggestedCommunityIndexPosition || state.suggestedCommunityIndexPosition,
    trendingCommunityIndexPosition:
      answer.trendingCommunityIndexPosition || state.trendingCommunityIndexPosition,
    homePostList: {},
    bannerList: answer.postList?.bannerList ?? [],
  };
}

function withPage(
  state: LandingState,
  { personalisedCommunityInfo, postList }: LandingInfo,
  askedAt = 0,
): LandingState {
  const next = {
    ...state,
    personalisedCommunityInfo: personalisedCommunityInfo ?? state.personalisedCommunityInfo,
  };
  if (!postList) return next;

  const { post: earlier = [], nextPage: askedPage = 0 } = state.homePostList;
  // A post published meanwhile pushes the last of one page onto the next.
  const shown = new Set(earlier.map(({ postId }) => postId));
  const page = (postList.post ?? [])
    .map((post) => markAsked(askedAt, mapPostBean(post)))
    .filter(({ postId }) => postId === undefined || !shown.has(postId));
  return {
    ...next,
    homePostList: {
      // A page that leads no further ends the feed, or it would be asked for without end.
      nextPage: (postList.nextPage ?? 0) > askedPage ? (postList.nextPage ?? undefined) : undefined,
      totalPages: postList.totalPages ?? undefined,
      post: placeBanners(
        [...earlier, ...processPostListMedia(sharingCommunities(page, earlier))],
        state.bannerList,
      ),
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
      LANDING_CACHE: (state, { responseData: { latest, data, askedAt } }) =>
        withPage(latest ? restarted(state, data) : state, data, askedAt),
      SET_LATEST_SUGGESTED_CMNT_LIST: (state, { responseData }) => withCommunities(state, responseData),
      SET_LANDING_POST_LIKE: (state, { postId, like }) => ({
        ...state,
        homePostList: {
          ...state.homePostList,
          post: state.homePostList.post?.map((post) =>
            post.postId === postId ? { ...post, ...like } : post,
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
