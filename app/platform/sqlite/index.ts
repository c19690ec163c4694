import {
  backupDatabaseAsync,
  deleteDatabaseAsync,
  deserializeDatabaseAsync,
  openDatabaseAsync,
  type SQLiteDatabase,
  type SQLiteStatement,
} from "expo-sqlite";
import { files } from "@/platform/files";
import { createTurns } from "@/platform/support/turns";
import { reportsDamage } from "./damage";
import { moveDatabaseFiles, removeDatabaseFiles } from "./databaseFiles";
import { readDatabaseImage } from "./image";
import { OPENING_PRAGMAS } from "./pragmas";
import { withSoundIndexes } from "./soundIndexes";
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

/** The module's own shorthands would lose the reason of a failure in the browser, where tidying up fails too. */
async function withStatement<T>(
  connection: SQLiteDatabase,
  sql: string,
  task: (statement: SQLiteStatement) => Promise<T>,
): Promise<T> {
  const statement = await connection.prepareAsync(sql);
  return task(statement).finally(() => statement.finalizeAsync().catch(() => {}));
}

const statementsOf = (connection: SQLiteDatabase) => ({
  exec: (sql: string) => connection.execAsync(sql),
  all: <Row>(sql: string, params: readonly SqlValue[] = []) =>
    withStatement(connection, sql, async (statement) =>
      (await statement.executeAsync<Row>([...params])).getAllAsync(),
    ),
  run: (sql: string, params: readonly SqlValue[] = []) =>
    withStatement(connection, sql, (statement) => statement.executeAsync([...params])),
});

/** Puts what another connection holds in the place of a closed database, in whatever state. */
async function replace(name: string, sourceDatabase: SQLiteDatabase) {
  const copy = () =>
    withConnection(name, async (destDatabase) => {
      // In WAL mode the copy is refused when the two page sizes differ.
      await destDatabase.execAsync("PRAGMA journal_mode = DELETE");
      await backupDatabaseAsync({ sourceDatabase, destDatabase });
    });
  await copy().catch(async (error) => {
    // Only what is to be replaced can be damaged by now, and it need not be opened for that.
    if (!reportsDamage(error)) throw error;
    await sqlite.remove(name);
    await copy();
  });
}

/** Connects to the database that a file's bytes hold. It must not grow: in the browser it would write over other memory. */
async function withImage<T>(image: Uint8Array, task: (connection: SQLiteDatabase) => Promise<T>): Promise<T> {
  const connection = await deserializeDatabaseAsync(image);
  return task(connection).finally(() => connection.closeAsync());
}

export const sqlite: Sqlite = {
  async open(name) {
    const connection = await connect(name);
    openConnections.set(name, connection);
    return {
      ...statementsOf(connection),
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
    // The log of one that could not be opened.
    await removeDatabaseFiles(name);
  },
  async setAside(name, folder) {
    await moveDatabaseFiles(name, folder);
    // A browser's database is no file of the app's and is still there.
    await sqlite.remove(name);
  },
  async repair(name) {
    const image = await withConnection(name, (connection) =>
      withSoundIndexes(statementsOf(connection), async (schema) =>
        schema === "main" ? undefined : connection.serializeAsync(schema),
      ),
    );
    if (image) await withImage(image, (source) => replace(name, source));
  },
  async exportTo(name, path) {
    const image = await withConnection(name, (connection) =>
      withSoundIndexes(statementsOf(connection), (schema) => connection.serializeAsync(schema)),
    );
    await files.writeBytes(path, image);
  },
  async importFrom(name, path, accept) {
    const content = await openDatabaseAsync(":memory:", { useNewConnection: true });
    try {
      await withImage(await readDatabaseImage(path), (sourceDatabase) =>
        withSoundIndexes(statementsOf(sourceDatabase), (sourceDatabaseName) =>
          backupDatabaseAsync({ sourceDatabase, sourceDatabaseName, destDatabase: content }),
        ),
      );
      await accept(statementsOf(content));
      await replace(name, content);
    } finally {
      await content.closeAsync();
    }
  },
};
