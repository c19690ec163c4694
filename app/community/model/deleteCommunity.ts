/*
 * Leads a member through deleting a community: a confirmation, a reason if they are a super user,
 * the request, then the outcome. Each step starts the next, so a "No" or a failed request ends the
 * chain and `onDeleted` does not run.
 */
import { askForReason } from "@/components/dialogs/askForReason";
import { DeleteReasonDialog } from "@/components/dialogs/ReasonDialog";
import { AppSession } from "@/core/AppSession";
import { showMultiOptionAlert, showOutcome } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import type { CommunityInfoBean } from "./CommunityInfoBean";
import { communityChanges } from "./communityChanges";

declare module "@/core/webService/operations" {
  // Merged into the shared interface, which gives this operation its body and answer types.
  interface Operations {
    deleteChatCommunity: {
      body: { cmntId?: number; cmntIds?: number[]; remark?: string; isForcedDelete?: boolean };
      answer: WebServiceResponse;
    };
  }
}

/** Asks, has a super user give a reason, and deletes. `onDeleted` runs when the member has read the outcome. */
export function askToDeleteCommunity(
  { cmntId, cmntTitle = "" }: CommunityInfoBean,
  onDeleted = () => {},
  isSuperUser = AppSession.getInstance().isSuperUser,
): void {
  // `close` comes with the reason dialog and is absent when no reason was asked for.
  async function remove(remark: string, close?: () => void) {
    const body = { cmntId, remark, isForcedDelete: true };
    // Without an answer nothing is noted as gone, and a reason dialog is not closed from here.
    if (!(await requestUnderOverlay(WebServiceURL.DELETE_COMMUNITY, body))) return;
    close?.();
    // Noted before the outcome is shown, so lists that consult `communityChanges` know of it
    // before the member presses OK.
    communityChanges.noteGone(cmntId);
    showOutcome(cmntTitle + translate(" has been deleted successfully."), onDeleted);
  }

  const proceed = () =>
    isSuperUser
      ? askForReason(DeleteReasonDialog, { blankMessage: "Delete reason cannot be blank", onReason: remove })
      : remove("");

  showMultiOptionAlert({
    message:
      "Are you sure? Deleting your community will remove all sub-communities and postings permanently.",
    optionsList: [
      { text: translate("No"), style: "cancel" },
      { text: translate("Yes"), onPress: proceed },
    ],
  });
}
