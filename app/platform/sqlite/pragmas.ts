/**
 * Run on each new connection; with write-ahead logging, readers can go on while another connection
 * writes.
 */
export const OPENING_PRAGMAS = "PRAGMA journal_mode = WAL";
