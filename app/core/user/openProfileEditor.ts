import { Constant } from "@/core/Constant";
import { sameId } from "@/core/json";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { NavigationService } from "@/navigation/NavigationService";
import { refreshStoredProfile } from "./refreshStoredProfile";

/**
 * Opens nothing without the profile and settings as they are now: the editor saves all of them, and would bring back
 * what was changed on another phone. `leave` closes the screen below the editor, once that has led elsewhere.
 */
export async function openProfileEditor(
  leave: () => void,
  navigator: Pick<typeof NavigationService, "navigate"> = NavigationService,
): Promise<void> {
  const isStillHere = NavigationService.whileHere();
  const [userProfile, getSetting] = await withLoadingOverlay(() =>
    Promise.all([refreshStoredProfile(), checkedRequest(WebServiceURL.GET_SETTING, {})]),
  );
  if (!userProfile || !getSetting || !isStillHere()) return;
  navigator.navigate("EditProfile", {
    userProfile,
    getSetting,
    onGoBack(themeCmntId) {
      if (themeCmntId && !sameId(themeCmntId, Constant.CMNTID_DMOS)) leave();
    },
  });
}
