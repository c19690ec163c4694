/*
 * Checks the date texts under a fixed zone and clock, since both decide the results: eight hours
 * ahead of UTC, at noon on Friday, 20 March 2026.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import {
  convertSecondToMinutes,
  convertUTCDateToLocalWithFormat,
  DATE_TIME_FORMAT,
  getCurrentTimeZoneOffset,
  handleTimeDisplay,
  millisecondsToDateTime,
} from "./dateFormat";
import { substractSecondFromDate } from "./timestamps";

beforeAll(() => {
  vi.stubEnv("TZ", "Asia/Kuala_Lumpur");
  vi.setSystemTime("2026-03-20T04:00:00Z");
});
afterAll(() => vi.useRealTimers());

// A time without a zone counts as UTC. With -0530, 07:04 is 12:34 UTC and so 20:34 here.
it.each([
  ["2026-03-05T07:04:05.123Z", "2026-03-05 03:04 pm"],
  ["2026-03-05T07:04:05", "2026-03-05 03:04 pm"],
  ["2026-03-05T07:04:05-0530", "2026-03-05 08:34 pm"],
  ["2026-03-05", "2026-03-05"],
  ["", ""],
])("shows the server time %j as %j", (text, shown) => {
  expect(convertUTCDateToLocalWithFormat(text, DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_1)).toBe(shown);
});

// Days are counted in local time: 16:05 UTC on the 19th is already today. Six days back still
// gives a weekday, while seven days back or a later day gives the date.
it.each([
  ["2026-03-19T16:05:00.000Z", "12:05 AM"],
  ["2026-03-19T15:59:00.000Z", "Yesterday"],
  ["2026-03-18T04:00:00.000Z", "Wednesday"],
  ["2026-03-14T04:00:00.000Z", "Saturday"],
  ["2026-03-13T04:00:00.000Z", "13/03/2026"],
  ["2026-03-22T04:00:00.000Z", "22/03/2026"],
  ["soon", "soon"],
])("labels a chat from %s %j", (text, label) => {
  expect(handleTimeDisplay(text)).toBe(label);
});

it.each([1772694245000, "1772694245000", "2026-03-05T07:04:05.000Z"])("reads the instant %j", (instant) => {
  expect(millisecondsToDateTime(instant, DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_3)).toBe(
    "05 March 2026 03:04:05",
  );
});

it("writes the forms that the server and the voice bubbles expect", () => {
  expect(getCurrentTimeZoneOffset()).toBe("+0800");
  for (const text of ["2026-03-05T15:00:00.000Z", "2026-03-05T15:00:00"])
    expect(substractSecondFromDate(text, 1)).toBe("2026-03-05T14:59:59");
  // Fractions are cut off and whole hours drop out: 3605 seconds are 60 minutes and 5 seconds,
  // shown as "0:05".
  expect([59, 60, 65.7, 3605].map(convertSecondToMinutes)).toEqual(["0:59", "1:00", "1:05", "0:05"]);
});
