/*
 * Adapts an event's comments to the CommentSource that the shared comment thread works with. A
 * loaded page carries the event too, which is handed to the host through onEvent before the
 * comments are returned. Posting and deleting go through `noting`, which marks the event as
 * written once an answer is in; an edit leaves the number of comments as it was and skips that
 * step. Pages are read by the id the screen was opened with, while a new comment is sent under the
 * id of the loaded event.
 */
import { askForReportReason, thankForReport } from "@/components/dialogs/askToReport";
import { FileUploadServletCateogry } from "@/core/files/upload";
import { translate } from "@/core/i18n/translate";
import { readList, type ServerList, type ServerNumber } from "@/core/json";
import type { Nullable } from "@/core/pickFields";
import { number } from "@/core/readFields";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest, requestUnderOverlay } from "@/core/webService/checkedRequest";
import { requestForScreen } from "@/core/webService/requestForScreen";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { eventOf } from "@/events/api";
import type { EventBean, EventId, ServerEvent } from "@/events/EventBean";
import { eventChanges } from "@/events/eventChanges";
import { type CommentBean, mapCommentBean, type ServerComment } from "@/posts/details/CommentBean";
import type { CommentSource } from "@/posts/details/comments/CommentSource";
import type { NewComment } from "@/posts/model/comments/api";

type EventComment = ServerComment & Nullable<{ createdBy: string; isEdited: boolean }>;

/**
 * Merges these entries into the module's own Operations interface. They are types alone and leave
 * nothing at run time.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    retrieveEventComment: {
      body: { action: "V"; eventId: EventId; startIdx: number; init: boolean };
      answer: {
        commentList?: ServerList<EventComment>;
        totalPages?: ServerNumber;
        event?: ServerEvent | null;
      };
    };
    postEventComment: { body: NewComment & { eventId: EventId }; answer: WebServiceResponse };
    deleteEventComment: { body: { commentId: string }; answer: WebServiceResponse };
  }
}

interface EventCommentHost {
  /** As the screen was opened with it. */
  eventId: EventId;
  /** As the server last described it. */
  event: EventBean | undefined;
  /** A page of comments brings the event along. Called without one when it must be asked for. */
  onEvent(event?: EventBean): void;
}

/**
 * This answer names the author `createdBy`, so the value is copied to `createBy` before the shared
 * mapping. A null or missing isEdited counts as not edited.
 */
const mapEventComment = (comment: EventComment): CommentBean => ({
  ...mapCommentBean({ ...comment, createBy: comment.createdBy }),
  edited: Boolean(comment.isEdited),
});

/** An event's record counts its comments. */
async function noting<Answer>(eventId: EventId, pending: Promise<Answer | undefined>) {
  // Without an answer nothing is noted and the caller gets the same empty result; a rejection also
  // passes on unnoted.
  const answer = await pending;
  if (answer) eventChanges.noteWritten(eventId);
  return answer;
}

export const eventCommentSource = ({ eventId, event, onEvent }: EventCommentHost): CommentSource => ({
  keyPrefix: "EVENTDETAILSCMTLIST_",
  category: FileUploadServletCateogry.EVENT_COMMENT_ATTACHMENT,
  uploadFailure: translate("Failed to attach media in comment"),
  // `init` is true for the purpose "arriving" alone; a retry, for one, sends false.
  async loadPage(startIdx, purpose) {
    const answer = await requestForScreen(WebServiceURL.RETRIEVE_EVENT_COMMENT, {
      action: "V",
      eventId,
      startIdx,
      init: purpose === "arriving",
    });
    // Leaves before onEvent, so a load without an answer keeps the event that the host already
    // has.
    if (!answer) return undefined;
    // Not awaited, so the comments don't wait for the host. When eventOf yields null or undefined,
    // the handler in useEventDetails asks for the event in a request of its own.
    onEvent(eventOf(answer, eventId));
    return {
      comments: readList(answer.commentList)?.map(mapEventComment),
      totalPages: number(answer.totalPages),
    };
  },
  // The note goes under the screen's id, though the request carries the loaded event's.
  post: (comment) =>
    noting(
      eventId,
      requestUnderOverlay(WebServiceURL.POST_EVENT_COMMENT, { ...comment, eventId: event?.eventId ?? "" }),
    ),
  // Undefined fields are sent as empty strings. The id becomes a number, "12" turning into 12, and
  // a missing one is caught first because Number(undefined) is NaN.
  modify: ({ commentId, comment = "", attachment = "", attachmentType = "", attachmentFileName = "" }) =>
    checkedRequest(WebServiceURL.MODIFY_COMMENT, {
      commentId: commentId === undefined ? "" : Number(commentId),
      comment,
      attachment,
      attachmentType,
      attachmentFileName,
    }),
  remove: (commentId) =>
    noting(eventId, checkedRequest(WebServiceURL.DELETE_EVENT_COMMENT, { commentId: String(commentId) })),
  // The server's reports have no type for an event's comment, so nothing is sent.
  report: () => askForReportReason((_, close) => thankForReport(close)),
  onChanged: () => onEvent(),
});
