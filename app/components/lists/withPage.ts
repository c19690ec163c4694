import type { PageAnswer } from "./Page";

/** The rows of a paged list, and how it goes on. */
export interface Listing<Row> {
  rows: readonly Row[];
  /** Where the next page starts; absent when there is none. */
  next?: number;
  /** Which kind of page the last request did not bring. It is left to "Try Again", a return or the network. */
  failed?: "first" | "further";
  /** The last page brought only rows already shown, as happens when others add to the list meanwhile. */
  hasRepeated: boolean;
  /** No more rows seem to follow, so the next page is left until the member comes to the end once more. */
  isRunDry: boolean;
}

export const NO_ROWS = { rows: [], hasRepeated: false, isRunDry: false } as const;

export type KeyOf<Row> = (row: Row) => string | number | undefined;

interface AskedPage<Row> {
  start: number;
  /** It follows what is shown. Any other page starts the list anew. */
  isFurther: boolean;
  /** It has come before, and rows have left the list since. Its old rows say nothing about what follows. */
  isAgain?: boolean;
  keyOf: KeyOf<Row>;
  /** The keys of rows that have left the list. A server may send them for a while yet, and they count as repeated. */
  removed?: Iterable<string>;
}

/** Whether the member can scroll on. */
export const hasMore = ({ next, failed }: Pick<Listing<unknown>, "next" | "failed">) =>
  next !== undefined && failed !== "further";

/** What an answer makes of a list. Every list that pages asks here, so none can ask for ever. */
export function withPage<Row>(
  held: Listing<Row>,
  answer: PageAnswer<Row>,
  { start, isFurther, isAgain, keyOf, removed }: AskedPage<Row>,
): Listing<Row> {
  if (!answer) return { ...held, failed: isFurther ? "further" : "first" };
  if (answer === "unchanged")
    return { ...held, failed: undefined, next: isFurther || held.rows.length === 0 ? undefined : held.next };

  const shown = isFurther ? held.rows : [];
  const rows = distinct([...shown, ...answer.rows], keyOf, removed);
  const hasRepeated = !isAgain && rows.length === shown.length;
  const isEmpty = answer.rows.length === 0;
  // One that leads no further, or has brought nothing yet, ends the list.
  const leadsOn = answer.next !== undefined && answer.next > start && !(isEmpty && rows.length === 0);
  return {
    rows,
    next: leadsOn ? answer.next : undefined,
    failed: undefined,
    hasRepeated,
    // Some servers repeat their last page for ever.
    isRunDry: isEmpty || (hasRepeated && held.hasRepeated),
  };
}

/** Rows shift between pages when others add to the list meanwhile. */
function distinct<Row>(rows: readonly Row[], keyOf: KeyOf<Row>, removed?: Iterable<string>) {
  const seen = new Set(removed);
  return rows.filter((row) => {
    const key = keyOf(row);
    return key === undefined || (!seen.has(String(key)) && seen.add(String(key)));
  });
}
