/*
 * Packs and unpacks with a native library that works on the system's paths, so app paths are
 * translated on the way in.
 */
import {
  isPasswordProtected,
  listContents,
  unzip,
  unzipWithPassword,
  zipWithPassword,
} from "react-native-zip-archive";
import { files } from "@/platform/files";
import { containedPath, parentOf } from "@/platform/files/appPath";
import type { Zip } from "./types";

const systemPath = (path: string) =>
  decodeURIComponent(files.displayUri(containedPath(path)).replace(/^file:\/\//, ""));

export const zip: Zip = {
  async pack(folder, zipPath, password) {
    // An existing zip would be added to, not replaced.
    await files.remove(zipPath);
    await files.makeDir(parentOf(zipPath));
    await zipWithPassword(systemPath(folder), systemPath(zipPath), password, "AES-256");
  },
  async unpack(zipPath, folder, password = "") {
    const [source, target] = [systemPath(zipPath), systemPath(folder)];
    // Called for its throw alone. All names are checked before the folder is made, so a refused
    // zip leaves nothing behind.
    for (const entry of await listContents(source)) containedPath(`${folder}/${entry.path}`);
    await files.makeDir(folder);
    if (await isPasswordProtected(source)) await unzipWithPassword(source, target, password);
    else await unzip(source, target);
  },
};
