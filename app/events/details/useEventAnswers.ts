import { usePendingChoice } from "@/components/hooks/usePendingChoice";
import { useShown } from "@/core/recordChanges";
import { type EventBean, isGoing } from "@/events/EventBean";
import { answerEvent, eventChanges, likeEvent } from "@/events/eventChanges";

/** The header card's event, with its like mark and RSVP switch. */
export function useEventAnswers(record: EventBean) {
  const event = useShown(eventChanges, record);
  const [liked, , toggleLike] = usePendingChoice(event.isLiked, (isLiked) => likeEvent(event, isLiked));
  const [going, reserve] = usePendingChoice(isGoing(event), (choice) => answerEvent(event, choice));
  return { event, liked, toggleLike, going, reserve };
}
