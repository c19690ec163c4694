import { useCallback, useState } from "react";
import { callListReserveEventAPI } from "@/events/api";
import type { EventBean } from "@/events/EventBean";
import { usePeopleSheet } from "@/events/usePeopleSheet";

/** The sheet of those who are going, one for a screen. Spread `sheet` on `PeopleListSheet`. */
export function useAttendees() {
  const { open, sheet } = usePeopleSheet();
  const [rsvpCount, setRsvpCount] = useState(0);
  const showAttendees = useCallback(
    ({ eventId, totalReserved }: EventBean) => {
      if (totalReserved <= 0) return;
      setRsvpCount(totalReserved);
      void open((startIdx) => callListReserveEventAPI(eventId, startIdx));
    },
    [open],
  );
  return { showAttendees, sheet: { ...sheet, rsvpCount } };
}
