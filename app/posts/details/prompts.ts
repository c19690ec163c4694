/*
 * Holds what the post details screen asks and tells its user, together with the sending of a
 * moderator's verdict. The functions do not navigate themselves: where a prompt can end the visit,
 * the caller hands in `leave`. Approval is sent at once, while rejection first collects a reason.
 * Both then run through `moderate`, which passes `leave` on only after a valid answer.
 */
import { sendFollowRequest } from "@/community/model/CommunityFollowFlow";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { askForReason } from "@/components/dialogs/askForReason";
import { DeleteReasonDialog } from "@/components/dialogs/ReasonDialog";
import { showMultiOptionAlert, showOutcome } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { CommunityPostStatusType, type PostBean } from "@/posts/model/PostBean";
import { sendVerdict, type Verdict } from "./api";

const { APPROVED, REJECT } = CommunityPostStatusType;

/** For an outsider who has opened a private community's post. */
export function offerToJoin(message: string, community: CommunityInfoBean | undefined, leave: () => void) {
  // The inner `message` is what `sendFollowRequest` reports back. It hides the prompt's own
  // `message`.
  const requestToJoin = () => sendFollowRequest(community ?? {}, (message) => showOutcome(message, leave));
  showMultiOptionAlert({
    message,
    optionsList: [
      { text: translate("Request to Join"), onPress: requestToJoin },
      { text: translate("Back"), style: "cancel", onPress: leave },
    ],
  });
}

export const tellOfMissingPost = (refusal: string | undefined, leave: () => void) =>
  showOutcome(refusal || translate("This post is no longer available."), leave);

/**
 * The shared end of approval and rejection. An approval has no dialog to close and sends an empty
 * remark.
 */
async function moderate(
  { postId }: PostBean,
  verdict: Verdict,
  leave: () => void,
  remark = "",
  closeDialog?: () => void,
) {
  const answer = await sendVerdict(postId, verdict, remark);
  // Without an answer a typed reason stays up, to be sent again.
  if (!answer) return;
  closeDialog?.();
  // By now a reason dialog is closed, also when this check fails. Without a valid answer `leave`
  // is not handed on, so the post stays open.
  if (checkValidResponse(answer))
    showOutcome(verdict === APPROVED ? "Post is approved" : "Post is rejected", leave);
}

export const approvePost = (post: PostBean, leave: () => void) => moderate(post, APPROVED, leave);

export const askToRejectPost = (post: PostBean, leave: () => void) =>
  askForReason(DeleteReasonDialog, {
    buttonTitle: translate("Reject"),
    message: translate("Please key in reject reason here"),
    placeholderMessage: translate("Reject Reason"),
    blankMessage: "Reject reason cannot be blank",
    onReason: (remark, close) => moderate(post, REJECT, leave, remark, close),
  });

const REMINDER_POST_ID = 3677;

/** One post asks before its bookmark changes. No reminder is created. */
export function confirmBookmark({ postId }: PostBean, toggle: () => unknown) {
  // Other posts toggle at once. For this one `toggle` hangs on the "Remind Me" button, so
  // cancelling leaves the bookmark as it was.
  if (postId !== REMINDER_POST_ID) return void toggle();
  showMultiOptionAlert({
    message: "Would you like to create a reminder for this?",
    delay: 500,
    optionsList: [
      { text: translate("Cancel"), style: "cancel" },
      { text: translate("Remind Me"), onPress: toggle },
    ],
  });
}
