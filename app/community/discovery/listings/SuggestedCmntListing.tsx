/*
 * Shows the suggested communities, one section for each group in the store. `useDiscoveryLoad`
 * supplies the load and whether it failed, and the rows come back through the selector. Once the
 * server accepts a follow, the same load runs again.
 */
import { useMemo } from "react";
import { CommunityListRow } from "@/community/discovery/CommunityListRow";
import { followPresses } from "@/community/discovery/followPresses";
import { PreferencesButton } from "@/community/discovery/PreferencesButton";
import { getTopListSuggestedCommunityData } from "@/community/discovery/state/actions";
import { useDiscoveryLoad } from "@/community/discovery/state/useDiscoveryLoad";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { useAppSelector } from "@/store/hooks";
import { CommunityListing } from "./CommunityListing";
import { useTitleSearch, withTitle } from "./titleSearch";

/**
 * Made once, outside the component, so the hook is given the same value on every render.
 */
const LOAD_GROUPS = getTopListSuggestedCommunityData({ param: { top: true } });

export function SuggestedCmntListing() {
  const groups = useAppSelector((state) => state.listSuggestedCommunityReducer.topSuggestedCommunities);
  // The second argument says whether the store already holds groups.
  const { load, hasFailed } = useDiscoveryLoad(LOAD_GROUPS, groups.length > 0);
  // Keeps the callbacks the same between renders; the memoised rows would otherwise all redraw.
  const presses = useMemo(() => followPresses(load), [load]);
  const { field, keyword, searched } = useTitleSearch(groups);

  // Without a keyword every group keeps its heading, even an empty one. With one, groups without a
  // match are dropped below: if only "Science" has a matching title, "Music" disappears together
  // with its heading.
  const sections = searched.map(({ categoryName, communities }) => ({
    heading: { title: categoryName ?? "", subtitle: translate("Communities you might be interested in") },
    rows: withTitle(communities, keyword),
    renderRow: (community: CommunityItem) => <CommunityListRow dataItem={community} {...presses} />,
  }));
  return (
    <CommunityListing
      title={translate("Suggested for you")}
      rightContent={
        <PreferencesButton
          label={translate("Customize Your Interests")}
          onPress={() => NavigationService.navigate("CustomiseInterest")}
        />
      }
      search={field}
      list={{ hasFailed, retry: async () => load() }}
      sections={keyword ? sections.filter(({ rows }) => rows.length > 0) : sections}
      pullToRefresh={false}
    />
  );
}
