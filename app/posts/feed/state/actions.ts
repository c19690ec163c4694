import type { LandingInfo, LandingInfoBody } from "@/posts/feed/api";
import type { PostBean } from "@/posts/model/PostBean";
import { ActionTypes } from "@/store/actions/ActionTypes";

/** `latest` replaces the feed; otherwise the page is appended. `param` goes without the envelope. */
export const getLandingInfo = (param: LandingInfoBody, latest: boolean, cmntId?: string) => ({
  type: ActionTypes.GET_LANDING_INFO,
  param,
  latest,
  cmntId,
});

export const setLandingCache = (responseData: { latest: boolean; data: LandingInfo; cmntId?: string }) => ({
  type: ActionTypes.LANDING_CACHE,
  responseData,
});

export const getLandingFailed = () => ({ type: ActionTypes.GET_LANDING_FAILED });

/** Refreshes the community lists and leaves the posts alone. */
export const getLatestSuggestedCmntList = (param: LandingInfoBody) => ({
  type: ActionTypes.GET_LATEST_SUGGESTED_CMNT_LIST,
  param,
});

export const setLatestSuggestedCmntList = (responseData: LandingInfo) => ({
  type: ActionTypes.SET_LATEST_SUGGESTED_CMNT_LIST,
  responseData,
});

/** Takes only the count and the mark: the feed may hold a newer record of the post by now. */
export const setLandingPostLike = ({ postId, likes, likeFlag }: PostBean) => ({
  type: ActionTypes.SET_LANDING_POST_LIKE,
  postId,
  like: { likes, likeFlag },
});
