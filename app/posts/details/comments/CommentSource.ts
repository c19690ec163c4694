import type { Purpose } from "@/components/lists/Page";
import type { UploadCategory } from "@/core/files/upload";
import type { CommentBean } from "@/posts/details/CommentBean";
import type { NewComment } from "@/posts/model/comments/api";

export interface CommentPage {
  /** Newest first. */
  comments?: readonly CommentBean[];
  totalPages?: number;
}

/**
 * What a thread's host supplies. Each call gives something only when the server accepted it, and has
 * alerted a refusal itself. It need not be memoised.
 */
export interface CommentSource {
  /** Starts the keys of the rows. */
  keyPrefix: string;
  category: UploadCategory;
  /** Shown when an attachment was not stored, in place of the upload's own message. */
  uploadFailure?: string;
  /** The first page is 0, the following ones 2, 3 and so on. */
  loadPage(startIdx: number, purpose?: Purpose): Promise<CommentPage | undefined>;
  /** Runs under the loading overlay. */
  post(comment: NewComment): Promise<unknown>;
  /** Gets a copy that holds the new text. */
  modify(comment: CommentBean): Promise<unknown>;
  remove(commentId: number | string): Promise<unknown>;
  report(comment: CommentBean): void;
  /** A comment was posted or deleted. */
  onChanged?(): void;
}
