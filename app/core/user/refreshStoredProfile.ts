import { AppSession } from "@/core/AppSession";
import { inBackground } from "@/core/debugLog";
import { updateUserAvatar } from "@/core/files/download";
import { processGetUserProfileMyThemeInfo } from "@/core/theme/selectedTheme";
import { WebServiceURL } from "@/core/WebServiceURL";
import { type CheckedRequestOptions, checkedRequest } from "@/core/webService/checkedRequest";
import { storeNewerProfile } from "./storeNewerProfile";
import type { UserProfileInfo } from "./UserProfileInfo";

/** Takes over what the member has changed on another phone, and gives the profile. Gives nothing on a failure. */
export async function refreshStoredProfile(
  options?: CheckedRequestOptions,
): Promise<UserProfileInfo | undefined> {
  const session = AppSession.getInstance();
  const profileWhenAsked = session.userInfo;
  const answer = await checkedRequest(WebServiceURL.GET_USER_PROFILE, {}, options);
  // Whatever was saved here meanwhile may be missing from this answer.
  if (!answer || session.userInfo !== profileWhenAsked) return answer && session.userInfo;
  const profile = await storeNewerProfile(answer);
  updateUserAvatar(profile);
  inBackground("theme", () => processGetUserProfileMyThemeInfo(profile));
  return profile;
}
