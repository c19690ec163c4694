import type { Connection, Statements } from "@/chat/database/connection";
import { logFailure } from "@/core/debugLog";
import {
  DrovaAddressBookKey as Book,
  DrovaContactKey as Contact,
  VlomtChatContentKey as Message,
  DrovaChatGroupKey as Room,
} from "./columnNames";
import {
  allTables,
  columnsOf,
  contactTable,
  messageTable,
  missingFileTable,
  roomTable,
  speedIndexes,
  type Table,
} from "./tables";

const INDEXES_OF_VERSION_7: string[] = [
  Book.INDEX_NAME_2,
  Contact.INDEX_NAME_2,
  Contact.INDEX_NAME_3,
  Contact.INDEX_NAME_4,
  Room.INDEX_NAME_2,
  Room.INDEX_NAME_3,
  Message.INDEX_NAME_4,
];

/** Creates the schema, and brings an older file up to it step by step. */
export class DatabaseInitialization {
  /** Records the version reached, and fails when a step does, so that the next open tries it again. */
  async updateDatabaseTables(connection: Connection): Promise<void> {
    await connection.transaction((transaction) => this.createTables(transaction, allTables));
    const steps = [
      this.upgradeDB,
      this.upgradeDB2,
      this.upgradeDB3,
      this.upgradeDB4,
      this.upgradeDB5,
      this.upgradeDB6,
      this.upgradeDB7,
    ];
    const found = await this.getDatabaseVersion(connection);
    let version = found;
    try {
      for (const step of steps.slice(version)) {
        await connection.transaction(step);
        version += 1;
      }
    } finally {
      const recorded = connection.run("INSERT INTO Version (version) VALUES (?)", [version]);
      // Without the row for a new version the next open would run step 5 again and renumber every message.
      await (version === found ? recorded.catch((error) => logFailure("Version row", error)) : recorded);
    }
    await connection.transaction(async (transaction) => {
      await this.createTables(transaction, [missingFileTable]);
      for (const { name, table, on } of speedIndexes)
        await createIndex(transaction, name, table, on.join(", "));
    });
  }

  /** Rejects a backup that lacks a table or column even when updated, as when a letter of its schema has changed. */
  async updateBackup(connection: Connection): Promise<void> {
    // Every version has had these two. The update would put empty ones beside them, were they named otherwise.
    for (const { name } of [roomTable, messageTable]) await connection.all(`SELECT 1 FROM ${name} LIMIT 0`);
    await this.updateDatabaseTables(connection);
    for (const table of [...allTables, missingFileTable])
      await connection.all(`SELECT ${columnsOf(table)} FROM ${table.name} LIMIT 0`);
  }

  async createTables(transaction: Statements, tables: readonly Table[]): Promise<void> {
    for (const table of tables) {
      const parts = Object.entries(table.columns).map(([column, declaration]) => `${column} ${declaration}`);
      if (table.primaryKey) parts.push(`PRIMARY KEY (${table.primaryKey.join(", ")})`);
      await transaction.run(`CREATE TABLE IF NOT EXISTS ${table.name} (${parts.join(", ")})`);
      await createIndexesOf(transaction, table);
    }
  }

  async getDatabaseVersion(connection: Statements): Promise<number> {
    const [row] = await connection.all<{ version: number | null }>(
      "SELECT version FROM Version ORDER BY version DESC LIMIT 1;",
    );
    return row?.version ?? 0;
  }

  upgradeDB(transaction: Statements) {
    return addColumn(transaction, messageTable, Message.keyChatbotSuggestionList);
  }

  upgradeDB2(transaction: Statements) {
    return addColumn(transaction, contactTable, Contact.keyOriginalAvatarFileName);
  }

  upgradeDB3(transaction: Statements) {
    return addColumn(transaction, contactTable, Contact.keyAppName);
  }

  upgradeDB4(transaction: Statements) {
    return addColumn(transaction, messageTable, Message.keyMsgSequenceID);
  }

  async upgradeDB5(transaction: Statements) {
    await transaction.run(`UPDATE ${Message.keyTableName} SET ${Message.keyMsgSequenceID} = rowid`);
  }

  upgradeDB6(transaction: Statements) {
    return addColumn(transaction, messageTable, Message.keyCustomValue);
  }

  async upgradeDB7(transaction: Statements) {
    for (const table of allTables) await createIndexesOf(transaction, table, INDEXES_OF_VERSION_7);
  }
}

const createIndex = (transaction: Statements, name: string, table: string, on: string) =>
  transaction.run(`CREATE INDEX IF NOT EXISTS ${name} ON ${table} (${on})`);

async function createIndexesOf(transaction: Statements, table: Table, only?: string[]): Promise<void> {
  for (const [name, column] of Object.entries(table.indexes)) {
    if (!only || only.includes(name)) await createIndex(transaction, name, table.name, column);
  }
}

/** A new file is created with every column, so finding the column there already is no failure. */
async function addColumn(transaction: Statements, table: Table, column: string): Promise<void> {
  const present = await transaction.all<{ name: string }>(`PRAGMA table_info(${table.name})`);
  if (present.some(({ name }) => name.toLowerCase() === column.toLowerCase())) return;
  await transaction.run(`ALTER TABLE ${table.name} ADD COLUMN ${column} ${table.columns[column]}`);
}
