/*
 * Runs the draft, the save and the form hook against the demo server, so that the tests can look
 * at the requests it got, the events it stored and the alerts shown. Time zones are switched
 * through the TZ variable, as the save sends local clock times. The signed-in member is set up
 * before each test.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from "vitest";
import { cardDateLine, headerDateLine } from "@/events/card/eventTexts";
import { mapEventBean } from "@/events/EventBean";
import { NavigationService } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { COMMUNITY } from "../../../devserver/community/demoCommunities";
import { DEMO } from "../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { overlayChanges, pressInAlert } from "../../../test/sheetAndAlerts";
import { draftOf, type EventDraft } from "./EventDraft";
import { callCreateEventAPI, checkEventDraft } from "./saveEvent";
import { useEventForm } from "./useEventForm";

// It draws icons, which only a bundler can load.
vi.mock("@/components/dateTime/DateTimePicker", () => ({}));

addPageForHooks();
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));
afterEach(cleanup);

const lakeside = { cmntId: COMMUNITY.lakeside };
/**
 * The blanks around the title reach the server as typed, which the first test expects.
 */
const filled: EventDraft = {
  ...draftOf(),
  eventTitle: " Kite day ",
  eventVenue: "Dam",
  startTime: new Date("2031-03-01T19:00:00Z"),
  endTime: new Date("2031-03-02T10:15:00Z"),
};
const sent = (operation: string) => app.server.control.requests(operation);

// In Kolkata 19:00 UTC is 00:30 on the next day, so the start is sent as 2 March. The end, 10:15
// UTC, becomes 15:45 on that same day.
it("sends local times with the zone's offset, which the server turns back into the same instants", async () => {
  const zone = process.env.TZ;
  vi.stubEnv("TZ", "Asia/Kolkata");
  // Registered before the save, so the outer zone comes back also when an expectation fails.
  onTestFinished(() => void vi.stubEnv("TZ", zone));
  await callCreateEventAPI({ ...filled, nonMemberCanView: false, qrAttendRequired: false }, lakeside, true);
  const [request] = await sent("addEvent");
  expect(request?.body.pushFlag).toBe(true);
  expect(request?.body.event).toEqual({
    eventName: " Kite day ",
    eventDesc: "",
    eventContent: "",
    venue: "Dam",
    ticketType: "F",
    cmntId: "2",
    eventUrl: "",
    rsvpRequired: "Y",
    qrAttendRequired: "N",
    isPrivate: true,
    allowComment: true,
    dateFrom: "2031-03-02",
    timeFrom: "00:30",
    dateTo: "2031-03-02",
    timeTo: "15:45",
    images: [],
    timezone: "+0530",
  });
  // Taking the 5:30 off again brings 00:30 on 2 March back to 19:00 on 1 March.
  expect(app.server.state.events.at(-1)?.effectiveDateFromUTC).toBe("2031-03-01T19:00:00.000Z");
});

// Covers texts with no suffix, with milliseconds and with an offset, and an end equal to the
// start. In the last row London is at +0100 for the start and at +0000 for the end. Both are sent
// with the start's offset, so the end leaves as 01:30 and is stored as 00:30.
it.each([
  ["Asia/Kolkata", "2031-03-01T19:00:00", "2031-03-01T20:00:00"],
  ["Europe/London", "2031-07-01T19:00:00.000", "2031-07-01T19:00:00.000"],
  ["Europe/London", "2031-12-01T19:00:00+0000", "2031-12-01T20:00:00+0000"],
  // The clocks change in between.
  ["Europe/London", "2031-10-25T19:00:00", "2031-10-27T00:30:00"],
])("an untouched save in %s leaves an event from %s to %s", async (zone, from, to) => {
  const outside = process.env.TZ;
  vi.stubEnv("TZ", zone);
  onTestFinished(() => void vi.stubEnv("TZ", outside));
  const times = { effectiveDateFromUTC: from, effectiveDateToUTC: to };
  const event = mapEventBean({ eventName: "Run", venue: "Dam", ...times });
  expect(headerDateLine(event).replace("  ", " ")).toBe(cardDateLine(event));
  await callCreateEventAPI(draftOf(event), lakeside, false);
  expect(app.server.state.events.at(-1)).toMatchObject({
    effectiveDateFromUTC: `${from.slice(0, 19)}.000Z`,
    effectiveDateToUTC: `${to.slice(0, 19)}.000Z`,
  });
});

// An offset of 99:99 makes the date invalid, which `draftOf` turns into undefined.
it("asks again for a start that cannot be read", () => {
  expect(
    draftOf(mapEventBean({ effectiveDateFromUTC: "2031-02-01T09:00:00+99:99" })).startTime,
  ).toBeUndefined();
});

// Only the empty string counts as a missing text, so a venue of one blank passes and adds no
// second alert.
it("lists what is missing, and takes blanks as filled in", () => {
  expect([checkEventDraft(draftOf()), checkEventDraft({ ...filled, eventVenue: " " })]).toEqual([
    false,
    true,
  ]);
  expect(app.alerts()).toMatchObject([
    { message: "Please enter:\n - Event title\n - Event venue\n - Start date & time\n - End date & time" },
  ]);
});

// The refused photo exists, but its upload is made to fail. The unreadable one is never written,
// so there is no file behind its path. The plain name in front of it stands for a photo that is
// already stored.
it.each(["refused", "unreadable"])("stops the save at a photo that is %s", async (fault) => {
  const photo = { path: `/cache/${fault}.gif`, type: "image/gif" };
  if (fault === "refused") {
    await files.writeBase64(photo.path, "R0lGODlhAQABAAAAACw=");
    await app.server.control.failNext("upload", "Too large");
  }
  expect(await callCreateEventAPI({ ...filled, photos: ["stored.jpg", photo] }, lakeside, false)).toBe(false);
  // No event was sent, and the overlay was raised and lowered once.
  expect([await sent("addEvent"), overlayChanges(app.actions)]).toEqual([[], [true, false]]);
  expect(app.alerts()).toMatchObject([{ message: "Encounter error, please try again later." }]);
});

// The order matters: the alert is answered first, then the screen unmounts while the save is still
// running.
it("does not go back a second time when the screen closed before the save was answered", async () => {
  const goBack = vi.spyOn(NavigationService, "goBack");
  const { result, unmount } = renderHook(() => useEventForm(lakeside));
  act(() => result.current.change(filled));
  // Read from `result.current` after the change, because `createEvent` closes over the draft of
  // its own render.
  result.current.createEvent();
  const saving = pressInAlert(app.alerts(), "No");
  unmount();
  await saving;
  // Closing the screen does not cancel the save; it only leaves out the way back.
  expect(await sent("addEvent")).toHaveLength(1);
  expect([goBack.mock.calls, overlayChanges(app.actions)]).toEqual([[], [true, false]]);
});
