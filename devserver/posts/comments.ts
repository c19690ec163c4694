/*
 * Lists, adds, changes and deletes comments. A new comment is checked and built by readNewComment,
 * then stored with its post's id and announced. Changes and deletions go through ownComment, which
 * admits only the comment's author. commentToWire turns a stored comment into the fields that are
 * sent.
 */
import { getCommunity } from "../community/communities";
import type { Area, MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { pageOf, pageSizeOf } from "../core/paging";
import { found, Refusal } from "../core/Refusal";
import { nextId, type State } from "../core/state";
import { now } from "../core/time";
import { readablePost } from "./actions";
import { announce } from "./news";
import { canRead, getPost, newestFirst, type PostComment } from "./posts";

/**
 * An empty userId gives way to the author's name, and edited is sent as the text "true" or
 * "false".
 */
function commentToWire(state: State, { id, text, userId, edited, ...fields }: PostComment) {
  const author = findMember(state, fields.createBy);
  return {
    ...fields,
    commentId: id,
    comment: text,
    userId: userId || author?.name,
    avatar: author?.avatar,
    edited: String(edited ?? false),
  };
}

/** The comment that the call names, among those given. */
export function ownComment<Comment extends Omit<PostComment, "postId">>(
  { member, body }: MemberCall,
  comments: Comment[],
): Comment {
  // The search covers just the list passed in, so the caller decides which comments can be
  // reached. The result is the stored object itself, not a copy.
  const comment = found(
    comments.find(({ id }) => id === body.number("commentId")),
    "comment",
  );
  if (comment.createBy !== member.email) throw new Refusal("Only its author can change a comment.");
  return comment;
}

export async function readNewComment({ server, state, member, body }: MemberCall) {
  const text = body.text("comment", "");
  const attachment = body.text("attachment", "");
  if (!text && !attachment) throw new Refusal("A comment needs a text or an attachment.");
  // The id is taken after this check, so a refused comment does not use one up.
  if (attachment && !(await server.files.read(attachment)))
    throw new Refusal("The attachment has not been uploaded.");
  return {
    id: nextId(state),
    createBy: member.email,
    createDt: now(),
    text,
    attachment,
    attachmentType: body.text("attachmentType", ""),
    attachmentFileName: body.text("attachmentFileName", ""),
  };
}

export const commentOperations: Area["postLogin"] = {
  retrieveComment(call) {
    const { state, body } = call;
    const { postId } = readablePost(call);
    const comments = newestFirst(state.postComments.filter((comment) => comment.postId === postId));
    const { items, totalPages } = pageOf(comments, body.number("startIdx", 0), pageSizeOf(state));
    return { searchList: items.map((comment) => commentToWire(state, comment)), totalPages };
  },

  modifyComment(call) {
    const { postComments, events } = call.state;
    // The joined array is new but holds the stored objects, so the assignment below changes the
    // comment of a post or an event in place.
    const comment = ownComment(call, [...postComments, ...events.flatMap(({ comments }) => comments)]);
    const text = call.body.text("comment", "");
    // The text may be emptied only while an attachment remains.
    if (!text && !comment.attachment) throw new Refusal("A comment needs a text or an attachment.");
    Object.assign(comment, { text, edited: true });
    return {};
  },

  deleteComment(call) {
    const comment = ownComment(call, call.state.postComments);
    // Compares the object itself. Only post comments are searched here, so an event's comment
    // cannot be deleted this way.
    call.state.postComments = call.state.postComments.filter((other) => other !== comment);
    return {};
  },

  async postComment(call) {
    const { state, member, body } = call;
    const post = getPost(state, body.number("postId"));
    // An unpublished post and an unreadable one get the same refusal. These checks come before the
    // wait for the attachment.
    if (post.postStatus !== "A" || !canRead(state, post, member))
      throw new Refusal("You cannot comment on this post.");
    if (getCommunity(state, post.cmntId).allowComment !== "Y")
      throw new Refusal("This community does not allow comments.");

    const comment = await readNewComment(call);
    // The array is looked up after the wait, so the comment is not lost if deleteComment has
    // replaced the array meanwhile.
    state.postComments.push({ ...comment, postId: post.postId, userId: body.text("userId", "") });
    announce(call, "POST_COMMENT", post);
    return {};
  },
};
