// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { createRecordChanges } from "@/core/recordChanges";
import { settled } from "../../../test/heldRequests";
import { type LoadPage, numberedPage, serverOffsetPage } from "./Page";
import { usePagedList } from "./usePagedList";
import { useTakenOut } from "./useTakenOut";

type Row = { id: number };
const rows = [{ id: 1 }, { id: 2 }, { id: 3 }];

// Both kinds of `load` go on sending row 3. Counted in pages, page 2 is empty and ends the list.
// Counted in rows, taking row 3 out moves the offset back, so the same row can be asked for again.
it.each<[string, number, LoadPage<Row>]>([
  ["pages", 1, async (page) => numberedPage(page === 1 ? rows : [], page)],
  ["rows", 0, async (start) => serverOffsetPage(rows.slice(start), rows.length)],
])("comes to the end of a list counted in %s that still has a deleted row", async (_, firstPage, page) => {
  const changes = createRecordChanges<Row>(({ id }) => id);
  // Made outside the rendered callback, as `useTakenOut` needs a stable `isListed`.
  const isListed = ({ id }: Row) => !changes.isGone(id);
  changes.noteGone(3);
  const load = vi.fn(page);
  const { result } = renderHook(() => {
    const list = usePagedList(load, { keyOf: ({ id }) => id, firstPage });
    useTakenOut(list, changes, isListed);
    return list;
  });
  await act(settled);
  // Nine calls are the limit, so a list that never ends fails the `expect` below instead of
  // looping for ever.
  while (result.current.canLoadMore && load.mock.calls.length < 9) await act(result.current.loadMore);
  expect(result.current).toMatchObject({ rows: rows.slice(0, 2), canLoadMore: false });
});
