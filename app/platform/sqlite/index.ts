import {
  backupDatabaseAsync,
  deleteDatabaseAsync,
  deserializeDatabaseAsync,
  openDatabaseAsync,
  type SQLiteDatabase,
} from "expo-sqlite";
import { files } from "@/platform/files";
import { createTurns } from "@/platform/support/turns";
import { assertIntact, readDatabaseImage } from "./image";
import { OPENING_PRAGMAS } from "./pragmas";
import type { Sqlite, SqlValue } from "./types";

const openConnections = new Map<string, SQLiteDatabase>();

const inTurn = createTurns();

async function connect(name: string): Promise<SQLiteDatabase> {
  // In the browser the first opening starts SQLite itself, and a second one beside it breaks that.
  const connection = await inTurn(() => openDatabaseAsync(name, { useNewConnection: true }));
  try {
    await connection.execAsync(OPENING_PRAGMAS);
  } catch (error) {
    // A damaged file could otherwise not even be deleted.
    await connection.closeAsync();
    throw error;
  }
  return connection;
}

/** Borrows the open connection, since the browser allows no second one. */
async function withConnection<T>(name: string, task: (connection: SQLiteDatabase) => Promise<T>): Promise<T> {
  const open = openConnections.get(name);
  if (open) return task(open);
  const connection = await connect(name);
  return task(connection).finally(() => connection.closeAsync());
}

export const sqlite: Sqlite = {
  async open(name) {
    const connection = await connect(name);
    openConnections.set(name, connection);
    return {
      exec: (sql) => connection.execAsync(sql),
      run: (sql, params = []) => connection.runAsync(sql, [...params]),
      all: <Row>(sql: string, params: readonly SqlValue[] = []) =>
        connection.getAllAsync<Row>(sql, [...params]),
      close() {
        if (openConnections.get(name) === connection) openConnections.delete(name);
        return connection.closeAsync();
      },
    };
  },
  async remove(name) {
    // Deleting a missing database is an error, and opening it first also folds its log away.
    await withConnection(name, async () => {}).catch(() => {});
    await deleteDatabaseAsync(name);
  },
  async exportTo(name, path) {
    await files.writeBytes(path, await withConnection(name, (connection) => connection.serializeAsync()));
  },
  async importFrom(name, path) {
    const sourceDatabase = await deserializeDatabaseAsync(await readDatabaseImage(path));
    try {
      assertIntact(
        (await sourceDatabase.getFirstAsync<{ quick_check: string }>("PRAGMA quick_check"))?.quick_check,
      );
      await withConnection(name, async (destDatabase) => {
        // In WAL mode the copy is refused when the two page sizes differ.
        await destDatabase.execAsync("PRAGMA journal_mode = DELETE");
        await backupDatabaseAsync({ sourceDatabase, destDatabase });
      });
    } finally {
      await sourceDatabase.closeAsync();
    }
  },
};
