// @vitest-environment happy-dom
import { act, renderHook, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { callLikeUnlikePostAPI, type PostListAnswer } from "@/posts/model/actions/api";
import { usePostList } from "./usePostList";

vi.mock("@/posts/model/actions/api", async (actual) => ({
  ...(await actual<object>()),
  callLikeUnlikePostAPI: vi.fn(),
}));

const page = (...ids: number[]): PostListAnswer => ({
  totalPages: 1,
  listCmntPosts: ids.map((postId) => ({ postId })),
});

it.each([
  ["an answer without a list", {}],
  ["a failure", undefined],
])(
  "pages past the page count and an empty list, stops after %s, and resumes after a reload",
  async (_, end) => {
    const getPage = vi.fn(async (number: number) => [page(1), page(), page(2), end][number - 1]);
    const { result } = renderHook(() => usePostList("", getPage));
    await waitFor(() => expect(result.current.list.isLoaded).toBe(true));
    for (let turn = 0; turn < 5; turn++) await act(() => result.current.list.loadMore());
    expect(result.current.list.rows).toEqual([{ postId: 1 }, { postId: 2 }]);

    await act(() => result.current.actions.refresh());
    await act(() => result.current.list.loadMore());
    expect(getPage.mock.calls.flat()).toEqual([1, 2, 3, 4, 1, 2]);
  },
);

it("puts a like on its own post after a reload has moved it, and keeps the rows when a reload fails", async () => {
  const answers = [page(1, 2), page(3, 1)];
  const { result } = renderHook(() => usePostList("", async () => answers.shift()));
  await waitFor(() => expect(result.current.list.isLoaded).toBe(true));
  vi.mocked(callLikeUnlikePostAPI).mockImplementation(async (post) => {
    await result.current.actions.refresh();
    return { ...post, likes: 1, likeFlag: true };
  });
  await act(() => result.current.actions.setLiked({ postId: 1 }, true));
  await act(() => result.current.actions.reloadCovered());
  expect(result.current.list.rows).toEqual([{ postId: 3 }, { postId: 1, likes: 1, likeFlag: true }]);
});
