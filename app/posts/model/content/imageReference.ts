import { getMediaURL, getPostMediaImage } from "@/core/files/mediaURL";

/**
 * A picture of a post: the download address of a stored one, a local file not uploaded yet, or a stored
 * name from which no address may be made. That name is kept so that an edit writes it back unchanged.
 */
export type ImageReference = string | { storedName: string };

export const toImageReference = (storedName: string): ImageReference =>
  getMediaURL(storedName) || { storedName };

/** What an image view can load, if anything. */
export const imageUri = (image: ImageReference) => (typeof image === "string" ? image : undefined);

export const getPostMediaImageURLList = (names: readonly string[] = []) =>
  names.map((name) => getPostMediaImage(name));

export type Upload = (localFile: string) => Promise<string>;

/** The server's name for the picture. A local file is uploaded to get one. */
export async function storedImageName(image: ImageReference, upload: Upload): Promise<string> {
  if (typeof image !== "string") return image.storedName;
  if (!image.startsWith("http")) return upload(image);
  return /name=(.*)/s.exec(image)?.[1] ?? "";
}
