import { isNotPublic, pressCommunity, pressFollow } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType } from "@/community/model/standing";
import type { PagedListState } from "@/components/lists/usePagedList";
import { showAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";

/** The presses of a row or card in a list that offers following. `reload` runs once the server has accepted. */
export function followPresses(reload: () => unknown) {
  const steps = { isPrivate: isNotPublic, onChanged: () => void reload() };
  return {
    onPressCommunityItem: (community: CommunityItem) => pressCommunity(community, steps),
    onPressFollowButton: (community: CommunityItem) => pressFollow(community, steps),
  };
}

/** Marks the community as followed in its list, without a reload, and tells the member. */
export function showAsFollowed(
  { cmntId, cmntTitle }: CommunityItem,
  setRows: PagedListState<CommunityItem>["setRows"],
): void {
  setRows((rows) =>
    rows.map((row) => (row.cmntId === cmntId ? { ...row, role: CommunityRoleType.FOLLOWER } : row)),
  );
  showAlert(translate("You are following ") + translate(cmntTitle));
}
