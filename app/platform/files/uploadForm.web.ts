/*
 * Builds the multipart form for an upload, with the text fields first and the file last.
 */
import type { Upload } from "./disk.types";

export function uploadForm(
  { fields = {}, fieldName, fileName, mimeType }: Upload,
  content: BlobPart,
): FormData {
  const form = new FormData();
  // Keys that look like whole numbers come first, in ascending order, wherever they were written.
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  form.append(fieldName, new Blob([content], { type: mimeType }), fileName);
  return form;
}
