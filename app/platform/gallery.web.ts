/*
 * Saves a file as a browser download and notes its path on `phone`, after the same permission
 * request as on a phone.
 */
import type { Gallery } from "./gallery.types";
import { permissions } from "./permissions";
import { phone } from "./standIn/phone.web";
import { saveAsDownload } from "./standIn/saveAsDownload.web";

export const gallery: Gallery = {
  async save(path) {
    if ((await permissions.request("photoLibraryAdd")) !== "granted")
      throw new Error("No access to the photos");
    // The path is noted only after this succeeds.
    await saveAsDownload(path);
    phone.savedToGallery.push(path);
  },
};
