import { AppSession } from "@/core/AppSession";
import { inBackground } from "@/core/debugLog";
import { updateUserAvatar } from "@/core/files/download";
import { processGetUserProfileMyThemeInfo } from "@/core/theme/selectedTheme";
import { WebServiceURL } from "@/core/WebServiceURL";
import { type CheckedRequestOptions, checkedRequest } from "@/core/webService/checkedRequest";
import { storeNewerProfile } from "./storeNewerProfile";
import type { UserProfileInfo } from "./UserProfileInfo";

/**
 * Stores a fetched profile, applies its theme and gives it. Does and gives nothing if the profile was saved here since
 * the request, as that may be missing from the answer.
 */
export async function takeOverProfile(
  answer: UserProfileInfo | undefined,
  profileWhenAsked: UserProfileInfo | undefined,
): Promise<UserProfileInfo | undefined> {
  if (AppSession.getInstance().userInfo !== profileWhenAsked) return undefined;
  const stored = storeNewerProfile(answer);
  inBackground("theme", () => processGetUserProfileMyThemeInfo(answer));
  return stored;
}

/** Takes over what the member has changed on another phone, and gives the profile. Gives nothing on a failure. */
export async function refreshStoredProfile(
  options?: CheckedRequestOptions,
): Promise<UserProfileInfo | undefined> {
  const session = AppSession.getInstance();
  const profileWhenAsked = session.userInfo;
  const answer = await checkedRequest(WebServiceURL.GET_USER_PROFILE, {}, options);
  if (!answer) return undefined;
  const profile = await takeOverProfile(answer, profileWhenAsked);
  if (profile) updateUserAvatar(profile);
  return profile ?? session.userInfo;
}
