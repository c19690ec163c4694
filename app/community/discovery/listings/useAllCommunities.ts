/*
 * Joins a browsed list filtered by category with a keyword search over it. Both are instances of
 * one queried list, which remembers the query last asked for and, apart from it, the query whose
 * rows are on screen. Choosing a category asks the browsed list again, and ending a search asks
 * the other one. The caller gets the search results while they are shown and the browsed list
 * otherwise.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from "react";
import { type CommunityQuery, fetchCommunityPage } from "@/community/discovery/api";
import { followPresses } from "@/community/discovery/followPresses";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { usePagedList } from "@/components/lists/usePagedList";
import { inBackground } from "@/core/debugLog";
import { readList } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { request } from "@/core/webService/request";
import type { PickerListRow } from "@/store/actions/modals";
import { useListingSearch } from "./titleSearch";

/** Its key means no filter and is never sent. */
const ALL_CATEGORIES: PickerListRow = { key: 999, label: "All Category" };

/**
 * The entry with key 999 gives {}, which leaves the listing unfiltered; a key of 7 gives {
 * categoryIds: [7] }.
 */
const filterBy = ({ key }: PickerListRow): CommunityQuery =>
  key === ALL_CATEGORIES.key ? {} : { categoryIds: [Number(key)] };

/** A list that keeps its rows, and pages on in their query, until the first page of another query has arrived. */
function useQueriedList({ reloadOnFocus }: { reloadOnFocus: boolean }) {
  const asked = useRef<CommunityQuery>(undefined);
  const [shown, setShown] = useState<CommunityQuery>();
  const list = usePagedList<CommunityItem>(
    async (offset) => {
      // A first page belongs to the newest question, while later pages must continue the rows on
      // screen, or the pages of two queries would mix.
      const query = offset === 0 ? asked.current : shown;
      const page = query && (await fetchCommunityPage(query, offset));
      // The query is compared by identity, so a first page overtaken by a newer ask never marks
      // its query as shown.
      if (page && offset === 0 && query === asked.current) setShown(query);
      return page;
    },
    { keyOf: ({ cmntId }) => cmntId, enabled: false, reloadOnFocus },
  );

  const { reload } = list;
  const ask = useCallback(
    (query: CommunityQuery) => {
      asked.current = query;
      void reload();
    },
    [reload],
  );
  function dismiss() {
    // Clearing this also keeps a first page still under way from bringing the dismissed results
    // back.
    asked.current = undefined;
    setShown(undefined);
  }
  return { list, isShown: shown !== undefined, ask, dismiss };
}

function useCategoryChoices() {
  const [choices, setChoices] = useState<PickerListRow[]>([]);
  useOnFocus(
    useCallback(() => {
      inBackground("community categories", async () => {
        const categories = readList((await request(WebServiceURL.LIST_COMMUNITY_CATEGORY, {}))?.categories);
        // Without a list the choices stay as they were.
        if (categories)
          setChoices([
            ALL_CATEGORIES,
            ...categories.map(({ categoryId, name }) => ({ key: categoryId, label: name ?? "" })),
          ]);
      });
    }, []),
  );
  return choices;
}

export function useAllCommunities() {
  const choices = useCategoryChoices();
  const [category, setCategory] = useState(ALL_CATEGORIES);
  const browsed = useQueriedList({ reloadOnFocus: true });
  const results = useQueriedList({ reloadOnFocus: false });

  const browse = browsed.ask;
  useEffect(() => browse(filterBy(category)), [browse, category]);
  // A keyword of "art" with category 7 chosen asks for { keyword: "art", categoryIds: [7] }; an
  // emptied field dismisses the results.
  const search = useListingSearch((keyword) =>
    keyword ? results.ask({ keyword, ...filterBy(category) }) : results.dismiss(),
  );

  const { reload, refresh, isRefreshing } = browsed.list;
  return {
    choices,
    category,
    // A copy, so that choosing the same entry again reloads too.
    chooseCategory: (choice: PickerListRow) => setCategory({ ...choice }),
    search,
    // Neither a pull nor a follow repeats the search on screen.
    list: results.isShown ? { ...results.list, refresh, isRefreshing } : browsed.list,
    presses: useMemo(() => followPresses(reload), [reload]),
  };
}
