/*
 * Lists, adds and deletes the comments of events. Reading and posting first resolve the event
 * through `visibleEvent`, while deleting starts from the comment and searches all events.
 */
import type { MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { pageOf, pageSizeOf } from "../core/paging";
import { Refusal } from "../core/Refusal";
import { ownComment, readNewComment } from "../posts/comments";
import { newestFirst } from "../posts/posts";
import { eventToWire, visibleEvent } from "./events";

export const commentOperations = {
  retrieveEventComment(call: MemberCall) {
    const { state, body } = call;
    const event = visibleEvent(call);
    // `startIdx` is used as a page number, not an offset: with pages of 10, 2 gives the eleventh
    // to twentieth newest comments, and the default 0 means the first page.
    const { items, totalPages } = pageOf(
      newestFirst(event.comments),
      body.number("startIdx", 0),
      pageSizeOf(state),
    );
    const commentList = items.map(({ id, text, createBy, edited = false, ...fields }) => {
      const author = findMember(state, createBy);
      return {
        ...fields,
        commentId: id,
        comment: text,
        createdBy: createBy,
        userId: author?.name,
        avatar: author?.avatar,
        isEdited: edited,
      };
    });
    return { commentList, totalPages, event: eventToWire(call, event) };
  },

  async postEventComment(call: MemberCall) {
    const event = visibleEvent(call);
    if (!event.allowComment) throw new Refusal("This event does not allow comments.");
    event.comments.push(await readNewComment(call));
    return {};
  },

  deleteEventComment(call: MemberCall) {
    const { events } = call.state;
    const comment = ownComment(
      call,
      events.flatMap(({ comments }) => comments),
    );
    // Compares by identity, so `ownComment` has to return the very object from the list, not a
    // copy.
    for (const event of events) event.comments = event.comments.filter((other) => other !== comment);
    return {};
  },
};
