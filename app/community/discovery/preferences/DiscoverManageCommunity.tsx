/*
 * Builds the screen where a member deletes communities they own and unfollows those they don't.
 * One loaded membership list feeds both sections: it is narrowed by role first and by the search
 * keyword second, and the rows that remain carry their section's action. A row never edits the
 * list itself. It passes on or calls the list's `reload`, and both sections are then derived again
 * from the new rows.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { CommunityListRow } from "@/community/discovery/CommunityListRow";
import { CommunityListing } from "@/community/discovery/listings/CommunityListing";
import { useTitleSearch, withTitle } from "@/community/discovery/listings/titleSearch";
import { communitiesWithRole, useMemberships } from "@/community/discovery/listings/useMemberships";
import { openCommunityHome } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { askToDeleteCommunity } from "@/community/model/deleteCommunity";
import { CommunityRoleType } from "@/community/model/standing";
import { unfollowCommunity } from "@/community/model/unfollowCommunity";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

const { OWNER, ADMIN, FOLLOWER } = CommunityRoleType;

interface ManagedRowProps {
  community: CommunityItem;
  action: "Delete" | "Unfollow";
  /**
   * Handed to the delete question, or called here once an unfollow has come back truthy.
   */
  reload(): void;
}

/**
 * The memo holds only while `community`, `action` and `reload` keep their identity, so a `reload`
 * made anew on each render would draw all rows again.
 */
const ManagedRow = memo(function ManagedRow({ community, action, reload }: ManagedRowProps) {
  // A falsy answer from `unfollowCommunity` leaves the list as it is, with no reload.
  async function run() {
    // These are the member's own, so not even a super user is asked for a reason.
    if (action === "Delete") askToDeleteCommunity(community, reload, false);
    else if (await unfollowCommunity(community)) reload();
  }
  // A permanent community in the "Unfollow" section gets `false` here and so no button. "Delete"
  // is offered whatever `permanentFlag` says.
  const button = (action === "Delete" || !community.permanentFlag) && (
    <Touchable hitSlop={8} onPress={run} style={styles.button}>
      <AppText font="bold" size={12}>
        {translate(action)}
      </AppText>
    </Touchable>
  );
  return (
    <CommunityListRow
      hideFollowButton
      dataItem={community}
      onPressCommunityItem={openCommunityHome}
      buttonView={button}
    />
  );
});

export function DiscoverManageCommunity() {
  const list = useMemberships();
  const { field, keyword } = useTitleSearch(list.rows);
  // `title` serves as the translation key, and `roles` decides who lands in the section: an ADMIN
  // is listed with the followers and so gets "Unfollow", never "Delete".
  const section = (title: string, action: ManagedRowProps["action"], ...roles: string[]) => ({
    heading: { title: translate(title) },
    // The latest lists are searched, so a community that has gone leaves the result too.
    rows: withTitle(communitiesWithRole(list.rows, ...roles), keyword),
    renderRow: (community: CommunityItem) => (
      <ManagedRow community={community} action={action} reload={list.reload} />
    ),
  });
  return (
    <CommunityListing
      title={translate("Manage Community")}
      search={field}
      list={list}
      sections={[
        section("My Community", "Delete", OWNER),
        section("Followed Communities", "Unfollow", ADMIN, FOLLOWER),
      ]}
    />
  );
}

const styles = StyleSheet.create({
  button: {
    paddingHorizontal: normalizePixel(10),
    paddingVertical: normalizePixel(6),
    borderRadius: normalizePixel(8),
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
});
