/*
 * Runs the two community hooks against held requests, so that each test decides when and in what
 * order the answers arrive. `next` waits for a request to a given path, and its `answer` or `fail`
 * settles it. This lets the tests place a tap, a reload or a further page between a request and
 * its answer. They cover selection, paging, failure and the notices sent after a change.
 */
import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, it } from "vitest";
import { communityChanges } from "@/community/model/communityChanges";
import { AppSession } from "@/core/AppSession";
import { apiClient } from "@/core/webService/apiClient";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { holdRequests, settled } from "../../../../test/heldRequests";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { createScreen } from "../../../../test/screenForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { pressInAlert } from "../../../../test/sheetAndAlerts";
import { useManageCommunities } from "./useManageCommunities";
import { useOwnCommunities } from "./useOwnCommunities";

addPageForHooks();
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

const LANDING = "/getLandingInfo";
/**
 * The two spellings of the owner role must both land in the own section, while an admin counts as
 * a follower.
 */
const [mine, alsoMine, followed] = [
  { cmntId: 1, role: "OWNER" },
  { cmntId: 2, role: "Owner" },
  { cmntId: 3, role: "Admin" },
];
const joined = (community: object[], paging = {}) => ({ followCommunityList: { community, ...paging } });
/**
 * The total stays at 1 so that the paging test can show that `useOwnCommunities` asks for more
 * regardless.
 */
const owned = (...ids: number[]) => ({
  ownerCommunityList: { community: ids.map((cmntId) => ({ cmntId })), totalPages: 1 },
});

it("sends the ticked ids, also when a load answers after the selection", async () => {
  const next = holdRequests();
  const { result } = renderHook(useManageCommunities);
  await (await next(LANDING)).answer(joined([mine, alsoMine, followed]));
  const ticks = () => [result.current.own.selectedId, result.current.followed.selectedId];

  act(() => void result.current.refresh());
  // Ticks 1, then 3, then 2 while the reload is still open. Each section holds one selection, so 2
  // replaces 1 and leaves the 3 alone.
  for (const community of [mine, followed, alsoMine]) act(() => result.current.toggle(community));
  expect(ticks()).toEqual([2, 3]);
  // Community 3 is missing from this answer, so its tick goes, while the tick on 2 outlives the
  // reload.
  await (await next(LANDING)).answer(joined([mine, alsoMine]));
  expect(ticks()).toEqual([2, undefined]);
  // With nothing ticked, confirming must not even open the question.
  result.current.followed.confirm();
  expect(app.alerts()).toEqual([]);

  result.current.own.confirm();
  pressInAlert(app.alerts(), "OK");
  const deletion = await next("deleteChatCommunity");
  expect(deletion.body).toMatchObject({ cmntIds: [2], isForcedDelete: true });
  expect(deletion.body).not.toHaveProperty("remark");
  // Cleared while the deletion is still open, so that the true value checked below can come only
  // from its answer.
  AppSession.getInstance().setRefreshLandingInfo(false);
  await deletion.answer();
  // A finished deletion clears the selection and starts a reload by itself.
  expect([ticks(), result.current.isRefreshing]).toEqual([[undefined, undefined], true]);
  expect(AppSession.getInstance().shouldRefreshLandingInfo).toBe(true);
});

it("keeps its skeletons until a load passes, a tick through a further page, and tells who has left", async () => {
  const next = holdRequests();
  const { result } = renderHook(useManageCommunities);
  await (await next(LANDING)).fail();
  // A failed first load does not count as loaded.
  expect(result.current.isLoaded).toBe(false);
  act(() => void result.current.refresh());
  // Page 2 is below the total of 3, so `loadMore` has something to ask for; the next answer names
  // 3 of 3 and ends the paging.
  await (await next(LANDING)).answer(joined([mine], { nextPage: 2, totalPages: 3 }));
  act(() => result.current.toggle(mine));
  act(() => void result.current.loadMore());
  const more = await next(LANDING);
  expect(more.body).toMatchObject({ page: 2 });
  await more.answer(joined([followed], { nextPage: 3, totalPages: 3 }));
  expect(result.current).toMatchObject({
    hasMore: false,
    own: { selectedId: 1 },
    followed: { communities: [followed] },
  });

  act(() => result.current.toggle(followed));
  result.current.followed.confirm();
  pressInAlert(app.alerts(), "OK");
  await (await next("unfollowCommunity")).answer();
  // The hook's own list is not consulted here: the new role is read from the shared changes, where
  // other screens can see it.
  expect(communityChanges.shown(followed).role).toBe("NonMember");
});

it("asks once on the return to communities that had failed to load", async () => {
  const [next, screen] = [holdRequests(), createScreen()];
  renderHook(useManageCommunities, screen);
  await act((await next(LANDING)).fail);
  // Leaves the screen and comes back, which is what should set off the second load.
  for (const event of ["blur", "focus"] as const) screen.emit(event);
  await settled();
  // One call for the load that failed and one for the return; a third would mean that the return
  // had asked twice.
  expect(apiClient.post).toHaveBeenCalledTimes(2);
});

it("takes a good answer without a list for no communities, and none at all for a failure", async () => {
  const next = holdRequests();
  const manage = renderHook(useManageCommunities);
  // An answer without a body still counts as a success, unlike the failure in the second half.
  await (await next(LANDING)).answer();
  expect(manage.result.current).toMatchObject({ isLoaded: true, hasFailed: false });

  const { result } = renderHook(useOwnCommunities);
  await (await next(LANDING)).fail();
  expect(result.current.hasFailed).toBe(true);
  act(() => void result.current.retry());
  await (await next(LANDING)).answer();
  expect(result.current).toMatchObject({ isLoaded: true, hasFailed: false, rows: [] });
});

it("pages own communities past `totalPages`, and drops a page that a reload has overtaken", async () => {
  const next = holdRequests();
  const { result } = renderHook(useOwnCommunities);
  await (await next(LANDING)).answer(owned(1, 2));
  act(() => void result.current.loadMore());
  // Held back on purpose: the reload starts after this request and is answered before it.
  const late = await next(LANDING);
  act(() => void result.current.refresh());
  await (await next(LANDING)).answer(owned(2, 3));
  await late.answer(owned(4));
  // Community 4 from the late page is absent, and `next` is 2, counted from the reloaded first
  // page.
  expect(result.current).toMatchObject({ rows: [{ cmntId: 2 }, { cmntId: 3 }], next: 2 });
});
