/*
 * Checks where a tapped notification leads, whether it is marked read on the server, and how the
 * list pages after a refusal. Navigation is replaced by a recorder, while the lists load from the
 * test app's server for the signed-in demo user. The routing table calls the router directly; the
 * other tests go through the list hook.
 */
import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, it, onTestFinished, vi } from "vitest";
import type { NotificationBean } from "@/chat/engine/notifications/NotificationBean";
import { apiClient } from "@/core/webService/apiClient";
import { NavigationService } from "@/navigation/NavigationService";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { settled } from "../../../../test/heldRequests";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { type NotificationListName, openNotification } from "./openNotification";
import { useNotificationList } from "./useNotificationList";

addPageForHooks();
const app = setUpApp();
/**
 * Holds the arguments of each navigate or push call in order; which of the two was used is not
 * recorded.
 */
const opened: unknown[][] = [];
beforeEach(async () => {
  opened.length = 0;
  for (const way of ["navigate", "push"] as const)
    vi.spyOn(NavigationService, way).mockImplementation((...call) => void opened.push(call));
  await app.signIn(DEMO.amira);
});

/**
 * The search gives undefined until the rows have loaded, so the wait lasts until a matching record
 * is there.
 */
async function firstWhere(test: (record: NotificationBean) => boolean) {
  const { result } = renderHook(() => useNotificationList("Notifications"));
  return { result, record: await vi.waitUntil(() => result.current.list.rows.find(test)) };
}

/**
 * The record and its custom message disagree on purpose, 4 and "P" against 7 and "A", so the
 * result shows which source was used.
 */
const pending = {
  category: "POST",
  postId: 4,
  postStatus: "P",
  customMsg: '{"post_id":"7","postStatus":"A"}',
};

// Each case gives the record, the list it was tapped in, the expected navigation calls and whether
// a request must follow. An event without a postId opens nothing yet is marked; an unknown
// category gets neither.
it.each<[NotificationBean, NotificationListName, unknown[], boolean]>([
  [pending, "CommunityNotification", [["PostDetails", { postID: 4, isAdmin: true }]], true],
  [pending, "Notifications", [["PostDetails", { postID: 7, isAdmin: false }]], true],
  [
    { category: "EVENT", postId: 4, cmntId: 2 },
    "Notifications",
    [["EventDetails", { eventId: 4, cmnt: 2 }]],
    true,
  ],
  [{ category: "EVENT" }, "Notifications", [], true],
  [
    { category: "COMMUNITY_JOIN_APPROVAL", cmntId: 3 },
    "Notifications",
    [["CommunityJoinRequestList", { cmntId: 3 }]],
    false,
  ],
  [
    { ...pending, category: "LIKE", customMsg: "no JSON" },
    "Notifications",
    [["PostDetails", { postID: 4, isAdmin: true }]],
    true,
  ],
  [
    { category: "GROUPTALK", cmntId: 2, topicId: 5 },
    "Notifications",
    [["GroupTalkChatView", { community: { cmntId: 2 }, topicId: 5, isGroupTalk: true }]],
    true,
  ],
  [{ category: "GROUPTALK", cmntId: 2 }, "Notifications", [], true],
  [
    { category: "MKTPLC_ITEM", postId: 4 },
    "Notifications",
    [["MarketPlaceItemDetails", { itemId: 4 }]],
    true,
  ],
  [{ category: "GREETING" }, "Notifications", [], false],
])("routes %j from %s", async (record, from, routes, isMarked) => {
  // Spied on only after the sign-in, so requests made by then are not counted.
  const post = vi.spyOn(apiClient, "post");
  onTestFinished(() => post.mockRestore());
  openNotification({ id: 1, ...record }, from);
  // The number of calls must match exactly, but the parameters only in part, so fields such as
  // `from` can be left out of the table.
  expect(opened).toMatchObject(routes);
  await settled();
  // Where no request is expected this would pass at the first try, so the wait before it matters.
  await vi.waitFor(() => expect(post.mock.calls.length > 0).toBe(isMarked));
});

it("marks an announcement read and shows its text", async () => {
  const { result, record } = await firstWhere(({ category }) => category === "GENERAL");
  act(() => result.current.open(record));
  // Looked at right after the tap: the row turns read without waiting for the server.
  expect(result.current.list.rows).toContainEqual({ ...record, read: "1" });
  await vi.waitFor(() => expect(app.alerts()).toMatchObject([{ message: record.message }]));
});

it("hands a waiting community to the approval form with its creator", async () => {
  // Replaces the user signed in before each test, so the list that loads belongs to this one.
  await app.signIn(DEMO.superUser);
  const { result, record } = await firstWhere(({ cmntId }) => cmntId === COMMUNITY.awaitingReview);
  act(() => result.current.open(record));
  const userProfile = { title: "Rooftop Stargazers", createBy: DEMO.farid, displayName: record.displayName };
  await vi.waitFor(() =>
    expect(opened).toMatchObject([["CreateCommunity", { getType: "approve", userProfile }]]),
  );
});

it("stops its footer and its paging after a refused page, until the first is loaded again", async () => {
  const { result } = await firstWhere(() => true);
  // Only the next request fails. The second loadMore would therefore bring rows if it were sent,
  // and the count staying at 10 shows that it was not.
  await app.server.control.failNext("getMyNotification", "No.");
  await act(result.current.list.loadMore);
  await act(result.current.list.loadMore);
  expect([result.current.list.rows.length, result.current.list.isLoadingMore]).toEqual([10, false]);
  // Loading the first page again lifts the stop, so the next loadMore takes the list from 10 rows
  // to 20.
  await act(result.current.list.refresh);
  await act(result.current.list.loadMore);
  expect(result.current.list.rows).toHaveLength(20);
});
