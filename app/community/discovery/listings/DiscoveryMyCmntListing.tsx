/*
 * Shows the member's communities in two sections, first those they own or administer, then those
 * they follow. Both are cut from the one list of `useMemberships`, by role and then by the title
 * searched for.
 */
import { CommunityListRow } from "@/community/discovery/CommunityListRow";
import { openCommunityHome } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType } from "@/community/model/standing";
import { translate } from "@/core/i18n/translate";
import { CommunityListing } from "./CommunityListing";
import { useTitleSearch, withTitle } from "./titleSearch";
import { communitiesWithRole, useMemberships } from "./useMemberships";

const { OWNER, ADMIN, FOLLOWER } = CommunityRoleType;

const renderRow = (community: CommunityItem) => (
  <CommunityListRow dataItem={community} onPressCommunityItem={openCommunityHome} />
);

export function DiscoveryMyCmntListing() {
  const list = useMemberships();
  const { field, keyword, searched } = useTitleSearch(list.rows);
  // Works on `searched`, not on `list.rows`, because a search result must stay as it is when the
  // list reloads. A section without matches still shows its heading.
  const section = (title: string, ...roles: string[]) => ({
    heading: { title: translate(title) },
    rows: withTitle(communitiesWithRole(searched, ...roles), keyword),
    renderRow,
  });
  return (
    <CommunityListing
      title={translate("My Community")}
      search={field}
      list={list}
      sections={[section("My Community", OWNER, ADMIN), section("Followed Communities", FOLLOWER)]}
    />
  );
}
