/*
 * Holds an unsaved copy of the member's profile while it is being edited and sends it to the
 * server on save. Edits go through change, which notes unsent work and merges the new fields into
 * the draft. save may first lead through the onboarding screen, and then hands over to submit.
 * submit turns to mobile verification, stops at a refused answer, or adopts the new profile,
 * announces it and closes the screen.
 */
import { useRef, useState } from "react";
import type { MobileVerificationHandle } from "@/auth/numberProof/useVerificationSheet";
import { OTP_CALLING_CODE, proceedWithVerifyAlert } from "@/auth/numberProof/verifyAlert";
import { arrangeThemes, needsOnboarding, type ThemeOption } from "@/auth/personalise/themeOptions";
import { useLatestWhileMounted } from "@/components/hooks/useLatestWhileMounted";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { AppSession } from "@/core/AppSession";
import { showActionSheet } from "@/core/actionSheet";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { choosePicture } from "@/core/media/choosePicture";
import { number } from "@/core/readFields";
import { storeAsyncStorageData } from "@/core/storage";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import { adoptProfile, type ProfileDraft, sendProfile } from "./api";

type Params = RouteParams["EditProfile"];

/** A gender's id is its place here. */
const GENDERS = ["None", "Male", "Female"];

/**
 * Missing texts become empty strings and a missing gender becomes 0, which is "None" in GENDERS.
 * The member's own theme counts only if the profile shows the theme option and the theme has an
 * id; otherwise the theme from the settings is taken, with null turned into undefined.
 */
function draftOf({ userProfile: profile, getSetting }: Params): ProfileDraft {
  const { myTheme, customerAddress } = profile;
  return {
    firstName: profile.firstName ?? "",
    personalisedMsg: profile.personalisedMsg ?? "",
    genderId: number(profile.genderId) ?? 0,
    mobileNo: { callingCode: customerAddress?.region ?? "", mobile: customerAddress?.mobileNumber ?? "" },
    theme: profile.showThemeOption && myTheme?.cmntId ? myTheme : (getSetting.mySetting ?? undefined),
  };
}

export function useEditProfile(params: Params) {
  const { userProfile: profile, getSetting, onGoBack } = params;
  const verificationSheet = useRef<MobileVerificationHandle>(null);
  const [draft, setDraft] = useState(() => draftOf(params));
  const noteWork = useUnsentWork();
  const ownScreen = useOwnScreen();
  const isInFront = useLatestWhileMounted(useScreenInFront());
  function change(fields: Partial<ProfileDraft>) {
    noteWork();
    // Merges into the state held at that moment, not into the draft of this render. A picture that
    // arrives late from chooseAvatar therefore keeps the fields changed while the picker was open.
    setDraft((held) => ({ ...held, ...fields }));
  }
  /** The theme whose onboarding is done, should the save fail after it. */
  const onboarded = useRef<ThemeOption>(undefined);
  const themeColor = useThemeColor();
  const [pickedColor, setPickedColor] = useState<string>();

  async function submit() {
    const answer = await sendProfile(draft, profile);
    // Checked before checkValidResponse, because this code leads to verification instead of ending
    // the save. The draft stays noted as unsent, since noteWork(false) is not reached.
    if (answer?.errorCode === "E0104") {
      if (answer.sessionId) await storeAsyncStorageData(Constant.ZR_SESSION_ID, answer.sessionId);
      return proceedWithVerifyAlert(answer, {
        sheet: verificationSheet.current,
        mobileNo: draft.mobileNo,
        email: profile.customerAddress?.email ?? "",
        offersOTP: draft.mobileNo.callingCode === OTP_CALLING_CODE,
      });
    }
    if (!answer || !checkValidResponse(answer)) return;
    noteWork(false);
    await adoptProfile(answer, draft.avatar);
    // This leads to the home feed. What the member has opened above the editor stays, and the feed follows later.
    if (isInFront.current) eventBus.emit(Constant.ON_USERPROFILE_EDITED);
    else AppSession.getInstance().setRefreshLandingInfo(true);
    inBackground("editor's caller", () => onGoBack?.(answer.myTheme?.cmntId));
    ownScreen.close();
  }

  return {
    draft,
    change,
    verificationSheet,
    accentColor: pickedColor ?? themeColor,
    themes: arrangeThemes(profile, getSetting).themes,
    showsGender: ["", "N"].includes(getUserProfileConfigListValueWith("edit_profile_gender_disable")),
    genderLabel: GENDERS[draft.genderId] ?? GENDERS[0],
    // The position in GENDERS is what gets stored, so picking "Female" sets genderId to 2.
    // Reordering the list would change the meaning of saved profiles.
    chooseGender: () =>
      showActionSheet({
        options: GENDERS.map((name, genderId) => ({
          text: translate(name),
          onPress: () => change({ genderId }),
        })),
      }),
    async chooseAvatar() {
      const avatar = await choosePicture("Select Avatar");
      if (avatar) change({ avatar });
    },
    chooseTheme(theme: ThemeOption) {
      change({ theme });
      // The || also replaces an empty colour, which ?? would let through to accentColor.
      setPickedColor(theme.color1 || Palette.color.COLOR_ZARNEL_APRICOT);
    },
    async save() {
      const { theme } = draft;
      // Themes are compared by identity, so choosing a different theme object asks for its
      // onboarding again.
      if (!theme || theme === onboarded.current || !needsOnboarding(theme)) return submit();
      NavigationService.navigate("OnBoardingScreen", {
        title: translate("Onboarding"),
        backToPreviousPageAfterDone: true,
        mySetting: theme,
        onGoBack() {
          // Noted before the save starts: if submit then returns early, the next save skips the
          // onboarding. Both theme and submit belong to the render in which save ran, so the draft
          // sent is the one held then.
          onboarded.current = theme;
          return submit();
        },
      });
    },
  };
}
