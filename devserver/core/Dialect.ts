import { isRecord, type JsonRecord } from "./Fields";

/** A number below `choices`, always the same for the same words. */
type Habit = (choices: number, ...words: unknown[]) => number;

/** What a record can be asked for by. The first of these that a request has names it. */
const IDS = ["postSaveId", "postId", "eventId", "itemId", "id", "cmntId"];

/**
 * Other servers give the same answers in other ways, and the app must understand them all: a list without entries is
 * left out or null, one with a single entry is that entry, and others hold nulls. Numbers and ids are texts here
 * and numbers there. A record goes without the id that it was asked for by, and a further page fails at first. Each
 * operation has its own habits, which a seed decides, so that a run can be repeated.
 */
export class Dialect {
  private failed = new Set<string>();

  constructor(
    private seed?: number,
    private failsPages = true,
  ) {}

  /** Without a seed the answers are plain again. */
  set(seed?: number, failsPages = true) {
    this.seed = seed;
    this.failsPages = failsPages;
    this.failed.clear();
  }

  say(name: string, body: JsonRecord, answer: object): object {
    if (this.seed === undefined) return answer;
    const habit: Habit = (choices, ...words) => hash([this.seed, name, ...words].join()) % choices;
    const asked = IDS.find((id) => body[id] !== undefined);
    const said = asked && habit(2, "asked") ? withoutId(answer, asked, body[asked]) : answer;
    return sayRecord(said, habit);
  }

  /** One operation in three fails once for each of its further pages. */
  failsPage(name: string, { startIdx, page, ...body }: JsonRecord): boolean {
    const start = Number(startIdx ?? page ?? 0);
    if (this.seed === undefined || !this.failsPages || start <= 1 || hash(`${this.seed},${name}`) % 3 > 0)
      return false;
    const request = JSON.stringify([name, start, body]);
    if (this.failed.has(request)) return false;
    this.failed.add(request);
    return true;
  }
}

function hash(text: string): number {
  let value = 2_166_136_261;
  for (const character of text) value = Math.imul(value ^ character.charCodeAt(0), 16_777_619) >>> 0;
  return value >>> 8;
}

/** Only a record on its own, or alone in a list, is the one that was asked for. */
function withoutId(answer: object, name: string, asked: unknown): JsonRecord {
  const strip = (value: unknown) => {
    if (!isRecord(value) || String(value[name]) !== String(asked)) return value;
    const { [name]: _id, ...record } = value;
    return record;
  };
  return Object.fromEntries(
    Object.entries(answer).map(([field, value]) => [
      field,
      Array.isArray(value) && value.length === 1 ? value.map(strip) : strip(value),
    ]),
  );
}

const sayRecord = (record: object, habit: Habit): JsonRecord =>
  Object.fromEntries(
    Object.entries(record)
      .map(([name, value]) => [name, say(value, name, habit)])
      .filter(([, value]) => value !== undefined),
  );

function say(value: unknown, name: string, habit: Habit): unknown {
  if (Array.isArray(value)) return sayList(value, name, habit);
  if (isRecord(value)) return sayRecord(value, habit);
  if (value === null || value === undefined) return habit(2, name) ? null : undefined;
  // The kind of a code is part of its meaning.
  if (typeof value === "number") return name !== "responseCode" && habit(2, name) ? String(value) : value;
  const isId = typeof value === "string" && /id$/i.test(name) && /^[1-9]\d{0,14}$/.test(value);
  return isId && habit(2, name) ? Number(value) : value;
}

function sayList(list: unknown[], name: string, habit: Habit): unknown {
  if (list.length === 0) return habit(2, name) ? null : undefined;
  const entries = list.map((entry) => say(entry, name, habit));
  if (!list.every(isRecord)) return entries;
  if (entries.length === 1 && habit(2, name)) return entries[0];
  return habit(3, name, "nulls") ? entries : [null, ...entries, null];
}
