/*
 * Keeps events in the device's calendars through `expo-calendar`. Callers first get a calendar's
 * id by title, add events under it, and use the id that comes back to find, change or remove them.
 */
import * as Store from "expo-calendar";
import type { Calendar, CalendarEvent } from "./calendar.types";
import { device } from "./device";

const { DAILY, WEEKLY, MONTHLY, YEARLY } = Store.Frequency;
const FREQUENCIES = { daily: DAILY, weekly: WEEKLY, monthly: MONTHLY, yearly: YEARLY };

/**
 * Alarms are minutes before the start, so 15 becomes an offset of -15. With no alarms or
 * recurrence given, an empty list and a null rule are still sent.
 */
const toDetails = ({ alarmMinutes = [], recurrence, startDate, endDate, ...texts }: CalendarEvent) => ({
  ...texts,
  startDate: new Date(startDate),
  endDate: new Date(endDate),
  alarms: alarmMinutes.map((minutes) => ({ relativeOffset: -minutes, method: Store.AlarmMethod.ALERT })),
  recurrenceRule: recurrence ? { ...recurrence, frequency: FREQUENCIES[recurrence.frequency] } : null,
});

/** iOS puts a calendar into an existing account; on Android it brings a local account of its own. */
const accountFor = (name: string) =>
  device.os === "ios"
    ? { sourceId: Store.getDefaultCalendarSync().source.id }
    : {
        name,
        ownerAccount: name,
        accessLevel: Store.CalendarAccessLevel.OWNER,
        source: { name, isLocalAccount: true, type: "LOCAL" },
        isVisible: true,
        isSynced: true,
      };

export const calendar: Calendar = {
  async ensureCalendar(title, color) {
    const entityType = Store.EntityTypes.EVENT;
    // The title is the key: a second call with the same one returns the existing id and leaves its
    // colour alone.
    const known = (await Store.getCalendars(entityType)).find((found) => found.title === title);
    return (known ?? (await Store.createCalendar({ title, color, entityType, ...accountFor(title) }))).id;
  },
  async addEvent(calendarId, event) {
    const target = await Store.ExpoCalendar.get(calendarId);
    return (await target.createEvent(toDetails(event))).id;
  },
  async findEvent(id) {
    // Any failed lookup counts as no event, whereas `updateEvent` and `removeEvent` let it reject.
    const event = await Store.ExpoCalendarEvent.get(id).catch(() => null);
    if (!event) return null;
    const { calendarId, title, allDay, notes } = event;
    return {
      calendarId,
      title,
      allDay,
      notes,
      location: event.location ?? undefined,
      startDate: new Date(event.startDate).toISOString(),
      endDate: new Date(event.endDate ?? event.startDate).toISOString(),
    };
  },
  // Takes a whole event, since `toDetails` fills in alarms and rule even where the caller left
  // them out.
  updateEvent: async (id, event) => (await Store.ExpoCalendarEvent.get(id)).update(toDetails(event)),
  removeEvent: async (id) => (await Store.ExpoCalendarEvent.get(id)).delete(),
};
