/*
 * Words an event's dates, status and attendee count for the cards. The two date lines share
 * dateLine and differ in their label and in the function that makes a date local.
 */
import {
  convertUTCDateToLocalWithFormat,
  DATE_TIME_FORMAT,
  millisecondsToDateTime,
} from "@/core/dates/dateFormat";
import { translate } from "@/core/i18n/translate";
import { type EventBean, isGoing } from "@/events/EventBean";

const PATTERN = DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_2;

function dateLine(event: EventBean, label: string, toLocal: (date: string, pattern: string) => string) {
  const { effectiveDateFromUTC: from, effectiveDateToUTC: to } = event;
  // Without a start the bare label is returned, even when there is an end.
  if (!from) return label;
  // A missing end must be an empty string here, as null would be printed as "null".
  return `${label}${toLocal(from, PATTERN)}${to && `\nTo: ${toLocal(to, PATTERN)}`}`;
}

export const cardDateLine = (event: EventBean) => dateLine(event, "From: ", convertUTCDateToLocalWithFormat);

export const headerDateLine = (event: EventBean) => dateLine(event, "From:  ", millisecondsToDateTime);

export function statusText(event: EventBean) {
  // Comes first, so a past event reads as over even for a member who was going.
  if (event.isPastEvent) return translate("Event Over");
  return translate(isGoing(event) ? "Going" : "Not Going");
}

export function attendeesText(count: number) {
  if (count === 0) return translate("No one RSVP yet");
  return `View ${count}${translate(count === 1 ? " attendee" : " attendees")}`;
}
