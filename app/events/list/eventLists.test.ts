/*
 * Tests the event lists by holding requests back and answering them in a chosen order. `next`
 * waits for the next request of an operation, which a test then answers, refuses or fails, often
 * after it has changed tabs or closed the screen. The main concerns are which answer may fill
 * which tab, when a tab is loaded again, and which rows remain after a failure.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { usePendingChoice } from "@/components/hooks/usePendingChoice";
import { callReserveEventAPI } from "@/events/api";
import { mapEventBean, withReservation } from "@/events/EventBean";
import { eventChanges } from "@/events/eventChanges";
import { NavigationService } from "@/navigation/NavigationService";
import { DEMO } from "../../../devserver/members/demoMembers";
import { holdRequests, settled } from "../../../test/heldRequests";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { chooseInSheet, overlayChanges, pressInAlert } from "../../../test/sheetAndAlerts";
import { onActionEvent } from "./openEvent";
import { useAttendees } from "./useAttendees";
import { useCommunityEvents } from "./useCommunityEvents";
import type { EventListState } from "./useEventList";
import { useMyEvents } from "./useMyEvents";

addPageForHooks();
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));
afterEach(cleanup);

/**
 * A refusal that arrives as a regular answer, unlike `fail`, which breaks the request itself.
 */
const REFUSED = { responseCode: 2, responseMessage: "No." };
/**
 * The count of reservations is text here while the count of likes is a number, so the tests run
 * through the mapping of both.
 */
const event = (eventId: number) =>
  mapEventBean({ eventId, totalReserved: "3", totalLike: 5, communityRole: "Admin" });
/**
 * `nextStartIdx` is the index the following request has to start from.
 */
const page = (nextStartIdx: number, ...ids: number[]) => ({ nextStartIdx, events: ids.map(event) });
const ids = ({ list }: EventListState) => list.rows.map(({ eventId }) => eventId);
/**
 * Replaces navigation with a stub and clears it, since calls from an earlier row would otherwise
 * be counted too.
 */
const spyOnRoutes = () =>
  vi
    .spyOn(NavigationService, "navigate")
    .mockImplementation(() => {})
    .mockClear();

// A description of 250 characters still opens the web page, and 251 lead to the details. So do
// additional content and an address that is null or "N/A". A blank after the address does no harm.
it.each([
  [{ eventDesc: "x".repeat(250) }, "WebViewScreen"],
  [{ eventDesc: "x".repeat(251) }, "EventDetails"],
  [{ eventContent: "More" }, "EventDetails"],
  [{ eventUrl: null }, "EventDetails"],
  [{ eventUrl: "N/A" }, "EventDetails"],
  [{ eventUrl: "https://example.com/fair " }, "WebViewScreen"],
])("chooses between the details and the web page (%#)", async (fields, route) => {
  const navigate = spyOnRoutes();
  onActionEvent(mapEventBean({ eventId: 1, eventUrl: "https://example.com/fair", ...fields }));
  await vi.waitFor(() => expect(navigate.mock.calls.map(([name]) => name)).toEqual([route]));
});

// From the text "3", going gives 4, going again stays at 4, and cancelling returns to 3. Plain
// addition to the text would give "31".
it("counts an answer once, also when the count came as text", () => {
  const going = withReservation(event(1), true);
  expect([going, withReservation(going, true), withReservation(going, false)]).toMatchObject([
    { totalReserved: 4, userAction: "RSVP" },
    { totalReserved: 4 },
    { totalReserved: 3, userAction: "CANC" },
  ]);
});

/**
 * Renders the hook for all events and answers its first page with rows 1 and 2, the next page
 * starting at 2. `events` is a function because the hook's result is replaced on each render.
 */
async function loadedList() {
  const next = holdRequests();
  const hook = renderHook(useMyEvents, { initialProps: false });
  // Returns the body of the request, so a test can also look at what was asked for.
  const answer = async (operation: string, fields?: object) => {
    const request = await next(operation);
    await act(() => request.answer(fields));
    return request.body;
  };
  await answer("listEvent", page(2, 1, 2));
  return { ...hook, next, answer, events: () => hook.result.current.events };
}

// Paging ends in two ways: with a page whose next start is the 2 it was asked from, and with one
// that has no events although it names 9. The second `loadMore` must then start nothing.
it.each([[page(2)], [{ nextStartIdx: 9 }]])("ends the paging and keeps the rows on %j", async (last) => {
  const { events, answer } = await loadedList();
  act(() => void events().list.loadMore());
  expect(await answer("listEvent", last)).toMatchObject({ startIdx: 2 });
  act(() => void events().list.loadMore());
  expect([ids(events()), events().list.isLoading]).toEqual([[1, 2], false]);
});

// One refresh is refused and the next one fails, yet the two leave a single alert between them.
it("keeps the rows and ends the indicator when a refresh is refused or fails", async () => {
  const { events, answer, next } = await loadedList();
  act(() => void events().list.refresh());
  await answer("listEvent", REFUSED);
  act(() => void events().list.refresh());
  await act((await next("listEvent")).fail);
  expect([ids(events()), events().list.isRefreshing, app.alerts().length]).toEqual([[1, 2], false, 1]);
});

// The tab is left and entered again while its request is open. That answer comes last, and its row
// 9 must not replace row 3.
it("drops the answer for the tab that was left", async () => {
  const { events, answer, next, rerender } = await loadedList();
  rerender(true);
  const going = await next("listEvent");
  // Until the new tab's answer comes, the rows of the former one remain.
  expect([going.body, ids(events())]).toMatchObject([{ action: "RSVP", startIdx: 0 }, [1, 2]]);
  rerender(false);
  await answer("listEvent", page(1, 3));
  await act(() => going.answer(page(1, 9)));
  expect(ids(events())).toEqual([3]);
});

// After the refusal, rows 1 and 2 have to go, as they belong to the other tab. Scrolling on from a
// failed first page starts nothing.
it("does not pass one tab's rows off as the other's when that cannot be loaded", async () => {
  const { events, answer, rerender } = await loadedList();
  rerender(true);
  await answer("listEvent", REFUSED);
  act(() => void events().list.loadMore());
  expect(events().list).toMatchObject({ rows: [], hasFailed: true, isLoading: false });
});

// The like is shown before the server answers, so its refusal has to take it back. The RSVP and
// the deletion must leave the rows as they were.
it("changes nothing on a refused like, RSVP or delete", async () => {
  const { events, answer } = await loadedList();
  const { actions, list } = events();
  const like = renderHook(() =>
    usePendingChoice(false, (liked) => actions.onPressActionLike(event(1), liked)),
  ).result;
  act(() => void like.current[1](true));
  expect(like.current[0]).toBe(true);
  await answer("likeEvent", REFUSED);
  void actions.onRSVPAction(event(1), true);
  await answer("eventReservation", REFUSED);
  actions.onPressMore(event(1));
  chooseInSheet("Delete Event");
  pressInAlert(app.alerts(), "Delete");
  await answer("deleteEvent", REFUSED);
  // Over all three actions the overlay was raised and lowered just once.
  expect([like.current[0], events().list.rows, overlayChanges(app.actions)]).toEqual([
    false,
    list.rows,
    [true, false],
  ]);
});

// Editing from the menu looks the event up first, under the overlay. When the screen closes
// meanwhile, the overlay must still come down, but the form must not open over whatever is shown
// by then.
it("lowers the overlay and opens no form when the screen closed during the lookup", async () => {
  const push = vi.spyOn(NavigationService, "push");
  const { events, answer, unmount } = await loadedList();
  events().actions.onPressMore(event(1));
  chooseInSheet("Edit Event");
  unmount();
  await answer("viewEvent", { event: event(1) });
  expect([push.mock.calls, overlayChanges(app.actions)]).toEqual([[], [true, false]]);
});

// Both tabs have a request open at once, and each answer has to reach the tab that asked. Going
// back to a loaded tab without a change in between loads nothing.
it("fills the community tab that asked, and reloads a tab only after a change on the other", async () => {
  const next = holdRequests();
  const { result } = renderHook(() => useCommunityEvents(2));
  const all = await next("listEvent");
  act(() => result.current.selectTab(true));
  const going = await next("listEvent");
  await act(() => all.answer(page(0, 1, 2)));
  await act(() => going.answer(page(0, 2)));
  act(() => result.current.selectTab(false));
  expect([ids(result.current.all), ids(result.current.going), result.current.all.list.isLoading]).toEqual([
    [1, 2],
    [2],
    false,
  ]);

  // A like on one tab makes the other out of date, but not the tab it was made on.
  void result.current.all.actions.onPressActionLike(event(2), true);
  const like = await next("likeEvent");
  await act(() => like.answer({ likeFlag: true, totalLikes: 6 }));
  // The count comes from the server's answer; the event passed in still says 5.
  expect(eventChanges.shown(event(2))).toMatchObject({ isLiked: true, totalLike: 6 });
  act(() => result.current.selectTab(true));
  // Selecting the outdated tab marks it as not loaded at once, before the new page has come.
  expect(result.current.going.list.isLoaded).toBe(false);
  const again = await next("listEvent");
  expect(again.body).toMatchObject({ cmntId: 2, startIdx: 0, action: "RSVP" });
  await act(() => again.answer(page(0, 2)));
  act(() => result.current.selectTab(false));
  expect(result.current.all.list.isLoading).toBe(false);

  // On the event's own page, above this screen.
  void callReserveEventAPI(1, true);
  // This reservation did not come from the actions of either tab, so the one selected next has to
  // load again.
  const answer = await next("eventReservation");
  await act(() => answer.answer());
  act(() => result.current.selectTab(true));
  await next("listEvent");
});

// Three openings in a row: the first is left with a page outstanding, the second has a page that
// fails and is retried, and the third gets an answer without people.
it("asks for attendees one page at a time, leaves a failed one alone, and drops pages of an earlier opening", async () => {
  const next = holdRequests();
  const { result } = renderHook(useAttendees);
  const sheet = () => result.current.sheet;
  const names = () => sheet().list.rows.map(({ userId }) => userId);
  const people = (nextStartIdx: number, userId: string) => ({ nextStartIdx, reservations: [{ userId }] });
  const scroll = () => act(() => void sheet().list.loadMore());
  // Opens the sheet, answers its first page and returns the still unanswered request for the
  // second. The second scroll falls into the time when that page is already being loaded.
  async function openAndScroll(eventId: number) {
    act(() => result.current.showAttendees(event(eventId)));
    await (await next("listEventReservation")).answer(people(1, "first"));
    await vi.waitFor(() => expect(names()).toEqual(["first"]));
    scroll();
    scroll();
    return next("listEventReservation");
  }

  const late = await openAndScroll(1);
  const failed = await openAndScroll(2);
  // Belongs to event 1, while the sheet now shows event 2, so "late" must not appear among the
  // names.
  await late.answer(people(2, "late"));
  await failed.fail();
  // After a failure, scrolling can't load more; only `retry` asks for the page again.
  expect(sheet()).toMatchObject({ isOpen: true, list: { hasFailed: true, canLoadMore: false } });
  scroll();
  act(() => void sheet().list.retry());
  const last = await next("listEventReservation");
  // It was asked from 1 and names 1 as the next start, which makes it the last page. The scroll
  // after it has nothing left to load.
  await last.answer(people(1, "last"));
  scroll();
  await settled();
  expect(names()).toEqual(["first", "last"]);

  act(() => result.current.showAttendees(event(3)));
  const refused = await next("listEventReservation");
  // The retry starts at 1, where the failed page would have started, and not from the top.
  expect([last.body, refused.body]).toMatchObject([{ eventId: 2, startIdx: 1 }, { eventId: 3 }]);
  // An answer without reservations leaves an empty list, not the names of the former opening.
  await refused.answer({});
  expect(names()).toEqual([]);
});

// The RSVP is still open when the tabs change, so at that moment there is no reason to load again.
// Once its answer comes, the tab in view is loaded without the member doing anything, and the tab
// it was made on is left as it is.
it("loads the tab in view again when an answer on the other comes only after the change of tabs", async () => {
  const next = holdRequests();
  const { result } = renderHook(() => useCommunityEvents(2));
  await act(async () => (await next("listEvent")).answer(page(0, 1)));
  act(() => result.current.selectTab(true));
  await act(async () => (await next("listEvent")).answer(page(0)));
  act(() => result.current.selectTab(false));

  void result.current.all.actions.onRSVPAction(event(1), true);
  const reservation = await next("eventReservation");
  act(() => result.current.selectTab(true));
  expect(result.current.going.list.isLoading).toBe(false);
  await act(() => reservation.answer());
  const again = await next("listEvent");
  expect(again.body).toMatchObject({ action: "RSVP" });
  await act(() => again.answer(page(0, 1)));
  expect(ids(result.current.going)).toEqual([1]);
  act(() => result.current.selectTab(false));
  expect(result.current.all.list.isLoading).toBe(false);
});

// A like and its withdrawal cancel each other out, so the list must keep all three rows and not
// start over from the first page.
it("keeps its pages when a like is taken back before the first answer, also after a failed reload", async () => {
  const { events, next, answer } = await loadedList();
  void callReserveEventAPI(2, true);
  await answer("eventReservation");
  // The reservation caused this reload. Although it fails, the paging goes on where it was, and
  // row 3 can still be added.
  await act((await next("listEvent")).fail);
  act(() => void events().list.loadMore());
  await answer("listEvent", page(3, 3));
  // Both calls are made before either is answered; the answers then follow in the same order.
  for (const liked of [true, false]) void events().actions.onPressActionLike(event(1), liked);
  await answer("likeEvent", { likeFlag: true });
  await answer("unLikeEvent", { likeFlag: false });
  expect([ids(events()), events().list.isLoading]).toEqual([[1, 2, 3], false]);
  // From elsewhere.
  void callReserveEventAPI(1, true);
  await answer("eventReservation");
  // Waits for a request, so the test passes only if the change from elsewhere makes the list load
  // again.
  await next("listEvent");
});

/**
 * Starts the community tabs with event 1 loaded under all events. The other tab has not been
 * selected, so its first request is still to come.
 */
async function loadedTabs() {
  const next = holdRequests();
  const { result } = renderHook(() => useCommunityEvents(2));
  const answer = async (operation: string, fields?: object) =>
    act(async () => (await next(operation)).answer(fields));
  await answer("listEvent", page(0, 1));
  return { result, next, answer };
}

// A failed first load does not count as loaded, so leaving the tab and coming back is enough to
// ask again.
it("asks again for a tab that could not be loaded, and brings its event back when the member goes after all", async () => {
  const { result, next, answer } = await loadedTabs();
  act(() => result.current.selectTab(true));
  await act((await next("listEvent")).fail);
  for (const isGoingTab of [false, true]) act(() => result.current.selectTab(isGoingTab));
  await answer("listEvent", page(0, 1));
  // Cancels and then accepts before the first answer has come. That answer removes the row, and
  // after the second one the tab is loaded again, which brings the row back.
  for (const going of [false, true]) void result.current.going.actions.onRSVPAction(event(1), going);
  await answer("eventReservation");
  expect(ids(result.current.going)).toEqual([]);
  await answer("eventReservation");
  await answer("listEvent", page(0, 1));
  expect(ids(result.current.going)).toEqual([1]);
});

// The page for the going tab is empty because the reservation was still open when it was answered.
// Having just been loaded must not spare the tab from loading again once the reservation is
// confirmed.
it("asks again for a tab that was loaded before the server took an RSVP from the other", async () => {
  const { events, next, answer, rerender } = await loadedList();
  void events().actions.onRSVPAction(event(1), true);
  const reservation = await next("eventReservation");
  rerender(true);
  await answer("listEvent", page(0));
  await act(() => reservation.answer());
  await answer("listEvent", page(0, 1));
  expect(ids(events())).toEqual([1]);
});

// Old rows are better than none, so they return when the reload fails, together with the sign of
// the failure.
it("gives a tab its rows back when they can't be loaded again after an answer from elsewhere", async () => {
  const { result, next, answer } = await loadedTabs();
  void callReserveEventAPI(1, true);
  await answer("eventReservation");
  // The tab in view fails to load again here, and the other one fails when it is selected, so both
  // are still out of date.
  await act((await next("listEvent")).fail);
  act(() => result.current.selectTab(true));
  await act((await next("listEvent")).fail);
  act(() => result.current.selectTab(false));
  // During the new attempt the old rows are not shown. Row 1 comes back only when that attempt has
  // failed as well.
  expect(result.current.all.list).toMatchObject({ rows: [], isLoaded: false });
  await act((await next("listEvent")).fail);
  expect([ids(result.current.all), result.current.all.list.hasFailed]).toEqual([[1], true]);
});
