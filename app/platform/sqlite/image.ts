import { files } from "@/platform/files";

const MAGIC = "SQLite format 3\0";
const JOURNAL_VERSIONS = [18, 20] as const;

/** Reads a database file in the form that SQLite can load into memory, which rules out WAL mode. */
export async function readDatabaseImage(path: string): Promise<Uint8Array> {
  const bytes = await files.readBytes(path);
  if (String.fromCharCode(...bytes.subarray(0, MAGIC.length)) !== MAGIC)
    throw new Error("Not a database file");
  return bytes.fill(1, ...JOURNAL_VERSIONS);
}
