import { useEffect } from "react";
import { sameId } from "@/core/json";
import type { RecordChanges } from "@/core/recordChanges";
import { useOwnScreen } from "./useOwnScreen";

/** Closes a record's own screen once the user has deleted the record, also from under the screen where that was done. */
export function useCloseWhenGone(
  { onGone }: Pick<RecordChanges<object>, "onGone">,
  id: number | string | undefined,
): void {
  const { close } = useOwnScreen();
  useEffect(
    () =>
      onGone((gone) => {
        if (sameId(gone, id)) close();
      }),
    [onGone, id, close],
  );
}
