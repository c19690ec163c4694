/*
 * Holds the profile's server calls: saving a new or deleted picture, and loading the member's own
 * market items. Saving runs as a chain in which each step needs the one before it: store the
 * picture, fetch the current profile, save the settings, refresh the local copy. Both calls report
 * failure through their result, so callers need no error handling of their own.
 */
import { attempt } from "@/auth/attempt";
import type { RecordAnswer } from "@/components/hooks/useRecord";
import { FileUploadServletCateogry } from "@/core/files/upload";
import { readList } from "@/core/json";
import { type PictureChoice, storeChosenPicture } from "@/core/media/choosePicture";
import { showToast } from "@/core/toast";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { refreshStoredProfile } from "@/core/user/refreshStoredProfile";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callPostLoginWS, callZRGetUserProfile } from "@/core/webService/commonCalls";
import { requestForScreen } from "@/core/webService/requestForScreen";
import type { MarketItemQuery } from "@/marketplace/api";
import { type MarketItem, mapMarketItem } from "@/marketplace/MarketItem";

/**
 * Adds the two counts to the shared profile type by declaration merging, so the profile screens
 * can read them without a cast.
 */
declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    ownPostCount?: number | null;
    ownCommunityCount?: number | null;
  }
}

/** Uploads and saves the picture, or its deletion. False when it was not saved, which the member has been told. */
export async function saveProfileAvatar(choice: PictureChoice): Promise<boolean> {
  const isSaved = await attempt(async () => {
    // Storing comes first because its result is the avatar value that is saved below.
    const avatar = await storeChosenPicture(choice, FileUploadServletCateogry.PROFILE_AVATAR);
    // The rest is saved along, and may have been changed on another phone.
    const { data: profile } = await callZRGetUserProfile();
    // Stopping here keeps the settings from being overwritten with blanks taken from an invalid
    // profile.
    if (!checkValidResponse(profile)) return false;
    const { data: answer } = await callPostLoginWS(WebServiceURL.SAVE_SETTING, {
      cmntId: profile.myTheme?.cmntId ?? undefined,
      themeId: profile.myTheme?.themeId ?? undefined,
      firstName: profile.firstName ?? undefined,
      avatar,
    });
    if (!checkValidResponse(answer)) return false;
    // Awaited before success is reported, because the caller reads the stored profile again
    // straight afterwards.
    await refreshStoredProfile({ silent: true });
    return true;
  }, showToast);
  // The result is undefined when the attempt ended without a value, and this counts as not saved.
  return isSaved ?? false;
}

/** Gives nothing on a failure; a refusal has been alerted. */
export async function loadMyMarketItems(): Promise<RecordAnswer<MarketItem[]>> {
  const query: MarketItemQuery = { action: "V", sellerId: getMyEmailAddress() };
  const answer = await requestForScreen(WebServiceURL.LIST_MARKET_ITEM, query);
  // Three outcomes are kept apart: no answer is passed on as it is, an answer without a readable
  // list becomes "unchanged", and an empty list stays an empty list.
  return answer && (readList(answer.items)?.map(mapMarketItem) ?? "unchanged");
}
