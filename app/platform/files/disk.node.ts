import { mkdirSync, mkdtempSync } from "node:fs";
import * as fs from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath, pathToFileURL } from "node:url";
import { CACHE_DIR, DOCUMENT_DIR } from "./appPath";
import type { Disk } from "./disk.types";
import { fetchBytes } from "./fetchBytes.web";
import { uploadForm } from "./uploadForm.web";

// Each test file gets a phone of its own, inside a folder that the test run removes at its end.
const root = mkdtempSync(join(process.env.ZARNEL_TEST_FILES ?? tmpdir(), "phone-"));
for (const folder of [DOCUMENT_DIR, CACHE_DIR]) mkdirSync(join(root, folder));

/** Where an app path lies on this machine. */
export const realPath = (path: string): string => join(root, path);

export const disk: Disk = {
  uri: (path) => pathToFileURL(realPath(path)).href,
  async stat(path) {
    const stats = await fs.stat(realPath(path)).catch(() => null);
    if (!stats) return null;
    const isDirectory = stats.isDirectory();
    return { isDirectory, size: isDirectory ? 0 : stats.size, modifiedAt: stats.mtimeMs };
  },
  names: (path) => fs.readdir(realPath(path)),
  makeDir: async (path) => void (await fs.mkdir(realPath(path), { recursive: true })),
  // What an earlier test has left under way may write there meanwhile.
  remove: (path) => fs.rm(realPath(path), { recursive: true, force: true, maxRetries: 5 }),
  read: async (path) => new Uint8Array(await fs.readFile(realPath(path))),
  write: (path, bytes, append) => fs.writeFile(realPath(path), bytes, { flag: append ? "a" : "w" }),
  // As on an iPhone, whatever lies there goes first.
  copyFile: async (from, to) => {
    await disk.remove(to);
    await fs.copyFile(realPath(from), realPath(to));
  },
  moveFile: async (from, to) => {
    await disk.remove(to);
    await fs.rename(realPath(from), realPath(to));
  },
  importUri: (uri, to) => fs.copyFile(fileURLToPath(uri), realPath(to)),
  download: async (options) => disk.write(options.path, await fetchBytes(options), false),
  async upload(options) {
    const { url, path, headers, signal, onProgress } = options;
    const bytes = await disk.read(path);
    const response = await fetch(url, { method: "POST", body: uploadForm(options, bytes), headers, signal });
    onProgress?.(bytes.length, bytes.length);
    return { status: response.status, body: await response.text() };
  },
};
