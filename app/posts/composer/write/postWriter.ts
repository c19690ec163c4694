/*
 * Leads a form from a tap on publish or save to a confirmed success. For a post to be pinned,
 * publish first checks for one that is pinned already; then an owner or admin is asked about
 * notifying followers, and write calls the form's send at last. All steps share the busy flag of
 * one createPostWriter call, so a form has to keep the same writer across its taps.
 */
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { isOwnerOrAdmin, needsPostApproval } from "@/community/model/standing";
import { AppSession } from "@/core/AppSession";
import { showMultiOptionAlert, showOutcome } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { showToast } from "@/core/toast";
import { setIsLoading } from "@/store/actions/overlays";
import { hasPinnedPost, type PushFlag } from "./api";

/** Gives the server's answer, or nothing when it refused. */
type Send = (pushFlag: PushFlag) => Promise<object | undefined>;

interface Publication {
  community: CommunityInfoBean;
  pinPost: boolean;
  send: Send;
  /** Follows the success message. */
  onDone(): void;
  /** In milliseconds. */
  pushQuestionDelay?: number;
}

const setOverlay = (shown: boolean) => AppSession.getInstance().dispatch(setIsLoading(shown));

/** The questions, overlay and messages around one form's writes. It never lets the form write twice. */
export function createPostWriter() {
  // From the start of a request until it fails or the member has confirmed its success.
  let busy = false;

  async function write(send: () => ReturnType<Send>, message: string, onDone: () => void) {
    if (busy) return;
    busy = true;
    // A rejection becomes a toast and a refusal gives undefined. Both end without an answer, which
    // clears busy and leaves the form open to another try.
    const answer = await withLoadingOverlay(send).catch((error) => showToast(error));
    if (!answer) {
      busy = false;
      return;
    }
    showOutcome(message, () => {
      busy = false;
      onDone();
    });
  }

  async function askAboutPush({ community, pinPost, send, onDone, pushQuestionDelay }: Publication) {
    const message = needsPostApproval(community)
      ? "Post is pending. Please wait for approval."
      : "Post is published.";
    const publishWith = (pushFlag: PushFlag) => write(() => send(pushFlag), message, onDone);
    // Anyone but an owner or admin publishes with flag 0 and never sees the question.
    if (!isOwnerOrAdmin(community.role)) return publishWith("0");

    // Keeps the overlay up while the question is pending, which may be delayed. Cancel has to take
    // it down, as no write follows to do so.
    if (!pinPost) setOverlay(true);
    showMultiOptionAlert({
      message: "Send push notification to all followers?",
      delay: pushQuestionDelay,
      optionsList: [
        { text: translate("No"), onPress: () => publishWith("0") },
        { text: translate("Yes"), onPress: () => publishWith("1") },
        { text: translate("Cancel"), style: "cancel", onPress: () => setOverlay(false) },
      ],
    });
  }

  return {
    isBusy: () => busy,

    saveDraft: (send: Send, onDone: () => void) => write(() => send("0"), "Post is Saved", onDone),

    async publish(publication: Publication): Promise<void> {
      if (busy) return;
      if (!publication.pinPost) return askAboutPush(publication);

      busy = true;
      const replacesPinned = await hasPinnedPost(publication.community.cmntId);
      // Cleared before askAboutPush, because write returns at once while busy is set. Without a
      // question to ask, write sets it again with no await between, so no tap slips in.
      busy = false;
      // undefined says neither yes nor no, so publishing stops here and the member can tap again.
      if (replacesPinned === undefined) return;
      if (!replacesPinned) return askAboutPush(publication);
      showMultiOptionAlert({
        message: "There is already a pinned post. Proceed to replace it with this post?",
        optionsList: [
          { text: translate("Yes"), onPress: () => askAboutPush(publication) },
          { text: translate("Cancel"), style: "cancel" },
        ],
      });
    },
  };
}
