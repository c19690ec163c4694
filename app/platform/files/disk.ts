import { Directory, File, FileMode, Paths, UploadType } from "expo-file-system";
import { copyAsync } from "expo-file-system/legacy";
import { random } from "@/platform/random";
import { CACHE_DIR, DOCUMENT_DIR, encodePath, nameOf, parentOf } from "./appPath";
import type { Disk, Upload } from "./disk.types";

function uri(path: string): string {
  const [folder, root] = path.startsWith(DOCUMENT_DIR)
    ? [Paths.document, DOCUMENT_DIR]
    : [Paths.cache, CACHE_DIR];
  return folder.uri.replace(/\/$/, "") + encodePath(path.slice(root.length));
}

const file = (path: string) => new File(uri(path));
const folder = (path: string) => new Directory(uri(path));

const CHUNK_BYTES = 1024 * 1024;

/** Writes the whole form into the file `target`, chunk by chunk, as a backup can be larger than the memory. */
async function writeForm(target: string, boundary: string, upload: Upload): Promise<void> {
  const { path, fields = {}, fieldName, fileName, mimeType } = upload;
  const append = (text: string) => disk.write(target, new TextEncoder().encode(text), true);
  const startOf = (name: string) => `--${boundary}\r\nContent-Disposition: form-data; name="${name}"`;

  for (const [name, value] of Object.entries(fields)) await append(`${startOf(name)}\r\n\r\n${value}\r\n`);
  const quotable = fileName.replace(/["\r\n]/g, encodeURIComponent);
  await append(`${startOf(fieldName)}; filename="${quotable}"\r\nContent-Type: ${mimeType}\r\n\r\n`);
  const content = file(path).open(FileMode.ReadOnly);
  try {
    for (let chunk = content.readBytes(CHUNK_BYTES); chunk.length > 0; chunk = content.readBytes(CHUNK_BYTES))
      await disk.write(target, chunk, true);
  } finally {
    content.close();
  }
  await append(`\r\n--${boundary}--\r\n`);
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
  names: async (path) =>
    folder(path)
      .list()
      .map((entry) => decodeURIComponent(nameOf(entry.uri.replace(/\/$/, "")))),
  async makeDir(path) {
    if (!folder(path).exists) folder(path).create({ intermediates: true, idempotent: true });
  },
  remove: async (path) => (Paths.info(uri(path)).isDirectory ? folder(path) : file(path)).delete(),
  read: (path) => file(path).bytes(),
  async write(path, bytes, append) {
    const target = file(path);
    if (!append) return target.write(bytes);
    if (!target.exists) target.create();
    // The file's own way to append would end the app on an iPhone whose disk is full, and not fail.
    const end = target.open(FileMode.Append);
    try {
      end.writeBytes(bytes);
    } finally {
      end.close();
    }
  },
  copyFile: (from, to) => file(from).copy(file(to), { overwrite: true }),
  moveFile: (from, to) => file(from).move(file(to), { overwrite: true }),
  async importUri(source, to) {
    const from = source.startsWith("/") ? `file://${source}` : source;
    await new File(from).copy(file(to), { overwrite: true });
    // On Android this takes a stream for an empty file, and apps that keep documents in a cloud hand those over.
    if (from.startsWith("content:") && !file(to).size) await copyAsync({ from, to: uri(to) });
  },
  async download({ url, path, headers, onProgress, signal }) {
    await File.downloadFileAsync(url, file(path), {
      headers,
      signal,
      idempotent: true,
      onProgress: ({ bytesWritten, totalBytes }) => onProgress?.(bytesWritten, Math.max(totalBytes, 0)),
    });
  },
  async upload(upload) {
    const { url, headers, signal, onProgress } = upload;
    const boundary = random.uuid();
    const form = `${CACHE_DIR}/uploads/${boundary}/form`;
    await disk.makeDir(parentOf(form));
    try {
      // iOS would send the fields of a form of its own in any order, and neither system would rename the file.
      await writeForm(form, boundary, upload);
      return await file(form).upload(url, {
        uploadType: UploadType.BINARY_CONTENT,
        headers: { ...headers, "Content-Type": `multipart/form-data; boundary=${boundary}` },
        signal,
        onProgress: ({ bytesSent, totalBytes }) => onProgress?.(bytesSent, Math.max(totalBytes, 0)),
      });
    } finally {
      // What the server has taken counts as sent, whatever becomes of the form.
      await disk.remove(parentOf(form)).catch(() => {});
    }
  },
};
