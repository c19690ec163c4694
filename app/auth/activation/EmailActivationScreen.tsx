/*
 * Tells a new member to open the activation mail and lets them go on afterwards. The page keeps no
 * state and does not navigate itself: Verify and the resend line both call into `activation.ts`,
 * which moves on to personalisation once the account turns out to be active.
 */
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { Prompt } from "@/auth/views/Prompt";
import { ResendLine } from "@/auth/views/ResendLine";
import { SignUpFrame } from "@/auth/views/SignUpFrame";
import { translate } from "@/core/i18n/translate";
import type { ScreenProps } from "@/navigation/routeParams";
import { resendActivationEmail, verifyEmailActivation } from "./activation";

export function EmailActivationScreen({ route }: ScreenProps<"EmailActivationPage">) {
  // The route may come without an address. The default keeps the word "undefined" out of the
  // prompt.
  const { title, email = "" } = route.params;
  return (
    <SignUpFrame title={title} progressPosition={2} progressLength={5}>
      <FormScroll footer={<FormButton title={translate("Verify")} onPress={verifyEmailActivation} />}>
        <Prompt>{translate("An email has been sent to ") + email}</Prompt>
        <Prompt detail>
          {translate(
            "To complete the registration, tap the Verify button in the email we sent to your inbox.",
          )}
        </Prompt>
        <Prompt detail>{translate("Then tap the button below to verify.")}</Prompt>
        <ResendLine
          question={translate("Did not receive activation link? ")}
          onPress={resendActivationEmail}
        />
      </FormScroll>
    </SignUpFrame>
  );
}
