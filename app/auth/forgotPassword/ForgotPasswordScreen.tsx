/*
 * Asks for an e-mail address and hands it to requestPasswordReset, which sends it and shows the
 * outcome. The address lives only in this component's state, which both the field and the button
 * read. The button tests for nothing but an empty text, so it imposes no e-mail format itself.
 */
import { useState } from "react";
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { EmailField } from "@/auth/views/fields";
import { Prompt } from "@/auth/views/Prompt";
import { SignUpFrame } from "@/auth/views/SignUpFrame";
import { requestPasswordReset } from "./requestPasswordReset";

export function ForgotPasswordScreen() {
  const [email, setEmail] = useState("");
  return (
    <SignUpFrame title="Forgot Password">
      <FormScroll
        footer={
          <FormButton title="Submit" disabled={email === ""} onPress={() => requestPasswordReset(email)} />
        }
      >
        <Prompt font="regular" size={15}>
          Enter your email and we will send you a link to reset your password via email.
        </Prompt>
        <Prompt size={15}>Your email address</Prompt>
        <EmailField value={email} onChange={setEmail} placeholder="Enter your email address" />
      </FormScroll>
    </SignUpFrame>
  );
}
