/*
 * Turns a save to the gallery into a browser download, behind the permission request, and records
 * it on `phone`.
 */
import { permissions } from "@/platform/permissions";
import { phone } from "@/platform/standIn/phone.web";
import { saveAsDownload } from "@/platform/standIn/saveAsDownload.web";
import type { Gallery } from "./types";

export const gallery: Gallery = {
  async save(path) {
    if ((await permissions.request("photoLibraryAdd")) !== "granted")
      throw new Error("No access to the photos");
    // When this rejects, nothing is recorded.
    await saveAsDownload(path);
    phone.savedToGallery.push(path);
  },
};
