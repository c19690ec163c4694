import { parseServerTime } from "@/core/dates/timestamps";
import { hasWebScheme } from "@/core/links/linkKinds";
import { validURL } from "@/core/links/validURL";
import type { Nullable } from "@/core/pickFields";
import { flag, id, listOf, number, type Readers, readFields, text } from "@/core/readFields";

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
function utcText(value: unknown) {
  const time = text(value) ?? "";
  return parseServerTime(time)?.toISOString() ?? time;
}

// biome-ignore format: a table reads better in rows
const eventFields: Readers<EventBean> = {
  eventId: id, cmntId: id, eventName: text, eventDesc: text, eventContent: text, eventUrl: text, venue: text,
  imageName: text, images: listOf(text), avatar: text, displayName: text, effectiveDateFromUTC: utcText,
  effectiveDateToUTC: utcText, isLiked: flag, totalLike: number, totalComments: number, totalReserved: number,
  userAction: text, rsvpRequired: text, qrAttendRequired: text, isPrivate: flag, allowComment: flag,
  isPastEvent: flag, communityRole: text,
};

// biome-ignore format: a table reads better in rows
const unsaid = {
  eventId: "", eventName: "", eventDesc: "", eventContent: "", eventUrl: "", venue: "", imageName: "", avatar: "",
  displayName: "", effectiveDateFromUTC: "", effectiveDateToUTC: "", isLiked: false, totalLike: 0, totalComments: 0,
  totalReserved: 0, userAction: "", rsvpRequired: "", qrAttendRequired: "", isPrivate: false, allowComment: false,
  isPastEvent: false, communityRole: "",
} satisfies EventBean;

export const mapEventBean = (event: ServerEvent): EventBean => ({
  ...unsaid,
  ...readFields(event, eventFields),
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
