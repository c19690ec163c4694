/*
 * Answers a member's calls for finding communities and for choosing which of their own may notify
 * them. The handlers pick communities from the state through shared helpers, and the three that
 * list them pass the result to communitiesToWire. The edit stores muted ids on the member, and the
 * settings list reads that same field back as isEnabled, so a member with no stored list has
 * everything enabled.
 */
import type { MemberCall } from "../core/area";
import { pageSizeOf, sliceFrom } from "../core/paging";
import { Refusal } from "../core/Refusal";
import { activeCommunities, joinedCommunities, matchesKeyword, roleOf } from "./communities";
import { communitiesToWire } from "./communityToWire";

function search(call: MemberCall) {
  const { state, body } = call;
  body.oneOf("type", ["COMMUNITY"]);
  // With no ids sent there is no category filter. Otherwise one shared category is enough: a
  // community in 2 and 5 matches a search for 5 and 9.
  const wanted = body.texts("categoryIds").map(Number);
  const matches = activeCommunities(state).filter(
    (community) =>
      (wanted.length === 0 || community.categoryIds.some((id) => wanted.includes(id))) &&
      matchesKeyword(community, body.text("keyword", "")),
  );
  const { items, nextStartIdx } = sliceFrom(matches, body.number("startIdx"), pageSizeOf(state));
  return {
    communityList: items.length > 0 ? [{ communities: communitiesToWire(call, items) }] : [],
    nextStartIdx,
  };
}

function listFollowingCommunity(call: MemberCall) {
  const joined = communitiesToWire(call, joinedCommunities(call.state, call.member));
  return {
    followingCommunities: ["Owner", "Admin", "Follower"].map((categoryName) => ({
      categoryName,
      communities: joined.filter(({ role }) => role === categoryName),
    })),
  };
}

function getUserCommunityNotificationSetting(call: MemberCall) {
  const { state, member } = call;
  return {
    settingList: communitiesToWire(call, joinedCommunities(state, member)).map(
      ({ cmntId, cmntTitle, ...shown }) => ({
        ...shown,
        id: cmntId,
        name: cmntTitle,
        isEnabled: !member.mutedCommunityIds?.includes(cmntId),
      }),
    ),
  };
}

function editUserCommunityNotificationSetting({ state, member, body }: MemberCall) {
  // Edits go into a copy that is stored after the loop, so a refusal at the second edit leaves the
  // first one unapplied too.
  const muted = new Set(member.mutedCommunityIds);
  for (const edit of body.records("editList")) {
    const cmntId = edit.number("id");
    if (!roleOf(state, cmntId, member.email))
      throw new Refusal("You can only choose communities that you follow.");
    if (edit.flag("isEnabled")) muted.delete(cmntId);
    else muted.add(cmntId);
  }
  member.mutedCommunityIds = [...muted];
  return {};
}

/** Browsing communities, and each member's preferences about their own. */
export const discoveryHandlers = {
  search,
  listFollowingCommunity,
  getUserCommunityNotificationSetting,
  editUserCommunityNotificationSetting,
};
