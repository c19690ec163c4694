import type { LandingInfo, LandingInfoBody } from "@/landing/api";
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
