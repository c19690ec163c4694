// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import type { PostBean } from "@/posts/model/PostBean";
import { type OnLike, usePostReactions } from "./usePostReactions";

const post: PostBean = { postId: 1, likes: 4, likeFlag: false, commentsCount: 2 };
const renderCard = (onLike?: OnLike) =>
  renderHook((record) => usePostReactions(record, onLike), { initialProps: post });

it("marks a like at once, takes counts from new records, and keeps a sent comment across a like", () => {
  const { result, rerender } = renderCard();
  act(() => result.current.countComment());
  act(() => result.current.toggleLike());
  expect(result.current).toMatchObject({ liked: true, likeCount: 4, commentCount: 3 });

  rerender({ ...post, likes: 5, likeFlag: true });
  expect(result.current).toMatchObject({ liked: true, likeCount: 5, commentCount: 3 });

  rerender({ ...post, commentsCount: 3 });
  expect(result.current).toMatchObject({ liked: false, likeCount: 4, commentCount: 3 });
});

it("takes the mark back when a like ends without a new record", async () => {
  const { result } = renderCard(async () => {});
  await act(async () => result.current.toggleLike());
  expect(result.current.liked).toBe(false);
});
