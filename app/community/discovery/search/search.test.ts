/*
 * Runs the press handlers and the two search hooks against mocked or held requests and checks what
 * the user would notice. The press table flattens reloads, navigation, opened links and alerts
 * into one string for each press, so a table row states the whole effect. The hook tests release
 * answers in a chosen order, which lets them replay a late answer, a failure followed by a retry,
 * a listing over the socket and a page without matches.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, it, onTestFinished, vi } from "vitest";
import { sendObjectToSocket } from "@/chat/engine/socket/sendQueue";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges, noteFollowRequest } from "@/community/model/communityChanges";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { apiClient } from "@/core/webService/apiClient";
import { NavigationService } from "@/navigation/NavigationService";
import { linking } from "@/platform/linking";
import { holdRequests, settled } from "../../../../test/heldRequests";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { pressSearchButton, pressSearchRow } from "./searchPresses";
import { useCommunitySearch } from "./useCommunitySearch";
import { useHashtagPosts } from "./useHashtagPosts";

// With the sender mocked no packet leaves the test, and the socket listing can be checked by the
// packet handed over.
vi.mock("@/chat/engine/socket/sendQueue", () => ({ sendObjectToSocket: vi.fn() }));

addPageForHooks();
const app = setUpApp();

/**
 * "reload" stands first because `outcomeOf` puts all steps before all alerts. The string doesn't
 * tell which of the two came first.
 */
const SENT = "reload | Follow request has been sent. Please wait for approval. [OK]";
const ASK = "Choir is a private community and requires approval to follow. [Request to Follow,Cancel]";
const RESEND_PENDING = `${Constant.JOIN_PENDING_ERROR_MSG} [Cancel,Resend Follow Request]`;
const RESEND_REJECTED = `${Constant.JOIN_REJECTED_ERROR_MSG} [Cancel,Resend Follow Request]`;
const REJECTED = `${Constant.JOIN_REJECTED_ERROR_MSG} [OK]`;
const webUrl = "https://choir.example";

// An empty string means that the press had no noticeable effect. The last entry has a web address
// but no standing, so even the row leaves the link unopened.
it.each<[CommunityItem, button: string, row: string]>([
  [{ myJoinRequest: "NM" }, "You are following Choir [OK]", "CommunityHome"],
  [{ myJoinRequest: "M" }, "", "CommunityHome"],
  [{ myJoinRequest: "Y" }, SENT, ASK],
  [{ myJoinRequest: "Y", onboardingStatus: "P" }, "OnBoardingScreen", ASK],
  [{ myJoinRequest: "Y", onboardingStatus: "A" }, "", ASK],
  [{ myJoinRequest: "P" }, RESEND_PENDING, RESEND_PENDING],
  [{ myJoinRequest: "PX" }, "Full. [OK]", RESEND_PENDING],
  [{ myJoinRequest: "R" }, RESEND_REJECTED, REJECTED],
  [{ myJoinRequest: "RX" }, "Full. [OK]", REJECTED],
  [{ myJoinRequest: "M", webUrl }, "", webUrl],
  [{ webUrl }, "", ""],
])("presses on %j", async (standing, button, row) => {
  let steps: string[] = [];
  // Follow requests succeed through the mocked `post`. `steps.push` returns the new length, so `>
  // 0` makes `openUrl` resolve to true, as for a link that was opened.
  const spies = [
    vi.spyOn(apiClient, "post").mockResolvedValue({ status: 200, data: { responseCode: 1 } }),
    vi.spyOn(NavigationService, "navigate").mockImplementation((name, ..._params) => void steps.push(name)),
    vi.spyOn(linking, "openUrl").mockImplementation(async (url) => steps.push(url) > 0),
  ];
  onTestFinished(() => {
    for (const spy of spies) spy.mockRestore();
  });
  async function outcomeOf(press: typeof pressSearchRow) {
    // Both presses of an entry run in one test, so the steps and alerts of the button must be gone
    // before the row is pressed.
    steps = [];
    app.actions.length = 0;
    const results = { reload: () => steps.push("reload") };
    await press({ cmntTitle: "Choir", reinitiateJoinErrorMsg: "Full.", ...standing }, results);
    // The template joins the button labels with a comma and no space, hence "[Cancel,Resend Follow
    // Request]" in the expected strings.
    const alerts = app
      .alerts()
      .map(({ message, buttonList }) => `${message} [${buttonList?.map(({ text }) => text)}]`);
    return [...steps, ...alerts].join(" | ");
  }
  expect([await outcomeOf(pressSearchButton), await outcomeOf(pressSearchRow)]).toEqual([button, row]);
});

it("never lets an earlier listing replace a search, and ends a failed refresh", async () => {
  const next = holdRequests();
  const { result } = renderHook(useCommunitySearch);
  // The listing asked for on mount stays unanswered until the search has its result. Community 1
  // then arrives last and must not replace community 2.
  const listing = await next("searchOtherCmnt");
  void result.current.search("choir");
  await (await next("searchOtherCmnt")).answer({ totalPages: 1, searchList: [{ cmntId: 2 }] });
  await listing.answer({ searchList: [{ cmntId: 1 }] });
  // The failed reload must keep the rows of the search and still end the refreshing state.
  act(result.current.results.reload);
  await (await next("searchOtherCmnt")).fail();
  await settled();
  expect(result.current).toMatchObject({ rows: [{ cmntId: 2 }], isRefreshing: false });
});

it("offers another try until an answer comes, also one without a list", async () => {
  const next = holdRequests();
  const { result } = renderHook(useCommunitySearch);
  await (await next("searchOtherCmnt")).fail();
  await vi.waitFor(() => expect(result.current.retry).toBeDefined());
  act(() => void result.current.retry?.());
  // An answer without `searchList` is still an answer: it clears `retry` and leaves the rows at
  // their initial empty list.
  await (await next("searchOtherCmnt")).answer({});
  await settled();
  expect(result.current).toMatchObject({ rows: [], isLoaded: true, retry: undefined });
});

it("lists over the chat socket when that is switched on", () => {
  // The hook also lists over the web service on mount. That request is held and never answered, so
  // the rows can only come from the socket event.
  holdRequests();
  Object.assign(Constant, { ENABLE_CONVERT_WS_TO_SOCKET: true });
  // `Constant` is shared by the whole module, so the switch has to be turned back for the tests
  // that follow.
  onTestFinished(() => void Object.assign(Constant, { ENABLE_CONVERT_WS_TO_SOCKET: false }));
  // The follow request is noted before the listing is asked for. The listing's "M" is therefore
  // the newer word, and `shown` must not cover it with the earlier note.
  noteFollowRequest({ cmntId: 3 });
  const { result } = renderHook(useCommunitySearch);
  expect(sendObjectToSocket).toHaveBeenCalledWith({ ProtocolType: 104 });
  const approved = { cmntId: 3, myJoinRequest: "M" };
  act(() =>
    eventBus.emit("ON_RECEIVE_SEARCH_OTHER_CMNT_RESPONSE", { responseCode: 1, searchList: [approved] }),
  );
  expect(result.current.isLoaded).toBe(true);
  expect(result.current.rows.map((row) => communityChanges.shown(row))).toMatchObject([approved]);
});

it("looks for a hashtag past a page without a match", async () => {
  const next = holdRequests();
  const { result } = renderHook(() => useHashtagPosts("#food"));
  await (await next("getFavouritePost")).answer({
    totalPages: 2,
    listCmntPosts: [{ postId: 1, postDesc: "Rain" }],
  });
  // Post 1 doesn't mention the tag, so the hook asks for page 2 by itself, without a call from the
  // test.
  const second = await next("getFavouritePost");
  // "#Food" matches "#food" because the post's text is lowercased first. Page 2 of 2 is the last,
  // so `next` ends up undefined.
  await second.answer({ totalPages: 2, listCmntPosts: [{ postId: 2, postDesc: "Good #Food" }] });
  expect(second.body).toMatchObject({ startIdx: 2 });
  expect(result.current).toMatchObject({ rows: [{ postId: 2 }], next: undefined });
});
