import type { ActionSheetOption } from "@/core/actionSheet";
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { getMyEmailAddress, getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { setBlocked } from "./blockList";

export interface CommentMenuProps {
  /** As the server gave it. */
  commentId: number | string;
  /** The author's e-mail address. */
  creator?: string;
  creatorDisplayName?: string;
  /** The host's copy of `readBlockList`, shared by all its cards. */
  blockList?: readonly string[];
  setBlockList(list: string[]): void;
  reportAction(): void;
  handleEditComment(): void;
  handleDeleteComment(commentId: number | string): void;
}

type Authorship = Pick<CommentMenuProps, "creator" | "blockList">;

const createdByMe = ({ creator }: Authorship) => Boolean(creator) && creator === getMyEmailAddress();

const showBlockMenu = (comment: Authorship) =>
  !createdByMe(comment) && getUserProfileConfigListValueWith("showReportButton") === "Y";

/** With the profile's report switch off, nobody counts as blocked. */
export const isBlocked = (comment: Authorship): boolean =>
  showBlockMenu(comment) && Boolean(comment.creator && comment.blockList?.includes(comment.creator));

function blockOption(comment: CommentMenuProps, creator: string): ActionSheetOption {
  const change = (blocked: boolean) => setBlocked(creator, blocked).then(comment.setBlockList);
  if (isBlocked(comment)) return { text: translate("Unblock"), onPress: () => change(false) };

  const question = translate("Do you want to block all %s's comments?");
  return {
    text: translate("Block"),
    onPress: () =>
      showMultiOptionAlert({
        // As a function, so that a "$" in the name is no pattern.
        message: question.replace("%s", () => comment.creatorDisplayName ?? ""),
        optionsList: [
          { text: translate("Confirm"), onPress: () => change(true) },
          { text: translate("Cancel"), style: "cancel" },
        ],
      }),
  };
}

/** What the signed-in member may do with a comment. */
export function commentMenu(comment: CommentMenuProps): ActionSheetOption[] {
  if (createdByMe(comment)) {
    return [
      { text: translate("Edit Comment"), onPress: comment.handleEditComment },
      {
        text: translate("Delete Comment"),
        destructive: true,
        onPress: () => comment.handleDeleteComment(comment.commentId),
      },
    ];
  }
  if (!showBlockMenu(comment)) return [];
  const report = { text: translate("Report"), onPress: comment.reportAction };
  return comment.creator ? [blockOption(comment, comment.creator), report] : [report];
}
