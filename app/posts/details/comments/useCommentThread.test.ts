/*
 * Runs the thread hook with a post's source and checks what its list holds after refreshes, late
 * answers and deletions. Two tests hold the requests back and answer them by hand, which fixes the
 * order of arrival; the one about a refused delete lets the development server answer. The last
 * test needs no hook and checks the mention suggestions alone.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { postChanges } from "@/posts/model/postChanges";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { POST } from "../../../../devserver/posts/demoPosts";
import { holdRequests } from "../../../../test/heldRequests";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { mentionCandidates } from "./commentPages";
import { postCommentSource } from "./postCommentSource";
import { useCommentThread } from "./useCommentThread";

// The dialogs draw icons, which only a bundler can load.
vi.mock("@/components/dialogs/ReasonDialog", () => ({}));
vi.mock("@/posts/model/comments/EditCommentDialog", () => ({}));

addPageForHooks();
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));
afterEach(cleanup);

/**
 * An answer of three pages in all, so that there is more to load after the first one.
 */
const page = (...ids: number[]) => ({ totalPages: 3, searchList: ids.map((commentId) => ({ commentId })) });

it("replaces the list on a refresh in Earliest, and drops a page that was asked for before it", async () => {
  const next = holdRequests();
  const { result } = renderHook(() => useCommentThread(postCommentSource({ postId: 1 })));
  const first = await next("retrieveComment");
  // Pressed before the first page is there, the switch does nothing, which is why the order is
  // still Latest below.
  act(() => result.current.toggleOrder());
  await act(() => first.answer(page(6, 5)));
  expect(result.current.isLatestFirst).toBe(true);
  // Now that rows are loaded, the same press does change the order to Earliest.
  act(() => result.current.toggleOrder());

  // Page 2 is asked for first but answered last, after the refresh has already replaced the list.
  act(() => void result.current.list.loadMore());
  const late = await next("retrieveComment");
  act(() => void result.current.list.refresh());
  const fresh = await next("retrieveComment");
  await act(() => fresh.answer(page(7, 5)));
  await act(() => late.answer(page(4, 3)));
  expect([late.body, fresh.body]).toMatchObject([{ startIdx: 2 }, { startIdx: 0 }]);
  // The refresh brought 7 and 5, shown in reverse for Earliest. Neither 6 from the old first page
  // nor 4 and 3 from the late one may appear.
  expect(result.current.list.rows.map(({ commentId }) => commentId)).toEqual([5, 7]);
});

it("keeps a comment and the count when its delete is refused", async () => {
  const post = { postId: POST.photos, commentsCount: 3 };
  const { result } = renderHook(() => useCommentThread(postCommentSource(post)));
  await vi.waitFor(() => expect(result.current.list.rows).toHaveLength(3));
  // The signed-in member did not write this comment, so the server refuses.
  await act(() => result.current.actions.remove(result.current.list.rows[0]?.commentId ?? ""));
  expect(app.alerts()).toMatchObject([{ message: "Only its author can change a comment." }]);
  expect(await app.server.control.requests("deleteComment")).toMatchObject([
    { body: { commentId: expect.any(Number) } },
  ]);
  expect(postChanges.shown(post).commentsCount).toBe(3);
  // The thread must be free again after a refusal, or the composer would stay locked.
  expect(result.current.composer.isCallingAPI).toBe(false);
});

it("drops the last comment once it is deleted, also when the answer then has no list", async () => {
  const next = holdRequests();
  const { result } = renderHook(() => useCommentThread(postCommentSource({ postId: 1 })));
  const answer = async (operation: string, fields: object) =>
    act(async () => (await next(operation)).answer(fields));
  await answer("retrieveComment", page(6));
  act(() => void result.current.actions.remove(6));
  await answer("deleteComment", {});
  // One page but no list means "unchanged" to `toListPage`, so the refresh alone would leave
  // comment 6 standing. The list is empty only because the row was removed beforehand.
  await answer("retrieveComment", { totalPages: 1 });
  expect(result.current.list.rows).toEqual([]);
});

it("offers each commenter once for a mention, by name in any case", () => {
  const by = (userId: string, createBy: string) => ({ userId, createBy, edited: false });
  // "Zed" has the same id as the earlier "Zoe" and is dropped.
  expect(mentionCandidates([by("Zoe", "z"), by("ben", "b"), by("Zed", "z"), by("Ann", "a")])).toEqual([
    { name: "Ann", id: "a" },
    { name: "ben", id: "b" },
    { name: "Zoe", id: "z" },
  ]);
});
