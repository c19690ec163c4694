/*
 * Combines an event's record with the changes noted in eventChanges, and gives the like and the
 * RSVP a pending choice each, based on the recorded value.
 */
import { usePendingChoice } from "@/components/hooks/usePendingChoice";
import { useShown } from "@/core/recordChanges";
import { callLikeUnlikePostAPI, callReserveEventAPI } from "@/events/api";
import { type EventBean, isGoing } from "@/events/EventBean";
import { eventChanges } from "@/events/eventChanges";

/** The header card's event, with its like mark and RSVP switch. */
export function useEventAnswers(record: EventBean) {
  // Comes first, as both choices below start from this event's values and send its id.
  const event = useShown(eventChanges, record);
  const { eventId } = event;
  const [liked, , toggleLike] = usePendingChoice(event.isLiked, (isLiked) =>
    callLikeUnlikePostAPI(eventId, isLiked),
  );
  const [going, reserve] = usePendingChoice(isGoing(event), (choice) => callReserveEventAPI(eventId, choice));
  return { event, liked, toggleLike, going, reserve };
}
