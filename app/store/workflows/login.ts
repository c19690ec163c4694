// The workflows only fill the login slice. The navigation root watches it and routes the member on.
import { put } from "redux-saga/effects";
import { AppSession } from "@/core/AppSession";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { inBackground, logFailure } from "@/core/debugLog";
import { storeAsyncStorageData } from "@/core/storage";
import { processGetUserProfileMyThemeInfo } from "@/core/theme/selectedTheme";
import { getEmailWithPrefixFiltered } from "@/core/user/currentUser";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callZRGetUserProfile } from "@/core/webService/commonCalls";
import { request } from "@/core/webService/request";
import { getResponseMessage } from "@/core/webService/WebServiceResponse";
import { crashReporter } from "@/platform/crashReporter";
import { getUserAvatarURI } from "@/store/actions/avatar";
import {
  type LoginAnswer,
  type LoginBody,
  loginFailed,
  onLoginResponse,
  onThirdPartyLoginResponse,
  onUserResponse,
  type requestThirdPartyLogin,
  type requestZRLogin,
  type ThirdPartyLoginAnswer,
  type ThirdPartyLoginBody,
  ThirdPartyStatus,
  type ThirdPartyStatusCode,
} from "@/store/actions/login";
import { setIsLoading } from "@/store/actions/overlays";
import { setIsCustomizedLandingPost } from "@/store/actions/switches";
import { awaited, fetchValid, type Workflow } from "./effects";

/**
 * Merges the two sign-in calls into the shared map, from which request and fetchValid take the
 * types of body and answer.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    "/login": { body: LoginBody; answer: LoginAnswer };
    "/thirdPartySignIn": { body: ThirdPartyLoginBody; answer: ThirdPartyLoginAnswer };
  }
}

/** Runs one exchange under the loading overlay. It has failed when it gives false or throws. */
function* attempt(exchange: Workflow<boolean>): Workflow {
  try {
    yield put(setIsLoading(true));
    // The exchange is a generator that was made but not started. Its first step runs here, with
    // the overlay up and inside the try.
    if (!(yield* exchange)) yield put(loginFailed());
  } catch (error) {
    logFailure("sign-in", error);
    yield put(loginFailed());
  } finally {
    // Runs on cancellation too, when a newer request or signing out ends the run. The catch is
    // skipped then, so the overlay goes but no failure is reported.
    yield put(setIsLoading(false));
  }
}

/** Makes the answer's session the app's, and gives its member's profile. */
function* openSession({ lang, sessionId = "" }: LoginAnswer): Workflow<UserProfileInfo | undefined> {
  const session = AppSession.getInstance();
  session.setSessionId(sessionId);
  const { status, data: profile } = yield* awaited(callZRGetUserProfile(lang, sessionId));
  if (status !== 200 || !checkValidResponse(profile)) return undefined;
  // Kept only once the profile has passed both checks, whereas the session id is set before the
  // profile is asked for.
  session.setUserInfo(profile);
  return profile;
}

function* announce({ sessionId }: LoginAnswer, profile: UserProfileInfo): Workflow {
  yield put(onUserResponse({ sessionId, data: profile }));
  // The avatar has a watcher of its own, so sign-in does not wait for the picture.
  yield put(getUserAvatarURI(profile));
  yield put(setIsCustomizedLandingPost(Boolean(profile.isCustomizedLandingPost)));
}

function* signInWithPassword(param: LoginBody): Workflow<boolean> {
  // A request that throws is logged by fetchValid and comes back as undefined, so it ends here as
  // false and not in the catch of attempt.
  const answer = yield* fetchValid(WebServiceURL.LOGIN, param, checkValidResponse);
  if (!answer) return false;
  // The answer reaches the store before the profile is known. If the profile then fails,
  // loginFailed follows it.
  yield put(onLoginResponse(answer));

  const email = getEmailWithPrefixFiltered(param.userId);
  yield storeAsyncStorageData(Constant.ZR_USER_ID, email);
  const profile = yield* openSession(answer);
  if (!profile) return false;

  // Neither is awaited, so the profile is announced without waiting for the theme or the crash
  // reporter.
  inBackground("theme", () => processGetUserProfileMyThemeInfo(profile));
  inBackground("crash reporter", () => crashReporter.setUser(email));
  yield* announce(answer, profile);
  return true;
}

type ThirdPartyRequest = ReturnType<typeof requestThirdPartyLogin>;

function* signInWithAccount({ param, signInType, token, clientId }: ThirdPartyRequest): Workflow<boolean> {
  // The bare request is used because one errorCode must be looked at before the answer is judged.
  // What it throws goes to attempt.
  const answer = yield* awaited(request(WebServiceURL.THIRD_PARTY_SIGN_IN, param));
  if (!answer) return false;
  // Only builds the effect. Nothing is dispatched until the result is yielded.
  const report = (status: ThirdPartyStatusCode) =>
    put(onThirdPartyLoginResponse(status, signInType, token, clientId, answer));

  // Not a refusal to alert: the member goes on to prove that one of the number's accounts is theirs.
  if (answer.errorCode === ThirdPartyStatus.MOBILE_NUMBER_IN_USE) {
    // The session is set without openSession, so no profile is fetched or announced in this case.
    AppSession.getInstance().setSessionId(answer.sessionId ?? "");
    yield report(answer.errorCode);
    return true;
  }
  if (!checkValidResponse(answer)) return false;

  switch (answer.responseCode) {
    case ThirdPartyStatus.SIGNED_IN:
    case ThirdPartyStatus.LINKED: {
      yield report(answer.responseCode);
      // Takes the overlay down before the profile is fetched. The finally of attempt puts the same
      // action again at the end.
      yield put(setIsLoading(false));
      const profile = yield* openSession(answer);
      if (profile) yield* announce(answer, profile);
      // Without a profile this gives false, so loginFailed follows the status already reported.
      return profile !== undefined;
    }
    case ThirdPartyStatus.NEEDS_MOBILE_NUMBER:
      yield report(answer.responseCode);
      return true;
    default:
      showAlert(getResponseMessage(answer));
      // True means only that loginFailed is not sent: the alert has told the member already, and
      // no status is reported.
      return true;
  }
}

export const loginAsync = ({ param }: ReturnType<typeof requestZRLogin>) =>
  attempt(signInWithPassword(param));

export const thirdPartyLoginAsync = (action: ThirdPartyRequest) => attempt(signInWithAccount(action));
