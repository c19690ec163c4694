import { useEffect, useLayoutEffect, useMemo, useRef, useState, useSyncExternalStore } from "react";
import { useLatestWhileMounted } from "@/components/hooks/useLatestWhileMounted";
import { useNetworkReturn } from "@/components/hooks/useNetworkReturn";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import type { LoadPage } from "./Page";
import { PageLoader, type PageSource } from "./PageLoader";
import { hasMore } from "./withPage";

export interface PagedListOptions<Row> {
  /** A row's identity. No key shows twice; a row without one is always kept. */
  keyOf: PageSource<Row>["keyOf"];
  /** What the first request asks for: 0 for offsets (the default), 1 for page numbers. */
  firstPage?: number;
  /** Names what is listed, such as a filter or a keyword. When it changes, the list starts afresh. */
  query?: string | number | boolean;
  /** While false, the first page waits for the host. What has failed is asked for again all the same. */
  enabled?: boolean;
  /** Reload whenever the screen comes back into focus, also while not `enabled`. */
  reloadOnFocus?: boolean;
  /** When what is listed was last changed (`core/recordChanges`). On return, a list that is older loads again. */
  changedAt?(): number;
}

export type PagedListState<Row> = ReturnType<typeof usePagedList<Row>>;

/** A list that loads page by page, drawn by `PagedList`. `loadPage` need not be memoised. */
export function usePagedList<Row>(
  loadPage: LoadPage<Row>,
  { keyOf, firstPage = 0, query, enabled = true, reloadOnFocus = false, changedAt }: PagedListOptions<Row>,
) {
  const source = useRef({ loadPage, keyOf, firstPage });
  useLayoutEffect(() => {
    source.current = { loadPage, keyOf, firstPage };
  });
  const [loader] = useState(() => new PageLoader(() => source.current));

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new query is what restarts the list
  useEffect(() => {
    if (!enabled) return;
    void loader.arrive();
    return loader.clear;
  }, [loader, enabled, query]);

  const state = useSyncExternalStore(loader.subscribe, loader.getState);
  const hasFailed = state.failed !== undefined;
  const latestChangedAt = useLatestWhileMounted(changedAt);
  const { isOutdated, catchUp } = useMemo(() => {
    const latestChange = () => latestChangedAt.current?.() ?? 0;
    return {
      isOutdated: () => loader.isOlderThan(latestChange()),
      catchUp: () => void loader.catchUp(latestChange()),
    };
  }, [loader, latestChangedAt]);
  const isInFront = useScreenInFront();
  const wasInFront = useRef(isInFront);
  // One request, also for a list that has both failed and become out of date.
  useEffect(() => {
    const hasReturned = isInFront && !wasInFront.current;
    wasInFront.current = isInFront;
    if (!hasReturned) return;
    if (reloadOnFocus) void loader.arrive();
    else if (hasFailed || (enabled && changedAt)) catchUp();
  });
  useNetworkReturn(loader.retry, isInFront && hasFailed);

  return useMemo(() => {
    const { reload, arrive, reloadCovered, replace, restart, refresh, loadMore, retry, setRows, removeRow } =
      loader;
    const { activity, next } = state;
    const isCovered = activity === "reloadingCovered";
    return {
      rows: isCovered ? [] : state.rows,
      isLoaded: state.isLoaded && !isCovered,
      /** Any request is under way. */
      isLoading: activity !== "idle",
      isRefreshing: activity === "refreshing",
      isLoadingMore: activity === "loadingMore",
      /** The last request brought no page. */
      hasFailed,
      /** Where the next page starts; absent when there is none. */
      next,
      /** The next page may be asked for as soon as the end is near. */
      canLoadMore: activity === "idle" && hasMore(state) && !state.isRunDry,
      keyOf: (row: Row) => source.current.keyOf(row),
      reload,
      arrive,
      reloadCovered,
      replace,
      restart,
      refresh,
      loadMore,
      retry,
      setRows,
      removeRow,
      /** The rows are older than the latest change, or have never been asked for. */
      isOutdated,
    };
  }, [loader, state, hasFailed, isOutdated]);
}
