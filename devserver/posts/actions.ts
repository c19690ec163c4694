/*
 * Handles likes, favourites and the deletion of existing posts. The operations first pass through
 * readablePost, so a post that the caller may not see is refused before anything changes. Likes
 * are kept on the post as e-mail addresses, while favourites are kept on the member as post ids.
 */
import { canModerate, getCommunity } from "../community/communities";
import type { MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { found, Refusal } from "../core/Refusal";
import type { State } from "../core/state";
import { announce } from "./news";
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
  // Must run before the list changes: it looks for the member in the old one, so a repeated like
  // is not announced again.
  if (likeFlag && !post.likedBy.includes(member.email)) announce(call, "LIKE", post);
  // Removing before adding keeps a member in the list at most once.
  post.likedBy = post.likedBy
    .filter((email) => email !== member.email)
    .concat(likeFlag ? [member.email] : []);
  return { likes: post.likedBy.length, likeFlag };
};

const setFavourite = (isFavourite: boolean) => (call: MemberCall) => {
  const { postId } = readablePost(call);
  // Marking a favourite again moves it to the front: 1 added to [3, 1] gives [1, 3].
  const others = (call.member.favouritePostIds ?? []).filter((id) => id !== postId);
  call.member.favouritePostIds = isFavourite ? [postId, ...others] : others;
  return {};
};

/**
 * Ids in members' favourites are left behind; getFavouritePost finds no post for them and passes
 * over them.
 */
export function removePost(state: State, { postId }: Post) {
  state.posts = state.posts.filter((post) => post.postId !== postId);
  state.postComments = state.postComments.filter((comment) => comment.postId !== postId);
}

function deleteCmntPost(call: MemberCall) {
  const { state, member, body } = call;
  const post = readablePost(call);
  if (post.createBy !== member.email) {
    if (!canModerate(state, post.cmntId, member)) throw new Refusal("You may not delete this post.");
    // Read without a default, and only when a moderator deletes someone else's post. The text is
    // not stored.
    body.text("remark");
  }
  removePost(state, post);
  return {};
}

/** What a member can do to a post without writing anything. */
export const postActions = {
  likePost: setLiked(true),
  unLikePostCommunity: setLiked(false),
  setFavouritePost: setFavourite(true),
  removeFavouritePost: setFavourite(false),
  deleteCmntPost,
  listUsersLikePost: (call: MemberCall) => ({
    listUsersLikePost: readablePost(call).likedBy.map((email) => {
      // A liker who is no longer found stays in the list, without a name or avatar.
      const liker = findMember(call.state, email);
      return { userId: email, displayName: liker?.name, avatar: liker?.avatar };
    }),
  }),
};
