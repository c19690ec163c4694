import { createMemberChanges } from "@/core/memberChanges";
import { callLikeUnlikePostAPI } from "./actions/api";
import type { PostBean } from "./PostBean";

/** Likes and comments of this run. Cards, details and lists read their posts through it. */
export const postChanges = createMemberChanges<PostBean>(({ postId }) => postId);

export async function likePost(post: PostBean, isLiked: boolean): Promise<void> {
  const answered = await callLikeUnlikePostAPI(post, isLiked);
  if (!answered) return;
  const { likes, likeFlag } = answered;
  postChanges.note(post.postId, () => ({ likes, likeFlag }));
}

/** `change` is 1 for a comment that was sent, and -1 for one that was deleted. */
export const countComment = (postId: number | undefined, change: 1 | -1) =>
  postChanges.note(postId, ({ commentsCount }) => ({
    commentsCount: Math.max(0, (commentsCount ?? 0) + change),
  }));
