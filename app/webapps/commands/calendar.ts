/*
 * Adds, changes and removes events in one phone calendar that belongs to the app, on behalf of a
 * hosted page. A command waits its turn, checks or asks for calendar access, and then runs one
 * change whose text result becomes the answer. Page data passes through one reader that keeps only
 * the named fields, so adding can fill in defaults while updating leaves the rest alone. A refusal
 * or an error ends in the command's own failure text, so the page gets an answer either way.
 */
import { Constant } from "@/core/Constant";
import {
  globalCheckCalendarPermission,
  requestReadCalendarPermission,
  requestWriteCalendarPermission,
} from "@/core/device/permissions";
import { asRecord, asText } from "@/core/json";
import { Palette } from "@/core/look/Palette";
import { calendar } from "@/platform/calendar";
import type { CalendarEvent, Frequency } from "@/platform/calendar/types";
import { createTurns } from "@/platform/support/turns";
import { answers, type CommandCall, type CommandFamily } from "./Command";

const FREQUENCIES: Frequency[] = ["daily", "weekly", "monthly", "yearly"];

// Two first events at once would each create the app's calendar.
const inTurn = createTurns();

/**
 * Write access is asked for only once read access is granted, so a refused first prompt isn't
 * followed by a second.
 */
const checkCalendarPermission = async () =>
  (await globalCheckCalendarPermission()) ||
  ((await requestReadCalendarPermission()) && requestWriteCalendarPermission());

const ownCalendar = ({ host }: CommandCall) =>
  calendar.ensureCalendar(
    `${Constant.APP_TITLE} Calendar`,
    host.themeColor || Palette.color.COLOR_ZARNEL_APRICOT,
  );

function recurrenceOf(rule: Record<string, unknown>, eventEnd: string): CalendarEvent["recurrence"] {
  // A frequency outside the four known words gives null, which means no repetition.
  const frequency = FREQUENCIES.find((known) => known === rule.frequency);
  if (!frequency) return null;
  if (!rule.endDate && !rule.occurrence && !rule.interval) return { frequency };
  // Number() of a missing or unreadable value is NaN and, like 0, becomes undefined, so {
  // frequency: "weekly", occurrence: 3 } keeps 3 and has no interval.
  return {
    frequency,
    endDate: asText(rule.endDate) || eventEnd || undefined,
    occurrence: Number(rule.occurrence) || undefined,
    interval: Number(rule.interval) || undefined,
  };
}

/** What the page names of the event. Throws for a date that cannot be read. */
function namedDetails(data: unknown): Partial<CalendarEvent> {
  const { title, description, startDate, endDate, alarm, recurrenceRule } = asRecord(data);
  const start = asText(startDate);
  const end = asText(endDate);
  for (const date of [start, end])
    if (date && Number.isNaN(Date.parse(date))) throw new Error(`Not a date: ${date}`);
  // Spreading false or an empty text adds no key, so an unnamed field stays absent instead of
  // overwriting a stored one. An empty title counts as named, an empty date doesn't. An alarm of
  // 15 becomes [15], and 0 clears the list.
  return {
    ...(title !== undefined && { title: asText(title) }),
    ...(description !== undefined && { notes: asText(description) }),
    ...(start && { startDate: start }),
    ...(end && { endDate: end }),
    ...(alarm !== undefined && { alarmMinutes: Number(alarm) ? [Number(alarm)] : [] }),
    ...(recurrenceRule !== undefined && {
      recurrence: recurrenceOf(asRecord(recurrenceRule), asText(endDate)),
    }),
  };
}

/** The member's other events are none of a page's business, and count as missing. */
async function findOwnEvent(call: CommandCall) {
  const id = asText(asRecord(call.data).id);
  const event = id ? await calendar.findEvent(id) : null;
  return event && event.calendarId === (await ownCalendar(call)) ? { ...event, id } : undefined;
}

async function addCalendarEvent(call: CommandCall): Promise<string> {
  // Defaults are filled from left to right, so endDate can fall back on the startDate just read.
  const { title = "", startDate = "", endDate = startDate, ...others } = namedDetails(call.data);
  if (!startDate) throw new Error("An event needs a start");
  return calendar.addEvent(await ownCalendar(call), { title, startDate, endDate, ...others });
}

async function updateCalendarEvent(call: CommandCall): Promise<string> {
  const stored = await findOwnEvent(call);
  // An unknown id, or one from another calendar, turns the update into an add whose answer is the
  // new event's id, or an empty text if adding fails.
  if (!stored) return addCalendarEvent(call).catch(() => "");
  const details = namedDetails(call.data);
  const { startDate } = details;
  // Without a named end, a single event ends at its start, but a series keeps its length.
  await calendar.updateEvent(
    stored.id,
    stored.recurrence || !startDate ? details : { endDate: startDate, ...details },
  );
  return "1";
}

async function removeCalendarEvent(call: CommandCall): Promise<string> {
  const stored = await findOwnEvent(call);
  if (stored) await calendar.removeEvent(stored.id);
  return stored ? "1" : "0";
}

/**
 * The permission prompt is inside the turn too, so a second command can't start while the first
 * still waits for the member.
 */
const command = (change: (call: CommandCall) => Promise<string>, failure: string) =>
  answers((call) =>
    inTurn(async () => ((await checkCalendarPermission()) ? change(call) : failure)).catch(() => failure),
  );

const add = command(addCalendarEvent, "");
const update = command(updateCalendarEvent, "0");
const remove = command(removeCalendarEvent, "0");

/** Events in the app's own calendar on the phone. */
export const calendarCommands: CommandFamily = {
  json: {
    ADD_CALENDAR_EVENT: add,
    UPDATE_CALENDAR_EVENT: update,
    REMOVE_CALENDAR_EVENT: remove,
    ADD_CALENDAR_RECUR_EVENT: add,
    UPDATE_CALENDAR_RECUR_EVENT: update,
    REMOVE_CALENDAR_RECUR_EVENT: remove,
  },
};
