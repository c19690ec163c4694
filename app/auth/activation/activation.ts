/*
 * Brings a fresh account from registered to active, by sms code or by mailed link. The exported
 * steps run under `attempt` and meet in `continueIfActive`, where a newly fetched profile, not the
 * answer to the step, decides whether to move on.
 */
import { attempt } from "@/auth/attempt";
import { getPlatformName } from "@/auth/credentials";
import { callGlobalGetUserProfile, storeGetUserProfileInfo } from "@/auth/handOff";
import { OTP_PURPOSE } from "@/auth/numberProof/api";
import { translate } from "@/core/i18n/translate";
import { showToast } from "@/core/toast";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callZRGetSetting } from "@/core/webService/commonCalls";
import { request } from "@/core/webService/request";
import { checkResponseCodeIsSuccess, type WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { NavigationService } from "@/navigation/NavigationService";

/**
 * Merges two operations into the shared interface. This adds types only, and nothing at run time.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    verifyOTP: { body: { email: string; otp: string; accActivation: 1 }; answer: WebServiceResponse };
    resendActivationEmail: { body: { os: string }; answer: WebServiceResponse };
  }
}

const accActivation = OTP_PURPOSE.ACCOUNT_ACTIVATION;

/** Stores the fresh profile, and leads an active account on to personalisation. Nothing when there is no telling. */
async function continueIfActive(): Promise<boolean | undefined> {
  const profile = await callGlobalGetUserProfile();
  if (!profile || !checkValidResponse(profile, true)) return undefined;
  // Stored before the flag is looked at, so the profile of an account that is still inactive is
  // kept too.
  await storeGetUserProfileInfo(profile);
  if (profile.activeFlag !== "A") return false;

  const { data: setting } = await callZRGetSetting();
  NavigationService.navigate("PersonaliseAcc", {
    getUserProfile: profile,
    getSetting: setting,
    progressPosition: 2,
    progressLength: 3,
    title: translate("Sign Up"),
  });
  return true;
}

export async function requestActivationOTP(email: string): Promise<void> {
  await attempt(async () => {
    const os = await getPlatformName();
    const answer = await request(WebServiceURL.REQUEST_OTP, { email, accActivation, cmntId: "", os });
    if (answer?.responseCode === 1) showToast(translate("OTP is sent, please check your sms, thank you."));
    // No code is sent to an account that is active already.
    else if (answer) await continueIfActive();
  });
}

export async function verifyActivationOTP(email: string, otp: string): Promise<void> {
  // Its answer can have been lost with the account active since. The same code is then refused.
  let refusal: WebServiceResponse | undefined;
  // For a used code on an active account, `refusal` is set, the profile then gives true, and
  // `refusal` is cleared, so no error is shown. If the profile cannot be had, the refusal stands.
  // It is reported only after `attempt` has ended, and so after the overlay.
  await attempt(async () => {
    const answer = await request(WebServiceURL.VERIFY_OTP, { email, otp, accActivation });
    if (!checkResponseCodeIsSuccess(answer)) refusal = answer;
    // Without an answer the profile is not asked for, and `isActive` stays undefined.
    const isActive = answer && (await continueIfActive());
    if (isActive) refusal = undefined;
    else if (!refusal && isActive === false) showToast(translate("Account is not verified yet"));
  });
  checkValidResponse(refusal);
}

export async function verifyEmailActivation(): Promise<void> {
  await attempt(async () => {
    // Compared with `false` exactly, since undefined means that the state is unknown and the
    // member must not be told to verify.
    if ((await continueIfActive()) === false) showToast(translate("Please verify your account first."));
  });
}

export async function resendActivationEmail(): Promise<void> {
  await attempt(async () => {
    const answer = await request(WebServiceURL.REQUEST_RESENT_EMAIL_ACTIVATION, {
      os: await getPlatformName(),
    });
    // Anything but 1 goes on to the profile check, a missing answer included.
    if (answer?.responseCode === 1)
      showToast(translate("Activation email is sent, please check your email, thank you."));
    // The likeliest reason for no new mail is that the account is active already.
    else await verifyEmailActivation();
  });
}
