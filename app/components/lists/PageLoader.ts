import { logFailure } from "@/core/debugLog";
import { markAsked, nextMoment } from "@/core/recordChanges";
import type { LoadPage } from "./Page";

type Activity = "idle" | "reloading" | "refreshing" | "loadingMore";

export interface LoaderState<Row> {
  rows: readonly Row[];
  /** False until the first request has ended, however it ended. */
  isLoaded: boolean;
  activity: Activity;
  /** Where the last request started, when it brought no page. */
  failedAt?: number;
  /** Where the next page starts; absent when there is none. */
  next?: number;
  /** The last page brought only rows already shown, as happens when others add to the list meanwhile. */
  hasRepeated: boolean;
  /** No more rows seem to follow, so the next page is left until the member comes to the end once more. */
  isRunDry: boolean;
}

export interface PageSource<Row> {
  loadPage: LoadPage<Row>;
  keyOf: (row: Row) => string | number | undefined;
  firstPage: number;
}

type Listed<Row> = Pick<LoaderState<Row>, "rows" | "next">;

const EMPTY = { rows: [], isLoaded: false, activity: "idle", hasRepeated: false, isRunDry: false } as const;

/** The state of one paged list, free of React. Only the latest request's answer ever counts. */
export class PageLoader<Row> {
  private state: LoaderState<Row> = EMPTY;
  private readonly listeners = new Set<() => void>();
  private latestRequest = 0;
  /** When the rows now shown, or on their way, were first asked for (`core/recordChanges`). */
  private askedAt = 0;
  /** Made since the latest request was sent, whose answer may not know of them. */
  private laterChanges: ((listed: Listed<Row>) => Listed<Row>)[] = [];

  constructor(private readonly source: () => PageSource<Row>) {}

  getState = () => this.state;

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** Loads the first page again. The rows stay until its answer replaces them. */
  reload = (): Promise<void> => this.load(this.source().firstPage, "reloading");

  /** `reload`, with the pull-to-refresh indicator turning. */
  refresh = () => this.load(this.source().firstPage, "refreshing");

  /** `reload` for another list than the one shown, whose next page is thus never asked for. */
  replace = () => {
    this.update({ next: undefined });
    return this.reload();
  };

  /** `reload` behind the placeholder. */
  restart = () => {
    this.clear();
    return this.reload();
  };

  /** Whether the rows have not been asked for since then. */
  isOlderThan = (moment: number) => this.askedAt <= moment;

  /** The rows show the latest change, as it was made on one of them. */
  keepUp = () => {
    this.askedAt = nextMoment();
  };

  /** Forgets the rows, their paging and any request under way. */
  clear = () => {
    this.latestRequest++;
    this.askedAt = 0;
    this.set(EMPTY);
  };

  /** A page that failed is left to `retry`, or a list at its end would ask for it over and over. */
  loadMore = async () => {
    const { activity, next, failedAt } = this.state;
    if (activity === "idle" && next !== undefined && next !== failedAt) await this.load(next, "loadingMore");
  };

  /** Repeats the request that failed. */
  retry = async () => {
    const { next, failedAt } = this.state;
    if (next !== undefined && next === failedAt) await this.load(next, "loadingMore");
    else await this.reload();
  };

  /** Changes the rows in place of a reload, after a like or a deletion. */
  setRows = (change: (rows: readonly Row[]) => readonly Row[]) =>
    this.change(({ rows, next }) => ({ rows: change(rows), next }));

  /** Takes out a row that the server has taken off the list. The offset of the next page moves up with it. */
  removeRow = (removed: Row) => {
    const { keyOf } = this.source();
    const isOther = (row: Row) => keyOf(row) !== keyOf(removed);
    const count = this.state.rows.filter((row) => !isOther(row)).length;
    this.change(({ rows, next }) => ({ rows: rows.filter(isOther), next: next && next - count }));
  };

  private change(edit: (listed: Listed<Row>) => Listed<Row>) {
    this.laterChanges.push(edit);
    this.update(edit(this.state));
  }

  private async load(start: number, activity: Activity) {
    const request = ++this.latestRequest;
    this.laterChanges = [];
    // After a failed first page nothing is known yet, and the list must not call itself empty meanwhile.
    const { isLoaded, failedAt, rows } = this.state;
    const isKnown = failedAt === undefined || rows.length > 0;
    this.update({ activity, failedAt: undefined, isLoaded: isLoaded && isKnown });

    const askedAt = nextMoment();
    if (activity !== "loadingMore") this.askedAt = askedAt;
    const page = await this.fetch(start);
    if (request !== this.latestRequest) return;
    if (page && page !== "unchanged") for (const row of page.rows) markAsked(askedAt, row);

    this.update({ isLoaded: true, activity: "idle", ...this.outcomeOf(page, start, activity) });
  }

  private outcomeOf(
    page: Awaited<ReturnType<LoadPage<Row>>>,
    start: number,
    activity: Activity,
  ): Partial<LoaderState<Row>> {
    const isFurtherPage = activity === "loadingMore";
    if (!page) return { failedAt: start };
    if (page === "unchanged") return isFurtherPage ? { next: undefined } : {};
    const shown = isFurtherPage ? this.state.rows : [];
    const rows = this.distinct([...shown, ...page.rows]);
    const hasRepeated = rows.length === shown.length;
    const next = page.next !== undefined && page.next > start ? page.next : undefined;
    return {
      ...this.laterChanges.reduce<Listed<Row>>((listed, edit) => edit(listed), { rows, next }),
      hasRepeated,
      // Some servers repeat their last page for ever.
      isRunDry: page.rows.length === 0 || (hasRepeated && this.state.hasRepeated),
    };
  }

  private async fetch(start: number) {
    try {
      return await this.source().loadPage(start);
    } catch (error) {
      logFailure("list page", error);
      return undefined;
    }
  }

  /** Rows shift between pages when others add to the list meanwhile. */
  private distinct(rows: readonly Row[]) {
    const { keyOf } = this.source();
    const seen = new Set<string | number>();
    return rows.filter((row) => {
      const key = keyOf(row);
      return key === undefined || (!seen.has(key) && seen.add(key));
    });
  }

  private update(change: Partial<LoaderState<Row>>) {
    this.set({ ...this.state, ...change });
  }

  private set(state: LoaderState<Row>) {
    this.state = state;
    for (const listener of this.listeners) listener();
  }
}
