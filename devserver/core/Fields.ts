import { Refusal } from "./Refusal";

export type JsonRecord = Record<string, unknown>;

export function isRecord(value: unknown): value is JsonRecord {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

export function parseRecord(text: string): JsonRecord | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Reads a request body or a packet. A field read without a fallback is required: the call is
 * refused when it is absent, null or "". Numbers and number-like texts stand in for each other.
 */
export class Fields {
  constructor(readonly raw: JsonRecord) {}

  has(name: string): boolean {
    const value = this.raw[name];
    return value !== undefined && value !== null && value !== "";
  }

  text(name: string, fallback?: string): string {
    if (!this.has(name)) return fallback ?? missing(name);
    return asText(name, this.raw[name]);
  }

  number(name: string, fallback?: number): number {
    if (!this.has(name)) return fallback ?? missing(name);
    const value = Number(this.text(name));
    return Number.isFinite(value) ? value : malformed(name, "a number");
  }

  /** A yes/no field, sent as a boolean or as "Y"/"N". */
  flag(name: string, fallback?: boolean): boolean {
    if (!this.has(name)) return fallback ?? missing(name);
    const value = this.raw[name];
    if (typeof value === "boolean") return value;
    return this.oneOf(name, ["Y", "N"]) === "Y";
  }

  oneOf<const T extends string>(name: string, choices: readonly T[], fallback?: T): T {
    const value = this.text(name, fallback);
    return choices.find((choice) => choice === value) ?? malformed(name, `one of ${choices.join(", ")}`);
  }

  record(name: string): Fields {
    return this.has(name) ? asFields(name, this.raw[name]) : missing(name);
  }

  /** A list of texts or numbers; an absent list is empty. */
  texts(name: string): string[] {
    return this.list(name).map((item) => asText(name, item));
  }

  /** A list of records; an absent list is empty. */
  records(name: string): Fields[] {
    return this.list(name).map((item) => asFields(name, item));
  }

  private list(name: string): unknown[] {
    const value = this.has(name) ? this.raw[name] : [];
    return Array.isArray(value) ? value : malformed(name, "a list");
  }
}

function asText(name: string, value: unknown): string {
  return typeof value === "string" || typeof value === "number" ? String(value) : malformed(name, "a text");
}

function asFields(name: string, value: unknown): Fields {
  return isRecord(value) ? new Fields(value) : malformed(name, "a record");
}

function missing(name: string): never {
  throw new Refusal(`The field "${name}" is required.`);
}

function malformed(name: string, expected: string): never {
  throw new Refusal(`The field "${name}" must be ${expected}.`);
}
