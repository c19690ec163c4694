/*
 * Keeps app files in the browser's origin private file system, and gives them addresses that a
 * service worker answers. Lookups walk down from the storage root through `folderHandle`, which
 * first waits until the worker has started or failed. Writes, copies, imports and downloads all
 * end in `writeFile`, which holds a lock named after the path; a move is a copy followed by a
 * removal.
 */
import { encodePath, nameOf, parentOf } from "./appPath";
import type { Disk } from "./disk.types";
import { fetchBytes } from "./fetchBytes.web";
import { uploadForm } from "./uploadForm.web";

/** Starts the worker that serves stored files at "/app-files/…", so that pictures and players can load them. */
async function startFileWorker(): Promise<void> {
  const workers = navigator.serviceWorker;
  // Listens before registering, so that a takeover in the meantime is not missed.
  const controlled = new Promise((resolve) => workers.addEventListener("controllerchange", resolve));
  await workers.register("/app-files-worker.js");
  if (workers.controller) return;
  // A newly registered worker does not by itself control a page that is already open, so it is
  // asked to, and the page waits for the change.
  (await workers.ready).active?.postMessage("claim");
  await controlled;
}

// Without the worker files still work; only showing them does not.
const workerStarted = startFileWorker().catch((error) => console.warn("Stored files cannot be shown", error));

async function folderHandle(path: string, create = false): Promise<FileSystemDirectoryHandle> {
  // Cannot reject, as a failed start is caught above; it only delays the first lookups.
  await workerStarted;
  let handle = await navigator.storage.getDirectory();
  // "/cache/a/b" splits into an empty part, which `slice` drops, then "cache", "a" and "b" at
  // depths 0, 1 and 2. The top folder is made when needed, the deeper ones only with `create`;
  // otherwise a missing one rejects.
  for (const [depth, name] of path.split("/").slice(1).entries()) {
    handle = await handle.getDirectoryHandle(name, { create: create || depth === 0 });
  }
  return handle;
}

/**
 * `create` makes only the file; its parent folder must already be there.
 */
const fileHandle = async (path: string, create = false) =>
  (await folderHandle(parentOf(path))).getFileHandle(nameOf(path), { create });

const readFile = async (path: string) => (await fileHandle(path)).getFile();

// A write replaces the whole file when it closes, so two appends at once would lose one.
const writeFile = (path: string, data: Blob, append = false) =>
  navigator.locks.request(path, async () => {
    const handle = await fileHandle(path, true);
    // Read under the lock, so an append starts where the one before it ended: with 100 bytes
    // stored, the next goes to position 100. A plain write starts at 0 in an empty file, since
    // `keepExistingData` is then false.
    const position = append ? (await handle.getFile()).size : 0;
    const stream = await handle.createWritable({ keepExistingData: append });
    await stream.write({ type: "write", position, data });
    await stream.close();
  });

export const disk: Disk = {
  uri: (path) => `${window.location.origin}/app-files${encodePath(path)}`,
  async stat(path) {
    // A folder's path has no file handle and rejects here, so the folder is tried next; when both
    // fail the answer is null.
    const file = await readFile(path).catch(() => null);
    if (file) return { isDirectory: false, size: file.size, modifiedAt: file.lastModified };
    const folder = await folderHandle(path).catch(() => null);
    return folder && { isDirectory: true, size: 0, modifiedAt: 0 };
  },
  async names(path) {
    const names = await Array.fromAsync((await folderHandle(path)).keys());
    // Chromium shows a write in progress as a second file.
    return names.filter((name) => !name.endsWith(".crswap"));
  },
  makeDir: async (path) => void (await folderHandle(path, true)),
  // `recursive` is needed for a folder that still has something in it.
  remove: async (path) => (await folderHandle(parentOf(path))).removeEntry(nameOf(path), { recursive: true }),
  read: async (path) => new Uint8Array(await (await readFile(path)).arrayBuffer()),
  write: (path, bytes, append) => writeFile(path, new Blob([bytes.slice()]), append),
  copyFile: async (from, to) => writeFile(to, await readFile(from)),
  async moveFile(from, to) {
    // The source goes only after the copy has been written, so a failed copy leaves it in place.
    await disk.copyFile(from, to);
    await disk.remove(from);
  },
  importUri: async (uri, to) => writeFile(to, await (await fetch(uri)).blob()),
  download: async (options) => disk.write(options.path, await fetchBytes(options), false),
  async upload(options) {
    const { url, path, headers = {}, signal, onProgress } = options;
    const form = uploadForm(options, await readFile(path));
    // A signal that was aborted earlier fires no further event, so the listener below would not
    // stop the request.
    signal?.throwIfAborted();
    // Unlike fetch, this reports how much has been sent.
    const request = new XMLHttpRequest();
    return new Promise((resolve, reject) => {
      request.open("POST", url);
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      request.upload.onprogress = ({ loaded, total }) => onProgress?.(loaded, total);
      // Runs for an error status such as 404 too, so the caller has to look at `status`; only a
      // network failure or a cancellation rejects.
      request.onload = () => resolve({ status: request.status, body: request.responseText });
      request.onerror = () => reject(new Error("The upload failed"));
      request.onabort = () => reject(new Error("The upload was cancelled"));
      signal?.addEventListener("abort", () => request.abort());
      request.send(form);
    });
  },
};
