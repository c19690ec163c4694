import { useEffect, useRef } from "react";
import { useAttendees } from "./useAttendees";
import { type EventListState, useEventList } from "./useEventList";

/** The events of all the member's communities. One list serves both tabs. */
export function useMyEvents(isGoingTab: boolean) {
  const { showAttendees, sheet } = useAttendees();
  const events: EventListState = useEventList({
    isGoingTab,
    showAttendees,
    onDeleted: () => events.list.restart(),
  });

  // The rows of the tab just left stay until the new ones come. Its unanswered requests are dropped.
  const { list } = events;
  const { replace, setRows, isLoading, hasFailed } = list;
  const tab = useRef({ isGoingTab, showsFormerRows: false });
  useEffect(() => {
    if (tab.current.isGoingTab !== isGoingTab) {
      tab.current = { isGoingTab, showsFormerRows: true };
      void replace();
    } else if (tab.current.showsFormerRows && !isLoading) {
      tab.current.showsFormerRows = false;
      // Or the other tab's events would pass for this one's.
      if (hasFailed) setRows(() => []);
    }
  }, [isGoingTab, isLoading, hasFailed, replace, setRows]);

  return { events, sheet };
}
