import type { ServerNumber } from "@/core/json";
import { number } from "@/core/readFields";

export interface Page<Row> {
  rows: readonly Row[];
  /** What to ask for next: a page number or an offset. Absent at the end of the list. */
  next?: number;
}

/**
 * What a request for a page has brought. "unchanged" stands for a good answer without a list: it keeps the rows that
 * are there, and a further page ends the list. Nothing means that the page could not be had and can be asked for again.
 */
export type PageAnswer<Row> = Page<Row> | "unchanged" | undefined;

/** What a page is asked for. "arriving" is for a screen that comes to the front, at first or again. */
export type Purpose = "arriving" | "reloading" | "reloadingCovered" | "refreshing" | "loadingMore";

/** Rejecting counts as bringing nothing. */
export type LoadPage<Row> = (start: number, purpose?: Purpose) => Promise<PageAnswer<Row>>;

/** A page of a list counted in pages. Without `totalPages`, the first empty page ends the list. */
export function numberedPage<Row>(rows: readonly Row[], page: number, totalPages?: ServerNumber): Page<Row> {
  const isLast = rows.length === 0 || page >= (number(totalPages) ?? Number.POSITIVE_INFINITY);
  return { rows, next: isLast ? undefined : page + 1 };
}

/** A page whose answer names the next offset. One that does not move forward ends the list. */
export const serverOffsetPage = <Row>(
  rows: readonly Row[] | undefined,
  nextStartIdx?: ServerNumber,
): Page<Row> | "unchanged" => (rows ? { rows, next: number(nextStartIdx) } : "unchanged");

/** A page read `limit` rows at a time, as from the local database. A short page ends the list. */
export const localOffsetPage = <Row>(rows: readonly Row[], offset: number, limit: number): Page<Row> => ({
  rows,
  next: rows.length < limit ? undefined : offset + rows.length,
});

/** A numbered page of a list that ends with the first answer without a list. */
export const openEndedPage = <Row>(
  answer: { list?: readonly Row[] } | undefined,
  page: number,
): Page<Row> | undefined => answer && { rows: answer.list ?? [], next: answer.list && page + 1 };
