import { attempt } from "@/auth/attempt";
import { getPlatformName } from "@/auth/credentials";
import { callGlobalGetUserProfile, storeGetUserProfileInfo } from "@/auth/handOff";
import { OTP_PURPOSE } from "@/auth/numberProof/api";
import { logFailure } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { showToast } from "@/core/toast";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callZRGetSetting } from "@/core/webService/commonCalls";
import { request } from "@/core/webService/request";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { NavigationService } from "@/navigation/NavigationService";

declare module "@/core/webService/operations" {
  interface Operations {
    verifyOTP: { body: { email: string; otp: string; accActivation: 1 }; answer: WebServiceResponse };
    resendActivationEmail: { body: { os: string }; answer: WebServiceResponse };
  }
}

const accActivation = OTP_PURPOSE.ACCOUNT_ACTIVATION;

/** Stores the fresh profile. An active account goes on to personalisation, any other gets the toast. */
async function continueOnceActive(notActiveText: string): Promise<void> {
  const profile = await callGlobalGetUserProfile();
  if (!profile || !checkValidResponse(profile, true)) return;
  await storeGetUserProfileInfo(profile);
  if (profile.activeFlag !== "A") return showToast(notActiveText);

  const { data: setting } = await callZRGetSetting();
  NavigationService.navigate("PersonaliseAcc", {
    getUserProfile: profile,
    getSetting: setting,
    progressPosition: 2,
    progressLength: 3,
    title: translate("Sign Up"),
  });
}

export async function requestActivationOTP(email: string): Promise<void> {
  const answer = await attempt(async () =>
    request(WebServiceURL.REQUEST_OTP, { email, accActivation, cmntId: "", os: await getPlatformName() }),
  );
  if (answer?.responseCode === 1) showToast(translate("OTP is sent, please check your sms, thank you."));
}

export async function verifyActivationOTP(email: string, otp: string): Promise<void> {
  if (await requestUnderOverlay(WebServiceURL.VERIFY_OTP, { email, otp, accActivation }))
    await continueOnceActive(translate("Account is not verified yet")).catch((error) =>
      logFailure("activation", error),
    );
}

export async function verifyEmailActivation(): Promise<void> {
  await attempt(() => continueOnceActive(translate("Please verify your account first.")));
}

export async function resendActivationEmail(): Promise<void> {
  await attempt(async () => {
    const answer = await request(WebServiceURL.REQUEST_RESENT_EMAIL_ACTIVATION, {
      os: await getPlatformName(),
    });
    if (answer?.responseCode === 1)
      showToast(translate("Activation email is sent, please check your email, thank you."));
    // The likeliest reason for no new mail is that the account is active already.
    else await verifyEmailActivation();
  });
}
