import { files } from "@/platform/files";

/** Where a phone and Node keep databases. A browser's are no files of the app's. */
export const DATABASE_FOLDER = `${files.documentDir}/SQLite`;

/** The database itself and what SQLite keeps beside it. */
const filesOf = (name: string) => ["", "-wal", "-shm"].map((suffix) => `${name}${suffix}`);

export async function removeDatabaseFiles(name: string): Promise<void> {
  for (const file of filesOf(name)) await files.remove(`${DATABASE_FOLDER}/${file}`);
}

/** Makes them the folder's only content. */
export async function moveDatabaseFiles(name: string, folder: string): Promise<void> {
  await files.remove(folder);
  for (const file of filesOf(name)) {
    const path = `${DATABASE_FOLDER}/${file}`;
    if (await files.exists(path)) await files.move(path, `${folder}/${file}`);
  }
}
