import { files } from "@/platform/files";
import { nameOf } from "@/platform/files/appPath";

const KEEP_ADDRESS_MS = 60_000;

/** Hands a stored file to the browser's downloads: the nearest thing to another app. */
export async function saveAsDownload(path: string): Promise<void> {
  const bytes = await files.readBytes(path);
  if (typeof document === "undefined") return;
  const href = URL.createObjectURL(new Blob([bytes], { type: "application/octet-stream" }));
  Object.assign(document.createElement("a"), { href, download: nameOf(path) }).click();
  setTimeout(() => URL.revokeObjectURL(href), KEEP_ADDRESS_MS);
}
