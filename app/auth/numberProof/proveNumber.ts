/*
 * Checks a typed proof, sends it to the server and, once it is accepted, carries on with what
 * needed the number: a Google sign-in, an update of the stored profile or the password step of
 * sign-up. A proof that is too short is answered with an alert and isn't sent. The caller lends
 * `proveNumber` the function that closes the sheet, so nothing here depends on the sheet itself.
 */
import { attempt } from "@/auth/attempt";
import { encipherPassword } from "@/auth/credentials";
import { callWSThirdPartySignIn, type GoogleSignInData } from "@/auth/signIn/signIn";
import type { PhoneInputValue } from "@/components/form/fieldValue";
import { showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { delay } from "@/core/delay";
import { translate } from "@/core/i18n/translate";
import { getAsyncStorageData, isLoggedIn, storeAsyncStorageData } from "@/core/storage";
import { getResponseMessage } from "@/core/webService/WebServiceResponse";
import { NavigationService } from "@/navigation/NavigationService";
import { type ExistingAccount, type ProofFields, validateTransferMobileNo } from "./api";

export const OTP_LENGTH = 6;
const MIN_LOGIN_LENGTH = 4;
const SHEET_CLOSE_MS = 500;

/** What the sheet was opened for. */
export interface ProofRequest {
  accounts: ExistingAccount[];
  mobileNo: PhoneInputValue;
  mode: ProofFields["type"];
  /** The account that wants the number. */
  email: string;
  google?: GoogleSignInData;
}

export interface TypedProof {
  email: string;
  password: string;
  code: string;
}

const alert = (message: string) => showMultiOptionAlert({ message, optionsList: [{ text: "OK" }] });

/**
 * Gives the message to show, or "" when the input may be sent. A login is judged by the shorter of
 * its two texts: an email of 12 characters with a password of 3 gives 3, which is below 4, and is
 * refused. Only lengths are checked here.
 */
function objectionTo(mode: ProofFields["type"], { email, password, code }: TypedProof): string {
  if (mode === "OTP") return code.length < OTP_LENGTH ? "Please input the OTP in 6 digits" : "";
  return Math.min(email.length, password.length) < MIN_LOGIN_LENGTH
    ? "Please input a valid email address and password"
    : "";
}

/**
 * The half that the mode doesn't use is sent as "". For an OTP, `userId` is the account that wants
 * the number; for a login, it is the email typed into the sheet.
 */
async function proofFields({ mode, email }: ProofRequest, typed: TypedProof): Promise<ProofFields> {
  return mode === "OTP"
    ? { type: mode, userId: email, password: "", otp: typed.code }
    : { type: mode, userId: typed.email, password: await encipherPassword(typed.password), otp: "" };
}

/**
 * Does nothing without a stored profile. `number` is spread last, so it replaces the old number
 * and calling code and leaves the other address fields as they were.
 */
async function storeNumberInProfile({ callingCode, mobile }: PhoneInputValue): Promise<void> {
  const profile = await getAsyncStorageData(Constant.ZR_USER_PROFILE_INFO);
  if (!profile) return;
  const number = { mobileNumber: mobile, region: callingCode };
  await storeAsyncStorageData(Constant.ZR_USER_PROFILE_INFO, {
    ...profile,
    customerAddress: { ...profile.customerAddress, ...number },
    // Where a profile has the address under both names, readers prefer this one.
    customerAddressBean: profile.customerAddressBean && { ...profile.customerAddressBean, ...number },
  });
}

/** Sends the proof. Once it is accepted, closes the sheet and carries on with whatever needed the number. */
export async function proveNumber(
  opened: ProofRequest,
  typed: TypedProof,
  closeSheet: () => void,
): Promise<void> {
  const { mode, mobileNo, email, google } = opened;
  const objection = objectionTo(mode, typed);
  if (objection) return alert(objection);

  const answer = await attempt(async () => {
    const verdict = await validateTransferMobileNo(await proofFields(opened, typed), mobileNo);
    // Only an accepted proof closes the sheet; after a refusal it stays open with the typed text,
    // ready to be corrected. The wait is part of the attempt, so none of the steps below starts
    // before it is over.
    if (verdict?.responseCode === 1) {
      closeSheet();
      await delay(SHEET_CLOSE_MS);
    }
    return verdict;
  });
  if (!answer) return;
  if (answer.responseCode !== 1) return alert(getResponseMessage(answer));

  // The order decides: a Google sign-in comes before the login check, and whoever is neither
  // signing in with Google nor logged in goes on with sign-up.
  if (google?.type === "GOOGLE") return callWSThirdPartySignIn(google, mobileNo, answer.csrfToken);
  if (await isLoggedIn()) return storeNumberInProfile(mobileNo);
  navigateToNewPassword(answer, email, mobileNo);
}

/** The sign-up's second step, reached with a free number or with the proof of a used one. */
export function navigateToNewPassword(
  { activation, csrfToken }: { activation?: string | null; csrfToken?: string },
  email: string,
  mobileNo: PhoneInputValue,
): void {
  NavigationService.navigate("NewPassword", {
    allowSMS: activation === "SMS",
    mobileNo,
    email,
    csrfToken,
    progressPosition: 1,
    progressLength: 3,
    title: translate("Sign Up"),
  });
}
