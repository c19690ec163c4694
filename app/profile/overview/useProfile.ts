/*
 * Gathers all state and actions of the profile screen: the tabs, the stored profile, the referral
 * progress, the market items and a picture that is still being saved. The profile is read again on
 * each focus, while the market items wait until their tab is opened. A chosen picture covers the
 * stored one until the store changes or saving fails. The components only draw the result and call
 * the handlers returned with it.
 */
import { useCallback, useEffect, useState } from "react";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useRecord } from "@/components/hooks/useRecord";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { choosePicture, type PictureChoice } from "@/core/media/choosePicture";
import { useRemaining } from "@/core/recordChanges";
import { getAsyncStorageData } from "@/core/storage";
import { showToast } from "@/core/toast";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { openProfileEditor } from "@/core/user/openProfileEditor";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { itemChanges } from "@/marketplace/itemChanges";
import { clipboard } from "@/platform/clipboard";
import { computeReferralProgress, type ReferralProgress } from "@/profile/referral/referralProgress";
import { useAppSelector } from "@/store/hooks";
import { loadMyMarketItems, saveProfileAvatar } from "./api";

/** The tabs, by their titles. */
export const TAB_MODULES = { REWARDS: "Rewards", ACTIVITY: "Activity", MARKET: "Market" } as const;
const { REWARDS, ACTIVITY, MARKET } = TAB_MODULES;
/**
 * Resolves to "Rewards" | "Activity" | "Market", so it follows the object above.
 */
type ProfileTab = (typeof TAB_MODULES)[keyof typeof TAB_MODULES];

export function useProfile() {
  const { close } = useOwnScreen();
  // Any value other than "Y", a missing one included, removes the rewards tab and makes Activity
  // the first.
  const hasRewards = getUserProfileConfigListValueWith("referral_reward_enable") === "Y";
  const tabs: ProfileTab[] = hasRewards ? [REWARDS, ACTIVITY, MARKET] : [ACTIVITY, MARKET];
  const [tab, setTab] = useState<ProfileTab>(hasRewards ? REWARDS : ACTIVITY);
  // Starting from the session's copy lets the first draw show the profile without waiting for the
  // focus load.
  const [profile, setProfile] = useState<UserProfileInfo>(AppSession.getInstance().userInfo ?? {});
  const [progress, setProgress] = useState<ReferralProgress>();
  // Nothing is asked for until the tab is first opened.
  const [hasMarket, setHasMarket] = useState(false);
  // The loader gives an empty list until hasMarket is set. The flag is its only dependency, so
  // setting it makes a new loader, and selectTab counts on that for the first load.
  const market = useRecord(
    useCallback(async () => (hasMarket ? loadMyMarketItems() : []), [hasMarket]),
    { empty: [] },
  );

  // The session's copy comes first, and device storage is read only when there is none.
  const loadProfileSummary = useCallback(async () => {
    const stored =
      AppSession.getInstance().userInfo ?? (await getAsyncStorageData(Constant.ZR_USER_PROFILE_INFO));
    setProfile(stored ?? {});
    // When no progress can be computed from the stored profile, the one already shown stays.
    setProgress((shown) => computeReferralProgress(stored) ?? shown);
  }, []);
  useOnFocus(loadProfileSummary);

  // The choice shows at once, and gives way when the stored picture has caught up.
  const storedAvatar = useAppSelector((state) => state.userAvatarReducer);
  const [avatarChoice, setAvatarChoice] = useState<PictureChoice>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new stored picture is what ends the choice
  useEffect(() => setAvatarChoice(undefined), [storedAvatar]);

  const referralCode = profile.referralCode ?? "";
  return {
    profile,
    name: storedAvatar.userName || profile.firstName || "",
    referralCode,
    avatarChoice,
    tabs,
    tab,
    showsRewards: hasRewards && tab === REWARDS,
    progress,
    market,
    items: useRemaining(itemChanges, market.record),
    // The first opening sets the flag and leaves the loading to the new loader. Later openings
    // reload, so returning to the tab brings the items up to date.
    selectTab(next: ProfileTab) {
      setTab(next);
      if (next !== MARKET) return;
      if (hasMarket) void market.reload();
      else setHasMarket(true);
    },
    // A cancelled choice changes nothing. Otherwise the picture shows before the upload starts; on
    // success it stays until the stored avatar changes, and on failure it is taken back here.
    async changeProfileAvatar() {
      const choice = await choosePicture("Select Avatar");
      if (!choice) return;
      setAvatarChoice(choice);
      if (await saveProfileAvatar(choice)) await loadProfileSummary();
      else setAvatarChoice(undefined);
    },
    copyReferralCode: () =>
      inBackground("copy", async () => {
        // Awaited so that the toast appears only after the copy has succeeded.
        await clipboard.setText(referralCode);
        showToast(translate("Referral code copied"));
      }),
    editProfile: () => openProfileEditor(close),
  };
}
