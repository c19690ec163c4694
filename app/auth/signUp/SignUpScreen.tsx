import { useState } from "react";
import { BrandLogo } from "@/auth/views/BrandLogo";
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { EmailField, PasswordField, PhoneField } from "@/auth/views/fields";
import { ProductName } from "@/auth/views/ProductName";
import { Prompt } from "@/auth/views/Prompt";
import { SignUpFrame } from "@/auth/views/SignUpFrame";
import { FormTextInput } from "@/components/form/FormTextInput";
import { translate } from "@/core/i18n/translate";
import { canSubmit, EMPTY_FORM, messagesOf, type OnePageForm } from "./onePageForm";
import { registerFromOnePage } from "./registration";

/** The whole registration on one page. The sign-in screen opens the stepwise flow instead. */
export function SignUpScreen() {
  const [form, setForm] = useState(EMPTY_FORM);
  const messages = messagesOf(form);
  const referralLabel = translate("Enter your referral code");
  const bind = <Field extends keyof typeof messages>(field: Field) => ({
    value: form[field],
    message: messages[field],
    onChange: (value: OnePageForm[Field]) => setForm((before) => ({ ...before, [field]: value })),
  });

  return (
    <SignUpFrame title={translate("Sign Up")} progressPosition={0} progressLength={3}>
      <FormScroll
        footer={
          <FormButton
            title={translate("Next")}
            disabled={!canSubmit(form)}
            onPress={() => registerFromOnePage(form)}
          />
        }
      >
        <BrandLogo />
        <Prompt centered size={22}>
          {translate("Welcome to ")}
          <ProductName />!
        </Prompt>
        <Prompt detail centered>
          {translate("Fill in your personal information")}
        </Prompt>
        <Prompt size={15}>{translate("Your email address")}*</Prompt>
        <EmailField {...bind("email")} placeholder={translate("Enter your email address")} />
        <EmailField {...bind("confirmEmail")} placeholder={translate("Retype to confirm email address")} />
        <Prompt size={15}>{translate("Your contact number")}*</Prompt>
        <PhoneField {...bind("mobileNo")} placeholder={translate("Phone number")} />
        <Prompt size={15}>{translate("Create your password")}</Prompt>
        <PasswordField {...bind("password")} withReset placeholder={translate("Enter your password")} />
        <PasswordField
          {...bind("confirmPassword")}
          withReset
          placeholder={translate("Confirm your password")}
        />
        <Prompt size={15}>{translate("Referral code (optional)")}</Prompt>
        <FormTextInput
          props={{
            input: form.referralCode,
            header: referralLabel,
            placeholder: referralLabel,
            withReset: true,
          }}
          autoCorrect={false}
          onChangeText={(referralCode) => setForm((before) => ({ ...before, referralCode }))}
        />
      </FormScroll>
    </SignUpFrame>
  );
}
