/*
 * Wires the event operations into one area: the ones here list events, show one, and record likes
 * and RSVPs, while editing and comments are spread in from their own modules. Operations on a
 * single event fetch it through visibleEvent or managedEvent first, so a refusal comes before
 * anything is changed. Lists are built in full, then cut by askedSlice.
 */
import { roleOf } from "../community/communities";
import type { Area, MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { Refusal } from "../core/Refusal";
import { commentOperations } from "./comments";
import {
  askedSlice,
  attendeesOf,
  type CommunityEvent,
  canSee,
  eventToWire,
  isOver,
  visibleEvent,
} from "./events";
import { seedEvents } from "./seed";
import { managedEvent, writingOperations } from "./writing";

/**
 * Upcoming counts as 0 and past as 1, so upcoming events come first; a tie gives 0 and falls
 * through to the start time. Starts in 2, 5 and -9 days therefore list in just that order,
 * although the last is the earliest.
 */
const soonestFirstThenPast = (a: CommunityEvent, b: CommunityEvent) =>
  Number(isOver(a)) - Number(isOver(b)) || a.effectiveDateFromUTC.localeCompare(b.effectiveDateFromUTC);

function listEvent(call: MemberCall) {
  const { state, member, body } = call;
  const cmntId = body.number("cmntId", 0);
  const onlyGoing = body.text("action", "") === "RSVP";
  // Without a cmntId, or with 0, this lists the events of the communities where the caller has a
  // role. With one, canSee decides, so outsiders can list a public community's open events. The
  // filters make a new array, which keeps the sort from reordering state.events.
  const listed = state.events
    .filter((event) =>
      cmntId ? event.cmntId === cmntId && canSee(call, event) : roleOf(state, event.cmntId, member.email),
    )
    .filter(({ answers }) => !onlyGoing || answers[member.email] === "RSVP")
    .sort(soonestFirstThenPast);
  const { items, nextStartIdx } = askedSlice(call, listed);
  return { events: items.map((event) => eventToWire(call, event)), nextStartIdx };
}

function setLike(call: MemberCall, likeFlag: boolean) {
  const event = visibleEvent(call);
  // Dropping the caller first means that a repeated like counts once and only moves them to the
  // front. Unliking something never liked changes nothing.
  const others = event.likedBy.filter((email) => email !== call.member.email);
  event.likedBy = likeFlag ? [call.member.email, ...others] : others;
  return { likeFlag, totalLikes: event.likedBy.length };
}

function listPeople(call: MemberCall, field: string, emails: string[]) {
  const { items, nextStartIdx } = askedSlice(call, emails);
  const people = items.map((userId) => {
    // An address with no member behind it still gets its row, just without a name or avatar.
    const person = findMember(call.state, userId);
    return { userId, displayName: person?.name, avatar: person?.avatar };
  });
  return { [field]: people, nextStartIdx };
}

export const area: Area = {
  seed: seedEvents,
  postLogin: {
    ...writingOperations,
    ...commentOperations,
    listEvent,
    viewEvent(call) {
      const eventId = call.body.number("eventId");
      // Action "E" also demands the right to manage the event. The id is handed over because
      // managedEvent would otherwise look for it inside a nested "event" record.
      const find = call.body.text("action", "") === "E" ? managedEvent : visibleEvent;
      return { event: eventToWire(call, find(call, eventId)) };
    },
    likeEvent: (call) => setLike(call, true),
    unLikeEvent: (call) => setLike(call, false),
    listLikeEvent: (call) => listPeople(call, "likes", visibleEvent(call).likedBy),
    // Keys keep the order in which they were first added, so reversing puts the newest attendee
    // first. Someone who cancels and returns keeps their old place. The array is fresh from
    // attendeesOf, so reversing it in place leaves the answers alone.
    listEventReservation: (call) =>
      listPeople(call, "reservations", attendeesOf(visibleEvent(call)).reverse()),
    eventReservation(call) {
      const event = visibleEvent(call);
      if (event.rsvpRequired !== "Y") throw new Refusal("This event takes no RSVP.");
      if (isOver(event)) throw new Refusal("This event is over.");
      // Cancelling overwrites the answer and does not delete it, so the event can still report
      // "CANC" to this member.
      event.answers[call.member.email] = call.body.oneOf("action", ["A", "C"]) === "A" ? "RSVP" : "CANC";
      return {};
    },
  },
};
