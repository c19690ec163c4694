import { parseServerTime } from "@/core/dates/timestamps";
import { hasWebScheme } from "@/core/links/linkKinds";
import { validURL } from "@/core/links/validURL";
import type { Nullable } from "@/core/pickFields";

export const EventUserAction = { GOING: "RSVP", CANCELLED: "CANC" } as const;

/** A number from a list, a text from a link or a notification. It goes back as it came. */
export type EventId = number | string;

export interface EventBean {
  eventId: EventId;
  cmntId?: number;
  eventName: string;
  /** May hold markup, as may `eventContent`. */
  eventDesc: string;
  eventContent: string;
  /** Any text that its author typed. */
  eventUrl: string;
  venue: string;
  /** The stored name of the main picture. */
  imageName: string;
  images?: string[];
  avatar: string;
  displayName: string;
  effectiveDateFromUTC: string;
  effectiveDateToUTC: string;
  isLiked: boolean;
  totalLike: number;
  totalComments: number;
  totalReserved: number;
  /** One of `EventUserAction`, or "" when the member never answered. */
  userAction: string;
  /** "Y", "N" or "". The cards tell the last two apart. */
  rsvpRequired: string;
  qrAttendRequired: string;
  isPrivate: boolean;
  allowComment: boolean;
  isPastEvent: boolean;
  communityRole: string;
}

export type ServerEvent = Nullable<Omit<EventBean, "totalReserved"> & { totalReserved: number | string }>;

/** With the zone letter that a server may leave out, so that the cards and the form read the same instant. */
const utcText = (text: string) => parseServerTime(text)?.toISOString() ?? text;

export const mapEventBean = (event: ServerEvent): EventBean => ({
  eventId: event.eventId ?? "",
  cmntId: event.cmntId ?? undefined,
  eventName: event.eventName ?? "",
  eventDesc: event.eventDesc ?? "",
  eventContent: event.eventContent ?? "",
  eventUrl: event.eventUrl ?? "",
  venue: event.venue ?? "",
  imageName: event.imageName ?? "",
  images: event.images ?? undefined,
  avatar: event.avatar ?? "",
  displayName: event.displayName ?? "",
  effectiveDateFromUTC: utcText(String(event.effectiveDateFromUTC ?? "")),
  effectiveDateToUTC: utcText(String(event.effectiveDateToUTC ?? "")),
  isLiked: Boolean(event.isLiked),
  totalLike: event.totalLike ?? 0,
  totalComments: event.totalComments ?? 0,
  totalReserved: Number(event.totalReserved) || 0,
  userAction: event.userAction ?? "",
  rsvpRequired: event.rsvpRequired ?? "",
  qrAttendRequired: event.qrAttendRequired ?? "",
  isPrivate: Boolean(event.isPrivate),
  allowComment: Boolean(event.allowComment),
  isPastEvent: Boolean(event.isPastEvent),
  communityRole: event.communityRole ?? "",
});

export const isGoing = (event: EventBean) => event.userAction === EventUserAction.GOING;

/** The record once the server has taken the member's answer. The same answer twice counts once. */
export const withReservation = (event: EventBean, going: boolean): EventBean => ({
  ...event,
  userAction: going ? EventUserAction.GOING : EventUserAction.CANCELLED,
  totalReserved: event.totalReserved + Number(going) - Number(isGoing(event)),
});

/** The event's web address; "" for anything else that its form was given, such as "N/A". */
export function linkOf({ eventUrl }: EventBean): string {
  const link = eventUrl.trim();
  return hasWebScheme(link) || validURL(link) ? link : "";
}
