import { useState } from "react";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";

export type ListingSearch = ReturnType<typeof useListingSearch>;

/** The props of a search field that searches when editing ends, and reports "" as soon as it is emptied. */
export function useListingSearch(onSearch: (keyword: string) => void) {
  const [value, setValue] = useState("");
  return {
    value,
    onEndEditingText: onSearch,
    onChangeText(text: string) {
      setValue(text);
      if (!text) onSearch("");
    },
  };
}

/**
 * A search on the phone. `searched` is `source` as it was when the search ran, so a reload leaves the result alone.
 * One that ran before there were any rows searches those that come.
 */
export function useTitleSearch<Source extends readonly unknown[]>(source: Source) {
  const [search, setSearch] = useState<{ keyword: string; source: Source }>();
  const field = useListingSearch((keyword) => setSearch(keyword ? { keyword, source } : undefined));
  return { field, keyword: search?.keyword ?? "", searched: search?.source.length ? search.source : source };
}

export function withTitle<Row extends CommunityItem>(rows: readonly Row[], keyword: string): readonly Row[] {
  const wanted = keyword.toLowerCase();
  return wanted ? rows.filter(({ cmntTitle }) => cmntTitle?.toLowerCase().includes(wanted)) : rows;
}
