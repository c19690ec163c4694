/*
 * Shows a file in another app, through the share sheet on iOS and a view intent on Android. `open`
 * first checks that the file exists, then turns a failure of `show` into false.
 */
import { File } from "expo-file-system";
import { startActivityAsync } from "expo-intent-launcher";
import { shareAsync } from "expo-sharing";
import { device } from "@/platform/device";
import { files } from "@/platform/files";
import { mimeTypeOf } from "@/platform/files/mimeType";
import type { FileViewer } from "./types";

const GRANT_READ_URI_PERMISSION = 1;

function show(path: string): Promise<unknown> {
  const uri = files.displayUri(path);
  const mimeType = mimeTypeOf(path);
  // The iOS sheet previews the file and lists the apps that open it.
  if (device.os === "ios") return shareAsync(uri, { mimeType });
  // Other Android apps cannot read this app's private files by a "file:" address, so the intent
  // carries a "content:" one, and the flag lets the receiver read it.
  return startActivityAsync("android.intent.action.VIEW", {
    data: new File(uri).contentUri,
    type: mimeType,
    flags: GRANT_READ_URI_PERMISSION,
  });
}

export const fileViewer: FileViewer = {
  async open(path) {
    if (!(await files.exists(path))) return false;
    try {
      // Awaited here so that a rejection lands in the `catch` and does not reach the caller.
      await show(path);
      return true;
    } catch {
      return false;
    }
  },
};
