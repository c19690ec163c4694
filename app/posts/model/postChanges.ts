import { eventBus } from "@/core/eventBus";
import { createRecordChanges } from "@/core/recordChanges";
import { callLikeUnlikePostAPI, setPostFavourite } from "./actions/api";
import type { PostBean } from "./PostBean";

declare module "@/core/eventBus" {
  interface AppEvents {
    /** The member has sent or deleted a comment. */
    COMMENTS_CHANGED: { postId?: number };
  }
}

/** Likes, comments and bookmarks of this run. Cards, details and lists read their posts through it. */
export const postChanges = createRecordChanges<PostBean & { isFavourite?: boolean }>(({ postId }) => postId);

export async function likePost(post: PostBean, isLiked: boolean): Promise<void> {
  const answered = await callLikeUnlikePostAPI(post, isLiked);
  if (!answered) return;
  const { likes, likeFlag } = answered;
  postChanges.note(post.postId, () => ({ likes, likeFlag }));
}

export async function bookmarkPost(post: PostBean, isFavourite: boolean): Promise<void> {
  if (await setPostFavourite(post, isFavourite)) postChanges.note(post.postId, () => ({ isFavourite }));
}

/** `change` is 1 for a comment that was sent, and -1 for one that was deleted. */
export function countComment(postId: number | undefined, change: 1 | -1): void {
  postChanges.note(postId, ({ commentsCount }) => ({
    commentsCount: Math.max(0, (commentsCount ?? 0) + change),
  }));
  eventBus.emit("COMMENTS_CHANGED", { postId });
}
