/*
 * Checks the grid's rows, its `isAnswered` flag and its request bodies when answers come late,
 * fail or bring nothing. Requests are held, so each test chooses the order and the outcome of the
 * answers. `openGrid` signs in, mounts the hook and answers a first page; after that, `send` runs
 * an action and gives back the request that it caused.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import { itemChanges } from "@/marketplace/itemChanges";
import { DEMO } from "../../../devserver/members/demoMembers";
import { holdRequests } from "../../../test/heldRequests";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { useMarketItems } from "./useMarketItems";

addPageForHooks();
const app = setUpApp();

const BOOKS = { key: 12, label: "Books" };
/**
 * `nextStartIdx` is the offset at which the following page starts, so `page([1, 2], 2)` is
 * followed by a request from 2.
 */
const page = (ids: number[], nextStartIdx: number) => ({
  items: ids.map((itemId) => ({ itemId })),
  nextStartIdx,
});

/** A grid that shows items 1 and 2, with more to come. */
async function openGrid() {
  await app.signIn(DEMO.amira);
  const next = holdRequests();
  const { result } = renderHook(useMarketItems);
  function send(action: (market: typeof result.current) => unknown) {
    // The action's own promise is not awaited, because its request is held until the test answers
    // it.
    act(() => void action(result.current));
    return next("listMarketItem");
  }
  await (await send(({ list }) => list.reload())).answer(page([1, 2], 2));
  return {
    result,
    send,
    more: () => send(({ list }) => list.loadMore()),
    // Reads `result.current` at each call, since a render replaces it.
    ids: () => result.current.list.rows.map(({ itemId }) => itemId),
  };
}

it("drops an item that was deleted on its own page, also when that is taken after the return", async () => {
  const { ids } = await openGrid();
  // The id is a text here while the row holds the number 1; the two must still match.
  act(() => itemChanges.noteGone("1"));
  expect(ids()).toEqual([2]);
});

it("shows the latest search, whichever answer comes last", async () => {
  const { result, send, ids } = await openGrid();
  const first = await send(({ search }) => search("b"));
  const second = await send(({ search }) => search("bi"));
  expect([ids(), result.current.isAnswered]).toEqual([[], false]);
  await second.answer(page([7], 1));
  // "b" is filter number 1 and "bi" number 2. The late answer to 1 cannot lower the highest
  // answered number, so `isAnswered` stays true.
  await first.answer(page([5, 6, 7], 3));
  expect([ids(), result.current.isAnswered]).toEqual([[7], true]);
});

it("drops a next page that a change of category has overtaken", async () => {
  const { result, send, more, ids } = await openGrid();
  const late = await more();
  const picked = await send(({ pickCategory }) => pickCategory(BOOKS));
  expect(picked.body).toMatchObject({ categoryId: 12, searchKey: "", startIdx: 0 });
  // Unlike a search, which empties the grid at once, a new category keeps the old rows until its
  // answer comes.
  expect(ids()).toEqual([1, 2]);
  await picked.answer(page([9], 1));
  await late.answer(page([3, 4], 4));
  expect([ids(), result.current.isAnswered]).toEqual([[9], true]);
});

it("knows a category to be empty once its answer has come, and no sooner", async () => {
  const { result, send, ids } = await openGrid();
  await (await send(({ pickCategory }) => pickCategory(BOOKS))).answer(page([], 0));
  expect([ids(), result.current.isAnswered]).toEqual([[], true]);
  const next = await send(({ pickCategory }) => pickCategory({ key: 13, label: "Toys" }));
  expect(result.current.isAnswered).toBe(false);
  await next.fail();
  expect([ids(), result.current.isAnswered]).toEqual([[], false]);
});

it("pages on after a failure, until a page does not advance", async () => {
  const { result, send, more, ids } = await openGrid();
  await (await more()).fail();
  expect(result.current.list.isLoading).toBe(false);
  await (await send(({ list }) => list.retry())).answer(page([3], 3));
  // Asked from 3 and told 3 again, the list takes this page as past the end: row 4 is dropped and
  // there is no next page.
  await (await more()).answer(page([4], 3));
  expect([ids(), result.current.list.next]).toEqual([[1, 2, 3], undefined]);
});

it("does not continue the old category's rows with a new one that failed", async () => {
  const { result, send } = await openGrid();
  await (await send(({ pickCategory }) => pickCategory(BOOKS))).fail();
  // An offset left from the old rows would ask for category 12 from 2 and skip its first items.
  expect(result.current.list.next).toBeUndefined();
  const again = await send(({ list }) => list.retry());
  expect(again.body).toMatchObject({ categoryId: 12, startIdx: 0 });
});

it("repeats the search on a refresh, and browses again once it is reset", async () => {
  const { result, send } = await openGrid();
  await (await send(({ search }) => search("bike"))).answer(page([7], 1));
  expect((await send(({ list }) => list.refresh())).body).toMatchObject({
    categoryId: "",
    searchKey: "bike",
    startIdx: 0,
  });
  // An erased text is still a search; only leaving search mode takes `searchKey` out of the body.
  await send(({ search }) => search(""));
  act(result.current.leaveSearchMode);
  expect((await send(({ list }) => list.refresh())).body).not.toHaveProperty("searchKey");
});
