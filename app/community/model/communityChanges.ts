import { AppSession } from "@/core/AppSession";
import { createRecordChanges } from "@/core/recordChanges";
import type { CommunityInfoBean, CommunityItem } from "./CommunityInfoBean";
import { CommunityJoinRequestType, CommunityRoleType } from "./standing";

/** What the user has done to communities in this run. The home feed shows their posts, names and logos. */
export const communityChanges = createRecordChanges<CommunityItem>(
  ({ cmntId }) => cmntId,
  () => AppSession.getInstance().setRefreshLandingInfo(true),
);

/** For a list of the user's own communities. Tells it by what they did since the community was asked for. */
export const isStillMember = (community: CommunityItem) =>
  !communityChanges.isGone(community.cmntId) &&
  communityChanges.shown({ ...community, role: undefined }).role !== CommunityRoleType.NONMEMBER;

/** The community after its member has joined or left. The same step twice counts once. */
export function withFollowing(community: CommunityItem, isFollowing: boolean): CommunityItem {
  const role = isFollowing ? CommunityRoleType.FOLLOWER : CommunityRoleType.NONMEMBER;
  if (community.role === role) return community;
  const followerCount = Math.max(0, (community.followerCount ?? 0) + (isFollowing ? 1 : -1));
  const outside = community.privacy === "PRIVATE" ? "REQUEST_JOIN" : "NON_MEMBER";
  const myJoinRequest = CommunityJoinRequestType[isFollowing ? "MEMBER" : outside];
  return { ...community, role, followerCount, myJoinRequest };
}

/** For a step that needed no approval. */
export function noteFollowing({ cmntId }: CommunityItem, isFollowing: boolean): void {
  communityChanges.note(cmntId, (community) => withFollowing(community, isFollowing));
  communityChanges.noteWritten(cmntId);
}

/** For a request that waits for approval. */
export function noteFollowRequest({ cmntId }: CommunityInfoBean): void {
  communityChanges.note(cmntId, () => ({ myJoinRequest: CommunityJoinRequestType.PENDING }));
  communityChanges.noteWritten(cmntId);
}
