/*
 * Turns a stored post into the answer that one viewer gets, by joining it with its author, its
 * community and its comments from the state. The like and comment counts are derived at each call
 * rather than stored. A missing author leaves the name and avatar undefined.
 */
import { getCommunity } from "../community/communities";
import { communityToWire, type Viewer } from "../community/communityToWire";
import { findMember } from "../core/members";
import { withOrigin } from "../pages/demoPages";
import type { Post } from "./posts";

/** A post as every answer carries it, with the viewer's like and role. */
export function postToWire(viewer: Viewer, post: Post) {
  // A draft without a community has cmntId 0, which skips the lookup and leaves the community
  // fields undefined. viewedBy is taken out so that the spread below does not send it.
  const { server, state, member } = viewer;
  const { postId, likedBy, viewedBy: _, ...fields } = withOrigin(post, server.origin);
  const author = findMember(state, post.createBy);
  const communityInfo = post.cmntId ? communityToWire(viewer, getCommunity(state, post.cmntId)) : undefined;
  const { cmntTitle, postApproval, postApprovalAdmin, role, breadcrumbs, breadcrumbList } =
    communityInfo ?? {};

  return {
    ...fields,
    cmntId: communityInfo?.cmntId,
    ...(post.postStatus === "V" ? { postSaveId: postId } : { postId }),
    // A blank is how the server says "never edited".
    modifyDt: post.modifyDt ?? " ",
    displayName: author?.name,
    avatar: author?.avatar,
    likes: likedBy.length,
    likeFlag: likedBy.includes(member.email),
    commentsCount: state.postComments.filter((comment) => comment.postId === postId).length,
    communityInfo,
    cmntTitle,
    postApproval,
    postApprovalAdmin,
    role,
    breadcrumb: breadcrumbs?.join(" / "),
    breadcrumbList,
  };
}
