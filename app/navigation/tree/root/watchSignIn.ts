import type { Store } from "redux";
import { claimPhone, recognizeOwner } from "@/auth/claimPhone";
import { navigateToEmailActivation, navigateToOTP, proceedUserToPostLoginScreen } from "@/auth/handOff";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { getMyEmailAddress, getUserMobileNumber } from "@/core/user/currentUser";
import { emailOf, type UserProfileInfo } from "@/core/user/UserProfileInfo";
import type { RootState } from "@/store/RootState";

declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    /** "A" once the account is activated. */
    activeFlag?: string | null;
    /** How it is to be activated: "SMS", or else by e-mail. */
    activation?: string | null;
  }
}

function route({ activeFlag, activation }: UserProfileInfo) {
  if (activeFlag === "A") return proceedUserToPostLoginScreen();
  if (activation !== "SMS") return navigateToEmailActivation();
  const { region, mobileNumber } = getUserMobileNumber();
  return navigateToOTP(region, mobileNumber, getMyEmailAddress());
}

/**
 * Routes the member on, once, when the login slice shows a new session. A session restored from an
 * earlier run is only handed to `AppSession`. Returns how to stop.
 */
export function watchSignIn(store: Pick<Store<RootState>, "getState" | "subscribe">) {
  let seen: { sessionId: string; profile: UserProfileInfo } | undefined;

  function signedIn() {
    const { isLoggedIn, sessionId, profile } = store.getState().loginReducer;
    return isLoggedIn && sessionId && profile ? { sessionId, profile } : undefined;
  }

  async function routeIfNew(sessionId: string, profile: UserProfileInfo) {
    // The member can be signed out again during any of these waits.
    const isCurrent = () => signedIn()?.sessionId === sessionId;
    if ((await getStoredText(Constant.ZR_SESSION_ID)) === sessionId || !isCurrent()) return;
    // Storing the profile starts to fetch the member's picture, so the last member's files go first.
    if (profile.activeFlag === "A") await claimPhone(emailOf(profile));
    if (!isCurrent()) return;
    await storeAsyncStorageData(Constant.ZR_USER_PROFILE_INFO, profile);
    if (isCurrent()) await storeAsyncStorageData(Constant.ZR_SESSION_ID, sessionId);
    if (isCurrent()) await route(profile);
  }

  function check() {
    const before = seen;
    const now = signedIn();
    seen = now;
    if (!now || (now.sessionId === before?.sessionId && now.profile === before.profile)) return;

    const session = AppSession.getInstance();
    session.setSessionId(now.sessionId);
    session.setUserInfo(now.profile);
    if (now.sessionId !== before?.sessionId)
      inBackground("sign-in routing", () => routeIfNew(now.sessionId, now.profile));
  }

  inBackground("the phone's owner", recognizeOwner);
  check();
  return store.subscribe(check);
}
