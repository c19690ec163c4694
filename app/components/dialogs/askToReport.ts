/*
 * Takes a report from question to thanks: a dialog asks for the reason, the reason is sent to the
 * server, and success closes the dialog and shows an alert. The `close` function travels along the
 * whole chain, so the step that knows the outcome decides when the dialog goes.
 */
import { showAlert } from "@/core/alerts";
import type { REPORT_TYPE } from "@/core/Constant";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { askForReason } from "./askForReason";
import { type ReasonDialogProps, ReportToAdminsDialog } from "./ReasonDialog";

/**
 * The union of the values in REPORT_TYPE, not of its keys.
 */
type ReportType = (typeof REPORT_TYPE)[keyof typeof REPORT_TYPE];

/**
 * Merges this operation's body and answer types into the shared Operations interface.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    submitReport: {
      body: { id: number | string; type: ReportType; desc: string };
      answer: WebServiceResponse;
    };
  }
}

// Lets the dialog leave first.
const THANKS_DELAY_MS = 500;

/**
 * Closes before alerting; the delay keeps the alert from appearing while the dialog is still on
 * its way out.
 */
export function thankForReport(close: () => void): void {
  close();
  showAlert(
    "Thank you for your report. We will investigate immediately and remove the contents if deemed inappropriate.",
    THANKS_DELAY_MS,
  );
}

/** Thanks the user only once the server has taken the report. */
export async function submitReport(
  type: ReportType,
  id: number | string,
  desc: string,
  close: () => void,
): Promise<void> {
  // On a falsy result `close` is not called, so the dialog keeps its text and the user can send
  // again.
  if (await requestUnderOverlay(WebServiceURL.SUBMIT_REPORT, { id, type, desc })) thankForReport(close);
}

type DialogTexts = Pick<ReasonDialogProps, "message" | "placeholderMessage" | "buttonTitle">;

export function askForReportReason(
  onReason: (reason: string, close: () => void) => unknown,
  texts?: DialogTexts,
): void {
  // With `texts` undefined the spread adds nothing, and ReportToAdminsDialog uses its defaults.
  askForReason(ReportToAdminsDialog, {
    ...texts,
    blankMessage: "Please provide your reason to report",
    onReason,
  });
}

/** Asks why a post, comment or market item is reported, and reports it. `texts` replace the dialog's own. */
export function askToReport(type: ReportType, id: number | string, texts?: DialogTexts): void {
  askForReportReason((reason, close) => submitReport(type, id, reason, close), texts);
}
