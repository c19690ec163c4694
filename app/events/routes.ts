/*
 * Ties the event routes to their params, to the ids that identify a record, and to the loaders of
 * their screens. The params are merged into the shared `RouteParams` interface, while `satisfies`
 * checks each table and keeps its exact keys. A screen's module is required inside its loader, so
 * it is first evaluated when that loader is called.
 */
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import type { ScreenTable } from "@/navigation/routeParams";
import { onlyOne, type SameRecords, sameIds } from "@/navigation/sameRecord";
import type { EventBean, EventId } from "./EventBean";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    Event: { cmnt: CommunityInfoBean };
    CreateEvent: { cmntId?: number; event?: EventBean; cmnt?: CommunityInfoBean } | undefined;
    EditEvent: { cmntId?: number; eventId: EventId };
    /**
     * Only `eventId` goes into the record's ids below, so `cmnt` does not tell two of these
     * screens apart.
     */
    EventDetails: { eventId: EventId; cmnt?: number };
    EventList: { title?: string } | undefined;
  }
}

/** What one record is for each route. */
export const eventRecords = {
  Event: sameIds(({ cmnt }) => [cmnt.cmntId]),
  CreateEvent: sameIds(({ event, cmntId }) => [event?.eventId ?? "new", cmntId ?? "any"]),
  EditEvent: sameIds(({ eventId }) => [eventId]),
  EventDetails: sameIds(({ eventId }) => [eventId]),
  EventList: onlyOne,
} satisfies Partial<SameRecords>;

/**
 * The cast gives `require` its type. The compiler does not compare the two paths, so change both
 * together.
 */
export const eventScreens = {
  Event: () =>
    (require("./list/CommunityEventsScreen") as typeof import("./list/CommunityEventsScreen"))
      .CommunityEventsScreen,
  CreateEvent: () => (require("./form/CreateEvent") as typeof import("./form/CreateEvent")).CreateEvent,
  EditEvent: () => (require("./form/EditEvent") as typeof import("./form/EditEvent")).EditEvent,
  EventDetails: () =>
    (require("./details/EventDetails") as typeof import("./details/EventDetails")).EventDetails,
  EventList: () => (require("./list/EventList") as typeof import("./list/EventList")).EventList,
} satisfies ScreenTable;

/** What the tab host shows of this feature. */
export const eventTabs = {
  Events: () => (require("./list/EventsTab") as typeof import("./list/EventsTab")).EventsTab,
} satisfies ScreenTable;
