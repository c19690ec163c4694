import { useCallback, useState } from "react";
import { usePeopleSheet } from "@/community/model/usePeopleSheet";
import { callListReserveEventAPI } from "@/events/api";
import type { EventBean } from "@/events/EventBean";

/** The sheet of those who are going, one for a screen. Spread `sheet` on `PeopleListSheet`. */
export function useAttendees() {
  const { openModal, sheet } = usePeopleSheet();
  const [rsvpCount, setRsvpCount] = useState(0);
  const showAttendees = useCallback(
    ({ eventId, totalReserved }: EventBean) => {
      if (totalReserved <= 0) return;
      setRsvpCount(totalReserved);
      openModal((startIdx) => callListReserveEventAPI(eventId, startIdx));
    },
    [openModal],
  );
  return { showAttendees, sheet: { ...sheet, rsvpCount } };
}
