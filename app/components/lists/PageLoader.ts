import { logFailure } from "@/core/debugLog";
import { markAsked, nextMoment } from "@/core/recordChanges";
import type { LoadPage, Purpose } from "./Page";
import { hasMore, type KeyOf, type Listing, NO_ROWS, withPage } from "./withPage";

export interface LoaderState<Row> extends Listing<Row> {
  /** False until the first request has ended, however it ended. */
  isLoaded: boolean;
  activity: Purpose | "idle";
}

export interface PageSource<Row> {
  loadPage: LoadPage<Row>;
  keyOf: KeyOf<Row>;
  firstPage: number;
}

type Listed<Row> = Pick<Listing<Row>, "rows" | "next">;

const EMPTY = { ...NO_ROWS, isLoaded: false, activity: "idle" } as const;

/** The state of one paged list, free of React. Only the latest request's answer ever counts. */
export class PageLoader<Row> {
  private state: LoaderState<Row> = EMPTY;
  private readonly listeners = new Set<() => void>();
  private latestRequest = 0;
  /** When the rows now shown were first asked for (`core/recordChanges`), and those on their way. */
  private askedAt = 0;
  private reloadAskedAt = 0;
  /** Until an answer comes, the rows are those of the list before. */
  private showsAnother = false;
  /** Made since the latest request was sent, whose answer may not know of them. */
  private laterChanges: ((listed: Listed<Row>) => Listed<Row>)[] = [];
  /** The rows taken out since the latest reload. One that still came would move the next page up again, without end. */
  private readonly removed = new Set<string>();
  /** Where the furthest page starts that has come. */
  private furthest = 0;

  constructor(private readonly source: () => PageSource<Row>) {}

  getState = () => this.state;

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** Loads the first page again. The rows stay until its answer replaces them. */
  reload = (): Promise<void> => this.load(this.source().firstPage, "reloading");

  /** `reload` for a screen that comes to the front. */
  arrive = () => this.load(this.source().firstPage, "arriving");

  /** `reload`, with the pull-to-refresh indicator turning. */
  refresh = () => this.load(this.source().firstPage, "refreshing");

  /** `reload` for another list than the one shown, whose next page is thus never asked for. */
  replace = () => {
    this.showsAnother = true;
    this.askedAt = 0;
    this.update({ next: undefined });
    return this.reload();
  };

  /** `reload` behind the placeholder. The rows are back if that fails. */
  reloadCovered = () => this.load(this.source().firstPage, "reloadingCovered");

  /** `reload` behind the placeholder, for a list whose rows must not come back. */
  restart = () => {
    this.clear();
    return this.reload();
  };

  /** Whether the rows have not been asked for since then. A request that brought nothing doesn't count. */
  isOlderThan = (moment: number) => Math.max(this.askedAt, this.reloadAskedAt) <= moment;

  /** For a list that is looked at again: `reload` if it was asked for before `changedAt`, else what has failed. */
  catchUp = async (changedAt: number) => {
    if (this.isOlderThan(changedAt)) await this.reload();
    else if (this.state.failed) await this.retry();
  };

  /** Forgets the rows, their paging and any request under way. */
  clear = () => {
    this.latestRequest++;
    this.askedAt = this.reloadAskedAt = 0;
    this.showsAnother = false;
    this.set(EMPTY);
  };

  /** A page that failed is left to `retry`, or a list at its end would ask for it over and over. */
  loadMore = async () => {
    const { activity, next } = this.state;
    if (activity === "idle" && next !== undefined && hasMore(this.state))
      await this.load(next, "loadingMore");
  };

  /** Repeats the request that failed. */
  retry = async () => {
    const { next, failed } = this.state;
    if (next !== undefined && failed === "further") await this.load(next, "loadingMore");
    else await this.reload();
  };

  /** Changes the rows in place of a reload, after a like or a deletion. */
  setRows = (change: (rows: readonly Row[]) => readonly Row[]) =>
    this.change(({ rows, next }) => ({ rows: change(rows), next }));

  /**
   * Takes out a row that the server has taken off the list. The next page moves up with it: an offset by that row, and
   * a list counted in pages asks for its last one again, into which another row has moved.
   */
  removeRow = (removed: Row) => {
    const { keyOf, firstPage } = this.source();
    this.removed.add(String(keyOf(removed)));
    const isOther = (row: Row) => keyOf(row) !== keyOf(removed);
    const count = this.state.rows.filter((row) => !isOther(row)).length;
    this.change(({ rows, next }) => ({
      rows: rows.filter(isOther),
      next: next && Math.max(next - count, firstPage),
    }));
  };

  private change(edit: (listed: Listed<Row>) => Listed<Row>) {
    this.laterChanges.push(edit);
    this.update(edit(this.state));
  }

  private async load(start: number, purpose: Purpose): Promise<void> {
    const request = ++this.latestRequest;
    this.laterChanges = [];
    // After a failed first page nothing is known yet, and the list must not call itself empty meanwhile.
    const { isLoaded, failed, rows } = this.state;
    const isKnown = failed === undefined || rows.length > 0;
    this.update({ activity: purpose, failed: undefined, isLoaded: isLoaded && isKnown });

    const askedAt = nextMoment();
    const isFurther = purpose === "loadingMore";
    if (!isFurther) this.removed.clear();
    this.reloadAskedAt = isFurther ? 0 : askedAt;
    const page = await this.fetch(start, purpose, askedAt);
    if (request !== this.latestRequest) return;
    // Rows have left the list meanwhile, so the page can lack those that have moved up.
    const { next } = this.state;
    if (page && isFurther && next !== undefined && next !== start) return this.load(next, purpose);
    if (page && !isFurther) this.askedAt = askedAt;
    this.reloadAskedAt = 0;

    const { keyOf } = this.source();
    const held = page && this.showsAnother ? NO_ROWS : this.state;
    if (page) this.showsAnother = false;
    const isAgain = isFurther && start <= this.furthest;
    const listing = withPage(held, page, { start, isFurther, isAgain, keyOf, removed: this.removed });
    if (page && !isAgain) this.furthest = start;
    const brought = page && page !== "unchanged" ? this.laterChanges : [];
    const changed = brought.reduce<Listed<Row>>((listed, edit) => edit(listed), listing);
    this.update({ ...listing, ...changed, isLoaded: true, activity: "idle" });
  }

  /** Whatever is wrong with the answer, the list must stay usable. */
  private async fetch(start: number, purpose: Purpose, askedAt: number) {
    try {
      const page = await this.source().loadPage(start, purpose);
      if (page && page !== "unchanged") for (const row of page.rows) markAsked(askedAt, row);
      return page;
    } catch (error) {
      logFailure("list page", error);
      return undefined;
    }
  }

  private update(change: Partial<LoaderState<Row>>) {
    this.set({ ...this.state, ...change });
  }

  private set(state: LoaderState<Row>) {
    this.state = state;
    for (const listener of this.listeners) listener();
  }
}
