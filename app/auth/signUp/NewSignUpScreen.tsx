import { useRef, useState } from "react";
import { emailMessage, NO_NUMBER, numberMessage } from "@/auth/fieldRules";
import { MobileVerificationSheet } from "@/auth/numberProof/MobileVerificationSheet";
import type { MobileVerificationHandle } from "@/auth/numberProof/useVerificationSheet";
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { EmailField, PhoneField } from "@/auth/views/fields";
import { Prompt } from "@/auth/views/Prompt";
import { SignUpFrame } from "@/auth/views/SignUpFrame";
import { translate } from "@/core/i18n/translate";
import { checkEmailAndNumber } from "./registration";

export function NewSignUpScreen() {
  const sheet = useRef<MobileVerificationHandle>(null);
  const [email, setEmail] = useState("");
  const [mobileNo, setMobileNo] = useState(NO_NUMBER);
  const messages = { email: emailMessage(email), number: numberMessage(mobileNo, 7) };

  return (
    <SignUpFrame title={translate("Sign Up")} progressPosition={0} progressLength={5}>
      <FormScroll
        footer={
          <FormButton
            title={translate("Next")}
            disabled={Boolean(messages.email || messages.number)}
            onPress={() => checkEmailAndNumber(email, mobileNo, sheet.current)}
          />
        }
      >
        <Prompt>{translate("What's your email? ")}</Prompt>
        <EmailField
          value={email}
          onChange={setEmail}
          placeholder={translate("Enter your email address")}
          message={messages.email}
        />
        <Prompt>{translate("What's your phone number? ")}</Prompt>
        <PhoneField
          value={mobileNo}
          onChange={setMobileNo}
          placeholder={translate("Phone number")}
          message={messages.number}
        />
      </FormScroll>
      <MobileVerificationSheet ref={sheet} />
    </SignUpFrame>
  );
}
