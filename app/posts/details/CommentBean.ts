import { allFieldsOf, type Nullable, pickFields } from "@/core/pickFields";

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
const commentFields = allFieldsOf<CommentFields>()([
  "appName", "attachment", "attachmentFileName", "attachmentType", "avatar", "comment", "commentId",
  "createBy", "createDt", "glide", "postId", "retrieveAll", "userId",
]);

export const mapCommentBean = (comment: ServerComment): CommentBean => ({
  ...pickFields<CommentFields>(comment, commentFields),
  edited: comment.edited === "true",
});
