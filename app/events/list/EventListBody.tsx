/*
 * Connects `useMyEvents` to the cards and the sheet of people, for all events unless told
 * otherwise.
 */
import { PeopleListSheet } from "@/community/model/PeopleListSheet";
import { EventCards } from "./EventCards";
import { useMyEvents } from "./useMyEvents";

export function EventListBody({ isGoingTab = false }: { isGoingTab?: boolean }) {
  const { events, sheet } = useMyEvents(isGoingTab);
  return (
    <>
      <EventCards {...events} />
      <PeopleListSheet {...sheet} />
    </>
  );
}
