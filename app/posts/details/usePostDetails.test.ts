/*
 * Runs `usePostDetails` against requests that the test holds open, so that it decides when and in
 * which order answers arrive. `open` renders the hook inside a stand-alone screen that can be
 * blurred and focused, and returns helpers for catching and answering requests. The tests then
 * send reload events, leave or return, and check the hook's state, the alerts and the requests
 * sent. The delete test does without `open` and lets the demo server answer.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { communityChanges } from "@/community/model/communityChanges";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { apiClient } from "@/core/webService/apiClient";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import { setNetwork } from "@/platform/network";
import { CommunityPostStatusType } from "@/posts/model/PostBean";
import { draftChanges } from "@/posts/model/postChanges";
import { setIsLoading } from "@/store/actions/overlays";
import { DEMO } from "../../../devserver/members/demoMembers";
import { POST } from "../../../devserver/posts/demoPosts";
import { holdRequests, settled } from "../../../test/heldRequests";
import { addPageForHooks } from "../../../test/pageForHooks";
import { createScreen } from "../../../test/screenForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { chooseInSheet } from "../../../test/sheetAndAlerts";
import { breadcrumbsOf } from "./heldPost";
import { usePostDetails } from "./usePostDetails";

// The dialogs draw icons, which only a bundler can load.
vi.mock("@/components/dialogs/ReasonDialog", () => ({}));

addPageForHooks();
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));
afterEach(cleanup);

/**
 * Requests must be held before the hook renders, because the first load starts on mounting.
 */
function open(initialProps: RouteParams["PostDetails"]) {
  const next = holdRequests();
  const screen = createScreen();
  const hook = renderHook(usePostDetails, { initialProps, wrapper: screen.wrapper });
  // Waits for the request, answers it inside `act` so that React has taken in the result, and
  // returns the sent body for checking.
  async function answer(operation: string, fields?: object) {
    const request = await next(operation);
    await act(() => request.answer(fields));
    return request.body;
  }
  const load = (post: object, cmntInfo: object = {}) =>
    answer("listCommunityPost", { listCmntPosts: [post], cmntInfo });
  return { ...hook, screen, next, answer, load };
}

const REFUSED = { responseCode: 0, responseMessage: "No." };

it("loads its own post again when told to, and drops answers that come after it has gone", async () => {
  const { result, next, load, unmount } = open({ postID: 1, postInfo: { postId: 1, postSaveId: 9 } });
  await load({ postId: 1 });
  act(() => {
    // The event for post 2 must start nothing. Only the one for post 1 may lead to the request
    // caught next.
    for (const postID of [2, 1]) eventBus.emit(Constant.RELOAD_POST_DETAILS_PAGE, { postID });
  });
  const lateLoad = await next("listCommunityPost");
  // The event names just the post. The draft id 9 still comes from the params that the screen was
  // opened with.
  expect(lateLoad.body).toMatchObject({ postId: 1, postSaveId: 9 });

  const goBack = vi.spyOn(NavigationService, "goBack").mockReturnValue();
  // From here the hook's `screen` ref is empty, so `load` drops even a members-only refusal, which
  // would otherwise bring up the offer to join.
  unmount();
  await lateLoad.answer({ errorCode: "E0186", responseMsg: "Members only." });
  result.current.leave();
  expect(goBack).not.toHaveBeenCalled();
  expect(app.alerts()).toEqual([]);
});

it("loads a shared post once, and knows it in a push, also when the server writes ids as texts", async () => {
  const { load, rerender } = open({ uuid: "abc" });
  await load({ postId: "1" });
  // Its screen notes the id.
  rerender({ uuid: "abc", postID: "1" as never });
  // Gives a wrong second load time to show itself. Without this wait the count below could pass
  // too early.
  await settled();
  expect(apiClient.post).toHaveBeenCalledTimes(1);
  // The number 1 has to match the text "1" that the server sent, and the request then carries the
  // id from the event.
  act(() => eventBus.emit(Constant.RELOAD_POST_DETAILS_PAGE, { postID: 1 }));
  expect(await load({ postId: "1" })).toMatchObject({ postId: 1 });
});

it("keeps the newest answer when an older one comes last", async () => {
  // Some servers send ids as texts, while a push names its post by number.
  const { result, next, load } = open({ postID: "1" as never });
  // Caught but not answered yet, so the reload below runs beside it and two loads are open at
  // once.
  const older = await next("listCommunityPost");
  act(() => eventBus.emit(Constant.RELOAD_POST_DETAILS_PAGE, { postID: 1 }));
  await load({ postId: 1, postDesc: "New" });
  // The first request is answered last. Taking it in would put "Old" back over "New".
  await act(() => older.answer({ listCmntPosts: [{ postId: 1, postDesc: "Old" }], cmntInfo: {} }));
  expect(result.current.post.postDesc).toBe("New");
});

it("asks for a draft by its own id, and leaves it alone when a push names no post or the one that it changes", async () => {
  const postStatus = CommunityPostStatusType.SAVE;
  // The draft has id 9 and would replace published post 7. In draft state the hook has no
  // `shownID`, so 7 must be neither asked for nor listened to.
  const { answer } = open({ postStatus, postInfo: { postId: 7, postSaveId: 9, postStatus } });
  expect(await answer("listCommunitySavePost")).toMatchObject({ postId: undefined, postSaveId: 9 });
  // A reload would raise the loading overlay and so add store actions. An unchanged count shows
  // that none began.
  const { length } = app.actions;
  act(() => {
    // A draft's `shownID` is undefined too, so two missing ids must not count as the same post.
    for (const postID of [undefined, 7]) eventBus.emit(Constant.RELOAD_POST_DETAILS_PAGE, { postID });
  });
  expect(app.actions).toHaveLength(length);
});

it("drops media that an edit has removed", async () => {
  // The opener's copy has a place that the server's answer lacks. Laying the answer over the old
  // post field by field would keep it.
  const { result, load } = open({ postID: 1, postInfo: { postId: 1, coordinate: "1,2" } });
  await load({ postId: 1, postDesc: "No place" });
  expect(result.current.post.coordinate).toBeUndefined();
});

it("changes the bookmark only when the server accepts", async () => {
  const { result, answer, load } = open({ postID: 1 });
  await load({ postId: 1 });
  // The order matters: the refused press leaves the bookmark off, so the second press asks for
  // "on" again and this time gets it.
  for (const [fields, isChanged] of [
    [REFUSED, false],
    [{}, true],
  ] as const) {
    act(() => result.current.pressBookmark());
    await answer("setFavouritePost", fields);
    expect(result.current.post.isFavourite).toBe(isChanged);
  }
  // The single alert belongs to the refusal. Success is silent.
  expect(app.alerts()).toHaveLength(1);
});

it("asks before bookmarking the post with a reminder", async () => {
  // The id that `confirmBookmark` singles out. Any other would send the request straight away.
  const { result, load } = open({ postID: 3677 });
  await load({ postId: 3677 });
  act(() => result.current.pressBookmark());
  expect(app.alerts()).toMatchObject([{ message: "Would you like to create a reminder for this?" }]);
  // The flag goes up when the toggle starts, so false shows that the question is still holding it
  // back.
  expect(result.current.isBookmarking).toBe(false);
});

it("takes the crumb of a shared post without a path from its community", async () => {
  const { result, load } = open({ uuid: "abc" });
  // Before the answer there is neither a path nor a community to take a crumb from.
  expect(breadcrumbsOf(result.current)).toEqual([]);
  const body = await load({ postId: 1 }, { cmntId: 3, cmntTitle: "Garden" });
  // With nothing but a `uuid` to go by, the request still fills in a status and a mode, and leaves
  // the post id undefined.
  expect(body).toMatchObject({ uuid: "abc", postStatus: "A", mode: "V", postId: undefined });
  expect(breadcrumbsOf(result.current)).toEqual([{ id: 3, name: "Garden" }]);
});

// Three ways for the delete to fail: an answer that says no, no answer, and no network.
it.each([
  ["refused", () => app.server.control.failNext("deleteCmntPost", "No.")],
  ["lost", () => app.server.control.dropNext("deleteCmntPost")],
  ["offline", () => setNetwork("none")],
])("stays, with the overlay down, after a delete that was %s", async (_, spoil) => {
  const goBack = vi.spyOn(NavigationService, "goBack");
  const { result } = renderHook(() => usePostDetails({ postID: POST.article }));
  // `openMenu` does nothing while `loadCount` is 0, so the menu can be opened only after this.
  await vi.waitFor(() => expect(result.current.loadCount).toBe(1));
  // Comes after the load, which needs a working network itself.
  await spoil();
  result.current.openMenu();
  chooseInSheet("Delete Post");
  await vi.waitFor(() => expect(app.alerts()).toHaveLength(1));
  // The first alert asks for confirmation, and its second button goes ahead with the delete.
  await app.alerts()[0]?.buttonList[1]?.onPress?.();
  // Looks at the last overlay action: one left raised would block the screen that the user stays
  // on.
  expect(app.actions.findLast(({ type }) => type === setIsLoading(false).type)).toEqual(setIsLoading(false));
  expect(goBack).not.toHaveBeenCalled();
});

it("says that a post is gone, and loads one again that got no answer", async () => {
  const goBack = vi.spyOn(NavigationService, "goBack").mockReturnValue();
  const gone = open({ uuid: "gone" });
  await gone.answer("listCommunityPost", { responseCode: 0, responseMessage: "This post has been deleted." });
  // A `uuid` alone gives nothing to draw, and the refusal brought no post either.
  expect(gone.result.current.isBlank).toBe(true);
  expect(app.alerts()).toMatchObject([{ message: "This post has been deleted." }]);
  // Leaving is tied to the alert, and no button has been pressed.
  expect(goBack).not.toHaveBeenCalled();
  gone.unmount();

  // The answer counts as a success but holds no post. Its "Success" text must not be shown as the
  // reason, so the general message appears.
  const unnamed = open({ postID: 9 });
  await unnamed.answer("listCommunityPost", {
    responseCode: 1,
    responseMessage: "Success",
    listCmntPosts: [],
  });
  expect(app.alerts().at(-1)).toMatchObject({ message: "This post is no longer available." });
  unnamed.unmount();

  const failed = open({ postID: 1 });
  const request = await failed.next("listCommunityPost");
  // A request without an answer says nothing about the post, so the hook reports a failure that
  // can be retried, not a missing post.
  await act(() => request.fail());
  expect(failed.result.current.hasFailed).toBe(true);
  act(() => void failed.result.current.tryAgain());
  await failed.load({ postId: 1, postDesc: "Here" });
  expect(failed.result.current).toMatchObject({ hasFailed: false, post: { postDesc: "Here" } });
});

it("tells of a refusal only in front, and keeps a post that can be read already", async () => {
  const refusal = { responseCode: 0, responseMessage: "Please try again later." };
  const goBack = vi.spyOn(NavigationService, "goBack").mockReturnValue();
  const { result, screen, answer, load } = open({ postID: 1 });
  // Behind another screen the refusal is held back, since it would seem to be about that other
  // screen.
  screen.emit("blur");
  await answer("listCommunityPost", refusal);
  expect(app.alerts()).toEqual([]);

  // The refused load left no record, so coming back asks again.
  screen.emit("focus");
  await load({ postId: 1, postDesc: "Here" }, { allowComment: "Y" });
  act(() => eventBus.emit(Constant.RELOAD_POST_DETAILS_PAGE, { postID: 1 }));
  await answer("listCommunityPost", refusal);
  // Presses whatever buttons the alert has, to prove that none of them closes a post that is
  // already readable.
  for (const { buttonList } of app.alerts()) for (const { onPress } of buttonList) onPress?.();
  expect([app.alerts().length, goBack.mock.calls]).toEqual([1, []]);
  expect(result.current).toMatchObject({ post: { postDesc: "Here" }, community: { allowComment: "Y" } });
});

it("asks an outsider to join also when the post came with the refusal, and only in front", async () => {
  const refusal = {
    errorCode: "E0186",
    responseMsg: ["Members only."],
    listCmntPosts: [{ postId: 1 }],
    cmntInfo: { cmntId: 3 },
  };
  const { result, screen, answer } = open({ postID: 1 });
  screen.emit("blur");
  await answer("listCommunityPost", refusal);
  // Although the refusal came with a post, nothing is taken in while the screen is behind. The
  // next focus therefore asks again and can tell the user then.
  expect([app.alerts(), result.current.post]).toEqual([[], {}]);

  screen.emit("focus");
  await answer("listCommunityPost", refusal);
  expect(result.current.post).toMatchObject({ postId: 1 });
  expect(app.alerts()).toMatchObject([{ message: "Members only." }]);
  // The first button is "Request to Join".
  void app.alerts()[0]?.buttonList[0]?.onPress?.();
  await answer("followOtherpplCommunity");
  // The accepted request is noted for community 3 in the shared changes, where other views of it
  // can find it.
  expect(communityChanges.shown({ cmntId: 3 })).toMatchObject({ myJoinRequest: "P" });
});

it("loads once, and again only after the post or draft that it shows was changed", async () => {
  const postStatus = CommunityPostStatusType.SAVE;
  const { screen, answer } = open({ postStatus, postInfo: { postSaveId: 9, postStatus } });
  const countLoads = () => vi.mocked(apiClient.post).mock.calls.length;
  // Leaves and returns without unmounting, which is when the hook compares the time of the last
  // change with that of its record.
  const comeBack = () => {
    for (const event of ["blur", "focus"] as const) screen.emit(event);
  };
  await answer("listCommunitySavePost", { listCmntSavePosts: [{ postSaveId: 9 }], cmntInfo: {} });
  // Draft 8 is not the one shown, so its change must not cost a request.
  draftChanges.noteWritten(8);
  comeBack();
  await settled();
  expect(countLoads()).toBe(1);
  draftChanges.noteWritten(9);
  comeBack();
  await answer("listCommunitySavePost", { listCmntSavePosts: [{ postSaveId: 9 }], cmntInfo: {} });
  // The change to draft 9 has been loaded by now, so another return stays at two loads.
  comeBack();
  await settled();
  expect(countLoads()).toBe(2);
});
