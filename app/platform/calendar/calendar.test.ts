import { expect, it, vi } from "vitest";
import type { Calendar } from "./types";

const store = vi.hoisted(() => ({ changes: [] as object[], createCalendar: vi.fn(() => ({ id: "new" })) }));

vi.mock("@/platform/device", () => ({ device: { os: "ios" } }));
vi.mock("expo-calendar", () => {
  const event = (futureEvents: boolean) => ({
    getOccurrenceSync: (options: { futureEvents: boolean }) => event(options.futureEvents),
    update: (details: object) => store.changes.push({ futureEvents, ...details }),
    delete: () => store.changes.push({ futureEvents }),
  });
  const work = { title: "Work", source: { id: "mail", type: "caldav", name: "Gmail" } };
  const home = { title: "Home", source: { id: "cloud", type: "caldav", name: "iCloud" } };
  return {
    Frequency: { WEEKLY: "weekly" },
    EntityTypes: { EVENT: "event" },
    SourceType: { LOCAL: "local" },
    ExpoCalendarEvent: { get: async () => event(false) },
    getCalendars: async () => [work, home],
    getDefaultCalendarSync: () => work,
    createCalendar: store.createCalendar,
  };
});

// By its full name, or the browser's form would be taken.
const { calendar } = await vi.importActual<{ calendar: Calendar }>("./index.ts");

it("changes and removes a repeating event as a whole, and hands its end over as a date", async () => {
  await calendar.updateEvent("1", {
    title: "Choir",
    startDate: "2027-01-05T19:00:00+08:00",
    endDate: "2027-01-05T21:00:00+08:00",
    recurrence: { frequency: "weekly", endDate: "2027-03-01" },
  });
  await calendar.removeEvent("1");
  expect(store.changes).toMatchObject([
    { futureEvents: true, recurrenceRule: { endDate: new Date(Date.UTC(2027, 2, 1)) } },
    { futureEvents: true },
  ]);
});

it("makes its calendar in an account that takes new ones", async () => {
  await calendar.ensureCalendar("zarnel Calendar", "#F5B60A");
  expect(store.createCalendar).toHaveBeenCalledWith(expect.objectContaining({ sourceId: "cloud" }));
});
