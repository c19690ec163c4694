import { put } from "redux-saga/effects";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { storeAsyncStorageData } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import type { PersonalisedCommunity } from "@/posts/feed/api";
import { fetchValid, getState, type Workflow } from "@/store/workflows/effects";
import {
  getLandingFailed,
  type getLandingInfo,
  type getLatestSuggestedCmntList,
  setLandingCache,
  setLatestSuggestedCmntList,
} from "./actions";

declare module "@/core/SessionState" {
  interface SessionTypes {
    personalisedCommunityInfoCache: PersonalisedCommunity;
  }
}

function recordSuperUser({ superUser }: PersonalisedCommunity) {
  const isSuperUser = String(superUser) === "1";
  AppSession.getInstance().setIsSuperUser(isSuperUser);
  void storeAsyncStorageData(Constant.IS_SUPERUSER, isSuperUser);
}

/** For the code that reads it from outside the store. */
function* sharePersonalisedCommunity(): Workflow {
  const { landingReducer: landing } = yield* getState();
  AppSession.getInstance().setPersonalisedCommunityInfo(landing.personalisedCommunityInfo ?? {});
}

export function* landingAsync({ param, latest, cmntId }: ReturnType<typeof getLandingInfo>): Workflow {
  const data = yield* fetchValid(WebServiceURL.GET_LANDING_INFO, param);
  if (!data) {
    // The next focus asks again, also when the phone had not yet reported that it is offline.
    if (latest) AppSession.getInstance().setRefreshLandingInfo(true);
    yield put(getLandingFailed());
    return;
  }
  if (data.personalisedCommunityInfo) recordSuperUser(data.personalisedCommunityInfo);
  const { updates } = (yield* getState()).landingRequestReducer;
  yield put(setLandingCache({ latest, data, cmntId }));
  for (const update of updates) yield put(update);
  yield* sharePersonalisedCommunity();
}

export function* retrieveLatestSuggestedCmnt({
  param,
}: ReturnType<typeof getLatestSuggestedCmntList>): Workflow {
  const data = yield* fetchValid(WebServiceURL.GET_LANDING_INFO, param);
  if (!data) return;
  yield put(setLatestSuggestedCmntList(data));
  yield* sharePersonalisedCommunity();
}
