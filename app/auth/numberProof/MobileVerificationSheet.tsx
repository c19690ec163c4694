/*
 * Shows the bottom sheet in which a member proves a claim to a number, either with the code sent
 * to it or with the login of an account that uses it. State and actions live in
 * `useVerificationSheet`, whose whole result is spread into one of two field groups, picked by
 * mode. Typed text goes back through `setterOf`, and Verify hands it to `proveNumber`. A parent
 * opens the sheet through the ref, not through a prop.
 */
import type { Ref } from "react";
import { useWindowDimensions } from "react-native";
import { emailMessage } from "@/auth/fieldRules";
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { EmailField, PasswordField } from "@/auth/views/fields";
import { Prompt } from "@/auth/views/Prompt";
import { ResendLine } from "@/auth/views/ResendLine";
import { AppText } from "@/components/AppText";
import { BottomSheet } from "@/components/dialogs/BottomSheet";
import { FormTextInput } from "@/components/form/FormTextInput";
import { viewMode } from "@/components/form/fieldValue";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { AccountCards } from "./AccountCards";
import { OTP_LENGTH } from "./proveNumber";
import { type MobileVerificationHandle, useVerificationSheet } from "./useVerificationSheet";

/**
 * Taken from the hook's return value, so a member added there reaches both field groups without a
 * second declaration.
 */
type Sheet = ReturnType<typeof useVerificationSheet>;

/** Proves that a number which other accounts use is the member's. Open it through `proceedWithVerifyAlert`. */
export function MobileVerificationSheet({ ref }: { ref: Ref<MobileVerificationHandle> }) {
  const sheet = useVerificationSheet(ref);
  const { height } = useWindowDimensions();
  // One flag picks both the fields and the resend line, so a code can be asked for again only in
  // OTP mode.
  const byOTP = sheet.mode === "OTP";

  // A tap on the backdrop doesn't close the sheet, so a stray touch can't interrupt typing. It
  // takes 85% of the window: a height of 800 gives 680. The plural text needs at least two
  // accounts; a single one or an empty list gets the singular.
  return (
    <BottomSheet visible={sheet.visible} onClose={sheet.close} closeOnBackdrop={false} height={height * 0.85}>
      <FormScroll>
        <Prompt centered size={16}>
          {sheet.accounts.length > 1
            ? translate("These accounts are currently using the mobile number you are registering.")
            : translate("This account is currently using the mobile number you are registering.")}
        </Prompt>
        <AccountCards accounts={sheet.accounts} />
        {byOTP ? <CodeFields {...sheet} /> : <LoginFields {...sheet} />}
        <FormButton title={translate("Verify")} onPress={sheet.verify} />
        <FormButton
          title={translate("Back")}
          color={Palette.color.COLOR_WHITE}
          textColor={Palette.color.COLOR_ZARNEL_APRICOT}
          onPress={sheet.close}
        />
        {byOTP && <ResendLine question={translate("Did not receive OTP?")} onPress={sheet.requestAgain} />}
      </FormScroll>
    </BottomSheet>
  );
}

/**
 * Submitting from the password field runs the same `verify` as the button. The message under the
 * email is worked out from the current text on each render, apart from the length check in
 * `proveNumber`.
 */
function LoginFields({ accounts, typed, setterOf, verify }: Sheet) {
  return (
    <>
      <Prompt detail centered>
        {accounts.length > 1
          ? translate(
              "To confirm this mobile number really belongs to you, please provide the email and password for one of the accounts above.",
            )
          : translate(
              "To confirm this mobile number really belongs to you, please provide the email and password for the account above.",
            )}
      </Prompt>
      <EmailField
        value={typed.email}
        onChange={setterOf("email")}
        header={translate("Email")}
        placeholder={translate("Enter your email address")}
        withReset={false}
        message={emailMessage(typed.email)}
      />
      <PasswordField
        value={typed.password}
        onChange={setterOf("password")}
        placeholder={translate("Your Password")}
        onSubmit={verify}
      />
    </>
  );
}

/**
 * Calling code and mobile are joined without a space: "+60" and "12345" read "+6012345". The
 * input's limit is the constant that `proveNumber` checks against, so the two can't drift apart.
 */
function CodeFields({ mobileNo, typed, setterOf }: Sheet) {
  return (
    <>
      <Prompt detail centered>
        {translate("To confirm this mobile number really belongs to you, please enter the OTP sent to ")}
      </Prompt>
      <AppText font="bold" size={22} centered>
        {mobileNo.callingCode + mobileNo.mobile}
      </AppText>
      <FormTextInput
        props={{
          mode: viewMode.NUMERIC,
          input: typed.code,
          placeholder: translate("Enter your OTP"),
          isPassword: true,
          maxLength: OTP_LENGTH,
        }}
        autoComplete="one-time-code"
        onChangeText={setterOf("code")}
      />
    </>
  );
}
