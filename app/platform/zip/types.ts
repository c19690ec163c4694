/** Zip files with a password (AES-256 when written), by app path. */
export interface Zip {
  /** Packs a folder's contents, so that they lie at the zip's root. */
  pack(folder: string, zipPath: string, password: string): Promise<void>;
  /** Rejects on a wrong password or an entry that leads out of the folder. A plain zip needs no password. */
  unpack(zipPath: string, folder: string, password?: string): Promise<void>;
}
