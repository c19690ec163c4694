/*
 * Carries out file operations on app paths with expo-file-system. `uri` maps an app path onto the
 * system's document or cache folder, and `file` and `folder` wrap the result for the other
 * methods. Uploads go out as a multipart form that the system builds, by way of a temporary copy
 * when the form needs another file name.
 */
import { Directory, File, Paths, UploadType } from "expo-file-system";
import { random } from "@/platform/random";
import { CACHE_DIR, DOCUMENT_DIR, encodePath, nameOf, parentOf, safeFileName } from "./appPath";
import type { Disk, Upload } from "./disk.types";

function uri(path: string): string {
  // "/documents/notes/a.txt" becomes the document folder's address, less its closing slash, plus
  // "/notes/a.txt". A path that does not start with "/documents" is taken for a cache path, so it
  // must have been checked before it gets here.
  const [folder, root] = path.startsWith(DOCUMENT_DIR)
    ? [Paths.document, DOCUMENT_DIR]
    : [Paths.cache, CACHE_DIR];
  return folder.uri.replace(/\/$/, "") + encodePath(path.slice(root.length));
}

const file = (path: string) => new File(uri(path));
const folder = (path: string) => new Directory(uri(path));

function send({ url, path, fields, fieldName, mimeType, headers, onProgress, signal }: Upload) {
  return file(path).upload(url, {
    uploadType: UploadType.MULTIPART,
    parameters: fields,
    fieldName,
    mimeType,
    headers,
    signal,
    // Keeps a negative total from the caller: -1 is reported as 0.
    onProgress: ({ bytesSent, totalBytes }) => onProgress?.(bytesSent, Math.max(totalBytes, 0)),
  });
}

export const disk: Disk = {
  uri,
  async stat(path) {
    const { exists, isDirectory } = Paths.info(uri(path));
    if (!exists) return null;
    if (isDirectory) return { isDirectory, size: 0, modifiedAt: 0 };
    const { size, lastModified } = file(path);
    return { isDirectory: false, size, modifiedAt: lastModified ?? 0 };
  },
  // A folder's address can end in a slash, after which `nameOf` would find an empty name, so the
  // slash goes first. Decoding comes last, as the addresses are encoded.
  names: async (path) =>
    folder(path)
      .list()
      .map((entry) => decodeURIComponent(nameOf(entry.uri.replace(/\/$/, "")))),
  async makeDir(path) {
    if (!folder(path).exists) folder(path).create({ intermediates: true, idempotent: true });
  },
  remove: async (path) => (Paths.info(uri(path)).isDirectory ? folder(path) : file(path)).delete(),
  read: (path) => file(path).bytes(),
  write: async (path, bytes, append) => file(path).write(bytes, { append }),
  copyFile: (from, to) => file(from).copy(file(to), { overwrite: true }),
  moveFile: (from, to) => file(from).move(file(to), { overwrite: true }),
  importUri: (source, to) =>
    new File(source.startsWith("/") ? `file://${source}` : source).copy(file(to), { overwrite: true }),
  async download({ url, path, headers, onProgress, signal }) {
    await File.downloadFileAsync(url, file(path), {
      headers,
      signal,
      idempotent: true,
      onProgress: ({ bytesWritten, totalBytes }) => onProgress?.(bytesWritten, Math.max(totalBytes, 0)),
    });
  },
  async upload(options) {
    if (options.fileName === nameOf(options.path)) return send(options);
    // The system names the part after the file, so another name takes a copy.
    const copy = `${CACHE_DIR}/uploads/${random.uuid()}/${safeFileName(options.fileName)}`;
    // The copy needs its folder to exist. A random folder for each upload keeps two files of the
    // same name apart.
    await disk.makeDir(parentOf(copy));
    try {
      await disk.copyFile(options.path, copy);
      // The `await` matters: without it the `finally` block would remove the copy while it is
      // still being sent.
      return await send({ ...options, path: copy });
    } finally {
      await disk.remove(parentOf(copy));
    }
  },
};
