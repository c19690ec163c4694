export interface FileInfo {
  isDirectory: boolean;
  /** In bytes; 0 for a folder. */
  size: number;
  /** Milliseconds since 1970. */
  modifiedAt: number;
}

export interface FolderEntry extends FileInfo {
  name: string;
  path: string;
}

export interface TransferOptions {
  url: string;
  /** The file to send, or to save to. */
  path: string;
  headers?: Record<string, string>;
  /** `total` is 0 while unknown. */
  onProgress?(transferred: number, total: number): void;
  signal?: AbortSignal;
}

export interface DownloadOptions extends TransferOptions {
  /** Asked once everything has arrived, before the file takes its place. */
  isWanted?(): boolean;
}

export interface UploadOptions extends TransferOptions {
  /** Text fields, sent in this order before the file. */
  fields?: Record<string, string>;
  /** Defaults to "file". */
  fieldName?: string;
  /** Defaults to the file's own name. */
  fileName?: string;
  /** Defaults to the type that the name suggests. */
  mimeType?: string;
}

export interface UploadResult {
  status: number;
  body: string;
}
