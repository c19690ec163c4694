import { useMemo } from "react";
import { useLatestWhileMounted } from "@/components/hooks/useLatestWhileMounted";
import { usePagedList } from "@/components/lists/usePagedList";
import { type EventFilter, getMyEventList, lookUpEvent } from "@/events/api";
import type { EventCardActions } from "@/events/card/EventCard";
import type { EventBean } from "@/events/EventBean";
import { answerEvent, likeEvent } from "@/events/eventChanges";
import { showEventMenu } from "@/events/eventMenu";
import { NavigationService } from "@/navigation/NavigationService";
import { onActionEvent, openEventDetails } from "./openEvent";

interface EventListOptions extends EventFilter {
  /** While false, the list is empty and asks for nothing. */
  enabled?: boolean;
  /** A new value shows the placeholder and loads the list afresh. */
  version: number;
  reloadOnFocus: boolean;
  /** An answer to the RSVP takes its event off the list. */
  dropsAnswered?: boolean;
  showAttendees(event: EventBean): void;
  /** An event was liked, answered or opened for editing. */
  onChanged?(): void;
  onDeleted(): void;
}

export type EventListState = ReturnType<typeof useEventList>;

/** One paged list of events, and what its cards do. */
export function useEventList(options: EventListOptions) {
  const { cmntId, isGoingTab, enabled, version, reloadOnFocus } = options;
  const list = usePagedList((startIdx) => getMyEventList({ cmntId, isGoingTab }, startIdx), {
    keyOf: (event: EventBean) => event.eventId,
    query: version,
    enabled,
    reloadOnFocus,
  });

  const host = useLatestWhileMounted(options);

  const { removeRow } = list;
  // Stable, so that only a changed card is drawn again.
  const actions = useMemo((): EventCardActions => {
    async function edit({ eventId }: EventBean) {
      const isStillHere = NavigationService.whileHere();
      const found = await lookUpEvent(eventId);
      if (!host.current) return;
      host.current.onChanged?.();
      if (found && isStillHere())
        NavigationService.push("EditEvent", { cmntId: found.cmntId, eventId: found.eventId });
    }

    return {
      onPressEvent: onActionEvent,
      onPressEventComment: openEventDetails,
      onPressViewAttendees: (event) => host.current?.showAttendees(event),
      onPressMore: (event) =>
        showEventMenu(event, { onEdit: () => edit(event), onDeleted: () => host.current?.onDeleted() }),
      async onPressActionLike(event, liked) {
        if (await likeEvent(event, liked)) host.current?.onChanged?.();
      },
      async onRSVPAction(event, going) {
        if (!(await answerEvent(event, going))) return;
        if (host.current?.dropsAnswered) removeRow(event);
        host.current?.onChanged?.();
      },
    };
  }, [removeRow, host]);

  return { list, actions, isGoingTab };
}
