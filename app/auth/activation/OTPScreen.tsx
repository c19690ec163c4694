/*
 * Takes the activation code that was sent by sms. The typed text is held in `code` and goes with
 * the route's address to `verifyActivationOTP`, while the resend line needs only the address.
 * Messages and the move to the next page come from those functions, so the screen has no result to
 * handle.
 */
import { useState } from "react";
import { OTP_LENGTH } from "@/auth/numberProof/proveNumber";
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { Prompt } from "@/auth/views/Prompt";
import { ResendLine } from "@/auth/views/ResendLine";
import { SignUpFrame } from "@/auth/views/SignUpFrame";
import { FormTextInput } from "@/components/form/FormTextInput";
import { viewMode } from "@/components/form/fieldValue";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { translate } from "@/core/i18n/translate";
import type { ScreenProps } from "@/navigation/routeParams";
import { requestActivationOTP, verifyActivationOTP } from "./activation";

export function OTPScreen({ route }: ScreenProps<"OTPpage">) {
  const { title, mobileNo, email } = route.params;
  // Kept as text, because a number would lose leading zeros: "012345" would become 12345.
  const [code, setCode] = useState("");
  const verify = useOneAtATime(() => verifyActivationOTP(email, code));
  // Verify is barred only while the field is empty. The length is capped at OTP_LENGTH, but a
  // shorter code can be sent and is left to the server to judge.
  return (
    <SignUpFrame title={title} progressPosition={2} progressLength={4}>
      <FormScroll footer={<FormButton title={translate("Verify")} disabled={code === ""} onPress={verify} />}>
        <Prompt>{translate("OTP has been sent to ") + mobileNo.callingCode + mobileNo.mobile}</Prompt>
        <Prompt detail>
          {translate("Check your sms for zarnel OTP code, please enter the 6-digit code to verify")}
        </Prompt>
        <FormTextInput
          props={{
            mode: viewMode.NUMERIC,
            input: code,
            placeholder: translate("Enter your OTP"),
            maxLength: OTP_LENGTH,
            withReset: true,
          }}
          autoComplete="one-time-code"
          onChangeText={setCode}
        />
        <ResendLine
          question={translate("Did not receive OTP?")}
          onPress={() => requestActivationOTP(email)}
        />
      </FormScroll>
    </SignUpFrame>
  );
}
