import type { SqliteStatements, SqlValue } from "@/platform/sqlite/types";

export interface StatementResult {
  rowsAffected: number;
}

/** Runs statements. Values are always bound to `?` placeholders, never joined into the text. */
export interface Statements {
  run(sql: string, values?: SqlValue[]): Promise<StatementResult>;
  all<Row>(sql: string, values?: SqlValue[]): Promise<Row[]>;
}

export interface Connection extends Statements {
  /** All of `work` takes effect, or none of it. It must use the statements it is given, not the handle. */
  transaction<Result>(work: (transaction: Statements) => Promise<Result>): Promise<Result>;
}

export function connectionTo(file: SqliteStatements): Connection {
  const statements: Statements = {
    run: async (sql, values = []) => ({ rowsAffected: (await file.run(sql, values)).changes }),
    all: (sql, values = []) => file.all(sql, values),
  };
  return {
    ...statements,
    async transaction(work) {
      await statements.run("BEGIN IMMEDIATE");
      try {
        const result = await work(statements);
        await statements.run("COMMIT");
        return result;
      } catch (error) {
        // Some failures have ended the transaction already; the first error is the one that matters.
        await statements.run("ROLLBACK").catch(() => undefined);
        throw error;
      }
    },
  };
}
