/*
 * Holds the three entries of a password form, works out a message for each on every render, and
 * sends the change on request. A normal change runs under the loading overlay, while a forced one
 * reports its start and end to its caller. A valid response leads to the caller's callback or
 * closes the screen, and a failure is shown as a toast.
 */
import { useState } from "react";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { showAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { showToast } from "@/core/toast";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { sendPasswordChange } from "./api";

export interface ChangePasswordOptions {
  /** Asks for no current password, and reports its progress in place of raising the overlay. */
  isForceCreateNewPW?: boolean;
  /** Goes back by default. */
  onPasswordUpdate?(): void;
  onPasswordUpdateProgress?(isRunning: boolean): void;
}

export function useChangePassword({
  isForceCreateNewPW,
  onPasswordUpdate,
  onPasswordUpdateProgress,
}: ChangePasswordOptions) {
  const ownScreen = useOwnScreen();
  const noteWork = useUnsentWork();
  const [entries, setEntries] = useState({ current: "", next: "", confirmation: "" });
  const { current, next, confirmation } = entries;

  const required = (text: string) => (text === "" ? translate("Password is required") : "");
  const mismatch = confirmation === next ? "" : translate("Those passwords didn't match. Please try again.");
  const messages = {
    current: required(current),
    next: required(next),
    confirmation: confirmation === "" ? translate("Confirm Password is required") : mismatch,
  };

  function send() {
    if (!isForceCreateNewPW) return withLoadingOverlay(() => sendPasswordChange(next, current));
    onPasswordUpdateProgress?.(true);
    // The finally also runs when the request rejects, so the caller is not left in the running
    // state; the rejection still reaches the catch in changePassword.
    return sendPasswordChange(next).finally(() => onPasswordUpdateProgress?.(false));
  }

  const changePassword = useOneAtATime(async () => {
    // The first in form order wins: with an empty current password and a confirmation that
    // differs, only the missing password is alerted.
    const problem = messages.current || messages.next || messages.confirmation;
    if (problem && !isForceCreateNewPW) return showAlert(problem);
    try {
      if (!checkValidResponse(await send())) return;
      if (onPasswordUpdate) onPasswordUpdate();
      else ownScreen.close();
    } catch (error) {
      showToast(error);
    }
  });

  function setEntry(name: keyof typeof entries, text: string) {
    noteWork();
    // The updater builds on the latest entries, so several calls before the next render do not
    // lose each other's text.
    setEntries((held) => ({ ...held, [name]: text }));
  }
  return { entries, messages, setEntry, changePassword };
}
