import { useEffect, useRef, useState } from "react";
import { useAttendees } from "./useAttendees";
import { useEventList } from "./useEventList";

/** The events of all the member's communities. One list serves both tabs. */
export function useMyEvents(isGoingTab: boolean) {
  const { showAttendees, sheet } = useAttendees();
  const [version, setVersion] = useState(0);
  const events = useEventList({
    isGoingTab,
    version,
    reloadOnFocus: true,
    showAttendees,
    onDeleted: () => setVersion((count) => count + 1),
  });

  // The rows of the tab just left stay until the new ones come. Its unanswered requests are dropped.
  const { reload } = events.list;
  const askedFor = useRef(isGoingTab);
  useEffect(() => {
    if (askedFor.current !== isGoingTab) void reload();
    askedFor.current = isGoingTab;
  }, [isGoingTab, reload]);

  return { events, sheet };
}
