import type { PhoneInputValue } from "@/components/form/fieldValue";
import { translate } from "@/core/i18n/translate";

export const NO_NUMBER: PhoneInputValue = { callingCode: "", mobile: "" };

// Loose on purpose: it may match anywhere in the text, and the server has the last word.
const EMAIL_PATTERN = /[a-z\d._%&'()*+]@[a-z\d][a-z\d-]{0,64}.[a-z\d]/i;

export const isEmail = (text: string): boolean => EMAIL_PATTERN.test(text);

/** What an e-mail field says when it is left, or "". */
export function emailMessage(
  text: string,
  { required = "Email is required", malformed = "Incorrect Email format" } = {},
): string {
  if (text === "") return translate(required);
  return isEmail(text) ? "" : translate(malformed);
}

const TOO_SHORT = { 7: "Please enter at least 7 digit number", 8: "Please enter at least 8 digit number" };

/** What a mobile-number field says when it is left, or "". */
export function numberMessage({ mobile }: PhoneInputValue, minLength: keyof typeof TOO_SHORT): string {
  return mobile.length < minLength ? translate(TOO_SHORT[minLength]) : "";
}
