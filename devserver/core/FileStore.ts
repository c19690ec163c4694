import { randomUUID } from "node:crypto";
import { mkdir, readFile, writeFile } from "node:fs/promises";
import { extname, join } from "node:path";
import type { Area } from "./area";

export type StoredFile = Uint8Array<ArrayBuffer>;

export function isSafeFileName(name: string): boolean {
  return /^[\w.-]+$/.test(name) && !name.includes("..");
}

/** The servlet's files: uploads (in memory, or in a folder when state is saved) and demo files. */
export class FileStore {
  private readonly inMemory = new Map<string, StoredFile>();

  constructor(
    private readonly areas: Area[],
    private readonly folder?: string,
  ) {}

  /** Keeps the bytes under a new name that has the given name's extension, and returns that name. */
  async add(originalName: string, bytes: StoredFile): Promise<string> {
    const extension = extname(originalName).toLowerCase();
    const name = randomUUID() + (/^\.\w+$/.test(extension) ? extension : "");
    if (this.folder) {
      await mkdir(this.folder, { recursive: true });
      await writeFile(join(this.folder, name), bytes);
    } else {
      this.inMemory.set(name, bytes);
    }
    return name;
  }

  async read(name: string): Promise<StoredFile | undefined> {
    if (!isSafeFileName(name)) return undefined;
    for (const area of this.areas) {
      const file = area.demoFile?.(name);
      if (file) return file;
    }
    if (!this.folder) return this.inMemory.get(name);
    return readFile(join(this.folder, name)).catch(() => undefined);
  }
}
