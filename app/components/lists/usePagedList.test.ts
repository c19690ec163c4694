// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { describe, expect, it, vi } from "vitest";
import { nextMoment } from "@/core/recordChanges";
import { setNetwork } from "@/platform/network";
import { settled } from "../../../test/heldRequests";
import { createScreen } from "../../../test/screenForHooks";
import { type LoadPage, localOffsetPage, numberedPage, serverOffsetPage } from "./Page";
import { usePagedList } from "./usePagedList";

type Answer = Awaited<ReturnType<LoadPage<string>>>;

/** A list whose requests the test answers by hand. */
function setUp({ wrapper }: Partial<ReturnType<typeof createScreen>> = {}) {
  // In the order of sending, so the index given to `answer` or `fail` is that of the request, and
  // a test can answer a later one first.
  const requests: {
    asked: string;
    resolve: (page: Answer) => void;
    reject: (error: Error) => void;
  }[] = [];
  const view = renderHook(
    ({ query }) =>
      usePagedList(
        (start) =>
          new Promise<Answer>((resolve, reject) => {
            // `query` is the one of the render whose `loadPage` was called, so "cats@0" proves
            // that a restarted list asks with the new query.
            requests.push({ asked: `${query}@${start}`, resolve, reject });
          }),
        { keyOf: (row) => row, query, reloadOnFocus: true },
      ),
    { initialProps: { query: "all" }, wrapper },
  );
  return {
    ...view,
    asked: () => requests.map(({ asked }) => asked),
    // The async `act` lets the state that follows from the answer settle before the next `expect`.
    // An index that was never asked for is passed over without an error.
    answer: (index: number, page: Answer) => act(async () => requests[index]?.resolve(page)),
    fail: (index: number) => act(async () => requests[index]?.reject(new Error("Network Error"))),
    // The promise is dropped with `void`, as it may not end until the test answers the request,
    // and waiting here would then hang.
    run: (action: "loadMore" | "refresh" | "retry") => act(() => void view.result.current[action]()),
  };
}

describe("usePagedList", () => {
  it("asks for one page at a time, shows no row twice and stops at the end", async () => {
    const { result, asked, answer, run } = setUp();
    run("loadMore");
    expect(result.current.isLoaded).toBe(false);

    await answer(0, serverOffsetPage(["a", "b"], 2));
    run("loadMore");
    run("loadMore");
    expect(result.current.isLoadingMore).toBe(true);

    // "b" is shown already, so only "c" is added. The page asked for at 2 names 2 as the next,
    // which leads no further, so `next` is dropped and the `loadMore` below sends nothing.
    await answer(1, serverOffsetPage(["b", "c"], 2));
    run("loadMore");
    expect(result.current).toMatchObject({ rows: ["a", "b", "c"], isLoadingMore: false });
    expect(asked()).toEqual(["all@0", "all@2"]);
  });

  it("ends the spinner after a failure, keeps the rows and leaves the page to a new try", async () => {
    const { result, asked, answer, fail, run } = setUp();
    await answer(0, undefined);
    expect(result.current).toMatchObject({ isLoaded: true, hasFailed: true });

    run("retry");
    expect(result.current.isLoaded).toBe(false);
    await answer(1, serverOffsetPage(["a"], 1));
    run("loadMore");
    await fail(2);
    expect(result.current).toMatchObject({ hasFailed: true, canLoadMore: false });
    run("loadMore");
    run("retry");
    await fail(3);
    run("refresh");
    await fail(4);
    expect(result.current).toMatchObject({ rows: ["a"], isLoadingMore: false, isRefreshing: false });

    // The failed refresh has replaced the failure "further" by "first" and left `next` at 1, so
    // scrolling on is possible again.
    expect(result.current.canLoadMore).toBe(true);
    run("loadMore");
    expect(asked()).toEqual(["all@0", "all@0", "all@1", "all@1", "all@0", "all@1"]);
  });

  it("goes on by itself from any page but an empty one, and keeps its rows when an answer has no list", async () => {
    const { result, asked, answer, run } = setUp();
    await answer(0, serverOffsetPage(["a"], 1));
    expect(result.current.canLoadMore).toBe(true);
    run("loadMore");
    await answer(1, serverOffsetPage([], 2));
    // The empty page does lead on, from 1 to 2, but marks the list as run dry. `next` stays 2, so
    // a `loadMore` that is called all the same asks for it.
    expect(result.current.canLoadMore).toBe(false);

    run("refresh");
    await answer(2, "unchanged");
    run("loadMore");
    // For a further page "unchanged" ends the list, while for the refresh above it kept the rows
    // and `next`.
    await answer(3, "unchanged");
    expect(result.current).toMatchObject({ rows: ["a"], hasFailed: false, next: undefined });
    expect(asked()).toEqual(["all@0", "all@1", "all@0", "all@2"]);
  });

  it("has no next page while no answer has brought a row, and reads an offset that comes as a text", async () => {
    const { result, answer, run } = setUp();
    for (const [index, page] of [serverOffsetPage([], 10), "unchanged" as const].entries()) {
      await answer(index, page);
      expect(result.current).toMatchObject({ rows: [], hasFailed: false, next: undefined });
      run("refresh");
    }
    await answer(2, serverOffsetPage(["a"], "9"));
    run("loadMore");
    // Compared as texts, "12" comes before "9" and the list would end here. As numbers, 12 is past
    // 9, so it goes on.
    await answer(3, serverOffsetPage(["b"], "12"));
    expect(result.current).toMatchObject({ rows: ["a", "b"], next: 12 });
  });

  it("sends one request on its return when it has both failed and become out of date", async () => {
    const screen = createScreen();
    const load = vi.fn(async () => undefined);
    let changedAt = 0;
    renderHook(() => usePagedList<string>(load, { keyOf: (row) => row, changedAt: () => changedAt }), screen);
    // `load` brings no page in either round, so in the first the list has only failed, and in the
    // second it is out of date as well.
    for (const change of [() => {}, () => (changedAt = nextMoment())]) {
      await act(settled);
      load.mockClear();
      screen.emit("blur");
      change();
      screen.emit("focus");
      await act(settled);
      expect(load).toHaveBeenCalledTimes(1);
    }
  });

  it("loads again on return after a failed reload, also when a further page has come since", async () => {
    const screen = createScreen();
    const answers = [serverOffsetPage(["a"], 1), undefined, serverOffsetPage(["b"], 2)];
    const load = vi.fn<LoadPage<string>>(async () => answers.shift());
    let changedAt = 0;
    const { result } = renderHook(
      () => usePagedList(load, { keyOf: (row) => row, changedAt: () => changedAt }),
      screen,
    );
    await act(settled);
    changedAt = nextMoment();
    await act(() => result.current.refresh());
    // This page succeeds and clears the failure, so on the return only the age of the first page
    // can make the list ask for 0 again.
    await act(() => result.current.loadMore());
    screen.emit("blur");
    screen.emit("focus");
    expect(load.mock.calls.map(([start]) => start)).toEqual([0, 0, 1, 0]);
  });

  it("goes on from a page that repeats the one before, but not from two", async () => {
    const { result, answer, run } = setUp();
    // The second "a" repeats once, then "b" is new and resets that. The last two pages both bring
    // nothing new, and two in a row make the list run dry.
    const pages = [["a"], ["a"], ["b"], ["b"], ["b"]];
    const goesOn: boolean[] = [];
    for (const [index, rows] of pages.entries()) {
      await answer(index, serverOffsetPage(rows, index + 1));
      goesOn.push(result.current.canLoadMore);
      run("loadMore");
    }
    expect(goesOn).toEqual([true, true, true, true, false]);
  });

  it("loads again when the member comes back before the first answer", async () => {
    const screen = createScreen();
    const { result, asked, answer } = setUp(screen);
    // No blur came before, so this is no return and sends nothing, even with `reloadOnFocus`.
    screen.emit("focus");
    expect(asked()).toHaveLength(1);
    screen.emit("blur");
    screen.emit("focus");
    await answer(1, serverOffsetPage(["new"]));
    await answer(0, serverOffsetPage(["old"]));
    expect(result.current.rows).toEqual(["new"]);
  });

  it("drops answers that a refresh or a new query has overtaken", async () => {
    const { result, rerender, asked, answer, run } = setUp();
    await answer(0, serverOffsetPage(["a"], 1));
    run("loadMore");
    run("refresh");
    await answer(1, serverOffsetPage(["late"], 2));
    expect(result.current).toMatchObject({ rows: ["a"], isRefreshing: true });

    rerender({ query: "cats" });
    expect(result.current).toMatchObject({ rows: [], isLoaded: false, isRefreshing: false });
    await answer(3, serverOffsetPage(["cat"]));
    // Request 2 is the refresh of the old query. Its `next` of 1 must not reach the new list
    // either.
    await answer(2, serverOffsetPage(["late"], 1));
    expect(result.current).toMatchObject({ rows: ["cat"], next: undefined });
    expect(asked().at(-1)).toBe("cats@0");
  });

  it("asks again for what has failed when the network is back", async () => {
    const { result, asked, answer } = setUp();
    await answer(0, undefined);
    await act(async () => {
      setNetwork("none");
      setNetwork("wifi");
      await settled();
    });
    await answer(1, serverOffsetPage(["a"]));
    expect(result.current).toMatchObject({ rows: ["a"], hasFailed: false });
    expect(asked()).toEqual(["all@0", "all@0"]);
  });

  it("keeps a row off the list, and the offset right, whatever was on its way when it went", async () => {
    const { result, answer, run } = setUp();
    await answer(0, serverOffsetPage(["a", "b"], 2));
    run("refresh");
    act(() => result.current.removeRow("a"));
    await answer(1, serverOffsetPage(["a", "b"], 2));
    // The answer counts "a" among its 2 rows, so the next page starts at 2 - 1 = 1.
    expect(result.current).toMatchObject({ rows: ["b"], next: 1 });

    // Sent after the removal, so its answer is believed and may bring "a" back.
    run("refresh");
    await answer(2, serverOffsetPage(["a"]));
    expect(result.current.rows).toEqual(["a"]);
  });

  it("asks again for a page from which rows have moved up while it was on its way", async () => {
    const { result, asked, answer, run } = setUp();
    await answer(0, serverOffsetPage(["a", "b", "c"], 3));
    run("loadMore");
    for (const row of ["a", "b"]) act(() => result.current.removeRow(row));
    // The server had taken them out already.
    await answer(1, serverOffsetPage(["f"], 4));
    // "f" is at offset 3 in the server's list of c, d, e and f, so "d" and "e" would be missed.
    // The page is dropped and asked for again at 3 - 2 = 1.
    expect(result.current).toMatchObject({ rows: ["c"], isLoadingMore: true });
    await answer(2, serverOffsetPage(["d", "e", "f"], 4));
    expect(result.current).toMatchObject({ rows: ["c", "d", "e", "f"], next: 4 });
    expect(asked()).toEqual(["all@0", "all@3", "all@1"]);
  });

  it.each([
    [1, "ab"],
    [4, "ace"],
  ])(
    "misses no row of a list counted in pages when, after %i of them, %s have left it",
    async (pages, left) => {
      // `load` reads this anew on each call, so rows that leave it shift the pages. Without "a"
      // and "b", page 1 is "c" to "f" and page 2 starts at "g", so going straight on to page 2
      // would miss "e" and "f".
      let listed = [..."abcdefghijklmnopqrst"];
      const load: LoadPage<string> = async (page) => numberedPage(listed.slice(page * 4 - 4, page * 4), page);
      const { result } = renderHook(() => usePagedList(load, { keyOf: (row) => row, firstPage: 1 }));
      await act(settled);
      while (result.current.rows.length < pages * 4) await act(() => result.current.loadMore());
      listed = listed.filter((row) => !left.includes(row));
      for (const row of left) act(() => result.current.removeRow(row));
      while (result.current.canLoadMore) await act(() => result.current.loadMore());
      expect(result.current.rows).toEqual(listed);
    },
  );

  // Page numbers go on until the given last page or an empty one. Offset 4 with 2 rows leads to 6,
  // but 1 row where 2 make a full page ends the list.
  it.each([
    [numberedPage(["a"], 1, 2), 2],
    [numberedPage(["a"], 2, 2), undefined],
    [numberedPage(["a"], 2), 3],
    [numberedPage([], 3), undefined],
    [localOffsetPage(["a", "b"], 4, 2), 6],
    [localOffsetPage(["a"], 4, 2), undefined],
  ])("finds the next page, case %#", (page, next) => {
    expect(page.next).toBe(next);
  });
});
