import { getMediaURL } from "@/core/files/mediaURL";
import { type LocalFile, type UploadCategory, uploadFile } from "@/core/files/upload";
import { files } from "@/platform/files";

/** A photo of a form's gallery: the server's name of a stored one, or a file just picked. */
export type FormPhoto = string | LocalFile;

export const formPhotoUri = (photo: FormPhoto) =>
  typeof photo === "string" ? getMediaURL(photo) : files.displayUri(photo.path);

/** Uploads the new photos side by side and gives all names in the list's order. Rejects if any was not stored. */
export function storeFormPhotos(photos: readonly FormPhoto[], category: UploadCategory): Promise<string[]> {
  return Promise.all(
    photos.map((photo) =>
      typeof photo === "string"
        ? photo
        : uploadFile({ ...photo, type: photo.type || "image/jpeg" }, category),
    ),
  );
}
