import { useLayoutEffect, useState } from "react";
import { usePeopleSheet } from "@/community/model/usePeopleSheet";
import { useCloseWhenGone } from "@/components/hooks/useCloseWhenGone";
import { useIsMounted } from "@/components/hooks/useIsMounted";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { getEventDetails, listLikers } from "@/events/api";
import type { EventBean, EventId } from "@/events/EventBean";
import { eventChanges } from "@/events/eventChanges";
import { showEventMenu } from "@/events/eventMenu";
import { NavigationService } from "@/navigation/NavigationService";
import { useCommentThread } from "@/posts/details/comments/useCommentThread";
import { eventCommentSource } from "./eventCommentSource";

/** One event with its comments, its likers and its menu. */
export function useEventDetails(eventId: EventId) {
  const [event, setEvent] = useState<EventBean>();
  /** The server has answered, and named no event. */
  const [isGone, setGone] = useState(false);
  const isMounted = useIsMounted();
  useCloseWhenGone(eventChanges, eventId);
  const likers = usePeopleSheet();
  const [likeCount, setLikeCount] = useState(0);

  async function applyEvent(carried?: EventBean) {
    if (!isMounted()) return;
    const loaded = carried ?? (await getEventDetails(eventId));
    if (loaded) setEvent(loaded);
    setGone(loaded === null);
  }

  const source = eventCommentSource({ eventId, event, onEvent: applyEvent });
  const thread = useCommentThread(source, { enabled: false });
  const { arrive } = thread.list;
  const isInFront = useScreenInFront();
  // Also for a notification about the open event, which can spell its id otherwise. The list's own effects come later,
  // so that its retry on a return finds this under way.
  useLayoutEffect(() => {
    if (isInFront && eventId) void arrive();
  }, [isInFront, eventId, arrive]);

  return {
    event,
    isGone,
    thread,
    likersSheet: { ...likers.sheet, likeCount },
    /** Takes the event as it shows, with the member's own like. */
    showLikers({ totalLike }: EventBean) {
      setLikeCount(totalLike);
      likers.openModal((startIdx) => listLikers(eventId, startIdx));
    },
    openMenu() {
      if (!event) return;
      // What is deleted or shared is what the screen was opened for, spelled the same way.
      showEventMenu(
        { ...event, eventId },
        { onEdit: () => NavigationService.push("EditEvent", { cmntId: event.cmntId, eventId }) },
      );
    },
  };
}
