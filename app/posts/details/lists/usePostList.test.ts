// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import type { PostListAnswer } from "@/posts/model/actions/api";
import { usePostList } from "./usePostList";

/**
 * totalPages is fixed at 1, so every page after the first lies beyond the server's own count.
 */
const page = (...ids: number[]): PostListAnswer => ({
  totalPages: 1,
  listCmntPosts: ids.map((postId) => ({ postId })),
});

// The two endings differ in kind, an answer with no list and no answer at all, yet both must stop
// the paging.
it.each([
  ["an answer without a list", {}],
  ["a failure", undefined],
])(
  "pages past the page count and an empty list, stops after %s, and resumes after a reload",
  async (_, end) => {
    // Pages 1 to 4 map to indexes 0 to 3: post 1, an empty list, post 2, then the ending under
    // test.
    const getPage = vi.fn(async (number: number) => [page(1), page(), page(2), end][number - 1]);
    const { result } = renderHook(() => usePostList("", getPage));
    await vi.waitFor(() => expect(result.current.list.isLoaded).toBe(true));
    // Five turns are more than the three further pages need, so the spare ones show that nothing
    // is asked for after the end.
    for (let turn = 0; turn < 5; turn++) await act(() => result.current.list.loadMore());
    expect(result.current.list.rows).toMatchObject([{ postId: 1 }, { postId: 2 }]);

    await act(() => result.current.actions.refresh());
    await act(() => result.current.list.loadMore());
    // The first run asks for 1 to 4 and no 5. The refresh starts over at 1 and lifts the stop, so
    // the next loadMore asks for 2.
    expect(getPage.mock.calls.flat()).toEqual([1, 2, 3, 4, 1, 2]);
  },
);

it("keeps the rows when a covered reload fails", async () => {
  // Only the first call finds an answer; the reload shifts from an empty array and gets undefined,
  // which stands for a failure.
  const answers = [page(1, 2)];
  const { result } = renderHook(() => usePostList("", async () => answers.shift()));
  await vi.waitFor(() => expect(result.current.list.isLoaded).toBe(true));
  await act(() => result.current.actions.reloadCovered());
  expect(result.current.list.rows).toMatchObject([{ postId: 1 }, { postId: 2 }]);
});
