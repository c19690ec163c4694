import { getThumbnailAsync } from "expo-video-thumbnails";
import { files } from "@/platform/files";
import type { StoredImage } from "@/platform/images/types";

/** The first frame of the video at an app path or web address, as a JPEG in the cache. */
export async function videoStill(source: string): Promise<StoredImage> {
  const { uri, width, height } = await getThumbnailAsync(files.displayUri(source), { quality: 0.8 });
  return { path: await files.importUri(uri, "still.jpg"), width, height };
}
