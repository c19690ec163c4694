// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import type { PostBean } from "@/posts/model/PostBean";
import { usePostReactions } from "./usePostReactions";

const post: PostBean = { postId: 1, likes: 4, likeFlag: false, commentsCount: 2 };

function renderCard() {
  const likes: { choice: boolean; end(): void }[] = [];
  const onLike = (choice: boolean) => new Promise<void>((end) => likes.push({ choice, end }));
  const card = renderHook((record) => usePostReactions(record, onLike), { initialProps: post });
  return { ...card, likes };
}

it("marks a like at once, takes counts from new records, and keeps a sent comment across a like", async () => {
  const { result, rerender, likes } = renderCard();
  act(() => result.current.countComment());
  act(() => void result.current.toggleLike());
  expect(result.current).toMatchObject({ liked: true, likeCount: 4, commentCount: 3 });

  rerender({ ...post, likes: 5, likeFlag: true });
  await act(async () => likes[0]?.end());
  expect(result.current).toMatchObject({ liked: true, likeCount: 5, commentCount: 3 });

  rerender({ ...post, commentsCount: 3 });
  expect(result.current).toMatchObject({ liked: false, likeCount: 4, commentCount: 3 });
});

it("takes the mark back when a like ends without a new record", async () => {
  const { result, likes } = renderCard();
  act(() => void result.current.toggleLike());
  await act(async () => likes[0]?.end());
  expect(result.current.liked).toBe(false);
});

it("undoes a like with a second tap, even one that comes before the first is drawn or answered", async () => {
  const { result, rerender, likes } = renderCard();
  act(() => {
    void result.current.toggleLike();
    void result.current.toggleLike();
  });
  expect(likes.map(({ choice }) => choice)).toEqual([true, false]);

  rerender({ ...post, likeFlag: true });
  await act(async () => likes[0]?.end());
  expect(result.current.liked).toBe(false);
});
