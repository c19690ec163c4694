export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

/** Gives nothing for a text that is no JSON. */
export function parseJSON(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** A record given as such or as JSON text. Anything else is an empty record. */
export function asRecord(value: unknown): Record<string, unknown> {
  const parsed = typeof value === "string" ? parseJSON(value) : value;
  return isRecord(parsed) ? parsed : {};
}

export const isTextOrNumber = (value: unknown): value is string | number =>
  typeof value === "string" || typeof value === "number";

/** A text or number from outside as text. Anything else is "". */
export function asText(value: unknown): string {
  return isTextOrNumber(value) ? String(value) : "";
}

/**
 * A list as servers send it: with nulls among its entries, one entry in place of a list of one, or nothing at all.
 * It is read with `readList`, or with `asList` where no list means an empty one.
 */
export type ServerList<Item> = readonly (Item | null)[] | Item | null;

/** A count or a place in a list as servers send it. `number` in `readFields` reads it. */
export type ServerNumber = number | string | null;

/** What a list from outside holds. Nothing when there is no list: it was left out, null or an empty text. */
export function listedValues(value: unknown): unknown[] | undefined {
  const isMissing = value === undefined || value === null || value === "";
  if (isMissing) return undefined;
  return (Array.isArray(value) ? value : [value]).filter((item) => item !== null && item !== undefined);
}

/** A list of records from outside, or nothing when there is none. Texts have `listOf` in `readFields`. */
export const readList = <Item extends object>(value: ServerList<Item> | undefined): Item[] | undefined =>
  listedValues(value)?.filter(isRecord) as Item[] | undefined;

export const asList = <Item extends object>(value: ServerList<Item> | undefined): Item[] =>
  readList(value) ?? [];

/** One server sends an id as a number here and as a text there. A missing id is the same as none. */
export const sameId = (one: string | number | null | undefined, other: string | number | null | undefined) =>
  asText(one) !== "" && asText(one) === asText(other);
