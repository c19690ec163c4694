import * as Store from "expo-calendar";
import { device } from "@/platform/device";
import type { Calendar, CalendarEvent } from "./types";

const { DAILY, WEEKLY, MONTHLY, YEARLY } = Store.Frequency;
const FREQUENCIES = { daily: DAILY, weekly: WEEKLY, monthly: MONTHLY, yearly: YEARLY };

// Both systems read one exact form of date, and repeat for ever when the end is in another.
const toRule = ({ frequency, endDate, ...counts }: NonNullable<CalendarEvent["recurrence"]>) => ({
  ...counts,
  frequency: FREQUENCIES[frequency],
  endDate: endDate ? new Date(endDate) : undefined,
});

const toAlarm = (minutes: number) => ({ relativeOffset: -minutes, method: Store.AlarmMethod.ALERT });

const toDetails = ({ alarmMinutes, recurrence, startDate, endDate, ...texts }: Partial<CalendarEvent>) => ({
  ...texts,
  ...(startDate && { startDate: new Date(startDate) }),
  ...(endDate && { endDate: new Date(endDate) }),
  ...(alarmMinutes && { alarms: alarmMinutes.map(toAlarm) }),
  ...(recurrence !== undefined && { recurrenceRule: recurrence && toRule(recurrence) }),
});

/** Other accounts, such as Google's, refuse new calendars. */
const takesCalendars = ({ source }: Store.ExpoCalendar) =>
  source.type === Store.SourceType.LOCAL || source.name === "iCloud";

/** iOS puts a calendar into an existing account; on Android it brings a local account of its own. */
const accountFor = (name: string, calendars: Store.ExpoCalendar[]) =>
  device.os === "ios"
    ? { sourceId: (calendars.find(takesCalendars) ?? Store.getDefaultCalendarSync()).source.id }
    : {
        name,
        ownerAccount: name,
        accessLevel: Store.CalendarAccessLevel.OWNER,
        source: { name, isLocalAccount: true, type: "LOCAL" },
        isVisible: true,
        isSynced: true,
      };

/** Without this, iOS changes or removes only the first occurrence of a repeating event. */
const wholeSeries = async (id: string) =>
  (await Store.ExpoCalendarEvent.get(id)).getOccurrenceSync({ futureEvents: true });

export const calendar: Calendar = {
  async ensureCalendar(title, color) {
    const entityType = Store.EntityTypes.EVENT;
    const calendars = await Store.getCalendars(entityType);
    const known = calendars.find((found) => found.title === title);
    if (known) return known.id;
    return (await Store.createCalendar({ title, color, entityType, ...accountFor(title, calendars) })).id;
  },
  async addEvent(calendarId, event) {
    const target = await Store.ExpoCalendar.get(calendarId);
    return (await target.createEvent(toDetails(event))).id;
  },
  async findEvent(id) {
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
  updateEvent: async (id, changes) => (await wholeSeries(id)).update(toDetails(changes)),
  removeEvent: async (id) => (await wholeSeries(id)).delete(),
};
