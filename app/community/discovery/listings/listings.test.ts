/*
 * Tests the hooks behind the listings: paging, searching, changing category, returning to the
 * screen and following. `holdRequests` leaves each request open until the test answers or fails
 * it, so a test can choose the order of the answers and let one arrive late.
 */
import { act, renderHook } from "@testing-library/react";
import { describe, expect, it, vi } from "vitest";
import { communityChanges, noteFollowing } from "@/community/model/communityChanges";
import { apiClient } from "@/core/webService/apiClient";
import { holdRequests, settled } from "../../../../test/heldRequests";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { createScreen } from "../../../../test/screenForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { useTitleSearch, withTitle } from "./titleSearch";
import { useAllCommunities } from "./useAllCommunities";
import { useCategoryCommunities } from "./useCategoryCommunities";
import { useMemberships } from "./useMemberships";

addPageForHooks();
setUpApp();

/**
 * Shaped like a search answer: `page([1, 2], 2)` is one group with communities 1 and 2 and a next
 * start of 2.
 */
const page = (ids: number[], nextStartIdx = 0) => ({
  communityList: [{ communities: ids.map((cmntId) => ({ cmntId })) }],
  nextStartIdx,
});

describe("all communities", () => {
  // Renders the hook and answers its first request with rows 1 and 2, so each test starts from a
  // loaded list.
  async function open() {
    const next = holdRequests();
    const { result } = renderHook(useAllCommunities);
    // The step's promise is dropped on purpose: waiting for it would block, as the test has yet to
    // answer the request. What comes back is that open request.
    const requestOf = (step: () => unknown) => {
      act(() => void step());
      return next("search");
    };
    await (await next("search")).answer(page([1, 2], 2));
    return {
      result,
      // Reads `result.current` at each call, since the hook returns new values after every render.
      ids: () => result.current.list.rows.map(({ cmntId }) => cmntId),
      choose: (key: number) => requestOf(() => result.current.chooseCategory({ key, label: "" })),
      search: (text: string) => requestOf(() => result.current.search.onEndEditingText(text)),
      more: () => requestOf(result.current.list.loadMore),
      again: () => requestOf(result.current.list.retry),
    };
  }

  it("shows an empty list for a search or category without matches, and the old one after a refusal", async () => {
    const { result, ids, choose, search } = await open();
    // A refusal, which must leave the old rows in place.
    await (await search("x")).answer({ responseCode: 0 });
    expect(ids()).toEqual([1, 2]);
    // An empty list, in contrast, is a valid result and replaces the rows.
    await (await search("x")).answer({ communityList: [] });
    expect(ids()).toEqual([]);
    // Emptying the field ends the search and brings back rows 1 and 2, which the failed change of
    // category then leaves alone.
    act(() => result.current.search.onChangeText(""));
    await (await choose(4)).fail();
    expect(ids()).toEqual([1, 2]);
    // An answer with no list at all, but no refusal either, counts as a category without
    // communities.
    await (await choose(4)).answer({});
    expect(ids()).toEqual([]);
  });

  it("drops a page of the previous category, and a search answer for an emptied field", async () => {
    const { result, ids, choose, search, more } = await open();
    // This page is still open when the category changes, so its row 3 must not end up behind row
    // 7.
    const late = await more();
    await (await choose(4)).answer(page([7]));
    await late.answer(page([3], 3));
    const abandoned = await search("x");
    // The field is emptied before the answer is there, so row 9 must not appear.
    act(() => result.current.search.onChangeText(""));
    await abandoned.answer(page([9]));
    expect(ids()).toEqual([7]);
  });

  it("pages on in the search being shown, also after a failure", async () => {
    const { result, ids, choose, search, more, again } = await open();
    await (await search("tea")).answer(page([5], 1));
    // Typed but not submitted, so paging must go on with "tea".
    act(() => result.current.search.onChangeText("coffee"));
    // Choosing a category during a search must not replace the search's rows.
    await (await choose(4)).answer(page([7]));
    await (await more()).fail();
    const second = await again();
    // The retry repeats the failed page: it starts at 1, as the first answer said, and leaves out
    // the category, which is no part of this search.
    expect(second.body).toMatchObject({ keyword: "tea", startIdx: 1 });
    expect(second.body).not.toHaveProperty("categoryIds");
    await second.answer(page([6], 1));
    expect(ids()).toEqual([5, 6]);
  });
});

it("asks once for all communities on the return, also after a failure, and in the category chosen last", async () => {
  const [next, screen] = [holdRequests(), createScreen()];
  const { result } = renderHook(useAllCommunities, screen);
  await act((await next("search")).fail);
  act(() => result.current.chooseCategory({ key: 4, label: "" }));
  await act((await next("search")).fail);
  // Leaving the screen and coming back is what triggers the third request.
  for (const event of ["blur", "focus"] as const) screen.emit(event);
  expect((await next("search")).body).toMatchObject({ categoryIds: [4] });
  // Gives a surplus request time to go out before they are counted.
  await settled();
  const searches = vi.mocked(apiClient.post).mock.calls.filter(([operation]) => operation === "search");
  // One on opening, one for the category and one on the return.
  expect(searches).toHaveLength(3);
});

it("keeps a category's rows, and ends the indicator, when a refresh fails or brings nothing", async () => {
  const next = holdRequests();
  const { result } = renderHook(() => useCategoryCommunities(4));
  await (await next("search")).answer(page([1]));
  // Called without an argument, `answer` brings nothing; both endings must keep row 1 and stop the
  // indicator.
  for (const ending of ["fail", "answer"] as const) {
    act(() => void result.current.list.refresh());
    await (await next("search"))[ending]();
    await settled();
    expect(result.current.list).toMatchObject({ rows: [{ cmntId: 1 }], isRefreshing: false });
  }
});

// The row without a title checks that the filter copes with a missing one.
it("leaves a title search's result alone on a reload, until the field is emptied", () => {
  const { result, rerender } = renderHook(useTitleSearch<{ cmntTitle?: string }[]>, {
    initialProps: [{ cmntTitle: "Lab Group" }, { cmntTitle: "Choir" }, {}],
  });
  const shown = () =>
    withTitle(result.current.searched, result.current.keyword).map(({ cmntTitle }) => cmntTitle);
  // "AB" matches "Lab Group" because case is ignored.
  act(() => result.current.field.onEndEditingText("AB"));
  // "ABC" would match too, but arrives after the search and so stays hidden until the field is
  // emptied.
  rerender([{ cmntTitle: "ABC" }, { cmntTitle: "Choir" }]);
  expect(shown()).toEqual(["Lab Group"]);
  act(() => result.current.field.onChangeText(""));
  expect(shown()).toEqual(["ABC", "Choir"]);
});

it("shows a member of a community who left it and was let in again", async () => {
  const next = holdRequests();
  // The leaving is noted before the list is requested, so the server's later answer must win over
  // it.
  noteFollowing({ cmntId: 6 }, false);
  const { result } = renderHook(useMemberships);
  const communities = [{ cmntId: 6, privacy: "PRIVATE", role: "Follower", myJoinRequest: "M" }];
  const list = await next("listFollowingCommunity");
  await act(() => list.answer({ followingCommunities: [{ categoryName: "Follower", communities }] }));
  expect(result.current.rows.map((row) => communityChanges.shown(row))).toMatchObject(communities);
});

it("still lists a community on the return that was left and joined again meanwhile", async () => {
  const screen = createScreen();
  const next = holdRequests();
  const { result } = renderHook(useMemberships, screen);
  const communities = [{ cmntId: 7 }, { cmntId: 8 }];
  const list = await next("listFollowingCommunity");
  await act(() => list.answer({ followingCommunities: [{ categoryName: "Follower", communities }] }));
  screen.emit("blur");
  act(() => {
    // Both are left, but 7 is joined again, so only 8 may be gone on the return. No further answer
    // is given before the check, so the rows must follow from these notes alone.
    for (const cmntId of [7, 8]) noteFollowing({ cmntId }, false);
    noteFollowing({ cmntId: 7 }, true);
  });
  screen.emit("focus");
  expect(result.current.rows).toMatchObject([{ cmntId: 7 }]);
});
