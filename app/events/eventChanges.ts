import { createRecordChanges } from "@/core/recordChanges";
import { createListeners } from "@/platform/support/listeners";
import type { EventBean, EventId } from "./EventBean";

/** What the user has done to events in this run. Cards and details read their events through it. */
export const eventChanges = createRecordChanges<EventBean>(({ eventId }) => eventId);

const answerListeners = createListeners<object | undefined>();
/** Tells of each like and RSVP on which list it was given, if on any. */
export const onAnswer = answerListeners.add;

/** For a like or an RSVP, by which an event can also join a list or leave it. `by` names the list that shows it already. */
export function noteAnswer(
  eventId: EventId,
  apply: (event: EventBean) => Partial<EventBean>,
  by?: object,
): void {
  eventChanges.noteWritten(eventId, by);
  eventChanges.note(eventId, apply);
  // Last, as lists in view load again, which are then up to date.
  answerListeners.emit(by);
}
