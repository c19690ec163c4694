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

const checkCalendarPermission = async () =>
  (await globalCheckCalendarPermission()) ||
  ((await requestReadCalendarPermission()) && requestWriteCalendarPermission());

const ownCalendar = ({ host }: CommandCall) =>
  calendar.ensureCalendar(
    `${Constant.APP_TITLE} Calendar`,
    host.themeColor || Palette.color.COLOR_ZARNEL_APRICOT,
  );

function recurrenceOf(rule: Record<string, unknown>, eventEnd: string): CalendarEvent["recurrence"] {
  const frequency = FREQUENCIES.find((known) => known === rule.frequency);
  if (!frequency) return undefined;
  if (!rule.endDate && !rule.occurrence && !rule.interval) return { frequency };
  return {
    frequency,
    endDate: asText(rule.endDate) || eventEnd || undefined,
    occurrence: Number(rule.occurrence) || undefined,
    interval: Number(rule.interval) || undefined,
  };
}

/** Throws for an event without a readable start. An update that names no dates keeps the `stored` ones. */
function eventDetails(data: unknown, stored?: CalendarEvent): CalendarEvent {
  const event = asRecord(data);
  const startDate = asText(event.startDate) || stored?.startDate || "";
  if (Number.isNaN(Date.parse(startDate))) throw new Error("An event needs a start");
  const alarm = Number(event.alarm);
  return {
    title: asText(event.title) || stored?.title || "",
    notes: asText(event.description),
    startDate,
    endDate: asText(event.endDate) || asText(event.startDate) || stored?.endDate || startDate,
    alarmMinutes: alarm ? [alarm] : [],
    recurrence: recurrenceOf(asRecord(event.recurrenceRule), asText(event.endDate)),
  };
}

/** The member's other events are none of a page's business, and count as missing. */
async function findOwnEvent(call: CommandCall) {
  const id = asText(asRecord(call.data).id);
  const event = id ? await calendar.findEvent(id) : null;
  return event && event.calendarId === (await ownCalendar(call)) ? { ...event, id } : undefined;
}

async function addCalendarEvent(call: CommandCall): Promise<string> {
  const details = eventDetails(call.data);
  return calendar.addEvent(await ownCalendar(call), details);
}

async function updateCalendarEvent(call: CommandCall): Promise<string> {
  const stored = await findOwnEvent(call);
  if (!stored) return addCalendarEvent(call).catch(() => "");
  await calendar.updateEvent(stored.id, eventDetails(call.data, stored));
  return "1";
}

async function removeCalendarEvent(call: CommandCall): Promise<string> {
  const stored = await findOwnEvent(call);
  if (stored) await calendar.removeEvent(stored.id);
  return stored ? "1" : "0";
}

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
