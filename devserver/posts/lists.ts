/*
 * Answers the requests that read posts, either as a page of a list or as a single post. The
 * operations choose and order the candidates; page and onePost then apply canRead, add the
 * community's details and convert the posts through listed. Drafts, which have the status "V", are
 * served by their own operation and kept out of the community list.
 */
import { getCommunity } from "../community/communities";
import { communityToWire } from "../community/communityToWire";
import type { MemberCall } from "../core/area";
import { pageOf, pageSizeOf } from "../core/paging";
import { found, Refusal } from "../core/Refusal";
import { canRead, newestFirst, type Post } from "./posts";
import { postToWire } from "./postToWire";

type ListField = "listCmntPosts" | "listCmntSavePosts";

const listed = (call: MemberCall, post: Post) => ({
  ...postToWire(call, post),
  isFavourite: call.member.favouritePostIds?.includes(post.postId) ?? false,
});

/** Past the last page the list is left out: that is how the app sees the end. */
function page(call: MemberCall, field: ListField, posts: Post[]) {
  const { state, member, body } = call;
  const cmntId = body.number("cmntId", 0);
  // A cmntId of 0, the default, means all communities. Filtering comes before paging, so
  // totalPages counts only what the member can read.
  const readable = posts.filter(
    (post) => (!cmntId || post.cmntId === cmntId) && canRead(state, post, member),
  );
  const { items, totalPages } = pageOf(readable, body.number("startIdx", 0), pageSizeOf(state));
  return {
    [field]: items.length > 0 ? items.map((post) => listed(call, post)) : undefined,
    totalPages,
    cmntInfo: cmntId ? communityToWire(call, getCommunity(state, cmntId)) : undefined,
  };
}

function onePost(call: MemberCall, field: ListField, post: Post) {
  const { state, member, body } = call;
  const cmntInfo = post.cmntId ? communityToWire(call, getCommunity(state, post.cmntId)) : undefined;
  // A published post that the caller cannot read gets a refusal that carries the community's
  // details. Any other unreadable post goes on to found below and is treated as missing.
  if (post.postStatus === "A" && !canRead(state, post, member)) {
    const message = "This post belongs to a private community.";
    throw new Refusal(message, { errorCode: "E0186", responseMsg: [message], cmntInfo });
  }
  found(canRead(state, post, member) ? post : undefined, "post");
  // Without a mode the call only views the post; "E" asks to edit it.
  if (body.text("mode", "V") === "E" && post.createBy !== member.email)
    throw new Refusal("Only its author can edit a post.");
  return { [field]: [listed(call, post)], totalPages: 1, cmntInfo };
}

function listCommunityPost(call: MemberCall) {
  const { state, member, body } = call;
  const published = state.posts.filter(({ postStatus }) => postStatus !== "V");
  if (body.has("uuid") || body.has("postId")) {
    // When both are sent, uuid decides and postId is ignored.
    const post = published.find(({ uuid, postId }) =>
      body.has("uuid") ? uuid === body.text("uuid") : postId === body.number("postId"),
    );
    return onePost(call, "listCmntPosts", found(post, "post"));
  }
  const isMine = body.text("createBy", "") === "me";
  const matches = newestFirst(published).filter(
    (post) =>
      (!body.has("postStatus") || post.postStatus === body.text("postStatus")) &&
      (!isMine || post.createBy === member.email) &&
      (!body.has("top") || post.top === body.number("top")),
  );
  // Sorting is stable, so posts with an equal top stay newest first. This applies to one
  // community's list, but not to the member's own posts.
  const pinnedFirst = body.has("cmntId") && !isMine;
  return page(call, "listCmntPosts", pinnedFirst ? matches.toSorted((a, b) => b.top - a.top) : matches);
}

function listCommunitySavePost(call: MemberCall) {
  const { state, body } = call;
  // Nothing here picks out the caller's drafts; canRead does that later, in page or onePost.
  const drafts = newestFirst(state.posts.filter(({ postStatus }) => postStatus === "V"));
  if (!body.has("postSaveId")) return page(call, "listCmntSavePosts", drafts);
  const draft = drafts.find(({ postId }) => postId === body.number("postSaveId"));
  return onePost(call, "listCmntSavePosts", found(draft, "draft"));
}

function getFavouritePost(call: MemberCall) {
  const ids = call.member.favouritePostIds ?? [];
  return page(
    call,
    "listCmntPosts",
    ids.flatMap((id) => call.state.posts.filter(({ postId }) => postId === id)),
  );
}

export const postLists = { listCommunityPost, listCommunitySavePost, getFavouritePost };
