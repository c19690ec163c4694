import { reportsDamage } from "./damage";
import type { SqliteStatements } from "./types";

interface SchemaRow {
  type: "table" | "index";
  name: string;
  rootpage: number;
  sql: string;
}

const REBUILT = "rebuilt";

const quoted = (name: string) => `"${name.replaceAll('"', '""')}"`;

/**
 * Gives `use` the name under which the connection holds its database with sound indexes: its own, or that of a copy in
 * memory. Rejects when a table is damaged.
 */
export async function withSoundIndexes<Result>(
  database: SqliteStatements,
  use: (schemaName: string) => Promise<Result>,
): Promise<Result> {
  // The first answer names all pages at fault. To go on would fail on them.
  const check = "SELECT integrity_check AS faults FROM pragma_integrity_check LIMIT 1";
  const [verdict] = await database.all<{ faults: string }>(check).catch((error) => {
    // With sound pages, what an index holds can still end the check. A table's rows would also end the copying.
    if (reportsDamage(error)) return [];
    throw error;
  });
  const faults = verdict?.faults ?? "";
  if (faults === "ok") return use("main");

  const schema = await database.all<SchemaRow>(
    `SELECT type, name, rootpage, sql FROM main.sqlite_schema
     WHERE type IN ('table', 'index') AND sql IS NOT NULL AND name NOT LIKE 'sqlite%' ORDER BY type DESC`,
  );
  if (schema.some(({ type, rootpage }) => type === "table" && faults.includes(`Tree ${rootpage} `)))
    throw new Error(`database disk image is malformed: ${faults}`);

  await database.exec(`ATTACH ':memory:' AS ${REBUILT}`);
  try {
    for (const entry of schema) await rebuild(database, entry);
    return await use(REBUILT);
  } finally {
    await database.exec(`DETACH ${REBUILT}`);
  }
}

async function rebuild(database: SqliteStatements, { type, name, sql }: SchemaRow): Promise<void> {
  // Not by `exec`, which would also run whatever a forged backup has behind the statement.
  await database.all(sql.replace(type.toUpperCase(), `$& ${REBUILT}.`));
  if (type === "index") return;

  const fields = await database.all<{ name: string }>(`PRAGMA main.table_info(${quoted(name)})`);
  const columns = fields.map((field) => quoted(field.name));
  // Reads no index. REINDEX would: it fails on a garbled one, and on one that has let a row in twice. Such a row keeps
  // its first place, and takes what was written last.
  await database.exec(
    `INSERT OR IGNORE INTO ${REBUILT}.${quoted(name)} (rowid, ${columns})
     SELECT rowid, ${columns} FROM main.${quoted(name)} NOT INDEXED WHERE true ORDER BY rowid
     ON CONFLICT DO UPDATE SET ${columns.map((column) => `${column} = coalesce(excluded.${column}, ${column})`)}`,
  );
}
