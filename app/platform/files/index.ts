import { random } from "@/platform/random";
import {
  CACHE_DIR,
  containedPath,
  DOCUMENT_DIR,
  nameOf,
  normalizeAppPath,
  parentOf,
  safeFileName,
} from "./appPath";
import { fromBase64, toBase64 } from "./base64";
import { disk } from "./disk";
import { mimeTypeOf } from "./mimeType";
import type { DownloadOptions, FileInfo, FolderEntry, UploadOptions, UploadResult } from "./types";
import { withStallLimit } from "./withStallLimit";

const DOWNLOADS = `${CACHE_DIR}/downloads`;
/** Where the app and the libraries behind its pickers, camera and recorder put files for a while. */
const TEMPORARY_FOLDERS = [
  "temporary",
  "uploads",
  "ImagePicker",
  "DocumentPicker",
  "ImageManipulator",
  "Camera",
  "Audio",
  "ExpoAudio",
  "VideoThumbnails",
];

/** Checks a path at which a file is about to be written, and makes its parent folders. */
async function writable(path: string): Promise<string> {
  const target = containedPath(path);
  await disk.makeDir(containedPath(parentOf(target)));
  // An iPhone would remove it, with all that it holds.
  if ((await disk.stat(target))?.isDirectory) throw new Error(`${target} is a folder`);
  return target;
}

async function stat(path: string): Promise<FileInfo | null> {
  const target = normalizeAppPath(path);
  return target === null ? null : disk.stat(target);
}

async function list(folder: string): Promise<FolderEntry[]> {
  const parent = containedPath(folder);
  if (!(await disk.stat(parent))?.isDirectory) return [];
  const entries = await Promise.all(
    (await disk.names(parent)).sort().map(async (name) => {
      const path = `${parent}/${name}`;
      const info = await disk.stat(path);
      return info ? [{ ...info, name, path }] : [];
    }),
  );
  return entries.flat();
}

async function remove(path: string): Promise<void> {
  const target = containedPath(path);
  if (target === DOCUMENT_DIR || target === CACHE_DIR) throw new Error(`${target} cannot be removed`);
  if (await disk.stat(target)) await disk.remove(target);
}

async function transfer(from: string, to: string, operation: "copyFile" | "moveFile"): Promise<void> {
  const source = containedPath(from);
  const target = containedPath(to);
  const info = await disk.stat(source);
  if (!info) throw new Error(`No such file: ${source}`);
  if (source === target) return;
  if (!info.isDirectory) return disk[operation](source, await writable(target));

  if (target.startsWith(`${source}/`)) throw new Error(`${source} cannot be put inside itself`);
  await disk.makeDir(target);
  for (const entry of await list(source)) await transfer(entry.path, `${target}/${entry.name}`, operation);
  if (operation === "moveFile") await remove(source);
}

const readBytes = async (path: string) => disk.read(containedPath(path));
const writeBytes = async (path: string, bytes: Uint8Array) => disk.write(await writable(path), bytes, false);

let removedOldDownloads: Promise<void> | undefined;

/** An unused path for a download under way. What an earlier run left unfinished goes first. */
async function partialPath(): Promise<string> {
  removedOldDownloads ??= remove(DOWNLOADS).catch(() => {});
  await removedOldDownloads;
  return writable(`${DOWNLOADS}/${random.uuid()}`);
}

const temporaryPath = (name: string) => `${CACHE_DIR}/temporary/${random.uuid()}/${safeFileName(name)}`;

/**
 * The app's own files, by app path ("/documents/…", "/cache/…"). A path that leads anywhere else is
 * refused. Whatever writes a file makes its parent folders, and replaces a file that was there, but no folder.
 */
export const files = {
  documentDir: DOCUMENT_DIR,
  cacheDir: CACHE_DIR,

  isAppPath: (path: string): boolean => normalizeAppPath(path) !== null,
  /** What to give an `<Image>` or a player for an app path. Any other address comes back as it is. */
  displayUri(pathOrUrl: string): string {
    const path = normalizeAppPath(pathOrUrl);
    return path === null ? pathOrUrl : disk.uri(path);
  },
  /** An unused path in the cache that ends in this name. */
  temporaryPath,

  /** Null when there is nothing at the path. */
  stat,
  exists: async (path: string): Promise<boolean> => (await stat(path)) !== null,
  /** A folder's entries by name; none when it is missing. */
  list,
  makeDir: async (path: string): Promise<void> => disk.makeDir(containedPath(path)),
  /** Removes a file or a whole folder, if it is there. */
  remove,
  /** Copies a file, or a folder's contents into the folder `to`. */
  copy: (from: string, to: string): Promise<void> => transfer(from, to, "copyFile"),
  move: (from: string, to: string): Promise<void> => transfer(from, to, "moveFile"),

  readBytes,
  readText: async (path: string): Promise<string> => new TextDecoder().decode(await readBytes(path)),
  readBase64: async (path: string): Promise<string> => toBase64(await readBytes(path)),
  writeBytes,
  writeText: (path: string, text: string): Promise<void> => writeBytes(path, new TextEncoder().encode(text)),
  writeBase64: async (path: string, base64: string): Promise<void> => writeBytes(path, fromBase64(base64)),
  appendText: async (path: string, text: string): Promise<void> =>
    disk.write(await writable(path), new TextEncoder().encode(text), true),

  /** Copies what a picker, a recorder or the camera produced into the cache, and gives its app path. */
  async importUri(uri: string, name: string): Promise<string> {
    const path = await writable(temporaryPath(name));
    await disk.importUri(uri, path);
    return path;
  },

  /** Discards the temporary files that are there now, but for those that `findKept` gives and downloads under way. */
  async removeTemporary(findKept: () => Promise<readonly string[]> = async () => []): Promise<void> {
    const [kept, ...folders] = await Promise.all([
      findKept(),
      ...TEMPORARY_FOLDERS.map((name) => list(`${CACHE_DIR}/${name}`)),
    ]);
    for (const { path } of folders.flat())
      if (!kept.some((file) => file === path || file.startsWith(`${path}/`))) await remove(path);
  },

  /** Rejects unless the status is 2xx and the whole body arrived; the file is then left as it was. */
  async download({ isWanted = () => true, ...options }: DownloadOptions): Promise<void> {
    const target = containedPath(options.path);
    const partial = await partialPath();
    try {
      await withStallLimit({ ...options, path: partial }, disk.download);
      if (!isWanted()) throw new Error("The download is no longer wanted");
      await disk.moveFile(partial, await writable(target));
    } finally {
      await remove(partial);
    }
  },

  /** A multipart POST. Resolves with whatever the server answered; rejects when no answer came. */
  async upload(options: UploadOptions): Promise<UploadResult> {
    const path = containedPath(options.path);
    const { fieldName = "file", fileName = nameOf(path), mimeType = mimeTypeOf(fileName) } = options;
    return withStallLimit({ ...options, path, fieldName, fileName, mimeType }, disk.upload);
  },
};
