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

/** A list from outside. Anything else is an empty one. */
export const asList = <Item>(value: readonly Item[] | null | undefined): Item[] =>
  Array.isArray(value) ? value : [];
