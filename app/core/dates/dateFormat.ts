import dayjs, { type ConfigType } from "dayjs";
import { parseServerTime } from "./timestamps";

export const DATE_TIME_FORMAT = {
  DATE_TIME_FORMAT_TYPE_1: "yyyy-MM-DD hh:mm a",
  DATE_TIME_FORMAT_TYPE_2: "yyyy-MM-DD HH:mm",
  // These two use the 12-hour clock without "am" or "pm", and the server expects the second that way.
  DATE_TIME_FORMAT_TYPE_3: "DD MMMM yyyy hh:mm:ss",
  DATE_TIME_FORMAT_TYPE_4: "yyyy-MM-DD hh:mm:ss",
} as const;

/** Local text with English names. The patterns are dayjs's, plus "yyyy" and "LT" (3:04 PM). */
export function formatDate(date: ConfigType, pattern: string): string {
  return dayjs(date).format(pattern.replaceAll("yyyy", "YYYY").replaceAll("LT", "h:mm A"));
}

/** Takes milliseconds since the epoch, as a number or as digits, or an ISO 8601 text. */
export function millisecondsToDateTime(instant: number | string, pattern: string): string {
  return formatDate(
    typeof instant === "string" && /^-?\d+$/.test(instant) ? Number(instant) : instant,
    pattern,
  );
}

/** A server time as local text. Any other text comes back unchanged. */
export function convertUTCDateToLocalWithFormat(text: string, pattern: string): string {
  const date = parseServerTime(text);
  return date ? formatDate(date, pattern) : text;
}

/** The time label of a chat-list row: the time today, then "Yesterday", the weekday, and the date. */
export function handleTimeDisplay(text: string): string {
  const date = dayjs(parseServerTime(text) ?? text);
  if (!date.isValid()) return text;

  const daysBack = dayjs().startOf("day").diff(date.startOf("day"), "day");
  if (daysBack === 0) return convertUTCDateToLocalWithFormat(text, "LT");
  if (daysBack === 1) return "Yesterday";
  return formatDate(date, daysBack > 1 && daysBack < 7 ? "dddd" : "DD/MM/yyyy");
}

/** Now in local time, to stamp a line of a trace view. */
export function getCurrentDate(): string {
  return formatDate(Date.now(), "DD/MM/yyyy hh:mm:ss a");
}

/** Such as "+0800" or "-0530". Where the clocks change, it depends on the date. */
export function getCurrentTimeZoneOffset(date: ConfigType = Date.now()): string {
  return formatDate(date, "ZZ");
}

/** The date and the time, such as "2031-03-02" and "15:45", by a clock that keeps the offset it has at `reference`. */
export function clockReading(date: ConfigType, reference: ConfigType): [string, string] {
  const shown = dayjs(date).add(dayjs(reference).utcOffset(), "minute").toISOString();
  return [shown.slice(0, 10), shown.slice(11, 16)];
}

/** The length of a voice message, such as "1:05". Whole hours are dropped. */
export function convertSecondToMinutes(seconds: number): string {
  const whole = Math.floor(seconds) % 3600;
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, "0")}`;
}
