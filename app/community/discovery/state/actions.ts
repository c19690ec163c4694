// Screens dispatch the `get…` actions, with bodies that go without the envelope. The workflows dispatch the rest.
import type { Answer, RequestBody } from "@/core/webService/operations";
import type { LandingInfo, LandingInfoBody } from "@/posts/feed/api";
import { ActionTypes } from "@/store/actions/ActionTypes";

/**
 * These operation names pick the matching body and answer types, so an action can't carry the body
 * of another operation.
 */
type Suggested = "listSuggestedCommunity";
type Categories = "listCommunityCategory";

/**
 * Carries the bodies of three requests that run in turn. Their progress is noted once, under this
 * action's type.
 */
export const getDiscoveryModuleData = (params: {
  getLandingInfoParam: LandingInfoBody;
  listSuggestedCommunityParam: RequestBody<Suggested>;
  listCommunityCategoryParam: RequestBody<Categories>;
}) => ({ type: ActionTypes.GET_DISCOVERY_MODULE_DATA, ...params });

/**
 * A load that hasn't been asked for since the start or the last reset has no entry at all.
 */
export type LoadProgress = "running" | "answered" | "failed";
/** `load` is the type of the action that has asked for it. */
export const noteDiscoveryLoad = (load: string, progress: LoadProgress) => ({
  type: ActionTypes.NOTE_DISCOVERY_LOAD,
  load,
  progress,
});

/**
 * Fills the carousel. `getTopListSuggestedCommunityData` calls the same operation, but its answer
 * goes to the "See All" groups.
 */
export const getDiscoverSuggestedCmntList = ({ param }: { param: RequestBody<Suggested> }) => ({
  type: ActionTypes.GET_DISCOVER_SUGGESTED_CMNT_LIST,
  param,
});

export const setDiscoverSuggestedCmntList = ({ response }: { response: Answer<Suggested> }) => ({
  type: ActionTypes.SET_DISCOVER_SUGGESTED_CMNT_LIST,
  response,
});

export const getTopListSuggestedCommunityData = ({ param }: { param: RequestBody<Suggested> }) => ({
  type: ActionTypes.GET_TOP_LIST_SUGGESTED_CMNT_DATA,
  param,
});

export const setTopListSuggestedCommunityData = ({ response }: { response: Answer<Suggested> }) => ({
  type: ActionTypes.SET_TOP_LIST_SUGGESTED_CMNT_DATA,
  response,
});

/**
 * `param.top` decides where the answer goes: to `topCategories` when set, otherwise to
 * `cmntCatoryList`.
 */
export const getCmntCategoryListingData = ({ param }: { param: RequestBody<Categories> }) => ({
  type: ActionTypes.GET_CMNT_CATEGORY_LISTING_DATA,
  param,
});

export const setCmntCategoryListingData = ({ response }: { response: Answer<Categories> }) => ({
  type: ActionTypes.SET_CMNT_CATEGORY_LISTING_DATA,
  response,
});

/**
 * Has no `get…` action of its own. The category workflow dispatches it for a body with `top` set.
 */
export const setTopListCommunityCategoryData = ({ response }: { response: Answer<Categories> }) => ({
  type: ActionTypes.SET_TOP_LIST_CMNT_CATEGORY_DATA,
  response,
});

/**
 * `latest` marks an answer that starts the list afresh. Without it the communities are added to
 * those already stored.
 */
export const setListFollowedCommunityData = (page: { response: LandingInfo; latest: boolean }) => ({
  type: ActionTypes.SET_LIST_FOLLOWED_CMNT_DATA,
  ...page,
});
