/*
 * Calls event operations through a test client, as different demo members, and checks the answers.
 * The table pairs a refused call with a piece of the reason that must appear somewhere in its JSON
 * answer, so the exact shape of a refusal is not fixed here.
 */
import { expect, it } from "vitest";
import { COMMUNITY } from "../community/demoCommunities";
import { DEMO } from "../members/demoMembers";
import { serverPerTest } from "../testClient";
import { EVENT } from "./demoEvents";

const client = serverPerTest();
const picnic = { event: { eventId: EVENT.picnic, cmntId: COMMUNITY.lakeside } };

it.each([
  [DEMO.chloe, "addEvent", picnic, "Only owners and admins"],
  [DEMO.chloe, "modifyEvent", picnic, "Only owners and admins"],
  [DEMO.chloe, "deleteEvent", picnic, "Only owners and admins"],
  [DEMO.noah, "viewEvent", { eventId: EVENT.meeting }, "Only members"],
  [DEMO.chloe, "eventReservation", { eventId: EVENT.cleanUp, action: "A" }, "is over"],
  [DEMO.chloe, "postEventComment", { eventId: EVENT.meeting, comment: "Hi" }, "does not allow"],
  [DEMO.chloe, "deleteEventComment", { commentId: "9000" }, "Only its author"],
])("refuses %s's %s", async (email, operation, body, reason) => {
  expect(JSON.stringify(await client.callAs(email, operation, body))).toContain(reason);
});

it("pages the attendees, and ends with an empty list at the offset asked", async () => {
  // Offset 10 must still find attendees, which needs a picnic with more than ten of them. Offset
  // 90 lies past the end: no items are added to it, so nextStartIdx stays 90.
  const pageAt = (startIdx: number) =>
    client.callAs(DEMO.chloe, "listEventReservation", { eventId: EVENT.picnic, startIdx });
  expect((await pageAt(10)).reservations).not.toEqual([]);
  expect(await pageAt(90)).toMatchObject({ reservations: [], nextStartIdx: 90 });
});
