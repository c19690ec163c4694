/*
 * Tests the hook behind the "Manage" screen through its public result, with requests held back so
 * that the test decides the order of the answers. The first case follows a selection through a
 * further page, a deletion and the reload after it; the second checks that loading ends without a
 * network.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { setNetwork } from "@/platform/network";
import { DEMO } from "../../../devserver/members/demoMembers";
import { holdRequests } from "../../../test/heldRequests";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { useManageNotifications } from "./useManageNotifications";

addPageForHooks();
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));
afterEach(cleanup);

it("goes on from the opener's records, and drops a page that a delete has overtaken", async () => {
  // Calling next with an operation's name waits for that request, whose body can be read before
  // the test answers it.
  const next = holdRequests();
  // Two records and a next page of 3 mean that no first request is made, and that loadMore starts
  // at 3.
  const initialCommunityNotification = { list: [{ id: 1 }, { id: 2 }], nextPage: 3 };
  const initialProps = { initialCommunityNotification, isFromCommunityNotification: true, communityId: 7 };
  const { result } = renderHook(useManageNotifications, { initialProps });
  await vi.waitFor(() => expect(result.current.list.rows).toHaveLength(2));
  // Id 2 is chosen before id 1, so the expected [2, 1] shows the order of choice and not that of
  // the rows.
  for (const id of [2, 1]) act(() => result.current.toggleNotificationSelection({ id }));

  act(() => void result.current.list.loadMore());
  const latePage = await next("getMyNotification");
  expect(latePage.body).toMatchObject({ startIdx: 3, cmntId: 7 });
  expect(result.current).toMatchObject({ ids: [2, 1], anySelected: false, deleteDisabled: false });

  // Not awaited, because it finishes only after the deletion and the reload have been answered
  // below.
  void result.current.deleteNotifications();
  const deletion = await next("deleteMyNotification");
  expect(deletion.body).toMatchObject({ ids: [2, 1] });
  await act(() => deletion.answer());
  await act(async () => (await next("getMyNotification")).answer({ notification: [{ id: 3 }] }));
  // Page 3 was asked for before the deletion and is answered after the reload, so record 9 must
  // not join the rows.
  await act(() => latePage.answer({ notification: [{ id: 9 }] }));
  expect(result.current).toMatchObject({
    ids: [],
    deleteDisabled: true,
    list: { rows: [{ id: 3 }], isLoading: false },
  });
});

it("ends its placeholder offline", async () => {
  setNetwork("none");
  const { result } = renderHook(() => useManageNotifications({}));
  await vi.waitFor(() => expect(result.current.list).toMatchObject({ isLoaded: true, isLoading: false }));
});
