import { useEffect, useMemo } from "react";
import { useLatestWhileMounted } from "@/components/hooks/useLatestWhileMounted";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { usePagedList } from "@/components/lists/usePagedList";
import {
  callLikeUnlikePostAPI,
  callReserveEventAPI,
  type EventFilter,
  getMyEventList,
  lookUpEvent,
} from "@/events/api";
import type { EventCardActions } from "@/events/card/EventCard";
import type { EventBean, EventId } from "@/events/EventBean";
import { eventChanges } from "@/events/eventChanges";
import { showEventMenu } from "@/events/eventMenu";
import { NavigationService } from "@/navigation/NavigationService";
import { onActionEvent, openEventDetails } from "./openEvent";

interface EventListOptions extends EventFilter {
  /** False while another tab is chosen. The list then asks for nothing, and keeps its rows. */
  isInView?: boolean;
  /** An answer to the RSVP takes its event off the list. */
  dropsAnswered?: boolean;
  showAttendees(event: EventBean): void;
  onDeleted(): void;
}

export type EventListState = ReturnType<typeof useEventList>;

/** One paged list of events, and what its cards do. */
export function useEventList(options: EventListOptions) {
  const { cmntId, isGoingTab, isInView = true } = options;
  const list = usePagedList((startIdx) => getMyEventList({ cmntId, isGoingTab }, startIdx), {
    keyOf: (event: EventBean) => event.eventId,
    enabled: false,
    reloadOnFocus: isInView,
    changedAt: eventChanges.lastWrittenAt,
  });

  const { reload, restart, isOutdated, removeRow, keepUp } = list;
  useEffect(() => {
    if (isInView && isOutdated()) void restart();
  }, [isInView, isOutdated, restart]);

  /** The events whose like or RSVP is on its way from this list's own cards. Another tab's cards show another list. */
  // biome-ignore lint/correctness/useExhaustiveDependencies: the tab is what begins another list
  const answering = useMemo(() => new Set<EventId>(), [isGoingTab]);
  const isInFront = useScreenInFront() && isInView;
  useEffect(() => {
    if (!isInFront) return;
    // Given on another tab or screen, but taken only after the return from there.
    return eventChanges.subscribe((id) => {
      if (id !== undefined && !answering.has(id)) void reload();
    });
  }, [isInFront, answering, reload]);

  const host = useLatestWhileMounted(options);

  // Stable, so that only a changed card is drawn again.
  const actions = useMemo((): EventCardActions => {
    async function edit({ eventId }: EventBean) {
      const isStillHere = NavigationService.whileHere();
      const found = await lookUpEvent(eventId);
      if (found && host.current && isStillHere())
        NavigationService.push("EditEvent", { cmntId: found.cmntId, eventId: found.eventId });
    }

    async function answer(send: typeof callReserveEventAPI, { eventId }: EventBean, choice: boolean) {
      answering.add(eventId);
      const isTaken = await send(eventId, choice).finally(() => answering.delete(eventId));
      if (isTaken) keepUp();
      return isTaken;
    }

    return {
      onPressEvent: onActionEvent,
      onPressEventComment: openEventDetails,
      onPressViewAttendees: (event) => host.current?.showAttendees(event),
      onPressMore: (event) =>
        showEventMenu(event, { onEdit: () => edit(event), onDeleted: () => host.current?.onDeleted() }),
      async onPressActionLike(event, liked) {
        await answer(callLikeUnlikePostAPI, event, liked);
      },
      async onRSVPAction(event, going) {
        const isTaken = await answer(callReserveEventAPI, event, going);
        if (isTaken && host.current?.dropsAnswered) removeRow(event);
      },
    };
  }, [answering, removeRow, keepUp, host]);

  return { list, actions, isGoingTab };
}
