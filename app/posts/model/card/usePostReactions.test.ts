// @vitest-environment happy-dom
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, it } from "vitest";
import { forgetRecordChanges, markAsked, nextMoment } from "@/core/recordChanges";
import { postComment } from "@/posts/model/comments/api";
import type { PostBean } from "@/posts/model/PostBean";
import { holdRequests } from "../../../../test/heldRequests";
import { usePostReactions } from "./usePostReactions";

const record: PostBean = { postId: 1, likes: 4, likeFlag: false, commentsCount: 2 };
/**
 * Each call mounts the hook separately, so cards share nothing except the recorded changes.
 */
const card = (post = record) => renderHook(usePostReactions, { initialProps: post });

// Recorded changes outlive a mounted hook, so they are cleared here. Otherwise a like from one
// test would show in the next, which uses the same post.
afterEach(() => {
  cleanup();
  forgetRecordChanges();
});

it("shows a like and a comment wherever the post is shown, until a later answer tells of it", async () => {
  const next = holdRequests();
  // Two different objects with the same post id, as two lists would hold them.
  const [feed, community] = [card(), card({ ...record })];
  act(() => void feed.result.current.toggleLike());
  // Before the answer the count is still the record's 4, and only the mark has moved, so
  // `likesAhead` is 1.
  expect(feed.result.current).toMatchObject({ liked: true, likeCount: 4, likesAhead: 1 });
  const askedBefore = nextMoment();
  const like = await next("likePost");
  await act(() => like.answer({ likes: 7, likeFlag: true }));
  void postComment(1, { comment: "Hi", attachment: "", attachmentType: "", attachmentFileName: "" });
  const comment = await next("postComment");
  await act(() => comment.answer());
  // The 7 likes come from the answer, and the 3 comments are the record's 2 plus the one just
  // sent. A card mounted only now shows them as well.
  for (const { result } of [feed, community, card()])
    expect(result.current).toMatchObject({ liked: true, likeCount: 7, commentCount: 3 });

  // This record was asked for before the like was answered, so its 6 likes are out of date and the
  // recorded change wins.
  feed.rerender(markAsked(askedBefore, { ...record, likes: 6 }));
  expect(feed.result.current).toMatchObject({ liked: true, likeCount: 7, commentCount: 3 });
  // Asked for after both changes, the same record now replaces them, and the comment count falls
  // back to 2.
  feed.rerender(markAsked(nextMoment(), { ...record, likes: 6 }));
  expect(feed.result.current).toMatchObject({ liked: false, likeCount: 6, commentCount: 2 });
});

it("takes the mark back when the server refuses, and undoes a like with a second tap at once", async () => {
  const next = holdRequests();
  const { result } = card();
  act(() => void result.current.toggleLike());
  const refused = await next("likePost");
  await act(() => refused.answer({ responseCode: 2 }));
  expect(result.current).toMatchObject({ liked: false, likeCount: 4 });

  // Both taps fall into one `act`, with no render between them, so the second must build on the
  // first one's choice and not on the last rendered value.
  act(() => {
    void result.current.toggleLike();
    void result.current.toggleLike();
  });
  expect(result.current.liked).toBe(false);
});
