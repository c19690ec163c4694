import { useEffect, useMemo } from "react";
import { useLatestWhileMounted } from "@/components/hooks/useLatestWhileMounted";
import { usePagedList } from "@/components/lists/usePagedList";
import {
  callLikeUnlikePostAPI,
  callReserveEventAPI,
  type EventFilter,
  getMyEventList,
  lookUpEvent,
} from "@/events/api";
import type { EventCardActions } from "@/events/card/EventCard";
import type { EventBean } from "@/events/EventBean";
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

  const { restart, isOutdated, removeRow, keepUp } = list;
  useEffect(() => {
    if (isInView && isOutdated()) void restart();
  }, [isInView, isOutdated, restart]);

  const host = useLatestWhileMounted(options);

  // Stable, so that only a changed card is drawn again.
  const actions = useMemo((): EventCardActions => {
    async function edit({ eventId }: EventBean) {
      const isStillHere = NavigationService.whileHere();
      const found = await lookUpEvent(eventId);
      if (found && host.current && isStillHere())
        NavigationService.push("EditEvent", { cmntId: found.cmntId, eventId: found.eventId });
    }

    return {
      onPressEvent: onActionEvent,
      onPressEventComment: openEventDetails,
      onPressViewAttendees: (event) => host.current?.showAttendees(event),
      onPressMore: (event) =>
        showEventMenu(event, { onEdit: () => edit(event), onDeleted: () => host.current?.onDeleted() }),
      async onPressActionLike(event, liked) {
        if (await callLikeUnlikePostAPI(event.eventId, liked)) keepUp();
      },
      async onRSVPAction(event, going) {
        if (!(await callReserveEventAPI(event.eventId, going))) return;
        if (host.current?.dropsAnswered) removeRow(event);
        keepUp();
      },
    };
  }, [removeRow, keepUp, host]);

  return { list, actions, isGoingTab };
}
