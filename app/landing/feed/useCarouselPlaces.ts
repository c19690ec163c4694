import { useCallback, useState } from "react";
import { useAppSelector } from "@/store/hooks";
import type { CarouselKind } from "./FeedCarousel";

const NOWHERE = -1;

/** The row under which each carousel stands. One that is closed stays away for the life of the screen. */
export function useCarouselPlaces() {
  const [closed, setClosed] = useState({ suggested: false, trending: false });
  const suggested = useAppSelector((state) => state.landingReducer.suggestedCommunityIndexPosition);
  const trending = useAppSelector((state) => state.landingReducer.trendingCommunityIndexPosition);
  // The combined list has the trending communities in the top row instead.
  const isCombined = useAppSelector((state) => state.showCombinedTrendingTopListReducer.status);

  return {
    suggestedRow: closed.suggested ? NOWHERE : suggested,
    trendingRow: closed.trending || isCombined ? NOWHERE : trending,
    closeCarousel: useCallback((kind: CarouselKind) => setClosed((held) => ({ ...held, [kind]: true })), []),
  };
}
