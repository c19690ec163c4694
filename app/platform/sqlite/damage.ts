// SQLite's own words, which the phones' modules, the browser's and Node's all pass on, each in its own way. They
// lose the codes. A busy database, a full disk and a failed read have other words.
const DAMAGE =
  /database disk image is malformed|malformed database schema|file is not a database|unsupported file format/;

/** Whether a failure says that the file itself is damaged. */
export const reportsDamage = (error: unknown): boolean => DAMAGE.test(String(error));
