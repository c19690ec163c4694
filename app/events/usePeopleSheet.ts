/*
 * Every `open` starts a fresh `Opening` with its own loader, cursor and busy flag, and `latest`
 * points to the newest. `load` writes each answer to its own opening, but passes rows to the sheet
 * only while that opening is the latest.
 */
import { useMemo, useRef, useState } from "react";
import type { PeopleListSheetHandle, Person } from "@/community/model/PeopleListSheet";
import type { Page } from "@/components/lists/Page";

type LoadPeople = (startIdx: number) => Promise<Page<Person> | undefined>;

interface Opening {
  loadPage: LoadPeople;
  /** Absent at the end of the list. */
  next?: number;
  isBusy: boolean;
}

/** Fills a `PeopleListSheet` page by page. Spread `sheet` on it. */
export function usePeopleSheet() {
  const ref = useRef<PeopleListSheetHandle>(null);
  const latest = useRef<Opening>(undefined);
  const [hasFailed, setHasFailed] = useState(false);

  const { open, loadMore } = useMemo(() => {
    async function load(opening: Opening, start: number) {
      opening.isBusy = true;
      setHasFailed(false);
      const page = await opening.loadPage(start);
      opening.isBusy = false;
      if (opening !== latest.current) return;
      // A failed first page offers no retry. After a later one `next` is unchanged, so trying
      // again asks for the same start.
      if (!page) return setHasFailed(start > 0);
      // A cursor must move forward: after start 20, a next of 20 ends the list instead of
      // repeating it.
      opening.next = page.next !== undefined && page.next > start ? page.next : undefined;
      if (start === 0) ref.current?.openModal(page.rows);
      else ref.current?.appendLikesInfo(page.rows);
    }
    return {
      open(loadPage: LoadPeople) {
        latest.current = { loadPage, isBusy: false };
        return load(latest.current, 0);
      },
      loadMore() {
        const opening = latest.current;
        if (opening?.next !== undefined && !opening.isBusy) void load(opening, opening.next);
      },
    };
  }, []);

  return { open, sheet: { ref, onEndReached: loadMore, onTryAgain: hasFailed ? loadMore : undefined } };
}
