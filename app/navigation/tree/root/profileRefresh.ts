/*
 * Refreshes the member's profile in two halves that are joined by an event, not by a return value.
 * `refreshProfile` sends the request and notes which profile the session held.
 * `takeRefreshedProfile` gets the answer later and passes both on, so that a change made in
 * between can be noticed.
 */
import { AppSession } from "@/core/AppSession";
import { APICallTag } from "@/core/Constant";
import { getDebugModeStatus, inBackground } from "@/core/debugLog";
import { isLoggedIn } from "@/core/storage";
import { takeOverProfile } from "@/core/user/refreshStoredProfile";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { addDefaultHTTPParameter } from "@/core/webService/envelope";
import { callPostLoginWithRedux } from "@/core/webService/taggedRequest";

let profileWhenAsked: UserProfileInfo | undefined;

/** Asks for the profile at a start. The navigation root takes the answer, whichever screen is showing. */
export async function refreshProfile(): Promise<void> {
  if (!(await isLoggedIn())) return;
  const body = await addDefaultHTTPParameter(WebServiceURL.POST_LOGIN_BASE_URL, {});
  // Read after both waits, just before the request goes out. A change made during those waits is
  // thus part of what was noted.
  profileWhenAsked = AppSession.getInstance().userInfo;
  callPostLoginWithRedux(APICallTag.GET_USER_PROFILE_BG, WebServiceURL.GET_USER_PROFILE, body);
}

export function takeRefreshedProfile(profile: UserProfileInfo | undefined): void {
  if (!checkValidResponse(profile, true)) return;
  inBackground("profile", () => takeOverProfile(profile, profileWhenAsked));
  getDebugModeStatus();
}
