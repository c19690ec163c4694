/*
 * Asks for permission to add photos, then hands the library a displayable address for the checked
 * app path.
 */
import { saveToLibraryAsync } from "expo-media-library/legacy";
import { files } from "@/platform/files";
import { containedPath } from "@/platform/files/appPath";
import { permissions } from "@/platform/permissions";
import type { Gallery } from "./types";

export const gallery: Gallery = {
  async save(path) {
    // Any answer but "granted" rejects, so a caller that gets no error knows that the save went
    // through.
    if ((await permissions.request("photoLibraryAdd")) !== "granted")
      throw new Error("No access to the photos");
    // Unlike `Asset.create`, this needs no right to read the library.
    await saveToLibraryAsync(files.displayUri(containedPath(path)));
  },
};
