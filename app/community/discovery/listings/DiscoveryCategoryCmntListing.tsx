/*
 * Lists the communities of one category, which the route passes in with its id and name. The id
 * goes to `useCategoryCommunities`, which supplies the list and the handler for the follow button;
 * a press on a row opens the community's home.
 */
import { CommunityListRow } from "@/community/discovery/CommunityListRow";
import { openCommunityHome } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { translate } from "@/core/i18n/translate";
import type { ScreenProps } from "@/navigation/routeParams";
import { CommunityListing } from "./CommunityListing";
import { useCategoryCommunities } from "./useCategoryCommunities";

export function DiscoveryCategoryCmntListing({ route }: ScreenProps<"DiscoveryCategoryCmntListing">) {
  // The name serves only as the title, and without one the title is empty.
  const { categoryId, name } = route.params.categoryInfo;
  const { list, follow } = useCategoryCommunities(categoryId);
  const renderRow = (community: CommunityItem) => (
    <CommunityListRow
      dataItem={community}
      onPressCommunityItem={openCommunityHome}
      onPressFollowButton={follow}
    />
  );
  return (
    <CommunityListing
      title={name ?? ""}
      list={list}
      sections={[{ rows: list.rows, renderRow }]}
      empty={translate("Request list is currently empty.")}
    />
  );
}
