import { Image } from "expo-image";

/** Discards the copies that the picture views keep of what they have shown, in the memory and on the disk. */
export async function clearPictureCache(): Promise<void> {
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);
}
