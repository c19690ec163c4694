import { useState } from "react";
import { TNCView } from "@/auth/terms/TNCView";
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { PasswordField } from "@/auth/views/fields";
import { Prompt } from "@/auth/views/Prompt";
import { SignUpFrame } from "@/auth/views/SignUpFrame";
import { FormTextInput } from "@/components/form/FormTextInput";
import { translate } from "@/core/i18n/translate";
import type { ScreenProps } from "@/navigation/routeParams";
import { registerWithPassword } from "./registration";

const MIN_PASSWORD_LENGTH = 6;

function passwordMessage(password: string): string {
  if (password === "") return translate("Password is required");
  return password.length < MIN_PASSWORD_LENGTH ? translate("Use at least 6 characters.") : "";
}

export function NewPasswordScreen({ route }: ScreenProps<"NewPassword">) {
  const { email, mobileNo, csrfToken, allowSMS } = route.params;
  const [password, setPassword] = useState("");
  const [referralCode, setReferralCode] = useState("");
  const message = passwordMessage(password);
  const referralLabel = translate("Enter your referral code (Optional)");
  const signUp = (activateViaOTP: 0 | 1) =>
    registerWithPassword({ email, mobileNo, password, referralCode, csrfToken, activateViaOTP });

  return (
    <SignUpFrame title={translate("Sign Up")} progressPosition={1} progressLength={5}>
      <FormScroll
        footer={
          <>
            <TNCView />
            <FormButton
              title={translate("Sign up via Email")}
              disabled={message !== ""}
              onPress={() => signUp(0)}
            />
            {allowSMS && (
              <FormButton
                title={translate("Sign Up via OTP")}
                disabled={message !== ""}
                onPress={() => signUp(1)}
              />
            )}
          </>
        }
      >
        <Prompt>{translate("Create a password")}</Prompt>
        <PasswordField
          showHidePassword
          value={password}
          onChange={setPassword}
          placeholder={translate("Enter your password")}
          message={message}
        />
        <Prompt>{translate("Do you have a referral code?")}</Prompt>
        <FormTextInput
          props={{ input: referralCode, header: referralLabel, placeholder: referralLabel, withReset: true }}
          autoCorrect={false}
          onChangeText={setReferralCode}
        />
      </FormScroll>
    </SignUpFrame>
  );
}
