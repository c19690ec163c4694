import { useState } from "react";
import { useAttendees } from "./useAttendees";
import { type EventListState, useEventList } from "./useEventList";

/** A community's two lists. Each keeps its rows while hidden, and loads again if they are out of date by then. */
export function useCommunityEvents(cmntId: number | undefined) {
  const [isGoingTab, setGoingTab] = useState(false);
  const { showAttendees, sheet } = useAttendees();
  const all: EventListState = useEventList({
    cmntId,
    isGoingTab: false,
    isInView: !isGoingTab,
    showAttendees,
    onDeleted: () => all.list.reload(),
  });
  const going: EventListState = useEventList({
    cmntId,
    isGoingTab: true,
    isInView: isGoingTab,
    dropsDeclined: true,
    showAttendees,
    onDeleted: () => going.list.reload(),
  });
  return { all, going, sheet, isGoingTab, selectTab: setGoingTab };
}
