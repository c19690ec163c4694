import Database from "better-sqlite3";
import { files } from "@/platform/files";
import { realPath } from "@/platform/files/disk.node";
import { assertIntact, readDatabaseImage } from "./image";
import type { Sqlite, SqlValue } from "./types";

const FOLDER = `${files.documentDir}/SQLite`;

async function connect(name: string): Promise<Database.Database> {
  await files.makeDir(FOLDER);
  const connection = new Database(realPath(`${FOLDER}/${name}`));
  // As on the phones, foreign keys are off until asked for.
  connection.exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = OFF; PRAGMA foreign_keys = OFF");
  return connection;
}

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
      close: async () => void connection.close(),
    };
  },
  async remove(name) {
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
      assertIntact(source.pragma("quick_check", { simple: true }));
    } finally {
      source.close();
    }
    await sqlite.remove(name);
    await files.writeBytes(`${FOLDER}/${name}`, image);
  },
};
