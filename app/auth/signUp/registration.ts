import { attempt } from "@/auth/attempt";
import { adoptSession } from "@/auth/credentials";
import { navigateToNewPassword } from "@/auth/numberProof/proveNumber";
import type { MobileVerificationHandle } from "@/auth/numberProof/useVerificationSheet";
import { OTP_CALLING_CODE, proceedWithVerifyAlert } from "@/auth/numberProof/verifyAlert";
import type { PhoneInputValue } from "@/components/form/fieldValue";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { settings } from "@/core/settings";
import { storeAsyncStorageData } from "@/core/storage";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { NavigationService } from "@/navigation/NavigationService";
import { ThirdPartyStatus } from "@/store/actions/login";
import { type RegisterAnswer, type Registration, register } from "./api";

/** The first step: has the server judge the address and the number, without creating an account. */
export async function checkEmailAndNumber(
  email: string,
  mobileNo: PhoneInputValue,
  sheet: MobileVerificationHandle | null,
): Promise<void> {
  const password = settings.placeholderPassword;
  const answer = await attempt(() =>
    register({ email, mobileNo, password, activateViaOTP: 1, referralCode: "", validateOnly: true }),
  );

  if (answer?.errorCode === ThirdPartyStatus.MOBILE_NUMBER_IN_USE) {
    await adoptSession(answer.sessionId);
    await storeAsyncStorageData(Constant.ZR_USER_ID, answer.customerAddressBean?.email);
    const offersOTP = answer.customerAddressBean?.region === OTP_CALLING_CODE;
    proceedWithVerifyAlert(answer, { sheet, mobileNo, email, offersOTP });
  } else if (answer && checkValidResponse(answer)) {
    AppSession.getInstance().setUserInfo(answer);
    await adoptSession(answer.sessionId);
    // A token in this answer proves nothing: only the verification sheet's does.
    navigateToNewPassword({ activation: answer.activation }, email, mobileNo);
  }
}

/** The answer decides how the account is activated, whatever was asked for. */
function openActivation(
  answer: RegisterAnswer,
  { email, mobileNo }: Registration,
  progressPosition: number,
  progressLength: number,
): void {
  const step = { progressPosition, progressLength, title: translate("Sign Up") };
  const { region, mobileNumber, email: registeredEmail } = answer.customerAddressBean ?? {};
  if (answer.activation === "EMAIL") NavigationService.navigate("EmailActivationPage", { ...step, email });
  if (answer.activation !== "SMS") return;
  NavigationService.navigate("OTPpage", {
    ...step,
    mobileNo: region && mobileNumber ? { callingCode: region, mobile: mobileNumber } : mobileNo,
    email: registeredEmail ?? email,
  });
}

function createAccount(registration: Registration): Promise<RegisterAnswer | undefined> {
  return attempt(async () => {
    const answer = await register(registration);
    if (!answer || !checkValidResponse(answer)) return undefined;
    await adoptSession(answer.sessionId);
    return answer;
  });
}

/** The second step. */
export async function registerWithPassword(registration: Registration): Promise<void> {
  const answer = await createAccount(registration);
  if (!answer) return;
  AppSession.getInstance().setUserInfo(answer);
  openActivation(answer, registration, 3, 4);
}

export async function registerFromOnePage(
  form: Pick<Registration, "email" | "mobileNo" | "password" | "referralCode">,
): Promise<void> {
  const { email, mobileNo, password, referralCode } = form;
  const registration: Registration = { email, mobileNo, password, referralCode, activateViaOTP: 1 };
  const answer = await createAccount(registration);
  if (!answer) return;
  // The session id is a secret, and has its own place.
  const { sessionId, ...profile } = answer;
  await storeAsyncStorageData(Constant.ZR_USER_PROFILE_INFO, profile);
  openActivation(answer, registration, 1, 3);
}
