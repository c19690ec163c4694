/*
 * Puts one fixed answer through dialects of many seeds and collects the distinct results, so that
 * a test can state the exact set of forms a field takes.
 */
import { expect, it } from "vitest";
import { Dialect } from "./Dialect";

const answer = {
  events: [{ eventId: 7, cmntId: "3", images: ["a.jpg"], note: null }],
  members: [{ id: 1 }, { id: 2 }],
  tags: [],
  nextStartIdx: 10,
};

/**
 * Results are compared as JSON text because a Set would keep equal objects apart. A field that was
 * left out stays undefined.
 */
const ways = (pick: (said: Record<string, unknown>) => unknown) =>
  new Set(
    Array.from({ length: 200 }, (_, seed) =>
      JSON.stringify(pick({ ...new Dialect(seed).say("viewEvent", { eventId: "7" }, answer) })),
    ),
  );

it("says the same in every way that other servers have, and for one seed always alike", () => {
  expect(ways(({ tags }) => tags)).toEqual(new Set([undefined, "null"]));
  expect(ways(({ nextStartIdx }) => nextStartIdx)).toEqual(new Set(["10", '"10"']));
  expect(ways(({ events }) => Array.isArray(events))).toEqual(new Set(["true", "false"]));
  expect(ways(({ members }) => (members as unknown[]).length)).toEqual(new Set(["2", "4"]));
  const ids = [...ways(({ events }) => events)].map((event) => /"eventId":("?7"?)/.exec(event)?.[1]);
  expect(new Set(ids)).toEqual(new Set([undefined, "7", '"7"']));
  expect(new Dialect(5).say("viewEvent", {}, answer)).toEqual(new Dialect(5).say("viewEvent", {}, answer));
  expect(new Dialect().say("viewEvent", {}, answer)).toBe(answer);
});

it("fails a further page once", () => {
  const dialect = Array.from({ length: 20 }, (_, seed) => new Dialect(seed)).find((server) =>
    server.failsPage("listEvent", { startIdx: 10 }),
  );
  // The search above has already used up the failure for 10, so only 20 still fails, and 0 is no
  // further page.
  const fails = [10, 20, 0].map((startIdx) => dialect?.failsPage("listEvent", { startIdx }));
  expect(fails).toEqual([false, true, false]);
});
