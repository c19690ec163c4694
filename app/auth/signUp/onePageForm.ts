import { emailMessage, NO_NUMBER, numberMessage } from "@/auth/fieldRules";
import { translate } from "@/core/i18n/translate";

export const EMPTY_FORM = {
  email: "",
  confirmEmail: "",
  mobileNo: NO_NUMBER,
  password: "",
  confirmPassword: "",
  referralCode: "",
};

export type OnePageForm = typeof EMPTY_FORM;

/** What each field says when it is left, or "". */
export function messagesOf(form: OnePageForm) {
  const malformed = "incorrect Email format";
  const unless = (holds: boolean, message: string) => (holds ? "" : translate(message));
  return {
    email: emailMessage(form.email, { malformed }),
    confirmEmail:
      emailMessage(form.confirmEmail, { required: "Confirm Email is required", malformed }) ||
      unless(form.confirmEmail === form.email, "Emails are not matching"),
    mobileNo: numberMessage(form.mobileNo, 8),
    password: unless(form.password !== "", "Password is required"),
    confirmPassword:
      unless(form.confirmPassword !== "", "Confirm Password is required") ||
      unless(form.confirmPassword === form.password, "Those passwords didn't match. Please try again."),
  };
}

/** The form of the address and the number is the server's to judge; a mistyped confirmation is not. */
export function canSubmit({
  email,
  confirmEmail,
  mobileNo,
  password,
  confirmPassword,
}: OnePageForm): boolean {
  return (
    Boolean(email && mobileNo.mobile && password) && confirmEmail === email && confirmPassword === password
  );
}
