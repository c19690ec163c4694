/*
 * Hands a stored file over as a browser download. A missing file gives false, and nothing is
 * recorded.
 */
import { files } from "./files";
import type { FileViewer } from "./fileViewer.types";
import { phone } from "./standIn/phone.web";
import { saveAsDownload } from "./standIn/saveAsDownload.web";

export const fileViewer: FileViewer = {
  async open(path) {
    if (!(await files.exists(path))) return false;
    await saveAsDownload(path);
    // Reached only once the download has been handed over, so a failure leaves no entry.
    phone.openedFiles.push(path);
    return true;
  },
};
