import { put } from "redux-saga/effects";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { nextMoment } from "@/core/memberChanges";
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
import type { HomePostList } from "./landingReducer";

declare module "@/core/SessionState" {
  interface SessionTypes {
    followedCommunity: CommunityInfoBean;
    nonFollowingCommunity: CommunityInfoBean;
    trendingListCache: CommunityInfoBean;
    personalisedCommunityInfoCache: PersonalisedCommunity;
    homePostListCache: HomePostList;
  }
}

/** For the code that reads the feed from outside the store. */
function* mirrorToSession(): Workflow {
  const { landingReducer: landing } = yield* getState();
  const session = AppSession.getInstance();
  session.setPersonalisedCommunityInfo(landing.personalisedCommunityInfo ?? {});
  session.setTrendingList(landing.trendingList);
  session.setFollowedCommunity(landing.followedList);
  session.setNonFollowingCommunity(landing.nonFollowingCommunityList);
  session.setHomePostListCache(landing.homePostList);
}

function recordSuperUser({ superUser }: PersonalisedCommunity) {
  const isSuperUser = String(superUser) === "1";
  AppSession.getInstance().setIsSuperUser(isSuperUser);
  void storeAsyncStorageData(Constant.IS_SUPERUSER, isSuperUser);
}

export function* landingAsync({ param, latest, cmntId }: ReturnType<typeof getLandingInfo>): Workflow {
  const askedAt = nextMoment();
  const data = yield* fetchValid(WebServiceURL.GET_LANDING_INFO, param);
  if (!data) {
    // The next focus asks again, also when the phone had not yet reported that it is offline.
    if (latest) AppSession.getInstance().setRefreshLandingInfo(true);
    yield put(getLandingFailed());
    return;
  }
  if (data.personalisedCommunityInfo) recordSuperUser(data.personalisedCommunityInfo);
  const { updates } = (yield* getState()).landingRequestReducer;
  yield put(setLandingCache({ latest, data, cmntId, askedAt }));
  for (const update of updates) yield put(update);
  yield* mirrorToSession();
}

export function* retrieveLatestSuggestedCmnt({
  param,
}: ReturnType<typeof getLatestSuggestedCmntList>): Workflow {
  const data = yield* fetchValid(WebServiceURL.GET_LANDING_INFO, param);
  if (!data) return;
  yield put(setLatestSuggestedCmntList(data));
  yield* mirrorToSession();
}
