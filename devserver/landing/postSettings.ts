// The communities that a member has pinned: first in their lists, and all that a custom feed shows.
import { joinedCommunities, pathTo, roleOf } from "../community/communities";
import type { MemberCall } from "../core/area";
import { Refusal } from "../core/Refusal";

/**
 * Lists the joined communities, pinned or not, with isEnabled telling them apart. A member who has
 * never chosen any gets false throughout.
 */
export function getUserCommunityPostSetting({ state, member }: MemberCall) {
  return {
    customizedCommunityList: joinedCommunities(state, member).map((community) => ({
      id: community.cmntId,
      name: community.cmntTitle,
      privacy: community.privacy,
      role: roleOf(state, community.cmntId, member.email),
      logo: community.logo,
      breadcrumbs: pathTo(state, community).map(({ cmntTitle }) => cmntTitle),
      isEnabled: member.pinnedCommunityIds?.includes(community.cmntId) ?? false,
    })),
  };
}

export function editUserCommunityPostSetting({ state, member, body }: MemberCall) {
  // Ids arrive as text and must become numbers to match. Text that is no number turns into NaN,
  // which no joined id equals, so it is refused below.
  const chosen = body.texts("communityList").map(Number);
  const joined = joinedCommunities(state, member).map(({ cmntId }) => cmntId);
  if (!chosen.every((cmntId) => joined.includes(cmntId)))
    throw new Refusal("You can only choose communities that you follow.");
  // Replaces the earlier choice as a whole. An empty list passes the check and clears the pins.
  member.pinnedCommunityIds = chosen;
  return {};
}
