import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { handlers } from "@/core/handlers";
import { translate } from "@/core/i18n/translate";
import { navigateToLandingAsRootView } from "@/core/rootNavigation";
import { getAsyncStorageData, removeAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { processGetUserProfileMyThemeInfo } from "@/core/theme/selectedTheme";
import { showToast } from "@/core/toast";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { storeNewerProfile } from "@/core/user/storeNewerProfile";
import { emailOf, type UserProfileInfo } from "@/core/user/UserProfileInfo";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callZRGetUserProfile } from "@/core/webService/commonCalls";
import { NavigationService } from "@/navigation/NavigationService";
import { attempt } from "./attempt";
import { claimPhone } from "./claimPhone";

/** Unjudged. Gives nothing for an answer without a body, and rejects when the request fails. */
export async function callGlobalGetUserProfile(): Promise<UserProfileInfo | undefined> {
  return (await callZRGetUserProfile()).data || undefined;
}

export async function storeGetUserProfileInfo(profile: UserProfileInfo): Promise<void> {
  await storeNewerProfile(profile);
  await processGetUserProfileMyThemeInfo(profile);
}

/** Every sign-in and sign-up ends here, with the profile already in the session. */
export async function proceedUserToPostLoginScreen(): Promise<void> {
  if (!(await claimPhone(getMyEmailAddress()))) {
    showAlert("Encounter error, please try again later.");
    return;
  }
  await storeAsyncStorageData(Constant.LOGGED_IN, "true");
  // Left by a logout or the sign-in screen, it would suppress the new connection's first reconnect.
  await removeAsyncStorageData(Constant.SOCKET.SOCKET_FORCED_STOP);
  inBackground("chat socket set-up", handlers.setupZarnelSocketFromPreLogin);

  if (await getAsyncStorageData(Constant.USER_DONE_INITIALIZE)) navigateToLandingAsRootView();
  else NavigationService.navigate("InitializeScreen");
}

/** Fetches the profile as the sign-up steps have left it, and lets the member in. */
export async function finishSignUp(): Promise<void> {
  await attempt(async () => {
    const profile = await callGlobalGetUserProfile();
    if (!profile || !checkValidResponse(profile, true)) return;
    // Storing the profile starts to fetch the member's picture, so the last member's files go first.
    await claimPhone(emailOf(profile));
    await storeGetUserProfileInfo(profile);
    await proceedUserToPostLoginScreen();
  }, showToast);
}

export function navigateToOTP(callingCode: string, mobile: string, email: string): void {
  NavigationService.navigate("OTPpage", {
    progressLength: 1,
    title: translate("Activation"),
    mobileNo: { callingCode, mobile },
    email,
  });
}

export function navigateToEmailActivation(): void {
  NavigationService.navigate("EmailActivationPage", {
    progressLength: 0,
    title: "Activation",
    email: getMyEmailAddress(),
  });
}
