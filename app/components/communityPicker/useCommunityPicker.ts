/*
 * Runs two lists side by side, one paged and one for a search, and shows the search while
 * `searchKeyword` is not empty. `text` follows the typing, and `search` makes it the keyword. The
 * rows of the shown list are then grouped, with the folded groups remembered for each keyword.
 */
import { useCallback, useMemo, useState } from "react";
import { LayoutAnimation } from "react-native";
import { useIsMounted } from "@/components/hooks/useIsMounted";
import { usePagedList } from "@/components/lists/usePagedList";
import { listCreationCommunities, type PostCreationCommunity, type SearchMode } from "./api";
import { type CmntSelectionGroup, groupCommunities } from "./groupCommunities";

type GroupId = CmntSelectionGroup["superParentCmntId"];

const keyOf = (community: PostCreationCommunity) => community.cmntId;
/**
 * One shared array: a fresh `[]` on each render would defeat the `useMemo` below.
 */
const noGroups: GroupId[] = [];

/** The paged list of communities, and the search result that stands in for it while there is a keyword. */
export function useCommunityPicker(searchMode: SearchMode, parentCmntId?: number) {
  const [text, setText] = useState("");
  const [searchKeyword, setSearchKeyword] = useState("");
  // By keyword ("" for the paged list), so that a search neither inherits nor disturbs that list's.
  const [collapsed, setCollapsed] = useState(new Map<string, GroupId[]>());

  const isOpen = useIsMounted();

  const load = (fields: { startIdx?: number; parentCmntId?: number; searchKeyword?: string }) =>
    listCreationCommunities({ searchMode, ...fields }, isOpen);
  // The starting community goes with this list alone; a search is sent without it.
  const pages = usePagedList((startIdx) => load({ startIdx, parentCmntId }), { keyOf });
  const found = usePagedList(() => load({ searchKeyword }), {
    keyOf,
    query: searchKeyword,
    enabled: searchKeyword !== "",
  });
  const shown = searchKeyword ? found : pages;

  const collapsedHere = collapsed.get(searchKeyword) ?? noGroups;
  const groups = useMemo(() => groupCommunities(shown.rows, collapsedHere), [shown.rows, collapsedHere]);

  const toggleGroup = useCallback(
    (id: GroupId) => {
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      setCollapsed((all) => {
        // The map and the array are copied, not changed in place, because React compares state by
        // identity.
        const ids = all.get(searchKeyword) ?? [];
        return new Map(all).set(
          searchKeyword,
          ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id],
        );
      });
    },
    [searchKeyword],
  );

  // Paging still belongs to the flat list, so another page may lengthen groups already shown.
  return {
    list: { ...shown, rows: groups, keyOf: (group: CmntSelectionGroup) => group.superParentCmntId },
    toggleGroup,
    text,
    changeText(typed: string) {
      setText(typed);
      if (typed === "") setSearchKeyword("");
    },
    search() {
      // Ending the edit with an unchanged keyword asks the server again; with an empty field it
      // does nothing.
      if (text !== searchKeyword) setSearchKeyword(text);
      else if (text !== "") void found.reload();
    },
  };
}
