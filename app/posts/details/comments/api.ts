import { readList, type ServerList, type ServerNumber } from "@/core/json";
import { number } from "@/core/readFields";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { type CommentBean, mapCommentBean, type ServerComment } from "@/posts/details/CommentBean";
import type { CommentPage } from "./CommentSource";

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

export async function getPostComments(postId: number, startIdx: number): Promise<CommentPage | undefined> {
  const answer = await checkedRequest(WebServiceURL.RETRIEVE_COMMENT, { postId, startIdx });
  return (
    answer && {
      comments: readList(answer.searchList)?.map(mapCommentBean),
      totalPages: number(answer.totalPages),
    }
  );
}

export const modifyComment = ({
  commentId = "",
  comment = "",
  attachment = "",
  attachmentType = "",
}: CommentBean) =>
  checkedRequest(WebServiceURL.MODIFY_COMMENT, { attachment, attachmentType, comment, commentId });

export const deleteComment = (commentId: number | string) =>
  checkedRequest(WebServiceURL.DELETE_COMMENT, { commentId });
