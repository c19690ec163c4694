/*
 * Turns the server's refusal of a used number into an alert that offers ways to prove ownership,
 * then opens the sheet in the chosen mode. The login choice opens it at once. The OTP choice
 * requests a code first, and the sheet opens only when the server has accepted that request.
 */
import { attempt } from "@/auth/attempt";
import type { GoogleSignInData } from "@/auth/signIn/signIn";
import type { PhoneInputValue } from "@/components/form/fieldValue";
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { asList } from "@/core/json";
import { showToast } from "@/core/toast";
import { getResponseMessage } from "@/core/webService/WebServiceResponse";
import type { AlertButton } from "@/store/actions/alerts";
import { type NumberInUseAnswer, type ProofFields, requestNumberOTP } from "./api";
import type { MobileVerificationHandle } from "./useVerificationSheet";

/** Codes are only sent to numbers of this country. */
export const OTP_CALLING_CODE = "+60";
const REFUSAL_TOAST_MS = 5000;

interface NumberClaim {
  sheet: MobileVerificationHandle | null;
  mobileNo: PhoneInputValue;
  /** The account that wants the number. */
  email: string;
  offersOTP: boolean;
  google?: GoogleSignInData;
}

/** Answers "E0104": lets the member choose how to prove that the number is theirs, and opens the sheet. */
export function proceedWithVerifyAlert(
  answer: NumberInUseAnswer,
  { sheet, mobileNo, email, offersOTP, google }: NumberClaim,
): void {
  // With a null `sheet` this does nothing.
  const open = (mode: ProofFields["type"]) =>
    sheet?.openModal(asList(answer.existingUserList), mobileNo, mode, email, google);

  async function verifyViaOTP() {
    const sent = await attempt(() => requestNumberOTP(email, mobileNo));
    // Any other outcome leaves the sheet shut and shows a toast, also when the attempt gave no
    // answer at all.
    if (sent?.responseCode === 1) open("OTP");
    else showToast(getResponseMessage(sent), { duration: REFUSAL_TOAST_MS });
  }

  const optionsList: AlertButton[] = [{ text: "Cancel", style: "cancel" }];
  // The caller decides whether a code is on offer; without it the alert has just Cancel and the
  // login.
  if (offersOTP) optionsList.push({ text: translate("Verify via OTP"), onPress: verifyViaOTP });
  optionsList.push({ text: translate("Verify via Login"), onPress: () => open("LOGIN") });
  showMultiOptionAlert({ message: getResponseMessage(answer), optionsList });
}
