/** Give a text column texts only: iOS binds every number as a real, as the Node form does, so 1 becomes "1.0". */
export type SqlValue = string | number | null;

/** What one connection runs. Transactions are plain BEGIN and COMMIT, so the owner keeps its callers in turn. */
export interface SqliteStatements {
  /** Runs one or more statements that take no parameters. */
  exec(sql: string): Promise<void>;
  run(sql: string, params?: readonly SqlValue[]): Promise<{ changes: number; lastInsertRowId: number }>;
  all<Row>(sql: string, params?: readonly SqlValue[]): Promise<Row[]>;
}

export interface SqliteDatabase extends SqliteStatements {
  close(): Promise<void>;
}

export interface Sqlite {
  /** Opens the database of this file name, making it if need be. */
  open(name: string): Promise<SqliteDatabase>;
  /** Deletes a closed database, if it is there. */
  remove(name: string): Promise<void>;
  /** Moves a closed database, in whatever state, into a folder of its own (an app path). A browser deletes it. */
  setAside(name: string, folder: string): Promise<void>;
  /**
   * Reads a closed database as a whole and, if one of its indexes is wrong, makes them anew. One whose tables can't be
   * read rejects. It is left as it was then, and when it is sound.
   */
  repair(name: string): Promise<void>;
  /** Writes a whole database, open or not, to an app path as an ordinary SQLite file, repaired if need be. */
  exportTo(name: string, path: string): Promise<void>;
  /**
   * Replaces a database, in whatever state, with the file at an app path, repaired if need be. Just before that, `accept`
   * gets what the file holds, may change it, and has to close the database. A damaged file, and one that it rejects,
   * changes nothing.
   */
  importFrom(name: string, path: string, accept: (content: SqliteStatements) => Promise<void>): Promise<void>;
}
