/*
 * Picks the screen for a pressed event: the details screen by its id, or the web screen by its
 * link.
 */
import { navigateToWebScreen } from "@/core/links/webScreen";
import type { EventBean } from "@/events/EventBean";
import { linkOf } from "@/events/EventBean";
import { NavigationService } from "@/navigation/NavigationService";

const LONGEST_LINK_DESCRIPTION = 250;

export const openEventDetails = ({ eventId }: EventBean) =>
  NavigationService.navigate("EventDetails", { eventId });

/** An event that is little more than a link opens as that page. */
export function onActionEvent(event: EventBean) {
  const { eventContent, eventDesc } = event;
  const webUrl = linkOf(event);
  // Content always wins over the link. A description of 250 characters still opens the link, one
  // of 251 the details.
  if (eventContent || !webUrl || eventDesc.length > LONGEST_LINK_DESCRIPTION) return openEventDetails(event);
  void navigateToWebScreen({
    webUrl,
    webTitle: event.eventName,
    currentCommunityId: event.cmntId?.toString(),
  });
}
