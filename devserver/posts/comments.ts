import { getCommunity } from "../community/communities";
import type { Area } from "../core/area";
import { Refusal } from "../core/Refusal";
import { nextId } from "../core/state";
import { now } from "../core/time";
import { canRead, getPost } from "./posts";

export const commentOperations: Area["postLogin"] = {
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
