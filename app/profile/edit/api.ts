/*
 * Sends an edited profile to the server and brings the app's stored copy in line with the answer.
 * A save takes two requests, settings first and profile second, because the fields are divided
 * between two operations; the name goes to both. sendProfile returns the second answer as it came,
 * and adoptProfile is the separate step for an answer that the caller has accepted. The module
 * declarations add this feature's fields to the shared request and profile types.
 */
import { attempt } from "@/auth/attempt";
import type { NumberInUseAnswer } from "@/auth/numberProof/api";
import type { ThemeOption } from "@/auth/personalise/themeOptions";
import type { PhoneInputValue } from "@/components/form/fieldValue";
import { updateUserAvatar } from "@/core/files/download";
import { FileUploadServletCateogry } from "@/core/files/upload";
import type { ServerNumber } from "@/core/json";
import { asText } from "@/core/json";
import { type PictureChoice, storeChosenPicture } from "@/core/media/choosePicture";
import { mapSelectedThemeInfo, storeSelectedThemeInfo } from "@/core/theme/selectedTheme";
import { showToast } from "@/core/toast";
import { getEmailWithPrefix } from "@/core/user/currentUser";
import { storeNewerProfile } from "@/core/user/storeNewerProfile";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callPostLoginWS } from "@/core/webService/commonCalls";

/** The member's own settings record. Features merge in the fields they read. */
export interface MySetting extends ThemeOption {}

/**
 * These declarations merge into the existing interfaces and exist for the type checker alone. They
 * add nothing at run time, so a field declared here still has to be put in the request.
 */
declare module "@/core/webService/operations" {
  interface UserSetting {
    mySetting?: MySetting | null;
  }
  interface SettingChanges {
    personalisedMsg?: string;
  }
}

declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    genderId?: ServerNumber;
    personalisedMsg?: string | null;
  }
}

export interface ProfileDraft {
  firstName: string;
  personalisedMsg: string;
  genderId: number;
  mobileNo: PhoneInputValue;
  theme?: ThemeOption;
  /**
   * Absent while no new picture has been chosen. A deletion is a choice of its own with kind
   * "deleted", so the two must not be mixed up.
   */
  avatar?: PictureChoice;
}

type EditAnswer = UserProfileInfo & NumberInUseAnswer & { sessionId?: string | null };

/**
 * Saves the picture, the settings and then the profile. Gives the last step's answer unjudged, and nothing
 * when it did not get that far, which the member has been told.
 */
export function sendProfile(draft: ProfileDraft, profile: UserProfileInfo): Promise<EditAnswer | undefined> {
  const { firstName, personalisedMsg, genderId, mobileNo, theme } = draft;
  return attempt(async () => {
    // The picture is awaited while the arguments are being built, so it is stored before this
    // request goes out, and a failure there means that no settings are sent. A draft without a
    // theme sends both ids as empty strings.
    const { data: settings } = await callPostLoginWS(WebServiceURL.SAVE_SETTING, {
      cmntId: theme?.cmntId ?? "",
      themeId: theme?.themeId ?? "",
      firstName,
      avatar: await storeChosenPicture(
        draft.avatar,
        FileUploadServletCateogry.PROFILE_AVATAR,
        profile.avatar ?? "",
      ),
      personalisedMsg,
    });
    if (!checkValidResponse(settings)) return undefined;

    // Calling code and number travel apart: "+62" and "81234567" become `region` and
    // `mobileNumber`. The email comes from the profile, since the draft has none.
    const customerAddress = {
      mobileNumber: mobileNo.mobile,
      region: mobileNo.callingCode,
      email: getEmailWithPrefix(profile.customerAddress?.email ?? ""),
    };
    return (await callPostLoginWS(WebServiceURL.EDIT_USER_PROFILE, { firstName, genderId, customerAddress }))
      .data;
  }, showToast);
}

/** Makes the saved profile the app's own: storage, avatar file and theme. */
export async function adoptProfile(
  answer: UserProfileInfo,
  avatar: PictureChoice | undefined,
): Promise<void> {
  const saved = await storeNewerProfile(answer);
  // Must follow the storing, whose result it passes on. Only a deletion passes undefined; an
  // untouched picture passes the saved profile just as a new one does.
  updateUserAvatar(avatar?.kind === "deleted" ? undefined : saved);
  const { myTheme } = saved;
  // A saved profile without a theme leaves the stored theme as it was.
  if (myTheme)
    await storeSelectedThemeInfo({
      ...mapSelectedThemeInfo(myTheme),
      themeSplashImage: asText(myTheme.icon3),
    });
}
