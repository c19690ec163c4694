/*
 * Connects a comment thread to a post: reading, changing and deleting go through this folder's
 * requests, and posting through the shared one. Posting and deleting also mark the landing
 * information for a refresh.
 */
import { askToReport } from "@/components/dialogs/askToReport";
import { AppSession } from "@/core/AppSession";
import { REPORT_TYPE } from "@/core/Constant";
import { FileUploadServletCateogry } from "@/core/files/upload";
import { isDraft } from "@/posts/model/actions/api";
import { postComment } from "@/posts/model/comments/api";
import type { PostBean } from "@/posts/model/PostBean";
import { deleteComment, getPostComments, modifyComment } from "./api";
import type { CommentSource } from "./CommentSource";

export function postCommentSource(post: PostBean): CommentSource {
  const { postId } = post;
  const session = AppSession.getInstance();
  return {
    keyPrefix: "POSTDETAILSCMTLIST_",
    category: FileUploadServletCateogry.POST_COMMENT_ATTACHMENT,
    // A draft or a post without an id sends no request; its count of 0 pages becomes an empty
    // list.
    loadPage: async (startIdx) =>
      postId === undefined || isDraft(post) ? { totalPages: 0 } : getPostComments(postId, startIdx),
    post(comment) {
      // Set before the answer is known, so a refused comment leaves the mark too.
      session.setRefreshLandingInfo(true);
      return postComment(postId, comment);
    },
    modify: (comment) => modifyComment(postId, comment),
    remove(commentId) {
      session.setRefreshLandingInfo(true);
      return deleteComment(postId, commentId);
    },
    report: ({ commentId = "" }) => askToReport(REPORT_TYPE.REPORT_POST_COMMENT, commentId),
  };
}
