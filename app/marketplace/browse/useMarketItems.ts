import { useRef, useState } from "react";
import { serverOffsetPage } from "@/components/lists/Page";
import { usePagedList } from "@/components/lists/usePagedList";
import { useTakenOut } from "@/components/lists/useTakenOut";
import { listMarketItems } from "@/marketplace/api";
import { isStillForSale, itemChanges } from "@/marketplace/itemChanges";
import { allCategoriesRow, categoryIdOf } from "@/marketplace/MarketCategory";
import type { MarketItem } from "@/marketplace/MarketItem";
import type { PickerListRow } from "@/store/actions/modals";

interface Filter {
  /** Absent until one is picked. */
  category?: PickerListRow;
  searchText: string;
  /** From the first keystroke until the field's reset button, even while the field is empty. */
  isSearchMode: boolean;
  /** A category's first page is asked for as a search, also for the empty text. */
  isJustPicked?: boolean;
  /** Counts the searches and picked categories, to tell when the latest has been answered. */
  number: number;
}

const keyOf = ({ itemId }: MarketItem) => `MARKETPLACE_LIST_${itemId}`;

/** The grid's items under a category and a search text. It loads nothing until it is told to. */
export function useMarketItems() {
  const [filter, setFilter] = useState<Filter>({ searchText: "", isSearchMode: false, number: 0 });
  // Requests go out in the event that changes the filter, before it has been drawn.
  const latest = useRef(filter);
  const [answeredNumber, setAnsweredNumber] = useState(-1);

  function change(fields: Partial<Filter>) {
    latest.current = { ...latest.current, isJustPicked: false, ...fields };
    setFilter(latest.current);
  }

  async function loadPage(startIdx: number) {
    const { category, searchText, isSearchMode, isJustPicked, number } = latest.current;
    const answer = await listMarketItems({
      categoryId: category ? categoryIdOf(category) : "",
      ...((isSearchMode || (isJustPicked && startIdx === 0)) && { searchKey: searchText }),
      startIdx,
    });
    // A search that was refused has found nothing either.
    if (answer && (!answer.isRefused || isSearchMode)) setAnsweredNumber((known) => Math.max(known, number));
    if (!answer || answer.isRefused) return undefined;
    const isPastEnd = startIdx > 0 && answer.nextStartIdx <= startIdx;
    return serverOffsetPage(isPastEnd ? [] : answer.items, answer.nextStartIdx);
  }

  const list = usePagedList(loadPage, { keyOf, enabled: false, changedAt: itemChanges.lastWrittenAt });
  useTakenOut(list, itemChanges, isStillForSale);

  return {
    list: {
      ...list,
      refresh() {
        change({});
        return list.refresh();
      },
    },
    category: filter.category ?? allCategoriesRow(),
    searchText: filter.searchText,
    isSearchMode: filter.isSearchMode,
    /** The list is what the server has for this filter, also when it is empty. */
    isAnswered: answeredNumber === filter.number,
    search(searchText: string) {
      change({ searchText, isSearchMode: true, number: latest.current.number + 1 });
      void list.restart();
    },
    leaveSearchMode: () => change({ isSearchMode: false }),
    pickCategory(category: PickerListRow) {
      change({ category, isJustPicked: true, number: latest.current.number + 1 });
      void list.replace();
    },
  };
}
