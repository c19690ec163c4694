import { useState } from "react";
import { SignUpFrame } from "@/auth/views/SignUpFrame";
import { FormScroll } from "@/auth/views/FormScroll";
import { FormButton } from "@/auth/views/FormButton";
import { Prompt } from "@/auth/views/Prompt";
import { EmailField } from "@/auth/views/fields";
import { requestPasswordReset } from "./requestPasswordReset";

export function ForgotPasswordScreen() {
  const [email, setEmail] = useState("");
  return (
    <SignUpFrame title="Forgot Password">
      <FormScroll footer={<FormButton title="Submit" disabled={email === ""} onPress={() => requestPasswordReset(email)} />}>
        <Prompt font="regular" size={15}>
          Enter your email and we will send you a link to reset your password via email.
        </Prompt>
        <Prompt size={15}>Your email address</Prompt>
        <EmailField value={email} onChange={setEmail} placeholder="Enter your email address" />
      </FormScroll>
    </SignUpFrame>
  );
}
