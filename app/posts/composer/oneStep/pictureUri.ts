/*
 * Turns a picture reference into an address for display; without a picture the result is
 * undefined.
 */
import { files } from "@/platform/files";
import { type ImageReference, imageUri } from "@/posts/model/content/imageReference";

export function pictureUri(picture: ImageReference | undefined): string | undefined {
  const uri = picture && imageUri(picture);
  return uri && files.displayUri(uri);
}
