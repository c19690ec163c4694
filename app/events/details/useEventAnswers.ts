import { useState } from "react";
import { usePendingChoice } from "@/components/hooks/usePendingChoice";
import { callLikeUnlikePostAPI, callReserveEventAPI } from "@/events/api";
import { type EventBean, withReservation } from "@/events/EventBean";

/** The header card's event: the loaded record, with the member's like and RSVP since it arrived. */
export function useEventAnswers(record: EventBean) {
  const [held, setHeld] = useState({ record, event: record });
  if (held.record !== record) setHeld({ record, event: record });
  const change = (next: (event: EventBean) => EventBean) =>
    setHeld((now) => ({ ...now, event: next(now.event) }));

  const [liked, , toggleLike] = usePendingChoice(held.event.isLiked, async (isLiked) => {
    const likes = await callLikeUnlikePostAPI(record.eventId, isLiked);
    if (likes) change((event) => ({ ...event, isLiked, totalLike: likes.totalLike }));
  });

  return {
    event: held.event,
    liked,
    toggleLike,
    async reserve(going: boolean) {
      if (await callReserveEventAPI(record.eventId, going)) change((event) => withReservation(event, going));
    },
  };
}
