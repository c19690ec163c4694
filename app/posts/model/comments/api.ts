import { nextMoment } from "@/core/recordChanges";
import { getUserFirstName } from "@/core/user/currentUser";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { countComment } from "@/posts/model/postChanges";

/** A comment ready to be sent. Without an attachment its three fields are "". */
export interface NewComment {
  comment: string;
  /** The stored name of the uploaded file. */
  attachment: string;
  attachmentType: string;
  attachmentFileName: string;
}

declare module "@/core/webService/operations" {
  interface Operations {
    postComment: { body: NewComment & { postId: number | ""; userId: string }; answer: WebServiceResponse };
  }
}

/** Gives nothing unless the server took the comment. `userId` is the name shown above it. */
export async function postComment(postId: number | undefined, comment: NewComment) {
  const sentAt = nextMoment();
  const answer = await requestUnderOverlay(WebServiceURL.POST_COMMENT, {
    ...comment,
    postId: postId ?? "",
    userId: getUserFirstName(),
  });
  if (answer) countComment(postId, 1, sentAt);
  return answer;
}
