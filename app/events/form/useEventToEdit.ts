import { useCallback, useState } from "react";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { getEventToEdit } from "@/events/api";
import type { EventBean, EventId } from "@/events/EventBean";

/** Asks for the event on each focus until it has come. After that, what the member typed is left alone. */
export function useEventToEdit(eventId: EventId | undefined) {
  const [loaded, setLoaded] = useState<{ eventId: EventId; event: EventBean }>();
  const event = loaded?.eventId === eventId ? loaded?.event : undefined;
  const hasArrived = event !== undefined;
  useOnFocus(
    useCallback(async () => {
      if (!eventId || hasArrived) return;
      const found = await getEventToEdit(eventId);
      if (found) setLoaded({ eventId, event: found });
    }, [eventId, hasArrived]),
  );
  return event;
}
