/*
 * Packs and unpacks zips in memory with a script library that is loaded on first use. `pack` walks
 * the folder and writes one finished file; `unpack` checks all names first and then writes entry
 * by entry. The whole zip has to fit in memory either way.
 */
import type { ZipWriter } from "@zip.js/zip.js";
import { files } from "@/platform/files";
import { containedPath } from "@/platform/files/appPath";
import type { Zip } from "./types";

// Large, and only backups need it.
const loadLibrary = () => import("@zip.js/zip.js");

/**
 * `prefix` grows with each level: "", then "Chat/", then "Chat/room/", which gives the entry
 * "Chat/room/picture.jpg". An empty folder adds no entry and so is lost.
 */
async function addFolder(writer: ZipWriter<Uint8Array>, folder: string, prefix: string): Promise<void> {
  const { Uint8ArrayReader } = await loadLibrary();
  for (const { name, path, isDirectory } of await files.list(folder)) {
    if (isDirectory) await addFolder(writer, path, `${prefix}${name}/`);
    else await writer.add(prefix + name, new Uint8ArrayReader(await files.readBytes(path)));
  }
}

export const zip: Zip = {
  async pack(folder, zipPath, password) {
    if (!(await files.exists(folder))) throw new Error(`No such folder: ${folder}`);
    const { Uint8ArrayWriter, ZipWriter } = await loadLibrary();
    const writer = new ZipWriter(new Uint8ArrayWriter(), { password, useWebWorkers: false });
    await addFolder(writer, folder, "");
    // `close` completes the zip and returns its bytes. A failure before that leaves `zipPath`
    // untouched.
    await files.writeBytes(zipPath, await writer.close());
  },
  async unpack(zipPath, folder, password) {
    const { Uint8ArrayReader, Uint8ArrayWriter, ZipReader } = await loadLibrary();
    const source = new Uint8ArrayReader(await files.readBytes(zipPath));
    const entries = await new ZipReader(source, { password, useWebWorkers: false }).getEntries();
    // A loop of its own, so that a bad name in the last entry still stops the first from being
    // written.
    for (const { filename } of entries) containedPath(`${folder}/${filename}`);
    await files.makeDir(folder);
    // `checkSignature` rejects an entry whose contents are damaged. Entries written before it stay
    // in the folder.
    for (const entry of entries) {
      const path = `${folder}/${entry.filename}`;
      if (entry.directory) await files.makeDir(path);
      else
        await files.writeBytes(path, await entry.getData(new Uint8ArrayWriter(), { checkSignature: true }));
    }
  },
};
