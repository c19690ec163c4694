import { Constant, Database } from "@/core/Constant";
import { writeLog } from "@/core/debugLog";
import { getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { removeAsyncStorageData } from "@/core/storage";
import { sqlite } from "@/platform/sqlite";
import { reportsDamage } from "@/platform/sqlite/damage";
import type { SqliteDatabase } from "@/platform/sqlite/types";
import { createTurns } from "@/platform/support/turns";
import { type Connection, connectionTo } from "./connection";
import { DatabaseInitialization } from "./schema/DatabaseInitialization";

// Statements, opening, closing and dropping all share one queue, so each takes its place in the
// order when it is called, whatever state the file is in at that moment.
const inTurn = createTurns();
let held: { file: SqliteDatabase; connection: Connection } | undefined;

async function open(): Promise<Connection> {
  if (held) return held.connection;
  const file = await sqlite.open(Database.FILE_NAME);
  const connection = connectionTo(file);
  try {
    await new DatabaseInitialization().updateDatabaseTables(connection);
  } catch (error) {
    await file.close().catch(() => undefined);
    throw error;
  }
  held = { file, connection };
  return connection;
}

async function close(): Promise<void> {
  await held?.file.close();
  held = undefined;
}

/** Closes the file for another to take its place, which then lacks the group talks that this one was given. */
async function makeWay(): Promise<void> {
  await close();
  const { DONE_GET_ALL_GROUP_TALK_LIST, DONE_CALL_GC_CMNTID_LIST } = Constant.CHAT;
  await removeAsyncStorageData([DONE_GET_ALL_GROUP_TALK_LIST, DONE_CALL_GC_CMNTID_LIST]);
}

/** After a failure that speaks of damage: if it isn't only in the indexes, a new file takes the damaged one's place. */
async function mend(failure: unknown): Promise<void> {
  logged("damaged file")(failure);
  await close();
  try {
    await sqlite.repair(Database.FILE_NAME);
  } catch (error) {
    if (!reportsDamage(error)) throw error;
    await makeWay();
    await sqlite.setAside(Database.FILE_NAME, getAbsoluePathForFilePath(Database.DAMAGED_FOLDER));
  }
}

const withConnection = <Result>(job: (connection: Connection) => Promise<Result>) =>
  inTurn(async () => {
    const attempt = async () => job(await open());
    try {
      return await attempt();
    } catch (error) {
      if (!reportsDamage(error)) throw error;
      await mend(error);
      return attempt();
    }
  });

/** The one handle. It opens the file when needed and runs statements one at a time, in call order. */
export const chatDatabase: Connection = {
  run: (sql, values) => withConnection((connection) => connection.run(sql, values)),
  all: (sql, values) => withConnection((connection) => connection.all(sql, values)),
  transaction: (work) => withConnection((connection) => connection.transaction(work)),
};

/** Completes once the file is open and its schema is up to date. */
export const getDatabase = (): Promise<Connection> => withConnection(async () => chatDatabase);

/** A close that fails leaves the file open and usable. */
export const closeDatabase = (): Promise<void> => inTurn(close).catch(logged("closeDatabase"));

export async function restartDatabase(): Promise<void> {
  await Promise.all([closeDatabase(), getDatabase().catch(logged("restartDatabase"))]);
}

/** Keeps the file closed while `job` copies or swaps it. Statements issued meanwhile wait. */
export function withDatabaseClosed<Result>(job: () => Promise<Result>): Promise<Result> {
  return inTurn(async () => {
    await close();
    return job();
  });
}

/**
 * Discards all chat data, with the file itself: dropped tables stay readable in its free pages, and go into
 * every backup. False means that the last member's chats may still be there.
 */
export async function dropTables(): Promise<boolean> {
  try {
    await inTurn(async () => {
      await makeWay();
      await sqlite.remove(Database.FILE_NAME);
      await open();
    });
    return true;
  } catch (error) {
    logged("dropTables")(error);
    return false;
  }
}

/** Writes a consistent copy of the file to an app path. A damaged file is refused, as no restore would take it. */
export const exportDatabase = (path: string) =>
  withDatabaseClosed(() => sqlite.exportTo(Database.FILE_NAME, path));

/** Replaces the file with the one at an app path. A damaged file is refused and changes nothing. */
export const importDatabase = (path: string) =>
  inTurn(() =>
    sqlite.importFrom(Database.FILE_NAME, path, async (backup) => {
      await new DatabaseInitialization().updateBackup(connectionTo(backup));
      await makeWay();
    }),
  );

const logged = (operation: string) => (error: unknown) => writeLog(`[DB] ${operation} error: ${error}`);
