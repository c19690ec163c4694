import type { PickedFile } from "@/platform/pickers/types";

/** The attachment that waits in a comment bar. */
export interface CommentMedia {
  fileName: string;
  /** In bytes; 0 when unknown. */
  fileSize: number;
  mimeType: string;
  /** The file's app path; "" for no attachment. */
  uri: string;
}

export const NO_COMMENT_MEDIA: CommentMedia = { fileName: "", fileSize: 0, mimeType: "", uri: "" };

export const toCommentMedia = ({ fileName, fileSize, type, path }: PickedFile): CommentMedia => ({
  fileName,
  fileSize,
  mimeType: type,
  uri: path,
});

const UNITS = ["KB", "MB", "GB", "TB"];

/** "999 Bytes" or "1.5 MB", in units of 1000; "" for an unknown size. */
export function fileSizeText(bytes: number): string {
  if (bytes < 1000) return bytes > 0 ? `${bytes} Bytes` : "";
  const power = Math.min(Math.floor(Math.log10(bytes) / 3), UNITS.length);
  return `${(bytes / 1000 ** power).toFixed(1)} ${UNITS[power - 1]}`;
}
