import type { State } from "./state";

/** How long a list's pages are: as long as they usually are, unless a test has set another size. */
export const pageSizeOf = (state: State, usual = 10) => state.pageSize ?? usual;

/** Paging by page number, from 1. A request for page 0 also means the first. */
export function pageOf<T>(all: T[], page: number, size: number) {
  const current = Math.max(page, 1);
  return {
    items: all.slice((current - 1) * size, current * size),
    nextPage: current + 1,
    totalPages: Math.ceil(all.length / size),
  };
}

/** Paging by offset. The last page repeats the offset that was asked for, which is how the app sees the end. */
export function sliceFrom<T>(all: T[], startIdx: number, size: number) {
  const end = startIdx + size;
  return { items: all.slice(startIdx, end), nextStartIdx: end < all.length ? end : startIdx };
}
