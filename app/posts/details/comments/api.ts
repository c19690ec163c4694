/*
 * Reads, changes and deletes the comments of a post on the server. Reading turns the answer into a
 * `CommentPage`, while an accepted change or deletion is also noted in the post's local changes. A
 * refused one leaves those untouched and gives its falsy answer to the caller.
 */
import { readList, type ServerList, type ServerNumber } from "@/core/json";
import { number } from "@/core/readFields";
import { nextMoment } from "@/core/recordChanges";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { requestForScreen } from "@/core/webService/requestForScreen";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { type CommentBean, mapCommentBean, type ServerComment } from "@/posts/details/CommentBean";
import { commentChanges, countComment } from "@/posts/model/postChanges";
import type { CommentPage } from "./CommentSource";

/**
 * Merges these three operations into the shared interface, next to those that other modules
 * declare.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    retrieveComment: {
      body: { postId: number; startIdx: number };
      answer: { searchList?: ServerList<ServerComment>; totalPages?: ServerNumber };
    };
    modifyComment: {
      body: {
        commentId: number | string;
        comment: string;
        attachment: string;
        attachmentType: string;
        /** Only for an event's comment. */
        attachmentFileName?: string;
      };
      answer: WebServiceResponse;
    };
    deleteComment: { body: { commentId: number | string }; answer: WebServiceResponse };
  }
}

/**
 * A missing list stays undefined instead of becoming an empty one, because `toListPage` treats the
 * two differently.
 */
export async function getPostComments(postId: number, startIdx: number): Promise<CommentPage | undefined> {
  const answer = await requestForScreen(WebServiceURL.RETRIEVE_COMMENT, { postId, startIdx });
  return (
    answer && {
      comments: readList(answer.searchList)?.map(mapCommentBean),
      totalPages: number(answer.totalPages),
    }
  );
}

export async function modifyComment(
  postId: number | undefined,
  { commentId = "", comment = "", attachment = "", attachmentType = "" }: CommentBean,
) {
  // The attachment fields are sent along with the new text, and absent ones go out as empty
  // strings.
  const body = { attachment, attachmentType, comment, commentId };
  const answer = await checkedRequest(WebServiceURL.MODIFY_COMMENT, body);
  if (answer) commentChanges.noteWritten(postId);
  return answer;
}

export async function deleteComment(postId: number | undefined, commentId: number | string) {
  // Taken before the request, so that the count is dated by the sending and not by the answer.
  const sentAt = nextMoment();
  const answer = await checkedRequest(WebServiceURL.DELETE_COMMENT, { commentId });
  if (answer) countComment(postId, -1, sentAt);
  return answer;
}
