/*
 * Packs, lists and unpacks zip archives held whole in memory, each call reading or writing the
 * archive's file anew.
 */
import { mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { Uint8ArrayReader, Uint8ArrayWriter, ZipReader, ZipWriter } from "@zip.js/zip.js";

const INLINE = { useWebWorkers: false };

/**
 * Names can be listed without the password; it is needed only when an encrypted entry's data is
 * read.
 */
const entriesOf = (zipPath: string, password?: string) =>
  new ZipReader(new Uint8ArrayReader(readFileSync(zipPath)), { ...INLINE, password }).getEntries();

/** What the phones' zip module does, on the paths that it is given. */
export const zipServices = {
  async "zip.pack"(folder: string, zipPath: string, password: string) {
    const writer = new ZipWriter(new Uint8ArrayWriter(), { ...INLINE, password });
    // The names are relative to the folder and become the paths in the archive. Folders get no
    // entry, so an empty one is lost.
    for (const name of readdirSync(folder, { recursive: true }) as string[])
      if (statSync(join(folder, name)).isFile())
        await writer.add(name, new Uint8ArrayReader(readFileSync(join(folder, name))));
    writeFileSync(zipPath, await writer.close());
    return zipPath;
  },
  "zip.list": async (zipPath: string) =>
    (await entriesOf(zipPath)).map(({ filename, encrypted }) => ({ path: filename, encrypted })),
  async "zip.unpack"(zipPath: string, folder: string, password?: string) {
    for (const entry of await entriesOf(zipPath, password)) {
      if (entry.directory) continue;
      const path = join(folder, entry.filename);
      // An archive may hold a/b.txt without an entry for a, so the folder is made from the file's
      // own path.
      mkdirSync(dirname(path), { recursive: true });
      writeFileSync(path, await entry.getData(new Uint8ArrayWriter()));
    }
    return folder;
  },
};
