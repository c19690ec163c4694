/*
 * Sends the event operations and turns the server's records into `EventBean`s. Lists and details
 * go through `requestForScreen`, which keeps a refusal quiet once the member has moved to another
 * screen, while several direct actions wait under the loading overlay. Likes and reservations go
 * through `changeInTurn`, and once the server has accepted one, `noteAnswer` passes the change on;
 * a deletion is reported to `eventChanges`. A failed call does not reject here: it gives undefined
 * or false.
 */
import type { Person } from "@/community/model/usePeopleSheet";
import { serverOffsetPage } from "@/components/lists/Page";
import { asList, readList, type ServerList, type ServerNumber } from "@/core/json";
import { number } from "@/core/readFields";
import { askedAtOf, markAsked } from "@/core/recordChanges";
import { WebServiceURL } from "@/core/WebServiceURL";
import { changeInTurn } from "@/core/webService/changeInTurn";
import { checkedRequest, requestUnderOverlay } from "@/core/webService/checkedRequest";
import { requestForScreen } from "@/core/webService/requestForScreen";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import {
  type EventBean,
  type EventId,
  EventUserAction,
  mapEventBean,
  type ServerEvent,
  withReservation,
} from "./EventBean";
import { eventChanges, noteAnswer } from "./eventChanges";

/**
 * Shared by like and unlike. Both answer fields may be missing, so `callLikeUnlikePostAPI` has a
 * fallback for each.
 */
interface LikeOperation {
  body: { eventId: EventId };
  answer: { likeFlag?: boolean | null; totalLikes?: ServerNumber };
}

/**
 * `Field` names the key that holds the people, such as "likes" or "reservations". `startIdx` is
 * optional because the first page of reservations is asked for without it.
 */
interface PeopleOperation<Field extends string> {
  body: { eventId: EventId; startIdx?: number };
  answer: { [Name in Field]?: ServerList<Person> } & { nextStartIdx?: ServerNumber };
}

/**
 * Merged into the shared table, so that `request` and its wrappers check each body and type each
 * answer by operation name.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    listEvent: {
      body: { startIdx: number; cmntId?: number; action?: typeof EventUserAction.GOING };
      answer: { events?: ServerList<ServerEvent>; nextStartIdx?: ServerNumber };
    };
    viewEvent: { body: { eventId: EventId; action?: "V" | "E" }; answer: { event?: ServerEvent | null } };
    likeEvent: LikeOperation;
    unLikeEvent: LikeOperation;
    listLikeEvent: PeopleOperation<"likes">;
    /**
     * These letters belong to the request alone; the record itself holds "RSVP" or "CANC" from
     * `EventUserAction`.
     */
    eventReservation: { body: { eventId: EventId; action: "A" | "C" }; answer: WebServiceResponse };
    listEventReservation: PeopleOperation<"reservations">;
    deleteEvent: { body: { event: { eventId: EventId } }; answer: WebServiceResponse };
  }
}

export interface EventFilter {
  /** Without it, the events of all the member's communities. */
  cmntId?: number;
  isGoingTab: boolean;
}

export async function getMyEventList({ cmntId, isGoingTab }: EventFilter, startIdx: number) {
  const action = isGoingTab ? EventUserAction.GOING : undefined;
  const answer = await requestForScreen(WebServiceURL.LIST_EVENT, { cmntId, startIdx, action });
  // Undefined means that the call failed, which a caller can tell from a page without events.
  if (!answer) return undefined;
  // The next offset is passed on only beside a list. If `events` is missing or null, that value
  // goes in its place, whatever `nextStartIdx` says.
  return serverOffsetPage(asList(answer.events).map(mapEventBean), answer.events && answer.nextStartIdx);
}

/** The event that was asked for by `eventId`, which not every server repeats. */
export function eventOf(answer: { event?: ServerEvent | null } | undefined, eventId: EventId) {
  if (!answer?.event) return undefined;
  const event = mapEventBean(answer.event);
  // Mapping builds a new object, so the moment of the request has to be carried over from the
  // answer. A missing id was mapped to "", which `||` replaces with the one asked for.
  return markAsked(askedAtOf(answer), { ...event, eventId: event.eventId || eventId });
}

/** The details screen's own reload, which never alerts. Gives null when the server names no event. */
export async function getEventDetails(eventId: EventId) {
  const answer = await requestForScreen(WebServiceURL.VIEW_EVENT, { action: "V", eventId }, { silent: true });
  // Three outcomes: undefined for a failed call, null for an answer without an event, otherwise
  // the event.
  return answer && (eventOf(answer, eventId) ?? null);
}

export async function getEventToEdit(eventId: EventId): Promise<EventBean | "gone" | undefined> {
  const answer = await requestForScreen(WebServiceURL.VIEW_EVENT, { action: "E", eventId });
  // "gone" means that the call succeeded without naming an event; a failed call stays undefined.
  return answer && (eventOf(answer, eventId) ?? "gone");
}

/** Makes sure that a listed event is still there before its form opens. */
export const lookUpEvent = async (eventId: EventId) =>
  eventOf(await requestUnderOverlay(WebServiceURL.VIEW_EVENT, { eventId }), eventId);

/** Says whether the server took it, as does `callReserveEventAPI`. `by` is the list that shows it already. */
export async function callLikeUnlikePostAPI(
  eventId: EventId,
  liked: boolean,
  by?: EventFilter,
): Promise<boolean> {
  const operation = liked ? WebServiceURL.LIKE_EVENT : WebServiceURL.UNLIKE_EVENT;
  // Like and unlike share one key per event, so a quick on and off reaches the server in that
  // order. Reservations have a key of their own and do not wait for likes.
  const answer = await changeInTurn(`like of event ${eventId}`, operation, { eventId });
  if (!answer) return false;
  // `??` lets a false from the server win over the member's choice; only a missing or null flag
  // falls back to it.
  const isLiked = answer.likeFlag ?? liked;
  noteAnswer(
    eventId,
    ({ totalLike }) => ({ isLiked, totalLike: number(answer.totalLikes) ?? totalLike }),
    by,
  );
  return true;
}

export async function callReserveEventAPI(
  eventId: EventId,
  going: boolean,
  by?: EventFilter,
): Promise<boolean> {
  const body = { eventId, action: going ? "A" : "C" } as const;
  if (!(await changeInTurn(`reservation of event ${eventId}`, WebServiceURL.EVENT_RESERVATION, body)))
    return false;
  // The answer brings no count, so it is worked out from the record: with 5 reserved and the
  // member not going, true gives 6, and a repeated true leaves it at 6.
  noteAnswer(eventId, (event) => withReservation(event, going), by);
  return true;
}

export async function callListReserveEventAPI(eventId: EventId, startIdx: number) {
  // Only the first page blocks the screen with the overlay; later pages load without it.
  const answer = await (startIdx === 0
    ? requestUnderOverlay(WebServiceURL.LIST_EVENT_RESERVATION, { eventId })
    : checkedRequest(WebServiceURL.LIST_EVENT_RESERVATION, { eventId, startIdx }));
  return answer && serverOffsetPage(readList(answer.reservations), answer.nextStartIdx);
}

export async function listLikers(eventId: EventId, startIdx: number) {
  const answer = await requestUnderOverlay(WebServiceURL.LIST_LIKE_EVENT, { eventId, startIdx });
  return answer && serverOffsetPage(readList(answer.likes), answer.nextStartIdx);
}

/** True when the server deleted it. */
export async function deleteEvent(eventId: EventId): Promise<boolean> {
  if (!(await requestUnderOverlay(WebServiceURL.DELETE_EVENT, { event: { eventId } }))) return false;
  // Noted only after the server has agreed, so a refused deletion leaves the event where it is
  // shown.
  eventChanges.noteGone(eventId);
  return true;
}
