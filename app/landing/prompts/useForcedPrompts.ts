/*
 * Decides which box a member must complete, and when. Once the tutorial is closed and its stored
 * flag set, a timer marks a check as due. The check waits while an optional update is on view,
 * then reads the profile from the session and opens the first box that applies. The steps are
 * linked by state: a change in the tutorial's visibility restarts the timer effect, and
 * `isCheckDue` sets off the effect that opens a box.
 */
import { useCallback, useEffect, useEffectEvent, useState } from "react";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { AppImages } from "@/core/look/AppImages";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { configValueOf, type UserProfileInfo } from "@/core/user/UserProfileInfo";
import { ModalConstant } from "@/store/actions/modals";
import { useAppSelector } from "@/store/hooks";
import type { RootState } from "@/store/RootState";
import { dialogAboutApp } from "@/store/slices/customViews";
import { useQueuedModal } from "@/store/useQueuedModal";
import { termsOf } from "./api";

const PROMPT_DELAY_MS = 1000;

const wasTutorialShown = () => getAsyncStorageData(Constant.TUTORIAL_SHOWED);

/**
 * The upgrade option lives in the session, not in the store, so it has to be set before the dialog
 * is dispatched for the selector to see both.
 */
function isOptionalUpdateShowing({ customViewModalReducer }: RootState) {
  const isOptional =
    AppSession.getInstance().forceUpdateApp?.upgradeOption === Constant.ZR_APP_UPDATE.OPTIONAL;
  return isOptional && dialogAboutApp(customViewModalReducer) !== undefined;
}

/** Shows the tutorial once after each sign-in, and tells whether it is on screen. */
function useTutorial(): boolean {
  const { open, isShowing } = useQueuedModal(ModalConstant.TUTORIAL_MODAL);

  const prepareTutorialImages = useCallback(async () => {
    if (await wasTutorialShown()) return;
    const { zr_tutorial_1, zr_tutorial_2, zr_tutorial_3 } = AppImages;
    open({ tutorialList: [zr_tutorial_1.img, zr_tutorial_2.img, zr_tutorial_3.img] });
    await storeAsyncStorageData(Constant.TUTORIAL_SHOWED, true);
  }, [open]);

  useOnFocus(prepareTutorialImages);
  return isShowing;
}

/** The tutorial first, then an optional update, then at most one box that the profile calls for. */
export function useForcedPrompts() {
  const password = useQueuedModal(ModalConstant.FORCE_CHANGE_PW_MDOAL);
  const displayName = useQueuedModal(ModalConstant.FORCE_DISPLAY_NAME_MODAL);
  const terms = useQueuedModal(ModalConstant.TNC_BOX_MODAL);
  const isTutorialShowing = useTutorial();
  const isUpdateShowing = useAppSelector(isOptionalUpdateShowing);
  const [isCheckDue, setCheckDue] = useState(false);

  useEffect(() => {
    if (isTutorialShowing) return;
    // The flag is read asynchronously. An answer that comes after the cleanup must not start a
    // timer that nothing would clear.
    let isWanted = true;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // On a first landing the flag may still be unset, and no timer starts. Closing the tutorial
    // changes `isTutorialShowing`, which runs this again with the flag stored.
    void wasTutorialShown().then((shown) => {
      const profile = AppSession.getInstance().userInfo;
      if (!isWanted || !shown || !profile) return;
      timer = setTimeout(() => setCheckDue(true), PROMPT_DELAY_MS);
      void storeAsyncStorageData(Constant.LOCALE_FLAG, configValueOf(profile, "localeEnabled"));
    });
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [isTutorialShowing]);

  // The order is the priority: a forced password change with an empty name and "Y" opens only the
  // password box.
  const openDueBox = useEffectEvent((profile: UserProfileInfo) => {
    if (profile.isForcedPasswordUpdate) password.open();
    else if (profile.firstName === "") displayName.open();
    else if (profile.tncFlag === "Y") terms.open({ tncItemList: termsOf(profile) });
  });

  useEffect(() => {
    // A due check is kept, not dropped: `isCheckDue` stays true, and the effect runs again when
    // the update goes.
    if (!isCheckDue || isUpdateShowing) return;
    // Without this, a later optional update that comes and goes would open a box again.
    setCheckDue(false);
    // The profile outlives an expired session, whose boxes could not be completed.
    const { userInfo, userEmailAddress } = AppSession.getInstance();
    if (userInfo && userEmailAddress) openDueBox(userInfo);
  }, [isCheckDue, isUpdateShowing]);

  return { password, displayName, terms };
}
