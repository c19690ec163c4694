import { showAlert } from "@/core/alerts";
import { logFailure } from "@/core/debugLog";
import { getMediaURL } from "@/core/files/mediaURL";
import { type LocalFile, type UploadCategory, uploadFile } from "@/core/files/upload";
import { withLoadingOverlay } from "@/core/loadingOverlay";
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

/**
 * Stores a form's photos and then calls `send` with their names, all under the overlay. A photo that was
 * not stored stops the save with an alert. Says whether `send` gave an answer.
 */
export async function saveWithPhotos(
  photos: readonly FormPhoto[],
  category: UploadCategory,
  send: (names: string[]) => Promise<object | undefined>,
): Promise<boolean> {
  try {
    return Boolean(await withLoadingOverlay(async () => send(await storeFormPhotos(photos, category))));
  } catch (error) {
    logFailure("form photo", error);
    showAlert("Encounter error, please try again later.");
    return false;
  }
}
