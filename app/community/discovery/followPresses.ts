import { isNotPublic, pressCommunity, pressFollow } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";

/** The presses of a row or card in a list that offers following. `reload` runs once the server has accepted. */
export function followPresses(reload: () => unknown) {
  const steps = { isPrivate: isNotPublic, onChanged: () => void reload() };
  return {
    onPressCommunityItem: (community: CommunityItem) => pressCommunity(community, steps),
    onPressFollowButton: (community: CommunityItem) => pressFollow(community, steps),
  };
}
