import { put } from "redux-saga/effects";
import { WebServiceURL } from "@/core/WebServiceURL";
import type { LandingInfoBody } from "@/posts/feed/api";
import { fetchValid, type Workflow } from "@/store/workflows/effects";
import {
  discoveryModuleDataEnded,
  getCmntCategoryListingData,
  getDiscoverSuggestedCmntList,
  type getDiscoveryModuleData,
  type getTopListSuggestedCommunityData,
  setCmntCategoryListingData,
  setDiscoverSuggestedCmntList,
  setListFollowedCommunityData,
  setTopListCommunityCategoryData,
  setTopListSuggestedCommunityData,
} from "./actions";

function* callFollowedCmntList(param: LandingInfoBody): Workflow {
  const response = yield* fetchValid(WebServiceURL.GET_LANDING_INFO, param);
  if (response) yield put(setListFollowedCommunityData({ response, latest: !Number(param.startIdx) }));
}

export function* callDiscoverSuggestedCmntList({
  param,
}: ReturnType<typeof getDiscoverSuggestedCmntList>): Workflow {
  const response = yield* fetchValid(WebServiceURL.LIST_SUGGESTED_COMMUNITY, param);
  if (response) yield put(setDiscoverSuggestedCmntList({ response }));
}

export function* callTopListSuggestedCommunity({
  param,
}: ReturnType<typeof getTopListSuggestedCommunityData>): Workflow {
  const response = yield* fetchValid(WebServiceURL.LIST_SUGGESTED_COMMUNITY, param);
  if (response) yield put(setTopListSuggestedCommunityData({ response }));
}

export function* callTopListCommunityCategory({
  param,
}: ReturnType<typeof getCmntCategoryListingData>): Workflow {
  const response = yield* fetchValid(WebServiceURL.LIST_COMMUNITY_CATEGORY, param);
  const store = param.top ? setTopListCommunityCategoryData : setCmntCategoryListingData;
  if (response) yield put(store({ response }));
}

/** The discovery screen's three lists, one after the other. A failed one does not stop the next. */
export function* retrieveDiscoveryModuleData(action: ReturnType<typeof getDiscoveryModuleData>): Workflow {
  yield* callFollowedCmntList(action.getLandingInfoParam);
  yield* callDiscoverSuggestedCmntList(
    getDiscoverSuggestedCmntList({ param: action.listSuggestedCommunityParam }),
  );
  yield* callTopListCommunityCategory(
    getCmntCategoryListingData({ param: action.listCommunityCategoryParam }),
  );
  yield put(discoveryModuleDataEnded());
}
