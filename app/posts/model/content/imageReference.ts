import { getMediaURL, getPostMediaImage } from "@/core/files/mediaURL";
import { encodeUriPart } from "@/platform/support/encodeUriPart";

/**
 * A picture of a post: the download address of a stored one, a local file not uploaded yet, or a stored
 * name that an address would change. That name is kept so that an edit writes it back unchanged.
 */
export type ImageReference = string | { storedName: string };

export const toImageReference = (storedName: string): ImageReference =>
  getMediaURL(storedName) || { storedName };

/** What an image view can load, if anything. */
export const imageUri = (image: ImageReference): string | undefined =>
  (typeof image === "string" ? image : getPostMediaImage(encodeUriPart(image.storedName))) || undefined;

export type Upload = (localFile: string) => Promise<string>;

/** The server's name for the picture. A local file is uploaded to get one. */
export async function storedImageName(image: ImageReference, upload: Upload): Promise<string> {
  if (typeof image !== "string") return image.storedName;
  if (!image.startsWith("http")) return upload(image);
  return /name=(.*)/s.exec(image)?.[1] ?? "";
}
