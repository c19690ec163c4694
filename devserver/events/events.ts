/*
 * Holds the shape of a stored event and the rules that its operations share: who may see one, when
 * it is over, who attends, and what goes over the wire. An operation usually gets its event
 * through visibleEvent, which applies canSee, and then turns it into an answer with eventToWire.
 * Events live in the server's state, so a change to the object returned is a change to the stored
 * one.
 */
import { canModerate, getCommunity, roleOf, type YesNo } from "../community/communities";
import type { MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { pageSizeOf } from "../core/paging";
import { found, Refusal } from "../core/Refusal";
import { now } from "../core/time";
import { withOrigin } from "../pages/demoPages";
import type { PostComment } from "../posts/posts";

/** Fields have their wire names, apart from the last three. */
export interface CommunityEvent {
  eventId: number;
  cmntId: number;
  createBy: string;
  createDt: string;
  modifyDt: string;
  eventName: string;
  eventDesc: string;
  eventContent: string;
  eventUrl: string;
  venue: string;
  images: string[];
  effectiveDateFromUTC: string;
  effectiveDateToUTC: string;
  rsvpRequired: YesNo;
  qrAttendRequired: YesNo;
  isPrivate: boolean;
  allowComment: boolean;
  likedBy: string[];
  /** By e-mail address. */
  answers: Record<string, "RSVP" | "CANC">;
  /** Their ids never collide with those of post comments: one operation edits both. */
  comments: Omit<PostComment, "postId">[];
}

declare module "../core/state" {
  interface State {
    events: CommunityEvent[];
  }
}

/**
 * Compares text, not dates. This works because ISO timestamps in UTC sort in time order, so both
 * sides must keep that one format.
 */
export const isOver = (event: CommunityEvent) => event.effectiveDateToUTC < now();

/**
 * Someone who cancelled keeps an entry with "CANC" and is left out here.
 */
export const attendeesOf = ({ answers }: CommunityEvent) =>
  Object.keys(answers).filter((email) => answers[email] === "RSVP");

/**
 * A role in the community or the right to moderate it is enough for any event. Everyone else needs
 * both an event that is not private and a community that is PUBLIC.
 */
export function canSee({ state, member }: MemberCall, { cmntId, isPrivate }: CommunityEvent): boolean {
  if (roleOf(state, cmntId, member.email) || canModerate(state, cmntId, member)) return true;
  return !isPrivate && getCommunity(state, cmntId).privacy === "PUBLIC";
}

/**
 * By default the id comes from the top level of the body. Callers that find it elsewhere must pass
 * it in.
 */
export function visibleEvent(call: MemberCall, eventId = call.body.number("eventId")): CommunityEvent {
  const event = found(
    call.state.events.find((entry) => entry.eventId === eventId),
    "event",
  );
  if (!canSee(call, event)) throw new Refusal("Only members of its community can see this event.");
  return event;
}

export function eventToWire({ server, state, member }: MemberCall, event: CommunityEvent) {
  // Takes the three lists out of what is sent, as they hold other members' addresses and whole
  // comments. Only counts and the caller's own standing are derived from them.
  const { likedBy, answers, comments, ...fields } = event;
  const creator = findMember(state, event.createBy);
  return {
    ...withOrigin(fields, server.origin),
    imageName: event.images[0] ?? "",
    avatar: creator?.avatar,
    displayName: creator?.name,
    isLiked: likedBy.includes(member.email),
    totalLike: likedBy.length,
    totalComments: comments.length,
    totalReserved: attendeesOf(event).length,
    userAction: answers[member.email] ?? "",
    isPastEvent: isOver(event),
    communityRole: roleOf(state, event.cmntId, member.email) ?? "NonMember",
  };
}

/** The end of these lists is an empty page, whose next offset is the one asked for. */
export function askedSlice<T>({ state, body }: MemberCall, all: T[]) {
  const startIdx = body.number("startIdx", 0);
  // With 13 entries and a page of 10, offset 10 yields 3 items and the next offset 13. Asking at
  // 13 yields none and 13 again.
  const items = all.slice(startIdx, startIdx + pageSizeOf(state));
  return { items, nextStartIdx: startIdx + items.length };
}
