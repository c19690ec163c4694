/*
 * Keeps the tab names and the assistant's availability as state, worked out at mount and again in
 * `followProfile`. Focus and a profile edit both run that function. Focus also asks for a token in
 * the background, while an edit goes to the home tab and then asks it to reload.
 */
import { useCallback, useState } from "react";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground, writeLog } from "@/core/debugLog";
import { eventBus, useAppEvent } from "@/core/eventBus";
import { hasPartnerAssistant } from "@/core/user/currentUser";
import { retrieveToken } from "@/core/user/tokens";
import { NavigationService } from "@/navigation/NavigationService";
import { chooseTabSet } from "./tabSets";
import { useTimers } from "./useTimers";

const RELOAD_DELAY_MS = 500;

/** The tabs, taken from the profile at every focus and whenever it is edited. */
export function useTabHost() {
  const later = useTimers();
  const [tabNames, setTabNames] = useState(chooseTabSet);
  const [offersAssistant, setOffersAssistant] = useState(hasPartnerAssistant);

  const followProfile = useCallback(() => {
    // Without a user there is no profile to choose from, so the last tabs stay.
    if (!AppSession.getInstance().userInfo) return;
    setTabNames(chooseTabSet());
    setOffersAssistant(hasPartnerAssistant());
  }, []);

  useOnFocus(
    useCallback(() => {
      writeLog("[LANDING] focus");
      followProfile();
      inBackground("request token", retrieveToken);
    }, [followProfile]),
  );

  useAppEvent(Constant.ON_USERPROFILE_EDITED, () => {
    followProfile();
    NavigationService.navigate(Constant.TAB_NAME_HOME);
    // The timer ends with the host, so no reload is sent after an unmount.
    later(RELOAD_DELAY_MS, () => eventBus.emit(Constant.RELOAD_HOME_PAGE, {}));
  });

  return { tabNames, offersAssistant };
}
