import { AppSession } from "@/core/AppSession";
import { createRecordChanges } from "@/core/recordChanges";
import type { PostBean } from "./PostBean";

/** What the user has done to posts in this run. Cards, details and lists read their posts through it. */
export const postChanges = createRecordChanges<PostBean & { isFavourite?: boolean }>(
  ({ postId }) => postId,
  () => AppSession.getInstance().setRefreshLandingInfo(true),
);

/** Drafts have ids of their own. */
export const draftChanges = createRecordChanges<PostBean>(({ postSaveId }) => postSaveId);

/** The comments below a post, by the post. */
export const commentChanges = createRecordChanges<PostBean>(({ postId }) => postId);

/** `change` is 1 for a comment that was sent, and -1 for one that was deleted. `sentAt` is when that was asked for. */
export function countComment(postId: number | undefined, change: 1 | -1, sentAt: number): void {
  postChanges.note(
    postId,
    ({ commentsCount }) => ({ commentsCount: Math.max(0, (commentsCount ?? 0) + change) }),
    sentAt,
  );
  commentChanges.noteWritten(postId);
}
