import dayjs, { type ConfigType } from "dayjs";
import { checkIsUTCFormat } from "@/core/text/textChecks";

/** Now, as the app's timestamp: ISO 8601 in UTC with milliseconds. */
export function getCurrentUTCDateString(): string {
  return new Date().toISOString();
}

/** A server time names UTC unless it gives a zone. */
export function parseServerTime(text: string): Date | undefined {
  if (!checkIsUTCFormat(text)) return undefined;
  const [, time, zone = "Z"] = /(\d{4}-\d\d-\d\dT[\d:]{8})(?:\.\d+)?(Z|[+-][\d:]+)?$/.exec(text) ?? [];
  const date = new Date(time + zone.replace(/(\d\d):?(\d\d)/, "$1:$2"));
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** A text without a zone counts as local time. */
export function convertUTCDateStringToMoment(text: string): Date {
  return dayjs(text).toDate();
}

/** By the local calendar. */
export function checkIsSameDay(first: ConfigType, second: ConfigType): boolean {
  return dayjs(first).isSame(second, "day");
}

/** UTC text to the second, without a zone letter. A text that is no date comes back unchanged. */
export function substractSecondFromDate(text: string, seconds: number): string {
  const date = dayjs(parseServerTime(text) ?? text);
  return date.isValid() ? date.subtract(seconds, "second").toISOString().slice(0, 19) : text;
}
