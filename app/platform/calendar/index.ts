import * as Store from "expo-calendar";
import { device } from "@/platform/device";
import { keyValueStore } from "@/platform/keyValueStore";
import { createTurns } from "@/platform/support/turns";
import { wholeWithin } from "@/platform/support/wholeWithin";
import type { Calendar, CalendarEvent } from "./types";

const { DAILY, WEEKLY, MONTHLY, YEARLY } = Store.Frequency;
const FREQUENCIES = { daily: DAILY, weekly: WEEKLY, monthly: MONTHLY, yearly: YEARLY };

const MOST_REPEATS = 10_000;
const YEAR_MINUTES = 366 * 24 * 60;

const toCount = (count: number | undefined) => count && wholeWithin(count, 1, MOST_REPEATS);

// Both systems read one exact form of date, and repeat for ever when the end is in another.
const toRule = ({
  frequency,
  endDate,
  interval,
  occurrence,
}: NonNullable<CalendarEvent["recurrence"]>): Store.RecurrenceRule => ({
  frequency: FREQUENCIES[frequency],
  interval: toCount(interval),
  occurrence: toCount(occurrence),
  endDate: endDate ? new Date(endDate) : undefined,
});

const fromRule = ({
  frequency,
  interval,
  occurrence,
  endDate,
}: Store.RecurrenceRule): CalendarEvent["recurrence"] => ({
  frequency: `${frequency}`,
  interval: interval ?? undefined,
  occurrence: occurrence ?? undefined,
  endDate: endDate ? new Date(endDate).toISOString() : undefined,
});

const toAlarm = (minutes: number) => ({
  relativeOffset: wholeWithin(-minutes, -YEAR_MINUTES, YEAR_MINUTES),
  method: Store.AlarmMethod.ALERT,
});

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

interface Whereabouts {
  calendarId: string;
  title: string;
  startDate: string;
}

// iOS gives a new event one id and looks events up by another, so there they are found by their day and title.
const WHEREABOUTS_KEY = "calendar_events";
const inTurn = createTurns();

const readWhereabouts = async (): Promise<Record<string, Whereabouts | undefined>> =>
  JSON.parse((await keyValueStore.getItem(WHEREABOUTS_KEY)) ?? "{}");

const note = (id: string, changes: Partial<Whereabouts> | undefined) =>
  inTurn(async () => {
    if (device.os !== "ios") return;
    const known = await readWhereabouts();
    const noted = changes && { ...known[id], ...changes };
    await keyValueStore.setItem(WHEREABOUTS_KEY, JSON.stringify({ ...known, [id]: noted }));
  });

async function find(id: string): Promise<Store.ExpoCalendarEvent | null> {
  const found = await Store.ExpoCalendarEvent.get(id).catch(() => null);
  const place = found || device.os !== "ios" ? undefined : (await readWhereabouts())[id];
  if (!place) return found;
  const day = new Date(place.startDate);
  const [from, to] = [new Date(day).setHours(0, 0, 0, 0), new Date(day).setHours(24, 0, 0, 0)];
  const home = await Store.ExpoCalendar.get(place.calendarId).catch(() => null);
  const events = (await home?.listEvents(new Date(from), new Date(to))) ?? [];
  return events.find(({ title }) => title === place.title) ?? null;
}

/** Without this, iOS changes or removes only the first occurrence of a repeating event. */
async function wholeSeries(id: string) {
  const event = await find(id);
  if (!event) throw new Error(`No such event: ${id}`);
  return event.getOccurrenceSync({ futureEvents: true });
}

const timeOf = (date: string | Date) => new Date(date).getTime();

/** Android keeps a length for an endless series in place of its end, which then reads like its start. */
const hasLengthOnly = ({ recurrenceRule, startDate, endDate }: Store.ExpoCalendarEvent) =>
  device.os === "android" && recurrenceRule !== null && timeOf(startDate) === timeOf(endDate);

/** The end of the first occurrence. */
async function endOf(event: Store.ExpoCalendarEvent): Promise<Date> {
  const start = timeOf(event.startDate);
  if (!hasLengthOnly(event)) return new Date(event.endDate ?? start);
  const home = await Store.ExpoCalendar.get(event.calendarId);
  // The first may have been taken out by hand, and the others are as long.
  const occurrences = await home.listEvents(new Date(start), new Date(start + YEAR_MINUTES * 60_000));
  const any = occurrences.find(({ id }) => id === event.id);
  return new Date(any ? start + timeOf(any.endDate) - timeOf(any.startDate) : start);
}

/** An event that gets a new start keeps its length, and both systems take start and end only together. */
async function withBothDates(event: Store.ExpoCalendarEvent, { startDate, endDate }: Partial<CalendarEvent>) {
  const start = new Date(startDate ?? event.startDate);
  const length = timeOf(await endOf(event)) - timeOf(event.startDate);
  return { startDate: start, endDate: endDate ? new Date(endDate) : new Date(start.getTime() + length) };
}

async function change(event: Store.ExpoCalendarEvent, changes: Partial<CalendarEvent>): Promise<void> {
  const details = toDetails(changes);
  if (!changes.startDate && !changes.endDate && changes.recurrence === undefined)
    return event.update(details);
  const dates = await withBothDates(event, changes);
  if (!hasLengthOnly(event)) return event.update({ ...details, ...dates });

  // Android takes dates for such a series only along with an endless rule, and keeps the length from then on.
  const { recurrenceRule = event.recurrenceRule } = details;
  const rule = recurrenceRule ?? { frequency: DAILY, occurrence: 1 };
  const { frequency, interval } = rule;
  await event.update({ ...details, ...dates, recurrenceRule: { frequency, interval } });
  if (rule.endDate || rule.occurrence) await event.update({ recurrenceRule: rule });
}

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
    const { id } = await target.createEvent(toDetails(event));
    await note(id, { calendarId, title: event.title, startDate: event.startDate });
    return id;
  },
  async findEvent(id) {
    const event = await find(id);
    if (!event) return null;
    const { calendarId, title, allDay, notes } = event;
    return {
      calendarId,
      title,
      allDay,
      notes,
      location: event.location ?? undefined,
      startDate: new Date(event.startDate).toISOString(),
      endDate: (await endOf(event)).toISOString(),
      recurrence: event.recurrenceRule && fromRule(event.recurrenceRule),
    };
  },
  async updateEvent(id, changes) {
    await change(await wholeSeries(id), changes);
    const { title, startDate } = changes;
    await note(id, { ...(title !== undefined && { title }), ...(startDate && { startDate }) });
  },
  async removeEvent(id) {
    await (await wholeSeries(id)).delete();
    await note(id, undefined);
  },
};
