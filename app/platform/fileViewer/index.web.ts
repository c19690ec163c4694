/*
 * Opens a file by giving it to the browser as a download, and keeps its path in
 * `phone.openedFiles`. False means that the file does not exist; a failed download rejects.
 */
import { files } from "@/platform/files";
import { phone } from "@/platform/standIn/phone.web";
import { saveAsDownload } from "@/platform/standIn/saveAsDownload.web";
import type { FileViewer } from "./types";

export const fileViewer: FileViewer = {
  async open(path) {
    if (!(await files.exists(path))) return false;
    await saveAsDownload(path);
    phone.openedFiles.push(path);
    return true;
  },
};
