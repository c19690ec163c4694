import { canModerate, getCommunity } from "../community/communities";
import type { MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { found, Refusal } from "../core/Refusal";
import type { State } from "../core/state";
import { canRead, getPost, type Post } from "./posts";

declare module "../core/members" {
  interface Member {
    /** The latest first. */
    favouritePostIds?: number[];
  }
}

/** The post that the call names, when the caller may see it. */
export function readablePost({ state, member, body }: MemberCall): Post {
  const post = getPost(state, body.number("postId"));
  return found(canRead(state, post, member) ? post : undefined, "post");
}

const setLiked = (likeFlag: boolean) => (call: MemberCall) => {
  const { state, member } = call;
  const post = readablePost(call);
  if (getCommunity(state, post.cmntId).allowLike !== "Y")
    throw new Refusal("This community does not allow likes.");
  post.likedBy = post.likedBy
    .filter((email) => email !== member.email)
    .concat(likeFlag ? [member.email] : []);
  return { likes: post.likedBy.length, likeFlag };
};

const setFavourite = (isFavourite: boolean) => (call: MemberCall) => {
  const { postId } = readablePost(call);
  const others = (call.member.favouritePostIds ?? []).filter((id) => id !== postId);
  call.member.favouritePostIds = isFavourite ? [postId, ...others] : others;
  return {};
};

export function removePost(state: State, { postId }: Post) {
  state.posts = state.posts.filter((post) => post.postId !== postId);
  state.postComments = state.postComments.filter((comment) => comment.postId !== postId);
}

function deleteCmntPost(call: MemberCall) {
  const { state, member, body } = call;
  const post = readablePost(call);
  if (post.createBy !== member.email) {
    if (!canModerate(state, post.cmntId, member)) throw new Refusal("You may not delete this post.");
    body.text("remark");
  }
  removePost(state, post);
  return {};
}

/** A moderator's verdict on a pending post. It leaves the content as it is. */
function modifyCmntPost(call: MemberCall) {
  const { state, member, body } = call;
  const post = readablePost(call);
  if (!canModerate(state, post.cmntId, member))
    throw new Refusal("Only a moderator can approve or reject a post.");
  if (post.postStatus !== "P") throw new Refusal("This post is no longer waiting for approval.");
  const postStatus = body.oneOf("postStatus", ["A", "R"]);
  Object.assign(post, { postStatus, remark: postStatus === "R" ? body.text("remark") : "" });
  return {};
}

/** A draft is deleted by saving it with the status "X". */
function savePost({ state, member, body }: MemberCall) {
  body.oneOf("postStatus", ["X"]);
  const draft = getPost(state, body.number("postSaveId"));
  const isOwnDraft = draft.postStatus === "V" && draft.createBy === member.email;
  removePost(state, found(isOwnDraft ? draft : undefined, "draft"));
  return {};
}

/** What a member can do to a post without writing anything. */
export const postActions = {
  likePost: setLiked(true),
  unLikePostCommunity: setLiked(false),
  setFavouritePost: setFavourite(true),
  removeFavouritePost: setFavourite(false),
  deleteCmntPost,
  modifyCmntPost,
  savePost,
  listUsersLikePost: (call: MemberCall) => ({
    listUsersLikePost: readablePost(call).likedBy.map((email) => {
      const liker = findMember(call.state, email);
      return { userId: email, displayName: liker?.name, avatar: liker?.avatar };
    }),
  }),
};
