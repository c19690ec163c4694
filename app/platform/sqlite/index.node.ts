import Database from "better-sqlite3";
import { files } from "@/platform/files";
import { realPath } from "@/platform/files/disk.node";
import { judgeQuickCheck } from "./damage";
import { DATABASE_FOLDER, moveDatabaseFiles, removeDatabaseFiles } from "./databaseFiles";
import { readDatabaseImage } from "./image";
import type { Sqlite, SqlValue } from "./types";

async function connect(name: string): Promise<Database.Database> {
  await files.makeDir(DATABASE_FOLDER);
  const connection = new Database(realPath(`${DATABASE_FOLDER}/${name}`));
  try {
    // As on the phones, foreign keys are off until asked for.
    connection.exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = OFF; PRAGMA foreign_keys = OFF");
  } catch (error) {
    connection.close();
    throw error;
  }
  return connection;
}

const assertIntact = (connection: Database.Database) =>
  judgeQuickCheck(connection.pragma("quick_check(1)", { simple: true }));

export const sqlite: Sqlite = {
  async open(name) {
    const connection = await connect(name);
    return {
      exec: async (sql) => void connection.exec(sql),
      async run(sql, params = []) {
        const { changes, lastInsertRowid } = connection.prepare(sql).run([...params]);
        return { changes, lastInsertRowId: Number(lastInsertRowid) };
      },
      async all<Row>(sql: string, params: readonly SqlValue[] = []) {
        const statement = connection.prepare<unknown[], Row>(sql);
        if (statement.reader) return statement.all([...params]);
        statement.run([...params]);
        return [];
      },
      assertIntact: async () => assertIntact(connection),
      close: async () => void connection.close(),
    };
  },
  remove: removeDatabaseFiles,
  setAside: moveDatabaseFiles,
  async exportTo(name, path) {
    const connection = await connect(name);
    try {
      assertIntact(connection);
      await files.writeBytes(path, connection.serialize());
    } finally {
      connection.close();
    }
  },
  async importFrom(name, path) {
    const image = await readDatabaseImage(path);
    const source = new Database(Buffer.from(image));
    try {
      assertIntact(source);
    } finally {
      source.close();
    }
    await sqlite.remove(name);
    await files.writeBytes(`${DATABASE_FOLDER}/${name}`, image);
  },
};
