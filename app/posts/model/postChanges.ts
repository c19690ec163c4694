import { createMemberChanges } from "@/core/memberChanges";
import { callLikeUnlikePostAPI, setPostFavourite } from "./actions/api";
import type { PostBean } from "./PostBean";

/** Likes, comments and bookmarks of this run. Cards, details and lists read their posts through it. */
export const postChanges = createMemberChanges<PostBean & { isFavourite?: boolean }>(({ postId }) => postId);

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
export const countComment = (postId: number | undefined, change: 1 | -1) =>
  postChanges.note(postId, ({ commentsCount }) => ({
    commentsCount: Math.max(0, (commentsCount ?? 0) + change),
  }));
