import { isRecord } from "@/core/json";
import { ALSO_PLAIN, ANSWER_SHAPES } from "./answerShapes";

type Fields = Record<string, unknown>;

const isPlain = (value: unknown) => typeof value !== "object";

function fitted(name: string, value: unknown, isNested: boolean): unknown {
  const mayBePlain = ALSO_PLAIN.includes(name);
  const shape = mayBePlain && isNested ? undefined : ANSWER_SHAPES.get(name);
  if (value === null || shape === "anything") return value;
  if (isPlain(value)) return !shape || mayBePlain ? value : undefined;
  if (isRecord(value)) return shape === "record" ? fittedRecord(value) : undefined;
  if (!Array.isArray(value)) return undefined;
  if (shape === "records") return value.filter(isRecord).map((entry) => fittedRecord(entry));
  return shape === "values" ? value.filter(isPlain) : undefined;
}

function fittedRecord(record: Fields, isNested = true): Fields {
  const fields = Object.entries(record).map(([name, value]) => [name, fitted(name, value, isNested)]);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

/**
 * An answer without the fields and list entries that have the wrong shape, such as an object in place of a
 * text. They then count as missing, which every mapper and screen survives.
 */
export const wellShaped = (answer: Fields): Fields => fittedRecord(answer, false);
