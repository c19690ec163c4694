import type { Nullable } from "@/core/pickFields";
import { asItCame, id, type Readers, readFields, text } from "@/core/readFields";

interface CommentFields {
  appName: string;
  /** The attachment's stored name, or "". */
  attachment: string;
  attachmentFileName: string;
  attachmentType: string;
  avatar: string;
  /** May hold markup. */
  comment: string;
  commentId: number | string;
  /** The author's e-mail address. */
  createBy: string;
  createDt: string;
  glide: unknown;
  postId: number | string;
  retrieveAll: unknown;
  /** The author's display name, despite the name. */
  userId: string;
}

export interface CommentBean extends Partial<CommentFields> {
  edited: boolean;
}

export type ServerComment = Nullable<CommentFields> & { edited?: unknown };

// biome-ignore format: a table reads better in rows
const commentFields: Readers<CommentFields> = {
  appName: text, attachment: text, attachmentFileName: text, attachmentType: text, avatar: text, comment: text,
  commentId: id, createBy: text, createDt: text, glide: asItCame, postId: id, retrieveAll: asItCame, userId: text,
};

export const mapCommentBean = (comment: ServerComment): CommentBean => ({
  ...readFields(comment, commentFields),
  edited: String(comment.edited) === "true",
});
