import { useState } from "react";
import { usePendingChoice } from "@/components/hooks/usePendingChoice";
import type { PostBean } from "@/posts/model/PostBean";

/** Tells the owner of a like. The mark is the record's again once what this returns has settled. */
export type OnLike = (liked: boolean) => unknown;

/** The record that follows a like is a copy of the old one: it knows nothing of comments sent since. */
const followsLike = (before: PostBean, after: PostBean) =>
  before.postId === after.postId &&
  before.commentsCount === after.commentsCount &&
  Boolean(before.likeFlag) !== Boolean(after.likeFlag);

/** A card's like mark and counts: the record's, and what the member has done since it arrived. */
export function usePostReactions(post: PostBean, onLike?: OnLike) {
  const [state, setState] = useState({ post, commentsSent: 0 });
  if (state.post !== post) {
    setState({ post, commentsSent: followsLike(state.post, post) ? state.commentsSent : 0 });
  }
  const [liked, , toggleLike] = usePendingChoice(Boolean(post.likeFlag), (choice) => onLike?.(choice));

  return {
    liked,
    likeCount: post.likes ?? 0,
    commentCount: (post.commentsCount ?? 0) + state.commentsSent,
    countComment: () => setState((current) => ({ ...current, commentsSent: current.commentsSent + 1 })),
    toggleLike,
  };
}
