/*
 * Holds the state of the verification sheet and gives its parent a handle that opens it.
 * `openModal` stores what the sheet is opened for, empties the fields and shows it; `verify` and
 * `requestAgain` then work from that stored request. Closing only hides the sheet.
 */
import { type Ref, useImperativeHandle, useState } from "react";
import { attempt } from "@/auth/attempt";
import { NO_NUMBER } from "@/auth/fieldRules";
import type { GoogleSignInData } from "@/auth/signIn/signIn";
import type { PhoneInputValue } from "@/components/form/fieldValue";
import { type ExistingAccount, requestNumberOTP } from "./api";
import { type ProofRequest, proveNumber, type TypedProof } from "./proveNumber";

export interface MobileVerificationHandle {
  openModal(
    existingUserList: ExistingAccount[],
    mobileNo: PhoneInputValue,
    mode: ProofRequest["mode"],
    email: string,
    google?: GoogleSignInData,
  ): void;
}

const NOTHING_TYPED: TypedProof = { email: "", password: "", code: "" };

export function useVerificationSheet(ref: Ref<MobileVerificationHandle>) {
  const [visible, setVisible] = useState(false);
  // Placeholders until the first `openModal`; the sheet is hidden as long as they are in place.
  const [opened, setOpened] = useState<ProofRequest>({
    accounts: [],
    mobileNo: NO_NUMBER,
    mode: "LOGIN",
    email: "",
  });
  const [typed, setTyped] = useState(NOTHING_TYPED);

  useImperativeHandle(
    ref,
    () => ({
      openModal(accounts, mobileNo, mode, email, google) {
        setOpened((before) => ({ accounts, mobileNo, mode, email, google: google ?? before.google }));
        // Closing keeps the typed text, so without this a password from an earlier opening would
        // show again.
        setTyped(NOTHING_TYPED);
        setVisible(true);
      },
    }),
    [],
  );

  const close = () => setVisible(false);
  return {
    ...opened,
    visible,
    close,
    typed,
    // Builds on the latest state, so when two fields are filled in one go, neither overwrites the
    // other.
    setterOf: (field: keyof TypedProof) => (text: string) =>
      setTyped((before) => ({ ...before, [field]: text })),
    verify: () => proveNumber(opened, typed, close),
    requestAgain: () => attempt(() => requestNumberOTP(opened.email, opened.mobileNo)),
  };
}
