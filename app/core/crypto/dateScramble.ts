import { splitArrayIntoChunk } from "@/core/lists";

export type DateParts = [
  year: string,
  month: string,
  day: string,
  hours: string,
  minutes: string,
  seconds: string,
  milliseconds: string,
];

// The server reads tokens by these, and chat backups are locked with them: they can never change.
const CHUNK_WIDTH = 5;
const PART_ORDER = [5, 2, 6, 0, 3, 1, 4] as const;

/** Throws unless the text is a full timestamp with its fraction. */
export function splitDateStringForToken(timestamp: string): DateParts {
  const match = /^(\d+)-(\d+)-(\d+)T(\d+):(\d+):(\d+)\.(\d+)Z?$/.exec(timestamp);
  if (!match) throw new Error(`"${timestamp}" is no timestamp with milliseconds`);
  return match.slice(1) as DateParts;
}

/** Puts one date part after each of the digest's first seven chunks (docs/protocol.md). */
export function mappingToken(digest: string, dateParts: DateParts): string {
  const inserts = PART_ORDER.map((index) => dateParts[index]);
  return splitArrayIntoChunk(CHUNK_WIDTH, [...digest])
    .map((chunk, index) => chunk.join("") + (inserts[index] ?? ""))
    .join("");
}
