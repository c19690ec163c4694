/*
 * Shows how many posts of a community are pending and how many were rejected, and opens the list
 * of either. The counts come from the record that `useCommunityRecord` loads, which a pull on the
 * screen loads again. If a load fails before there is any record, a button to try again appears.
 */
import { CommunityScreenFrame } from "@/community/admin/CommunityScreenFrame";
import { InfoLinkRow } from "@/community/admin/InfoLinkRow";
import { Section } from "@/community/admin/Section";
import { useCommunityRecord } from "@/community/admin/useCommunityRecord";
import { AppText } from "@/components/AppText";
import { TryAgain } from "@/components/buttons/TryAgain";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { CommunityPostStatusType } from "@/posts/model/PostBean";

const { PENDING, REJECT } = CommunityPostStatusType;

/** How many posts wait for review and how many were rejected, with the way to each list. */
export function CommunityOverview({ route }: ScreenProps<"CommunityOverview">) {
  const { cmntId, cmntInfo } = route.params;
  // What is left after `record` and `state` is `isRefreshing` and `refresh`, just what the pull to
  // refresh needs.
  const { record, state, ...refreshing } = useCommunityRecord(cmntId);
  // The community from the route stands in until the record has come, so the rows can already open
  // their lists. The counts read `record` alone: they stay out until it is loaded, and then a
  // missing total shows as 0.
  const community = record ?? cmntInfo;
  const openPosts = (postStatus: typeof PENDING | typeof REJECT) =>
    NavigationService.navigate("PostListing", { community, postStatus });

  return (
    <CommunityScreenFrame title={translate("Overview")} community={community} pullToRefresh={refreshing}>
      <Section title={translate("To Review")}>
        <AppText size={12} color={Palette.color.COLOR_WARM_GREY}>
          {translate("Approve or reject posting from your follower")}
        </AppText>
        <InfoLinkRow
          title={translate("Pending Post")}
          count={record && (record.totalPendingPost ?? 0)}
          onPress={() => openPosts(PENDING)}
        />
        <InfoLinkRow
          isLast
          title={translate("Rejected Post")}
          count={record && (record.totalRejectedPost ?? 0)}
          onPress={() => openPosts(REJECT)}
        />
      </Section>
      {!record && state.hasFailed && <TryAgain onPress={state.reload} />}
    </CommunityScreenFrame>
  );
}
