import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { AppSession } from "@/core/AppSession";
import { appState } from "@/platform/appState";
import type { FeedPost } from "@/posts/feed/banners/placeBanners";
import { ViewReporter } from "./ViewReporter";

const DEFAULT_STAY_MS = 3000;

type ViewableChange = { viewableItems: { item: FeedPost }[] };

function createWatchers(latestRows: () => readonly FeedPost[]) {
  const reporter = new ViewReporter();
  const { postViewStayDuration } = AppSession.getInstance();
  const stayMs = postViewStayDuration === "" ? DEFAULT_STAY_MS : Number(postViewStayDuration) || 0;
  const topRows: { banner?: FeedPost; post?: FeedPost } = {};
  // A refresh can bring other banners for the same posts, which the list reports as no change.
  const asShownNow = (row: FeedPost | undefined) =>
    latestRows().find(({ postId }) => postId === row?.postId) ?? row;
  let isWatching = true;
  let recount: ReturnType<typeof setTimeout> | undefined;

  function endStay() {
    isWatching = false;
    clearTimeout(recount);
    reporter.reset();
  }

  // The list reports only changes, so what is still in view from the last stay is counted from here.
  function startStay() {
    if (isWatching) return;
    isWatching = true;
    recount = setTimeout(() => {
      reporter.reportBanners(asShownNow(topRows.banner));
      reporter.reportPost(topRows.post);
    }, stayMs);
  }

  const viewabilityConfigCallbackPairs = [
    {
      viewabilityConfig: { viewAreaCoveragePercentThreshold: 25, waitForInteraction: false },
      onViewableItemsChanged({ viewableItems }: ViewableChange) {
        topRows.banner = viewableItems[0]?.item;
        if (isWatching) reporter.reportBanners(topRows.banner);
      },
    },
    {
      viewabilityConfig: {
        viewAreaCoveragePercentThreshold: 50,
        minimumViewTime: stayMs,
        waitForInteraction: false,
      },
      onViewableItemsChanged({ viewableItems }: ViewableChange) {
        topRows.post = viewableItems[0]?.item;
        if (isWatching) reporter.reportPost(topRows.post);
      },
    },
  ];
  return {
    startStay,
    endStay,
    forList: { viewabilityConfigCallbackPairs, setVisibleBanner: reporter.setVisibleBanner },
  };
}

/**
 * Reports banner impressions and post views of a list of these rows, once for each stay on the screen.
 * Give the list `viewabilityConfigCallbackPairs`, and let each carousel call `setVisibleBanner`.
 */
export function useViewStatistics(rows: readonly FeedPost[] | undefined) {
  const latestRows = useRef(rows);
  useLayoutEffect(() => {
    latestRows.current = rows;
  });
  const [{ startStay, endStay, forList }] = useState(() => createWatchers(() => latestRows.current ?? []));
  const isInFront = useScreenInFront();

  useEffect(() => {
    const update = (isActive: boolean) => (isInFront && isActive ? startStay() : endStay());
    update(true);
    const stop = appState.onChange((state) => update(state === "active"));
    return () => {
      stop();
      endStay();
    };
  }, [isInFront, startStay, endStay]);

  return forList;
}
