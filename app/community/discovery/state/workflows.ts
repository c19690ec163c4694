/*
 * Fetches the discovery lists and hands valid answers to the reducers. Each workflow returns
 * whether an answer was stored, and `noted` turns that into progress a screen can read. The
 * single-list workflows serve their own actions and, for two of them, also as steps of the
 * combined load.
 */
import type { Action } from "redux";
import { put } from "redux-saga/effects";
import { WebServiceURL } from "@/core/WebServiceURL";
import type { LandingInfoBody } from "@/posts/feed/api";
import { fetchValid, type Workflow } from "@/store/workflows/effects";
import {
  getCmntCategoryListingData,
  getDiscoverSuggestedCmntList,
  type getDiscoveryModuleData,
  type getTopListSuggestedCommunityData,
  noteDiscoveryLoad,
  setCmntCategoryListingData,
  setDiscoverSuggestedCmntList,
  setListFollowedCommunityData,
  setTopListCommunityCategoryData,
  setTopListSuggestedCommunityData,
} from "./actions";

/** Gives true once an answer has been stored, as do the others. */
function* callFollowedCmntList(param: LandingInfoBody): Workflow<boolean> {
  const response = yield* fetchValid(WebServiceURL.GET_LANDING_INFO, param);
  // A missing start index becomes NaN and 0 stays 0. Both are falsy, so `latest` is true and the
  // list starts afresh, while 1 makes it false and adds to the list.
  if (response) yield put(setListFollowedCommunityData({ response, latest: !Number(param.startIdx) }));
  return response !== undefined;
}

export function* callDiscoverSuggestedCmntList({
  param,
}: ReturnType<typeof getDiscoverSuggestedCmntList>): Workflow<boolean> {
  const response = yield* fetchValid(WebServiceURL.LIST_SUGGESTED_COMMUNITY, param);
  // Without a valid answer nothing is dispatched, so the stored list stays on screen.
  if (response) yield put(setDiscoverSuggestedCmntList({ response }));
  return response !== undefined;
}

export function* callTopListSuggestedCommunity({
  param,
}: ReturnType<typeof getTopListSuggestedCommunityData>): Workflow<boolean> {
  const response = yield* fetchValid(WebServiceURL.LIST_SUGGESTED_COMMUNITY, param);
  if (response) yield put(setTopListSuggestedCommunityData({ response }));
  return response !== undefined;
}

export function* callTopListCommunityCategory({
  param,
}: ReturnType<typeof getCmntCategoryListingData>): Workflow<boolean> {
  const response = yield* fetchValid(WebServiceURL.LIST_COMMUNITY_CATEGORY, param);
  // One operation serves both category lists, and the body that was sent tells which one the
  // answer belongs to.
  const store = param.top ? setTopListCommunityCategoryData : setCmntCategoryListingData;
  if (response) yield put(store({ response }));
  return response !== undefined;
}

/** The discovery screen's three lists, one after the other. A failed one does not stop the next. */
export function* retrieveDiscoveryModuleData(
  action: ReturnType<typeof getDiscoveryModuleData>,
): Workflow<boolean> {
  // `yield*` runs the steps inside this workflow, so cancelling it stops the step under way and
  // those still to come.
  const hasFollowed = yield* callFollowedCmntList(action.getLandingInfoParam);
  // The action creator only packs the body here. As the action isn't dispatched, no watcher starts
  // and no separate progress is noted.
  const hasSuggested = yield* callDiscoverSuggestedCmntList(
    getDiscoverSuggestedCmntList({ param: action.listSuggestedCommunityParam }),
  );
  yield* callTopListCommunityCategory(
    getCmntCategoryListingData({ param: action.listCommunityCategoryParam }),
  );
  // The categories don't count towards the result: if they alone arrive, they are stored but the
  // load is noted as failed.
  return hasFollowed || hasSuggested;
}

/** The workflow with its progress in the store, by which a screen tells a list that failed from one on its way. */
export const noted = <Taken extends Action<string>>(workflow: (action: Taken) => Workflow<boolean>) =>
  function* (action: Taken): Workflow {
    // Noted before the request, so that the "failed" of an earlier try is gone while the new one
    // runs.
    yield put(noteDiscoveryLoad(action.type, "running"));
    // A workflow has to report failure by returning false, since a thrown error would skip the
    // closing note and leave "running". An overtaken workflow is cancelled here, so it can't
    // overwrite the progress of the newer one.
    const isAnswered = yield* workflow(action);
    yield put(noteDiscoveryLoad(action.type, isAnswered ? "answered" : "failed"));
  };
