/*
 * Runs the sub-community tree against the demo server: the hook that loads and filters it, and the
 * row actions that delete a community or ask to follow one. Each test starts signed in as the same
 * demo member and takes its evidence from what the app harness records: alerts, overlay changes
 * and requests. The follow tests use a bare object with a `reload` mock in place of the hook, so
 * they need no rendered screen.
 */
import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges } from "@/community/model/communityChanges";
import { followLabel } from "@/community/model/standing";
import { AppSession } from "@/core/AppSession";
import { NavigationService } from "@/navigation/NavigationService";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { overlayChanges, pressInAlert } from "../../../../test/sheetAndAlerts";
import { handleCmntAction, pressTreeRow } from "./rowActions";
import { useSubCommunities } from "./useSubCommunities";

// `askToDeleteCommunity` reads its dialog from this module only once a super user has confirmed,
// so an empty module is enough for a delete without a reason.
vi.mock("@/components/dialogs/ReasonDialog", () => ({}));

addPageForHooks();
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

const tree = () => ({ reload: vi.fn() });
const messages = () => app.alerts().map(({ message }) => message);

it("filters the current tree, also by text typed before the answer and after a delete", async () => {
  // The search text is set before the tree has loaded. `communities` is undefined until then,
  // hence the wait for a first row.
  const { result } = renderHook(() => useSubCommunities(COMMUNITY.lakeside, "SEED"));
  const garden = await vi.waitUntil(() => result.current.communities?.[0]);
  expect(result.current.communities).toMatchObject([{ cmntTitle: "Community Garden" }]);

  await handleCmntAction("Delete Community", garden, result.current.updates);
  await pressInAlert(app.alerts(), "Yes");
  // OK on the outcome alert can change the hook's state, so it runs inside `act`. The list is
  // polled afterwards because a reload would answer later.
  await act(async () => pressInAlert(app.alerts(), "OK"));
  await vi.waitFor(() => expect(result.current.communities).toEqual([]));
});

// Each row gives the outcome, how to bring it about and the alerts it must leave. A lost or
// offline request is expected to alert nothing.
it.each<[string, () => unknown, string[]]>([
  ["taken", () => {}, ["Follow request has been sent. Please wait for approval."]],
  ["refused", () => app.server.control.failNext("followOtherpplCommunity", "No."), ["No."]],
  ["lost", () => app.server.control.failNextWithStatus("followOtherpplCommunity", 500), []],
  ["made offline", () => AppSession.getInstance().setInternetIsOffline(true), []],
])("ends the overlay of a request that is %s, with no screen listening", async (outcome, arrange, alerts) => {
  const updates = tree();
  await arrange();
  const community: CommunityItem = { cmntId: COMMUNITY.notRequested };
  await handleCmntAction("Request to Follow", community, updates);
  // Only the last overlay change counts: whatever happened before, it must end lowered.
  expect(overlayChanges(app.actions).at(-1)).toBe(false);
  expect(messages()).toEqual(alerts);
  expect(updates.reload.mock.calls.length).toBe(outcome === "taken" ? 1 : 0);
  // Also in lists that aren't asked for again.
  expect(followLabel(communityChanges.shown(community))).toBe(outcome === "taken" ? "Pending" : "Follow");
});

it("offers a resend on a tap where the sheet only explains", async () => {
  const community: CommunityItem = { myJoinRequest: "PX", reinitiateJoinErrorMsg: "Please wait." };
  pressTreeRow(community, tree());
  // The order of the messages shows who spoke: the tap on the row gives the first, the "Pending"
  // entry gives the record's own explanation.
  await handleCmntAction("Pending", community, tree());
  expect(messages()).toEqual(["Your follow request is pending approval", "Please wait."]);
});

it("sends no request while onboarding is due", async () => {
  const navigate = vi.spyOn(NavigationService, "navigate");
  for (const onboardingStatus of ["P", "other"])
    await handleCmntAction("Request to Follow", { cmntId: COMMUNITY.university, onboardingStatus }, tree());
  // One navigation for two statuses: "P" opens the onboarding screen, while "other" goes nowhere
  // and still sends nothing.
  expect(navigate.mock.calls).toMatchObject([["OnBoardingScreen", { backToPreviousPageAfterDone: true }]]);
  expect(await app.server.control.requests("followOtherpplCommunity")).toEqual([]);
});
