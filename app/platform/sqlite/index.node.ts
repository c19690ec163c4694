/*
 * Runs SQLite databases under Node, as files in the shared database folder. The same async
 * statements wrap an opened database, one being checked and the content shown to `accept`. Repair,
 * export and import all pass through a step that turns a connection into bytes with sound indexes.
 * The new bytes are complete in memory before a replaced database's files are deleted.
 */
import Database from "better-sqlite3";
import { files } from "@/platform/files";
import { realPath } from "@/platform/files/disk.node";
import { DATABASE_FOLDER, moveDatabaseFiles, removeDatabaseFiles } from "./databaseFiles";
import { readDatabaseImage } from "./image";
import { withSoundIndexes } from "./soundIndexes";
import type { Sqlite, SqlValue } from "./types";

async function connect(name: string): Promise<Database.Database> {
  await files.makeDir(DATABASE_FOLDER);
  const connection = new Database(realPath(`${DATABASE_FOLDER}/${name}`));
  try {
    // As on the phones, foreign keys are off until asked for.
    connection.exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = OFF; PRAGMA foreign_keys = OFF");
  } catch (error) {
    // Setting the journal mode reads the file, so a damaged one can fail here and would otherwise
    // stay open.
    connection.close();
    throw error;
  }
  return connection;
}

const statementsOf = (connection: Database.Database) => ({
  exec: async (sql: string) => void connection.exec(sql),
  async all<Row>(sql: string, params: readonly SqlValue[] = []) {
    const statement = connection.prepare<unknown[], Row>(sql);
    // `reader` is true for statements that return rows; `all` throws on the others.
    if (statement.reader) return statement.all([...params]);
    statement.run([...params]);
    return [];
  },
  async run(sql: string, params: readonly SqlValue[] = []) {
    const { changes, lastInsertRowid } = connection.prepare(sql).run([...params]);
    return { changes, lastInsertRowId: Number(lastInsertRowid) };
  },
});

/**
 * Expects a closed database. Removing it first takes its old log away, which must not be applied
 * to the new file.
 */
async function replace(name: string, image: Uint8Array): Promise<void> {
  await sqlite.remove(name);
  await files.writeBytes(`${DATABASE_FOLDER}/${name}`, image);
}

/**
 * Takes over the connection and closes it, on failure too. The bytes come from "main" when its
 * indexes are sound, otherwise from the attached copy, and `isRepaired` tells which.
 */
async function soundImage(
  connection: Database.Database,
): Promise<{ image: Uint8Array; isRepaired: boolean }> {
  try {
    // Without `await` here, the connection would be closed before the image is taken.
    return await withSoundIndexes(statementsOf(connection), async (attached) => ({
      image: connection.serialize({ attached }),
      isRepaired: attached !== "main",
    }));
  } finally {
    connection.close();
  }
}

export const sqlite: Sqlite = {
  async open(name) {
    const connection = await connect(name);
    return {
      ...statementsOf(connection),
      close: async () => void connection.close(),
    };
  },
  remove: removeDatabaseFiles,
  setAside: moveDatabaseFiles,
  async repair(name) {
    const { image, isRepaired } = await soundImage(await connect(name));
    // With sound indexes, nothing is written back.
    if (isRepaired) await replace(name, image);
  },
  async exportTo(name, path) {
    await files.writeBytes(path, (await soundImage(await connect(name))).image);
  },
  async importFrom(name, path, accept) {
    const { image } = await soundImage(new Database(Buffer.from(await readDatabaseImage(path))));
    const source = new Database(Buffer.from(image));
    try {
      // Works on the copy in memory: its changes are in the bytes serialized next, and a rejection
      // leaves the stored database alone.
      await accept(statementsOf(source));
      await replace(name, source.serialize());
    } finally {
      source.close();
    }
  },
};
