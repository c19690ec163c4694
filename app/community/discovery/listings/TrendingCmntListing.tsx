/*
 * Pages through the featured communities in a single section without a heading. The search looks
 * only through the rows already loaded and asks the server for nothing.
 */
import { useMemo } from "react";
import { fetchFeaturedPage } from "@/community/discovery/api";
import { CommunityListRow } from "@/community/discovery/CommunityListRow";
import { followPresses } from "@/community/discovery/followPresses";
import { usePagedList } from "@/components/lists/usePagedList";
import { translate } from "@/core/i18n/translate";
import { CommunityListing } from "./CommunityListing";
import { useTitleSearch, withTitle } from "./titleSearch";

export function TrendingCmntListing() {
  const list = usePagedList(fetchFeaturedPage, { keyOf: ({ cmntId }) => cmntId, reloadOnFocus: true });
  // `reload` runs after an accepted follow, and the callbacks are renewed only when it changes.
  const presses = useMemo(() => followPresses(list.reload), [list.reload]);
  const { field, keyword, searched } = useTitleSearch(list.rows);
  return (
    <CommunityListing
      title={translate("Communities you might like")}
      search={field}
      // The result of a search does not grow: its end would ask for one page after the other.
      list={{ ...list, canLoadMore: list.canLoadMore && !keyword }}
      sections={[
        {
          rows: withTitle(searched, keyword),
          renderRow: (row) => <CommunityListRow dataItem={row} {...presses} />,
        },
      ]}
    />
  );
}
