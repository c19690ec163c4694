import type { CommunityInfoBean, CommunityItem } from "@/community/model/CommunityInfoBean";
import { askForReason } from "@/components/dialogs/askForReason";
import { askToReport } from "@/components/dialogs/askToReport";
import { DeleteReasonDialog } from "@/components/dialogs/ReasonDialog";
import { AppSession } from "@/core/AppSession";
import { showActionSheet } from "@/core/actionSheet";
import { showMultiOptionAlert } from "@/core/alerts";
import { Constant, REPORT_TYPE } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { asText } from "@/core/json";
import { ownLink, shareOwnLink } from "@/core/links/shareOwnLink";
import { navigateToWebScreen } from "@/core/links/webScreen";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import { clipboard } from "@/platform/clipboard";
import type { PostBean } from "@/posts/model/PostBean";
import { deletePost, fetchPostForEditing, type StoredPostOptions } from "./api";
import { getPostActions, isOwnPost, type PostAction } from "./postRights";

export interface PostMenuOptions extends Pick<StoredPostOptions, "isListedDraft"> {
  /** Decides the rights. The post's own `communityInfo` by default. */
  community?: CommunityInfoBean;
  /** For a list with a menu of its own. `getPostActions` by default. */
  actions?: readonly PostAction[];
  /** Handed to the editor in place of the community that comes with the stored post. */
  editorCommunity?: CommunityInfoBean;
  /** Takes whatever post the answer holds, and alerts no refusal. */
  editsAnyAnswer?: boolean;
  /** Runs once a delete has ended, unless the request was lost. A list reloads whatever the outcome, which then shows the truth. */
  onDeleteEnded?(isDeleted: boolean): void;
  /** Alerts a refused delete, for a screen that would not show the outcome otherwise. */
  alertsRefusedDelete?: boolean;
}

const asFlag = (value?: string) => (value === "Y" || value === "N" ? value : undefined);

/** What a post itself tells of its community. */
const communityOf = (post: PostBean): CommunityItem => ({
  cmntId: post.cmntId,
  cmntTitle: post.cmntTitle ?? "",
  role: post.role ?? "",
  includeSubCommunity: post.includeSubCommunity ?? "",
  postApproval: asFlag(post.postApproval),
  postApprovalAdmin: asFlag(post.postApprovalAdmin),
});

export async function editPost(
  post: PostBean,
  { editorCommunity, isListedDraft, editsAnyAnswer }: Partial<PostMenuOptions> = {},
): Promise<void> {
  const isStillHere = NavigationService.whileHere();
  const fetched = await fetchPostForEditing(post, { isListedDraft, anyCode: editsAnyAnswer });
  if (!fetched || !isStillHere()) return;
  const { postInfo, cmnt = communityOf(postInfo) } = fetched;
  // Pushed, so that the editor leads back here even if another one is open lower down.
  NavigationService.push("EditPost", { postInfo, cmnt: editorCommunity ?? cmnt });
}

/** Authors confirm; anyone else has to give a reason. */
export function askToDeletePost(
  post: PostBean,
  { onDeleteEnded, alertsRefusedDelete, isListedDraft }: PostMenuOptions,
): void {
  const isOwn = isOwnPost(post);
  async function remove(remark: string, close?: () => void) {
    let isLost = false;
    const onError = () => {
      isLost = true;
    };
    const silent = !alertsRefusedDelete;
    const isDeleted = await deletePost(post, remark, { silent, isListedDraft, onError });
    // A request that was lost or never left leaves the typed reason up, to be sent again.
    if (isLost || (!isDeleted && AppSession.getInstance().internetIsOffline)) return;
    close?.();
    onDeleteEnded?.(isDeleted);
  }
  if (isOwn) {
    showMultiOptionAlert({
      message: "Please confirm to delete this post.",
      optionsList: [
        { text: translate("Cancel"), style: "cancel" },
        { text: translate("Delete"), style: "destructive", onPress: () => remove("") },
      ],
    });
  } else {
    askForReason(DeleteReasonDialog, {
      blankMessage: "Delete reason cannot be blank",
      onReason: remove,
    });
  }
}

const addToNote = (post: PostBean) =>
  navigateToWebScreen({
    currentCommunityId: asText(post.cmntId ?? post.communityInfo?.cmntId),
    webUrl: getUserProfileConfigListValueWith(Constant.ADD_TO_NOTE),
    webTitle: translate("Add To Note"),
    extraData: post,
    hideTopBar: true,
  });

/** The sheet behind a post's more button, with everything that its entries lead to. */
export function showPostMenu(post: PostBean, options: PostMenuOptions): void {
  const steps: Record<PostAction, () => unknown> = {
    "Edit Post": () => editPost(post, options),
    "Delete Post": () => askToDeletePost(post, options),
    Share: () => shareOwnLink(Constant.ZR_CUSTOM_URL.communityPostIdentifier, post.uuid),
    "Copy Link": () => clipboard.setText(ownLink(Constant.ZR_CUSTOM_URL.communityPostIdentifier, post.uuid)),
    Report: () => askToReport(REPORT_TYPE.REPORT_POST, post.postId ?? ""),
    "Add To Note": () => addToNote(post),
  };
  showActionSheet({
    title: translate("Please select an action"),
    options: (options.actions ?? getPostActions(post, options.community)).map((action) => ({
      text: translate(action),
      destructive: action === "Delete Post",
      onPress: () => inBackground(action, steps[action]),
    })),
  });
}
