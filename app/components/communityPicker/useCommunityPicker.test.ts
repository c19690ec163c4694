// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { createElement, type ReactNode } from "react";
import { Provider } from "react-redux";
import { expect, it } from "vitest";
import { holdRequests } from "../../../test/heldRequests";
import { startStore } from "../../../test/startStore";
import { useCommunityPicker } from "./useCommunityPicker";

/**
 * The breadcrumb supplies the group title, so top 2 yields "Top 2".
 */
const community = (cmntId: number, top: number) => ({
  cmntId,
  superParentCmntId: top,
  breadcrumbList: [{ name: `Top ${top}` }],
});

it("groups across pages, and comes back from a search to the list as it was left", async () => {
  const { store } = await startStore();
  // Requests stay unanswered until the test answers them, which fixes the order of events.
  const next = holdRequests();
  const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
  const { result } = renderHook(() => useCommunityPicker("P", 5), { wrapper });
  // One string per group: title, "+" if folded or "-" if open, then the member ids.
  const groups = () =>
    result.current.list.rows.map(({ categoryTitle, isCollapse, categoryList }) =>
      [categoryTitle, isCollapse ? "+" : "-", ...categoryList.map(({ cmntId }) => cmntId)].join(" "),
    );
  // Answers the next request and returns its body, so that a step can check what was asked.
  async function answer(fields: object) {
    const request = await next("listPostCreationCommunity");
    await act(() => request.answer(fields));
    return request.body;
  }

  const first = await answer({
    searchList: [community(1, 1), community(2, 2), community(3, 1)],
    nextStartIdx: 3,
  });
  expect(first).toMatchObject({ searchMode: "P", startIdx: 0, parentCmntId: 5 });
  act(() => result.current.toggleGroup(2));

  // Two separate `act` calls, since `search` reads the text of the render it came from and needs
  // the typed text rendered first.
  act(() => result.current.changeText(" run"));
  act(() => result.current.search());
  const search = await answer({ searchList: [community(9, 2)], nextStartIdx: 1 });
  expect(search).toMatchObject({ searchMode: "P", searchKeyword: " run" });
  expect(search).not.toHaveProperty("parentCmntId");
  // Open, although Top 2 was folded in the paged list.
  expect(groups()).toEqual(["Top 2 - 9"]);
  // The answer's `nextStartIdx` of 1 is ignored for a search.
  expect(result.current.list.next).toBeUndefined();

  act(() => result.current.changeText(""));
  // `void` keeps the promise from `act`, which would otherwise wait for an answer that is given on
  // the next line.
  act(() => void result.current.list.loadMore());
  expect(await answer({ searchList: [community(4, 2)] })).toMatchObject({ startIdx: 3 });
  // Community 4 joins group 2, which is still folded.
  expect(groups()).toEqual(["Top 1 - 1 3", "Top 2 + 2 4"]);
});
