/*
 * Fetches the member's settings under the loading overlay and then opens the profile editor with
 * them.
 */
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";

/** Opens nothing without the settings: the editor would save an empty theme. */
export async function openProfileEditor(
  userProfile: UserProfileInfo,
  onGoBack?: RouteParams["EditProfile"]["onGoBack"],
) {
  // Has to be taken before the request, while the member is still where they asked for the editor.
  // A late answer then doesn't open it over another screen.
  const isStillHere = NavigationService.whileHere();
  const getSetting = await requestUnderOverlay(WebServiceURL.GET_SETTING, {});
  if (getSetting && isStillHere())
    NavigationService.navigate("EditProfile", { getSetting, userProfile, onGoBack });
}
