import dayjs, { type ConfigType } from "dayjs";

/** Now, as the app's timestamp: ISO 8601 in UTC with milliseconds. */
export function getCurrentUTCDateString(): string {
  return new Date().toISOString();
}

export function getCurrentUTCDate(): Date {
  return new Date();
}

/** A text without a zone counts as local time. */
export function convertUTCDateStringToMoment(text: string): Date {
  return dayjs(text).toDate();
}

/** Second minus first, with fractions. */
export function getSecondsDifferenceBetweenDates(first: ConfigType, second: ConfigType): number {
  return dayjs(second).diff(first, "second", true);
}

/** By the local calendar. */
export function checkIsSameDay(first: ConfigType, second: ConfigType): boolean {
  return dayjs(first).isSame(second, "day");
}

/** UTC text to the second, without a zone letter. A text that is no date comes back unchanged. */
export function substractSecondFromDate(text: string, seconds: number): string {
  const date = dayjs(text);
  return date.isValid() ? date.subtract(seconds, "second").toISOString().slice(0, 19) : text;
}
