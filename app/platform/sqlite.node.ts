/*
 * Runs SQLite databases under Node, as files in one folder below the app's documents. The driver
 * is synchronous, so a statement has already run when its promise is handed out, and a failure
 * becomes a rejection. Export and import move whole databases as bytes.
 */
import Database from "better-sqlite3";
import { assertIntact, readDatabaseImage } from "./database/image";
import { realPath } from "./fileSystem/disk.node";
import { files } from "./files";
import type { Sqlite, SqlValue } from "./sqlite.types";

const FOLDER = `${files.documentDir}/SQLite`;

async function connect(name: string): Promise<Database.Database> {
  // The driver makes a missing file, but no missing folder.
  await files.makeDir(FOLDER);
  const connection = new Database(realPath(`${FOLDER}/${name}`));
  // As on the phones, foreign keys are off until asked for.
  connection.exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = OFF; PRAGMA foreign_keys = OFF");
  return connection;
}

// The phones bind a whole number as an integer; this driver would store 1 in a text column as "1.0".
const bind = (params: readonly SqlValue[]) =>
  params.map((value) => (typeof value === "number" && Number.isSafeInteger(value) ? BigInt(value) : value));

export const sqlite: Sqlite = {
  async open(name) {
    const connection = await connect(name);
    return {
      exec: async (sql) => void connection.exec(sql),
      async run(sql, params = []) {
        const { changes, lastInsertRowid } = connection.prepare(sql).run(bind(params));
        return { changes, lastInsertRowId: Number(lastInsertRowid) };
      },
      async all<Row>(sql: string, params: readonly SqlValue[] = []) {
        const statement = connection.prepare<unknown[], Row>(sql);
        // `all` throws on a statement that returns no rows, such as an INSERT, so that kind is run
        // instead and yields an empty list.
        if (statement.reader) return statement.all(bind(params));
        statement.run(bind(params));
        return [];
      },
      close: async () => void connection.close(),
    };
  },
  async remove(name) {
    // In WAL mode recent commits may still be in the `-wal` file, so it has to go together with
    // the database.
    for (const suffix of ["", "-wal", "-shm"]) await files.remove(`${FOLDER}/${name}${suffix}`);
  },
  async exportTo(name, path) {
    const connection = await connect(name);
    await files.writeBytes(path, connection.serialize()).finally(() => connection.close());
  },
  async importFrom(name, path) {
    const image = await readDatabaseImage(path);
    const source = new Database(Buffer.from(image));
    try {
      // Comes before the removal, so a file that fails here leaves the existing database as it
      // was.
      assertIntact(source.pragma("quick_check", { simple: true }));
    } finally {
      source.close();
    }
    await sqlite.remove(name);
    await files.writeBytes(`${FOLDER}/${name}`, image);
  },
};
