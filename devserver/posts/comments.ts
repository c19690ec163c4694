import { getCommunity } from "../community/communities";
import type { Area, MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { pageOf } from "../core/paging";
import { found, Refusal } from "../core/Refusal";
import { nextId, type State } from "../core/state";
import { now } from "../core/time";
import { readablePost } from "./actions";
import { canRead, getPost, newestFirst, type PostComment } from "./posts";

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

function ownComment({ state, member, body }: MemberCall): PostComment {
  const comment = found(
    state.postComments.find(({ id }) => id === body.number("commentId")),
    "comment",
  );
  if (comment.createBy !== member.email) throw new Refusal("Only its author can change a comment.");
  return comment;
}

export const commentOperations: Area["postLogin"] = {
  retrieveComment(call) {
    const { state, body } = call;
    const { postId } = readablePost(call);
    const comments = newestFirst(state.postComments.filter((comment) => comment.postId === postId));
    const { items, totalPages } = pageOf(comments, body.number("startIdx", 0));
    return { searchList: items.map((comment) => commentToWire(state, comment)), totalPages };
  },

  modifyComment(call) {
    const comment = ownComment(call);
    const text = call.body.text("comment", "");
    if (!text && !comment.attachment) throw new Refusal("A comment needs a text or an attachment.");
    Object.assign(comment, { text, edited: true });
    return {};
  },

  deleteComment(call) {
    const comment = ownComment(call);
    call.state.postComments = call.state.postComments.filter((other) => other !== comment);
    return {};
  },

  async postComment({ server, state, member, body }) {
    const post = getPost(state, body.number("postId"));
    if (post.postStatus !== "A" || !canRead(state, post, member))
      throw new Refusal("You cannot comment on this post.");
    if (getCommunity(state, post.cmntId).allowComment !== "Y")
      throw new Refusal("This community does not allow comments.");

    const text = body.text("comment", "");
    const attachment = body.text("attachment", "");
    if (!text && !attachment) throw new Refusal("A comment needs a text or an attachment.");
    if (attachment && !(await server.files.read(attachment)))
      throw new Refusal("The attachment has not been uploaded.");

    state.postComments.push({
      id: nextId(state),
      postId: post.postId,
      createBy: member.email,
      createDt: now(),
      text,
      userId: body.text("userId", ""),
      attachment,
      attachmentType: body.text("attachmentType", ""),
      attachmentFileName: body.text("attachmentFileName", ""),
    });
    return {};
  },
};
