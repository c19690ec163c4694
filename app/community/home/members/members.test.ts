/*
 * Tests the member menu together with the two hooks that feed the member and join request lists.
 * Some tests run against the demo data of the test server; those about timing hold the requests
 * back and answer them one by one, in an order of their own. The dialog for a reason is replaced,
 * so that removing a member needs no user interface.
 */
import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { setNetwork } from "@/platform/network";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { holdRequests } from "../../../../test/heldRequests";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import {
  chooseInSheet,
  closeSheet,
  overlayChanges,
  pressInAlert,
  sheetEntries,
} from "../../../../test/sheetAndAlerts";
import { showMemberMenu } from "./memberMenu";
import { useCommunityMembers } from "./useCommunityMembers";
import { useJoinRequests } from "./useJoinRequests";

// vi.mock is hoisted above the imports, so memberMenu already receives these replacements. The
// dialog can be undefined because it is merely passed on to the stub below.
vi.mock("@/components/dialogs/ReasonDialog", () => ({ DeleteReasonDialog: undefined }));
vi.mock("@/components/dialogs/askForReason", () => ({
  // Gives the reason at once: choosing "Remove Follower" leads straight to the request.
  askForReason: (_: unknown, { onReason }: { onReason(reason: string, close: () => void): void }) =>
    onReason("Spam", () => {}),
}));

addPageForHooks();
const app = setUpApp();
beforeEach(async () => {
  // A sheet left open by an earlier test would otherwise supply the entries, and the case that
  // expects none could fail.
  closeSheet();
  await app.signIn(DEMO.amira);
});

/**
 * Ben's address under the name of the signed-in user. Telling the user's own entry by name instead
 * of address would wrongly leave this member without a menu.
 */
const namesake = { id: 9, userId: DEMO.ben, name: "Amira", avatar: "", role: "Follower" };

// Each row gives the user's standing, the changes to the member and the expected entries. The
// lower-case "admin" shows that case does not matter in the user's role, and the last row that the
// user's own address opens no sheet, whatever the name.
it.each<[CommunityItem, object, string[] | undefined]>([
  [{ role: "Owner", superUser: "1" }, {}, ["Start Chat", "Assign Owner", "Assign Admin", "Remove Follower"]],
  [{ role: "Owner" }, { role: "Admin" }, ["Start Chat", "Assign Owner", "Revoke Admin", "Remove Follower"]],
  [{ role: "admin" }, {}, ["Start Chat", "Assign Admin", "Remove Follower"]],
  [{ superUser: "1" }, { role: "Admin" }, ["Start Chat", "Revoke Admin", "Remove Follower"]],
  [{ role: "Follower" }, {}, ["Start Chat"]],
  [{ role: "Owner" }, { userId: DEMO.amira, name: "Someone else" }, undefined],
])("offers %j for the member %j", (community, member, entries) => {
  showMemberMenu(
    { ...namesake, ...member },
    { community, onChanged() {}, onRemoved() {}, onHandedOver() {} },
  );
  expect(sheetEntries()).toEqual(entries);
});

it("takes the owner's entries away after a hand-over, though the route still says owner", async () => {
  // The role is passed once and stays "Owner" throughout, so entries can only vanish if the hook
  // itself remembers the hand-over.
  const { result } = renderHook(() => useCommunityMembers({ cmntId: COMMUNITY.lakeside, role: "Owner" }));
  const ben = await vi.waitUntil(() => result.current.list.rows.find(({ userId }) => userId === DEMO.ben));
  result.current.select(ben);
  chooseInSheet("Assign Owner");
  await act(async () => pressInAlert(app.alerts(), "Confirm"));
  // The same object as before, with Ben's old role. The shorter menu must therefore come from the
  // user's changed standing and not from fresh data on the member.
  result.current.select(ben);
  expect(sheetEntries()).toEqual(["Start Chat"]);
  await vi.waitFor(() => expect(result.current.list.rows[0]?.userId).toBe(DEMO.ben));
});

it("shows only the answer for the current search text", async () => {
  const next = holdRequests();
  const { result } = renderHook(() => useCommunityMembers({ cmntId: 1 }));
  // Takes the first request, made before any search, and leaves it unanswered, so that the next
  // one taken belongs to "a".
  await next("getChatCmntMember");
  act(() => result.current.setSearchKey("a"));
  const older = await next("getChatCmntMember");
  act(() => result.current.setSearchKey("ab"));
  // The newer search is answered first. The entry with the id "" is dropped by readMembers, which
  // leaves Abe alone.
  await (await next("getChatCmntMember")).answer({ member: [{ id: 1, name: "Abe" }, { id: "" }] });
  // The late answer for "a" must not replace the matches for "ab".
  await older.answer({ member: [{ id: 2, name: "Ann" }] });
  expect(result.current.list.rows).toMatchObject([{ name: "Abe" }]);
});

it("takes a removed follower out of the matches when the server then has no list of them", async () => {
  const next = holdRequests();
  const { result } = renderHook(() => useCommunityMembers({ cmntId: 1, role: "Owner" }));
  act(() => result.current.setSearchKey("ben"));
  const answer = async (operation: string, fields?: object) =>
    act(async () => (await next(operation)).answer(fields));
  // Two lists are loaded, first the members and then the matches for "ben". The loop variable
  // merely names which one is being answered.
  for (const _list of ["members", "matches"])
    await answer("getChatCmntMember", { member: [namesake], nextStartIdx: 1 });
  result.current.select(result.current.list.rows[0] ?? namesake);
  chooseInSheet("Remove Follower");
  await answer("updateMemberStatus");
  // After the removal both lists are asked for again. These answers have no `member` field, so
  // readMembers gives undefined, and the removed row has to go all the same.
  for (const _list of ["members", "matches"]) await answer("getChatCmntMember", { nextStartIdx: 0 });
  expect(result.current.list.rows).toEqual([]);
});

it.each<[string, () => unknown]>([
  ["refused", () => app.server.control.failNext("updateMemberStatus", "No.")],
  ["lost", () => app.server.control.failNextWithStatus("updateMemberStatus", 500)],
  ["given offline", () => setNetwork("none")],
])("keeps a join request and ends the overlay when the verdict is %s", async (_outcome, arrange) => {
  const { result } = renderHook(() => useJoinRequests(COMMUNITY.garden));
  const joinRequest = await vi.waitUntil(() => result.current.list.rows[0]);
  // Arranged after the first row is there, so the failure hits the verdict and not the loading of
  // the list.
  await arrange();
  await act(() => result.current.answer(joinRequest, true));
  // `toContain` compares by identity: the very same request must still be listed, not an equal
  // copy.
  expect(result.current.list.rows).toContain(joinRequest);
  expect(overlayChanges(app.actions)).toEqual([true, false]);
});
