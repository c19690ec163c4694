import { useLayoutEffect } from "react";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import type { RecordChanges } from "@/core/recordChanges";
import type { PagedListState } from "./usePagedList";

/**
 * Takes each row out once the user has deleted its record, or changed it so that it is not `isListed` any more, wherever
 * that was done. The server's word for it can come late, or not at all, as some leave out a list that has become empty.
 * Behind another screen the list waits, as what is undone there must not be missing on the return.
 */
export function useTakenOut<Row extends object>(
  { rows, removeRow }: Pick<PagedListState<Row>, "rows" | "removeRow">,
  { subscribe, onGone }: Pick<RecordChanges<object>, "subscribe" | "onGone">,
  /** Must be stable. */
  isListed: (row: Row) => boolean,
): void {
  const isInFront = useScreenInFront();
  useLayoutEffect(() => {
    if (!isInFront) return;
    function takeOut() {
      for (const row of rows) if (!isListed(row)) removeRow(row);
    }
    takeOut();
    const removers = [subscribe(takeOut), onGone(takeOut)];
    return () => {
      for (const remove of removers) remove();
    };
  }, [isInFront, rows, removeRow, subscribe, onGone, isListed]);
}
