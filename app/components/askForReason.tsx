import type { ComponentType } from "react";
import { AppSession } from "@/core/AppSession";
import { showAlert } from "@/core/alerts";
import { setCustomViews } from "@/store/actions/overlays";
import type { ReasonDialogProps } from "./ReasonDialog";

interface ReasonQuestion extends Omit<ReasonDialogProps, "onPressButton"> {
  /** Alerted when the member confirms without a reason; the dialog stays up. */
  blankMessage: string;
  /** Keeps the dialog and its text up after a reason, until the caller calls `closeReasonDialog`. */
  staysOpen?: boolean;
  onReason(reason: string): void;
}

export const closeReasonDialog = () => AppSession.getInstance().dispatch(setCustomViews(false));

/** Shows `DeleteReasonDialog` or `ReportToAdminsDialog` until the member gives a reason or cancels. */
export function askForReason(
  Question: ComponentType<ReasonDialogProps>,
  { blankMessage, staysOpen, onReason, ...texts }: ReasonQuestion,
) {
  const session = AppSession.getInstance();
  const answer = (confirmed: boolean, reason = "") => {
    if (confirmed && reason === "") return showAlert(blankMessage);
    if (!(confirmed && staysOpen)) closeReasonDialog();
    if (confirmed) onReason(reason);
  };
  session.dispatch(setCustomViews(true, <Question {...texts} onPressButton={answer} />));
}
