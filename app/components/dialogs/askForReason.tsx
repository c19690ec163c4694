import type { ComponentType } from "react";
import { AppSession } from "@/core/AppSession";
import { showAlert } from "@/core/alerts";
import { setCustomViews } from "@/store/actions/overlays";
import type { ReasonDialogProps } from "./ReasonDialog";

interface ReasonQuestion extends Omit<ReasonDialogProps, "onPressButton"> {
  /** Alerted when the member confirms without a reason; the dialog stays up. */
  blankMessage: string;
  /** The dialog and its text stay up, to be sent again once this has ended, until it calls `closeReasonDialog`. */
  onReason(reason: string): unknown;
}

export const closeReasonDialog = () => AppSession.getInstance().dispatch(setCustomViews(false));

/** Shows `DeleteReasonDialog` or `ReportToAdminsDialog` until the member gives a reason or cancels. */
export function askForReason(
  Question: ComponentType<ReasonDialogProps>,
  { blankMessage, onReason, ...texts }: ReasonQuestion,
) {
  const session = AppSession.getInstance();
  let isSending = false;
  async function answer(confirmed: boolean, reason = "") {
    if (!confirmed) return closeReasonDialog();
    if (reason === "") return showAlert(blankMessage);
    if (isSending) return;
    isSending = true;
    try {
      await onReason(reason);
    } finally {
      isSending = false;
    }
  }
  session.dispatch(setCustomViews(true, <Question {...texts} onPressButton={answer} />));
}
