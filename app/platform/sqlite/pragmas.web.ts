// The browser's file system has no shared memory, so WAL needs the exclusive lock.
export const OPENING_PRAGMAS = "PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL";
