import { useState } from "react";
import type { PostBean } from "@/posts/model/PostBean";

/** Tells the owner of a like. When it returns a promise, the mark is the record's again once that settles. */
export type OnLike = (liked: boolean) => unknown;

interface Reactions {
  post: PostBean;
  /** The member's choice, until a record confirms or corrects it. */
  liked?: boolean;
  commentsSent: number;
}

/** The record that follows a like is a copy of the old one: it knows nothing of comments sent since. */
const followsLike = (before: PostBean, after: PostBean) =>
  before.postId === after.postId &&
  before.commentsCount === after.commentsCount &&
  Boolean(before.likeFlag) !== Boolean(after.likeFlag);

/** A card's like mark and counts: the record's, and what the member has done since it arrived. */
export function usePostReactions(post: PostBean, onLike?: OnLike) {
  const [state, setState] = useState<Reactions>({ post, commentsSent: 0 });
  if (state.post !== post) {
    setState({ post, commentsSent: followsLike(state.post, post) ? state.commentsSent : 0 });
  }
  const liked = state.liked ?? Boolean(post.likeFlag);
  const mark = (choice?: boolean) => setState((current) => ({ ...current, liked: choice }));

  return {
    liked,
    likeCount: post.likes ?? 0,
    commentCount: (post.commentsCount ?? 0) + state.commentsSent,
    countComment: () => setState((current) => ({ ...current, commentsSent: current.commentsSent + 1 })),
    toggleLike() {
      mark(!liked);
      const request = onLike?.(!liked);
      if (request instanceof Promise) void request.finally(() => mark(undefined));
    },
  };
}
