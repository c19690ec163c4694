/*
 * Runs the phones' calendar code as on iOS, with `expo-calendar` mocked. Updates and deletions are
 * logged in `store.changes` along with whether they cover future events, and created events land
 * in `store.day`. Both lists carry over from test to test.
 */
import { expect, it, vi } from "vitest";
import type { Calendar } from "./types";

const store = vi.hoisted(() => ({
  changes: [] as object[],
  createCalendar: vi.fn(() => ({ id: "new" })),
  /** What a day holds, for ids that iOS does not know again. */
  day: [] as object[],
}));

vi.mock("@/platform/device", () => ({ device: { os: "ios" } }));
vi.mock("expo-calendar", () => {
  // Starts with the flag false; only going through `getOccurrenceSync` can turn it true, which
  // shows that the whole series was meant.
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
    ExpoCalendarEvent: {
      async get(id: string) {
        // Makes the direct lookup fail, so that the search by day and title has to take over.
        if (id === "forgotten") throw new Error("No such event");
        return event(false);
      },
    },
    ExpoCalendar: {
      get: async () => ({
        createEvent: async (details: object) => {
          // The event is stored, yet the id returned is the one that `get` refuses.
          store.day.push({ ...event(false), ...details });
          return { id: "forgotten" };
        },
        listEvents: async () => store.day,
      }),
    },
    // The account that refuses new calendars comes first and is also the default, so neither order
    // nor default leads to the right one.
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
  // A plain date is read as midnight UTC, and months count from 0, so 2 is March.
  expect(store.changes).toMatchObject([
    { futureEvents: true, recurrenceRule: { endDate: new Date(Date.UTC(2027, 2, 1)) } },
    { futureEvents: true },
  ]);
});

it("makes its calendar in an account that takes new ones", async () => {
  await calendar.ensureCalendar("zarnel Calendar", "#F5B60A");
  expect(store.createCalendar).toHaveBeenCalledWith(expect.objectContaining({ sourceId: "cloud" }));
});

it("finds an event by its day and title when iOS does not know the id that it gave", async () => {
  const startDate = "2027-01-05T19:00:00+08:00";
  // Shares the day with the event sought, so that only the title tells them apart.
  store.day.push({ title: "Another" });
  const id = await calendar.addEvent("new", { title: "Choir", startDate, endDate: startDate });
  // Drops what the first test logged.
  store.changes.length = 0;
  await calendar.updateEvent(id, { notes: "Bring water" });
  // Only the notes are sent: with no new date or recurrence, the update leaves the times out.
  expect(store.changes).toEqual([{ futureEvents: true, notes: "Bring water" }]);
});
