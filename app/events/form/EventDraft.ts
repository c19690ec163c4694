/*
 * Defines the form's own picture of an event and fills it from a stored one. UTC texts become
 * dates, and "Y"/"N" flags become booleans. `eventOnWire` goes the opposite way, so a new field
 * has to be handled in both.
 */
import { convertUTCDateStringToMoment } from "@/core/dates/timestamps";
import type { FormPhoto } from "@/core/media/formPhotos";
import type { EventBean } from "@/events/EventBean";

/** What the form holds. */
export interface EventDraft {
  eventTitle: string;
  eventVenue: string;
  eventURL: string;
  startTime?: Date;
  endTime?: Date;
  photos: readonly FormPhoto[];
  eventDesc: string;
  eventContent: string;
  allowComments: boolean;
  nonMemberCanView: boolean;
  rsvpRequired: boolean;
  qrAttendRequired: boolean;
}

/**
 * Shared by all new drafts, so it must not be mutated; edits copy it.
 */
const NEW_EVENT: EventDraft = {
  eventTitle: "",
  eventVenue: "",
  eventURL: "",
  photos: [],
  eventDesc: "",
  eventContent: "",
  allowComments: true,
  nonMemberCanView: true,
  rsvpRequired: true,
  qrAttendRequired: true,
};

/** Absent for a text that is no date, so that the member is asked for one. */
function dateOf(text: string): Date | undefined {
  // An unreadable text still gives a date object, which only its NaN time gives away.
  const date = convertUTCDateStringToMoment(text);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/**
 * `imageName` counts only when `images` is null or undefined; an empty list stays empty.
 */
export function draftOf(event?: EventBean): EventDraft {
  if (!event) return NEW_EVENT;
  return {
    eventTitle: event.eventName,
    eventVenue: event.venue,
    eventURL: event.eventUrl,
    startTime: dateOf(event.effectiveDateFromUTC),
    endTime: dateOf(event.effectiveDateToUTC),
    photos: event.images ?? (event.imageName ? [event.imageName] : []),
    eventDesc: event.eventDesc,
    eventContent: event.eventContent,
    allowComments: event.allowComment,
    nonMemberCanView: !event.isPrivate,
    rsvpRequired: event.rsvpRequired === "Y",
    qrAttendRequired: event.qrAttendRequired === "Y",
  };
}
