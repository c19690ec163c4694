import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { managesCommunity } from "@/community/model/standing";
import { getPostActions, isOwnPost, type PostAction } from "@/posts/model/actions/postRights";
import type { PostBean } from "@/posts/model/PostBean";

export const AUTHOR_ACTIONS: readonly PostAction[] = ["Edit Post", "Delete Post"];

const sharing = (community?: CommunityInfoBean): PostAction[] =>
  !community || community.allowShare === "Y" ? ["Share"] : [];

export const myPostActions = (community?: CommunityInfoBean) => [...AUTHOR_ACTIONS, ...sharing(community)];

/** A super user may delete too, but only in a listing of one community. */
export function listingActions(post: PostBean, community?: CommunityInfoBean): readonly PostAction[] {
  if (isOwnPost(post)) return AUTHOR_ACTIONS;
  return community ? getPostActions(post, community).filter((action) => action === "Delete Post") : [];
}

/** Among a community's favourites only the role counts: a super user has no say. */
export function favouriteActions(post: PostBean, community?: CommunityInfoBean): readonly PostAction[] {
  if (isOwnPost(post)) return myPostActions(community);
  return [
    ...(managesCommunity(community) ? (["Delete Post"] as const) : []),
    ...sharing(community),
    ...getPostActions(post, community).filter((action) => action === "Report"),
  ];
}
