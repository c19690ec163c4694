import type { ComponentType } from "react";
import { showAlert } from "@/core/alerts";
import type { ReasonDialogProps } from "./ReasonDialog";
import { showDialog } from "./showDialog";

interface ReasonQuestion extends Omit<ReasonDialogProps, "onPressButton"> {
  /** Alerted when the member confirms without a reason; the dialog stays up. */
  blankMessage: string;
  /** The dialog and its text stay up, to be sent again once this has ended, until it calls `close`. */
  onReason(reason: string, close: () => void): unknown;
}

/** Shows `DeleteReasonDialog` or `ReportToAdminsDialog` until the member gives a reason or cancels. */
export function askForReason(
  Question: ComponentType<ReasonDialogProps>,
  { blankMessage, onReason, ...texts }: ReasonQuestion,
) {
  let isSending = false;
  async function answer(confirmed: boolean, reason = "") {
    if (!confirmed) return close();
    if (reason === "") return showAlert(blankMessage);
    if (isSending) return;
    isSending = true;
    try {
      await onReason(reason, close);
    } finally {
      isSending = false;
    }
  }
  const close = showDialog(<Question {...texts} onPressButton={answer} />);
}
