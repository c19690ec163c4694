/*
 * Turns a draft into the body the server takes and sends it as a new or a changed event.
 * `callCreateEventAPI` does not look for missing fields, so `checkEventDraft` has to pass first.
 * Photos are stored before the event, since its body carries their names, and a successful write
 * is then noted in `eventChanges`.
 */
import { Constant } from "@/core/Constant";
import { clockReading, getCurrentTimeZoneOffset } from "@/core/dates/dateFormat";
import { FileUploadServletCateogry } from "@/core/files/upload";
import { checkRequiredEntries } from "@/core/formAlerts";
import { saveWithPhotos } from "@/core/media/formPhotos";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import type { EventId } from "@/events/EventBean";
import { eventChanges } from "@/events/eventChanges";
import type { EventDraft } from "./EventDraft";

export interface EventTarget {
  cmntId?: number;
  /** Absent for a new event. */
  eventId?: EventId;
}

interface EventSaveRequest {
  event: ReturnType<typeof eventOnWire>;
  pushFlag: boolean;
}

/**
 * Merges into the shared `Operations` map, which ties an operation's name to the types of its body
 * and answer.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    addEvent: { body: EventSaveRequest; answer: WebServiceResponse };
    modifyEvent: { body: EventSaveRequest; answer: WebServiceResponse };
  }
}

function eventOnWire(draft: EventDraft, images: string[], { cmntId, eventId }: EventTarget) {
  // The one offset holds for both ends, also when the clocks change between them.
  const [dateFrom, timeFrom] = clockReading(draft.startTime, draft.startTime);
  // Read with the start's offset, as `timezone` carries that one alone. From 25 to 27 October 2031
  // in London, an end at 00:30 UTC goes out as 01:30 with +0100, although clocks there show 00:30
  // by then.
  const [dateTo, timeTo] = clockReading(draft.endTime, draft.startTime);
  return {
    eventName: draft.eventTitle,
    eventDesc: draft.eventDesc,
    eventContent: draft.eventContent,
    venue: draft.eventVenue,
    ticketType: Constant.EVENT.TICKET_TYPE.FREE,
    cmntId: String(cmntId ?? ""),
    eventUrl: draft.eventURL,
    rsvpRequired: draft.rsvpRequired ? "Y" : "N",
    qrAttendRequired: draft.qrAttendRequired ? "Y" : "N",
    isPrivate: !draft.nonMemberCanView,
    allowComment: draft.allowComments,
    dateFrom,
    timeFrom,
    dateTo,
    timeTo,
    images,
    timezone: getCurrentTimeZoneOffset(draft.startTime),
    eventId,
  };
}

/** Alerts the mandatory fields that are still empty, and says whether there are none. */
export const checkEventDraft = (draft: EventDraft) =>
  checkRequiredEntries({
    "Event title": draft.eventTitle !== "",
    "Event venue": draft.eventVenue !== "",
    "Start date & time": draft.startTime !== undefined,
    "End date & time": draft.endTime !== undefined,
  });

/** Stores the new photos and then the event, all under the overlay. Says whether the server took it. */
export async function callCreateEventAPI(draft: EventDraft, target: EventTarget, pushFlag: boolean) {
  const operation = target.eventId ? WebServiceURL.MODIFY_EVENT : WebServiceURL.ADD_EVENT;
  // The callback builds the body from the names of the stored photos, not from `draft.photos`.
  // When a photo can't be stored the event is not sent, and the result is false.
  const isSaved = await saveWithPhotos(draft.photos, FileUploadServletCateogry.EVENT_IMAGE, (images) =>
    checkedRequest(operation, { event: eventOnWire(draft, images, target), pushFlag }),
  );
  // Noted only after success. For a new event the id is undefined.
  if (isSaved) eventChanges.noteWritten(target.eventId);
  return isSaved;
}
