import { isRecord, isTextOrNumber, listedValues } from "./json";

/** Makes of a value from outside what a field's type says; nothing if it can't. */
type Reader<Value> = (value: unknown) => Value | undefined;

/** How each field of a record is read. The types name one that is missing, which would silently be dropped. */
export type Readers<Fields> = { readonly [Name in keyof Fields]-?: Reader<NonNullable<Fields[Name]>> };

/** A record's fields as its type says. Those that are missing, null or beyond reading stay absent. */
export function readFields<Fields extends object>(
  source: unknown,
  readers: Readers<Fields>,
): Partial<Fields> {
  const fields: Partial<Fields> = {};
  if (!isRecord(source)) return fields;
  for (const name in readers) {
    const value = source[name] ?? undefined;
    const read = value === undefined ? undefined : readers[name](value);
    if (read !== undefined) fields[name] = read;
  }
  return fields;
}

/** A server may send a title such as "2027" as a number. */
export const text = <Text extends string>(value: unknown) =>
  isTextOrNumber(value) ? (String(value) as Text) : undefined;

export function number(value: unknown): number | undefined {
  const read = typeof value === "string" && value.trim() ? Number(value) : value;
  return typeof read === "number" && Number.isFinite(read) ? read : undefined;
}

export const flag = (value: unknown) => value !== "false" && Boolean(value);

/** An id that goes back to the server as it came. An empty text is none, as in `sameId`. */
export const id = <Id extends string | number>(value: unknown) =>
  isTextOrNumber(value) && value !== "" ? (value as Id) : undefined;

/** For what no view takes apart. */
export const asItCame = <Value>(value: unknown) => value as Value;

export const recordOf =
  <Fields extends object>(readers: Readers<Fields>): Reader<Partial<Fields>> =>
  (value) =>
    isRecord(value) ? readFields(value, readers) : undefined;

export const listOf =
  <Item>(read: Reader<Item>): Reader<Item[]> =>
  (value) =>
    listedValues(value)
      ?.map(read)
      .filter((item) => item !== undefined);
