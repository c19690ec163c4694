import { writeLog } from "@/core/debugLog";
import { splitArrayIntoChunk } from "@/core/lists";
import type { SqlValue } from "@/platform/sqlite/types";
import { chatDatabase } from "./chatDatabase";
import type { StatementResult, Statements } from "./connection";
import { columnsOf } from "./schema/tables";

export const CHUNK_SIZE = 400;
export const NO_DATA_TO_INSERT = "No data to insert";

/** The results of a batch's statements in chunk order. */
export type BatchResult = StatementResult[] | typeof NO_DATA_TO_INSERT;

export const placeholders = (count: number) => Array(count).fill("?").join(", ");

export async function firstRow<Row>(sql: string, values?: SqlValue[]): Promise<Row | undefined> {
  return (await chatDatabase.all<Row>(sql, values))[0];
}

/** For a statement that selects one number `AS value`; nothing when that is NULL. */
export async function selectNumber(sql: string, values?: SqlValue[], database: Statements = chatDatabase) {
  const [row] = await database.all<{ value: number | null }>(sql, values);
  return row?.value ?? undefined;
}

export async function rowExists(table: string, where: string, values: SqlValue[]): Promise<boolean> {
  return (await firstRow(`SELECT 1 FROM ${table} WHERE ${where} LIMIT 1`, values)) !== undefined;
}

/** Runs an update or delete and says whether it touched a row. */
export async function changesRows(sql: string, values: SqlValue[], database: Statements = chatDatabase) {
  return (await database.run(sql, values)).rowsAffected > 0;
}

/** A `catch` handler for an operation whose callers take a failure like finding nothing. */
export const loggedAs =
  <Fallback>(operation: string, fallback: Fallback) =>
  (error: unknown): Fallback => {
    writeLog(`[DB] ${operation} error: ${error}`);
    return fallback;
  };

interface Insert<Column extends string> {
  into: { name: string; columns: Record<Column, string> };
  /** A field that a row lacks is stored as NULL. */
  rows: Partial<Record<NoInfer<Column>, SqlValue>>[];
  /** What becomes of a row whose key is stored already. */
  onConflict: "IGNORE" | "REPLACE" | { key: NoInfer<Column>; update: NoInfer<Column>[] };
}

/** Writes all the rows with one statement. */
export function insertRows<Column extends string>(
  { into, rows, onConflict }: Insert<Column>,
  database: Statements = chatDatabase,
): Promise<StatementResult> {
  const columns = columnsOf(into);
  const groups = Array(rows.length).fill(`(${placeholders(columns.length)})`);
  const target = `INTO ${into.name} (${columns.join(", ")}) VALUES ${groups.join(", ")}`;
  const sql =
    typeof onConflict === "string"
      ? `INSERT OR ${onConflict} ${target}`
      : `INSERT ${target} ON CONFLICT (${onConflict.key}) DO UPDATE SET ${onConflict.update.map((column) => `${column} = excluded.${column}`).join(", ")}`;
  const values: SqlValue[] = [];
  for (const row of rows) for (const column of columns) values.push(row[column] ?? null);
  return database.run(sql, values);
}

/** Runs `work` on consecutive slices of the list, one after the other. */
export async function eachChunk<Item, Result>(items: Item[], work: (chunk: Item[]) => Promise<Result>) {
  const results: Result[] = [];
  for (const chunk of splitArrayIntoChunk(CHUNK_SIZE, items)) results.push(await work(chunk));
  return results;
}

/** Issues `write` for every chunk at once. Chunks that ran stay stored when another one fails. */
export async function writeInChunks<Item>(
  logName: string,
  items: Item[],
  write: (chunk: Item[]) => Promise<StatementResult>,
): Promise<BatchResult> {
  if (items.length === 0) return NO_DATA_TO_INSERT;
  try {
    const results = await Promise.all(splitArrayIntoChunk(CHUNK_SIZE, items).map(write));
    writeLog(`[DB] ${logName} insertQuery:${JSON.stringify(results)}`);
    return results;
  } catch (error) {
    writeLog(`[DB] ${logName} e:${error}`);
    throw error;
  }
}

export const insertInChunks = <Column extends string>(logName: string, insert: Insert<Column>) =>
  writeInChunks(logName, insert.rows, (rows) => insertRows({ ...insert, rows }));
