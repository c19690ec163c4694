import type { FileInfo, TransferOptions, UploadOptions, UploadResult } from "./types";

export type Upload = UploadOptions & { fieldName: string; fileName: string; mimeType: string };

/** The storage under `files`, which has already checked each path and made its parent folders. */
export interface Disk {
  uri(path: string): string;
  stat(path: string): Promise<FileInfo | null>;
  names(folder: string): Promise<string[]>;
  makeDir(path: string): Promise<void>;
  /** Removes a file or a whole folder that exists. */
  remove(path: string): Promise<void>;
  read(path: string): Promise<Uint8Array<ArrayBuffer>>;
  write(path: string, bytes: Uint8Array, append: boolean): Promise<void>;
  copyFile(from: string, to: string): Promise<void>;
  moveFile(from: string, to: string): Promise<void>;
  /** Copies in what a picker, a recorder or the camera left at an address of the system's. */
  importUri(uri: string, to: string): Promise<void>;
  /** Rejects unless the status is 2xx. */
  download(options: TransferOptions): Promise<void>;
  upload(options: Upload): Promise<UploadResult>;
}
