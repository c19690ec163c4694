/*
 * Stores the answers of the discovery requests, and beside them the progress of each load. The
 * lists differ in how they take a new answer: some are replaced even by an empty one, the "See
 * All" groups survive it, and the followed communities can grow page by page. Each slice is
 * wrapped in `resetOnSignOut`, so that one user's lists don't remain for the next.
 */
import { type CommunityCategory, readGroups, type SuggestedCommunityGroup } from "@/community/discovery/api";
import { type CommunityInfoBean, readCommunities } from "@/community/model/CommunityInfoBean";
import { asList } from "@/core/json";
import { number } from "@/core/readFields";
import type { Answer } from "@/core/webService/operations";
import { type ActionOf, createReducer, resetOnSignOut } from "@/store/createReducer";
import type * as actions from "./actions";

interface SuggestedState {
  /** The "See All" list, by category. */
  topSuggestedCommunities: SuggestedCommunityGroup[];
  /** The "Suggested for you" carousel. A community in two categories stands in it twice. */
  initialCmntList: CommunityInfoBean[];
  /**
   * Shared by both lists: an answer for either one sets it, so it doesn't tell which of them has
   * been filled.
   */
  isDataFetch: boolean;
}

/**
 * Falls back to an empty list, so the reducers below needn't handle an answer without groups.
 */
const groupsIn = (response: Answer<"listSuggestedCommunity">) =>
  readGroups(response.suggestedCommunities, response) ?? [];

export const listSuggestedCommunityReducer = resetOnSignOut(
  createReducer<
    SuggestedState,
    ActionOf<typeof actions.setDiscoverSuggestedCmntList | typeof actions.setTopListSuggestedCommunityData>
  >(
    { topSuggestedCommunities: [], initialCmntList: [], isDataFetch: false },
    {
      // Replaces the carousel as a whole, so an answer without groups empties it.
      SET_DISCOVER_SUGGESTED_CMNT_LIST: (state, { response }) => ({
        ...state,
        initialCmntList: groupsIn(response).flatMap(({ communities }) => communities),
        isDataFetch: true,
      }),
      SET_TOP_LIST_SUGGESTED_CMNT_DATA: (state, { response }) => {
        const groups = groupsIn(response);
        return {
          ...state,
          topSuggestedCommunities: groups.length > 0 ? groups : state.topSuggestedCommunities,
          isDataFetch: true,
        };
      },
    },
  ),
);

interface CategoryState {
  topCategories: CommunityCategory[];
  cmntCatoryList: CommunityCategory[];
  /** About `cmntCatoryList` only. */
  isDataFetch: boolean;
}

export const listCommunityCategoryReducer = resetOnSignOut(
  createReducer<
    CategoryState,
    ActionOf<typeof actions.setTopListCommunityCategoryData | typeof actions.setCmntCategoryListingData>
  >(
    { topCategories: [], cmntCatoryList: [], isDataFetch: false },
    {
      // Leaves `isDataFetch` alone, because the top categories say nothing about the full listing.
      SET_TOP_LIST_CMNT_CATEGORY_DATA: (state, { response }) => ({
        ...state,
        topCategories: asList(response.categories),
      }),
      // Unlike the suggested groups, a missing `categories` field empties the list.
      SET_CMNT_CATEGORY_LISTING_DATA: (state, { response }) => ({
        ...state,
        cmntCatoryList: asList(response.categories),
        isDataFetch: true,
      }),
    },
  ),
);

interface FollowedState {
  followCommunityList: CommunityInfoBean[];
  /**
   * Both page fields describe the last stored answer, not the list gathered so far.
   */
  nextPage?: number;
  totalPages?: number;
  isDataFetch: boolean;
}

export const listFollowedCommunityReducer = resetOnSignOut(
  createReducer<FollowedState, ActionOf<typeof actions.setListFollowedCommunityData>>(
    { followCommunityList: [], nextPage: 0, totalPages: 0, isDataFetch: false },
    {
      // With 7 stored, an answer holding 9 gives 7, 9 when `latest` is false and only 9 when it is
      // true. The old state is not spread, so the page fields always come from this answer.
      SET_LIST_FOLLOWED_CMNT_DATA: (state, { response, latest }) => ({
        followCommunityList: [
          ...(latest ? [] : state.followCommunityList),
          ...readCommunities(response.followCommunityList?.community, response),
        ],
        nextPage: number(response.followCommunityList?.nextPage),
        totalPages: number(response.followCommunityList?.totalPages),
        isDataFetch: true,
      }),
    },
  ),
);

/** How the latest load of each kind has gone, also when it changed no list. */
export const discoveryRequestReducer = resetOnSignOut(
  createReducer<
    { [load: string]: actions.LoadProgress | undefined },
    ActionOf<typeof actions.noteDiscoveryLoad>
  >({}, { NOTE_DISCOVERY_LOAD: (state, { load, progress }) => ({ ...state, [load]: progress }) }),
);
