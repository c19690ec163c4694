import type { LoadPage } from "./Page";

type Activity = "idle" | "reloading" | "refreshing" | "loadingMore";

export interface LoaderState<Row> {
  rows: readonly Row[];
  /** False until the first request has ended, however it ended. */
  isLoaded: boolean;
  activity: Activity;
  /** The last request brought no page. */
  hasFailed: boolean;
  /** Where the next page starts; absent when there is none. */
  next?: number;
}

export interface PageSource<Row> {
  loadPage: LoadPage<Row>;
  keyOf: (row: Row) => string | number | undefined;
  firstPage: number;
}

/** The state of one paged list, free of React. Only the latest request's answer ever counts. */
export class PageLoader<Row> {
  private state: LoaderState<Row> = { rows: [], isLoaded: false, activity: "idle", hasFailed: false };
  private readonly listeners = new Set<() => void>();
  private latestRequest = 0;
  private retryFailed = () => this.reload();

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

  /** Forgets the rows, their paging and any request under way. */
  clear = () => {
    this.latestRequest++;
    this.update({ rows: [], isLoaded: false, activity: "idle", hasFailed: false, next: undefined });
  };

  loadMore = async () => {
    const { activity, next } = this.state;
    if (activity === "idle" && next !== undefined) await this.load(next, "loadingMore");
  };

  /** Repeats the request that failed. */
  retry = () => this.retryFailed();

  /** Changes the rows in place of a reload, after a like or a deletion. */
  setRows = (change: (rows: readonly Row[]) => readonly Row[]) =>
    this.update({ rows: change(this.state.rows) });

  private async load(start: number, activity: Activity) {
    const request = ++this.latestRequest;
    const isFurtherPage = activity === "loadingMore";
    // After a failed first page nothing is known yet, and the list must not call itself empty meanwhile.
    const { isLoaded, hasFailed, rows } = this.state;
    this.update({ activity, hasFailed: false, isLoaded: isLoaded && !(hasFailed && rows.length === 0) });

    const page = await this.fetch(start);
    if (request !== this.latestRequest) return;

    this.retryFailed = isFurtherPage ? this.loadMore : this.reload;
    this.update({
      isLoaded: true,
      activity: "idle",
      hasFailed: !page,
      ...(page && {
        rows: this.distinct(isFurtherPage ? [...this.state.rows, ...page.rows] : page.rows),
        next: page.next !== undefined && page.next > start ? page.next : undefined,
      }),
    });
  }

  private async fetch(start: number) {
    try {
      return await this.source().loadPage(start);
    } catch {
      // The list reports it through `hasFailed`.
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
    this.state = { ...this.state, ...change };
    for (const listener of this.listeners) listener();
  }
}
