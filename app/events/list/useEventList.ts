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
import type { EventBean } from "@/events/EventBean";
import { eventChanges, onAnswer } from "@/events/eventChanges";
import { showEventMenu } from "@/events/eventMenu";
import { NavigationService } from "@/navigation/NavigationService";
import { onActionEvent, openEventDetails } from "./openEvent";

interface EventListOptions extends EventFilter {
  /** False while another tab is chosen. The list then asks for nothing, and keeps its rows. */
  isInView?: boolean;
  /** Whoever is no longer going sees the event leave the list. */
  dropsDeclined?: boolean;
  showAttendees(event: EventBean): void;
  onDeleted(): void;
}

export type EventListState = ReturnType<typeof useEventList>;

/** One paged list of events, and what its cards do. */
export function useEventList(options: EventListOptions) {
  const { cmntId, isGoingTab, isInView = true } = options;
  /** Also names this list among those on which events are answered. Another tab is another list. */
  const filter = useMemo<EventFilter>(() => ({ cmntId, isGoingTab }), [cmntId, isGoingTab]);
  const list = usePagedList((startIdx) => getMyEventList(filter, startIdx), {
    keyOf: (event: EventBean) => event.eventId,
    enabled: false,
    reloadOnFocus: isInView,
    changedAt: () => eventChanges.lastWrittenAt(filter),
  });

  const { reload, reloadCovered, isOutdated, removeRow } = list;
  useEffect(() => {
    if (isInView && isOutdated()) void reloadCovered();
  }, [isInView, isOutdated, reloadCovered]);

  const isInFront = useScreenInFront() && isInView;
  useEffect(() => {
    if (!isInFront) return;
    // Given on another tab or screen, but taken only after the return from there. An answer given here must not cost
    // the list its further pages, also while it is out of date because a reload has failed.
    return onAnswer((by) => {
      if (by !== filter) void reload();
    });
  }, [isInFront, filter, reload]);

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
      onPressActionLike: ({ eventId }, liked) => callLikeUnlikePostAPI(eventId, liked, filter),
      async onRSVPAction(event, going) {
        const isTaken = await callReserveEventAPI(event.eventId, going, filter);
        if (!isTaken || !host.current?.dropsDeclined) return;
        // Given again before the first answer, which has taken the event out.
        if (going) void reload();
        else removeRow(event);
      },
    };
  }, [filter, reload, removeRow, host]);

  return { list, actions, isGoingTab };
}
