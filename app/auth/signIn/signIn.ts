import { encipherPassword, getPlatformName, getPushToken } from "@/auth/credentials";
import { navigateToEmailActivation, navigateToOTP } from "@/auth/handOff";
import type { PhoneInputValue } from "@/components/form/fieldValue";
import { AppSession } from "@/core/AppSession";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { logFailure } from "@/core/debugLog";
import { getAsyncStorageData, getStoredText, removeAsyncStorageData } from "@/core/storage";
import { showToast } from "@/core/toast";
import { getEmailWithPrefix, getMyEmailAddress, getUserMobileNumber } from "@/core/user/currentUser";
import { googleSignIn } from "@/platform/googleSignIn";
import { requestThirdPartyLogin, requestZRLogin } from "@/store/actions/login";
import { setIsLoading } from "@/store/actions/overlays";

export interface GoogleSignInData {
  type: string;
  tokenId: string;
  clientId: string;
}

const GOOGLE_FAILURES = {
  cancelled: "SIGN_IN_CANCELLED",
  inProgress: "IN_PROGRESS",
  unavailable: "PLAY_SERVICES_NOT_AVAILABLE",
};

/** Hands the sign-in to the store's workflow, after which the navigation root routes the member on. */
export async function signInWithPassword(email: string, password: string): Promise<void> {
  if (email === "" || password === "") return showAlert("Please fill up all mandatory fields");
  try {
    const body = {
      userId: getEmailWithPrefix(email),
      password: await encipherPassword(password),
      os: await getPlatformName(),
      token: await getPushToken(),
    };
    AppSession.getInstance().dispatch(requestZRLogin(body, await getStoredText(Constant.ZR_USER_ID)));
  } catch (error) {
    logFailure("sign-in", error);
  }
}

/** A new account sends its number too, and a number that is in use needs the proof as well. */
export async function callWSThirdPartySignIn(
  { type, tokenId, clientId }: GoogleSignInData,
  number?: PhoneInputValue,
  csrfToken?: string,
): Promise<void> {
  const session = AppSession.getInstance();
  // The workflow takes the overlay down again.
  session.dispatch(setIsLoading(true));
  const body = {
    type,
    token: tokenId,
    os: await getPlatformName(),
    clientId,
    deviceToken: await getPushToken(),
    mobileNo: number?.mobile,
    region: number?.callingCode,
    csrfToken,
  };
  session.dispatch(
    requestThirdPartyLogin(body, type, tokenId, clientId, await getStoredText(Constant.ZR_USER_ID)),
  );
}

export async function signInWithGoogle(): Promise<void> {
  const clientId = Constant.ZR_GOOGLE_SIGN_IN_WEB_CLIENT;
  const result = await googleSignIn.signIn(clientId);
  if (result.status === "signedIn")
    await callWSThirdPartySignIn({ type: "GOOGLE", tokenId: result.idToken, clientId });
  else showToast(result.status === "failed" ? result.message : GOOGLE_FAILURES[result.status]);
}

/** Forgets the stored profile, and reopens the activation that it left unfinished. */
export async function resumeActivation(): Promise<void> {
  const profile = await getAsyncStorageData(Constant.ZR_USER_PROFILE_INFO);
  await removeAsyncStorageData(Constant.ZR_USER_PROFILE_INFO);
  if (!profile || profile.activeFlag === "A") return;

  const { region, mobileNumber } = getUserMobileNumber();
  if (profile.activation === "SMS") navigateToOTP(region, mobileNumber, getMyEmailAddress());
  else if (profile.activation === "EMAIL") navigateToEmailActivation();
}
