/*
 * Saves a file to the phone's photo library, once the permission is granted and the path is found
 * to be the app's own.
 */
import { saveToLibraryAsync } from "expo-media-library/legacy";
import { containedPath } from "./fileSystem/appPath";
import { files } from "./files";
import type { Gallery } from "./gallery.types";
import { permissions } from "./permissions";

export const gallery: Gallery = {
  async save(path) {
    // Asked before the path is looked at, so a refusal is the error that the caller sees first.
    if ((await permissions.request("photoLibraryAdd")) !== "granted")
      throw new Error("No access to the photos");
    // Unlike `Asset.create`, this needs no right to read the library.
    await saveToLibraryAsync(files.displayUri(containedPath(path)));
  },
};
