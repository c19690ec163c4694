export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** Dates in the state are ISO 8601 texts in UTC, which sort as they should. */
export function now(): string {
  return new Date().toISOString();
}

/** For seeds, so that demo content is always recent: `ago(2 * DAY)`. */
export function ago(ms: number): string {
  return new Date(Date.now() - ms).toISOString();
}
