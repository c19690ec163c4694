/*
 * Checks the card's date line and the attendee wording.
 */
import { expect, it, onTestFinished, vi } from "vitest";
import { mapEventBean } from "@/events/EventBean";
import { attendeesText, cardDateLine } from "./eventTexts";

it.each([
  ["2031-03-01T19:00:00.000Z", "2031-03-01T20:30:00", "From: 2031-03-02 03:00\nTo: 2031-03-02 04:30"],
  ["soon", null, "From: soon"],
  [null, "2031-03-01T20:30:00Z", "From: "],
])("writes the dates %s and %s", (effectiveDateFromUTC, effectiveDateToUTC, line) => {
  // This zone is eight hours ahead of UTC, so 19:00 on 1 March becomes 03:00 on the 2nd. The end
  // date without a Z must be read as UTC too.
  vi.stubEnv("TZ", "Asia/Kuala_Lumpur");
  onTestFinished(() => void vi.unstubAllEnvs());
  expect(cardDateLine(mapEventBean({ effectiveDateFromUTC, effectiveDateToUTC }))).toBe(line);
});

it("counts the attendees", () => {
  expect([0, 1, 2].map(attendeesText)).toEqual(["No one RSVP yet", "View 1 attendee", "View 2 attendees"]);
});
