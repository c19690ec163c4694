/*
 * Runs the post actions against a demo server: which menu entries a user gets, editing, deleting,
 * reporting, liking, bookmarking, and where a tap on a card leads. Each test starts signed in as
 * the same member; some then switch user or arrange how the server treats the next call of one
 * operation. Outcomes are read back from the server, from recorded alerts or from spies on
 * navigation.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { submitReport } from "@/components/dialogs/askToReport";
import { AppSession } from "@/core/AppSession";
import { asList } from "@/core/json";
import { request } from "@/core/webService/request";
import { NavigationService } from "@/navigation/NavigationService";
import { mapPostBean, type PostBean } from "@/posts/model/PostBean";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { POST } from "../../../../devserver/posts/demoPosts";
import { setUpApp } from "../../../../test/setUpApp";
import { callLikeUnlikePostAPI, deletePost, setPostFavourite } from "./api";
import { openPost } from "./openPost";
import { askToDeletePost, editPost } from "./postMenu";
import { getPostActions } from "./postRights";

// The dialogs draw icons, which only a bundler can load.
vi.mock("@/components/dialogs/ReasonDialog", () => ({}));

const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

/**
 * Reads a post back through the app's own mapping. An empty list gives an empty record, which is
 * how a deleted post shows up below. The record is frozen so that an action writing into its
 * argument throws.
 */
async function load(postId: number) {
  const answer = await request("listCommunityPost", { postId });
  return Object.freeze(mapPostBean(asList(answer?.listCmntPosts)[0] ?? {}));
}

describe("the post menu", () => {
  // A row holds a label, the author, the community, the super user mark and the expected entries,
  // seen by amira. A post by ben is thus someone else's, and deleting it takes the admin role or
  // the mark. Share needs an allowShare of "Y": a missing value leaves it out just as "N" does.
  it.each<[string, string, CommunityInfoBean | undefined, boolean, string[]]>([
    ["the author", DEMO.amira, { allowShare: "Y" }, false, ["Edit Post", "Delete Post", "Share"]],
    [
      "an author stored as a chat identifier",
      "amira\\40example.com",
      {},
      false,
      ["Edit Post", "Delete Post"],
    ],
    [
      "an admin in any case",
      DEMO.ben,
      { role: "ADMIN", allowShare: "Y" },
      false,
      ["Delete Post", "Share", "Report"],
    ],
    ["a follower", DEMO.ben, { role: "Follower", allowShare: "N" }, false, ["Report"]],
    ["a super user", DEMO.ben, undefined, true, ["Delete Post", "Report"]],
  ])("of %s", (_, createBy, communityInfo, isSuperUser, actions) => {
    // Set for every row, false included, so that one row's mark can't carry over into the next.
    AppSession.getInstance().setIsSuperUser(isSuperUser);
    expect(getPostActions({ createBy, communityInfo })).toEqual(actions);
  });

  it("opens the editor on the stored post or draft, and not on an empty answer", async () => {
    const push = vi.spyOn(NavigationService, "push");
    const post = await load(POST.article);
    // Holds for one call: the first editPost finds no post, and the later ones get the stored
    // data.
    await app.server.control.answerNext("listCommunityPost", { responseCode: 1, listCmntPosts: [] });
    await editPost(post);
    expect(push).not.toHaveBeenCalled();

    await editPost(post);
    // Status "V" is enough to make this a draft, so it is fetched by its postSaveId from the saved
    // posts.
    await editPost({ postStatus: "V", postSaveId: POST.draft });
    expect(push.mock.calls).toMatchObject([
      ["EditPost", { postInfo: { postDescExtra: post.postDescExtra }, cmnt: { cmntId: post.cmntId } }],
      ["EditPost", { postInfo: { postSaveId: POST.draft } }],
    ]);
  });

  it("edits and deletes a row of the draft list as a draft, whatever its status", async () => {
    // Status "A" means approved, so only isListedDraft makes this row count as a draft.
    const row: PostBean = {
      postStatus: "A",
      postId: POST.article,
      postSaveId: POST.draft,
      createBy: DEMO.amira,
    };
    const push = vi.spyOn(NavigationService, "push");
    await editPost(row, { isListedDraft: true });
    expect(push.mock.lastCall).toMatchObject(["EditPost", { postInfo: { postSaveId: POST.draft } }]);

    expect(await deletePost(row, "", { isListedDraft: true })).toBe(true);
    // Both ids go out for a listed draft; one recognised by its status alone would be deleted
    // without a postId.
    expect(await app.server.control.requests("savePost")).toMatchObject([
      { body: { postId: POST.article, postSaveId: POST.draft, postStatus: "X" } },
    ]);
    // The approved post with the same postId has to survive the deletion of its draft.
    expect(await load(POST.article)).toMatchObject({ postId: POST.article });
  });

  it("deletes the user's own post once confirmed", async () => {
    const onDeleteEnded = vi.fn();
    askToDeletePost(await load(POST.article), { onDeleteEnded });
    // Button 0 is Cancel and button 1 is Delete. Its handler returns the promise of the whole
    // removal, so onDeleteEnded has run once this is awaited.
    await app.alerts()[0]?.buttonList[1]?.onPress?.();
    expect(onDeleteEnded).toHaveBeenCalledWith(true);
    expect(await load(POST.article)).toEqual({});
  });

  it("does not count a refused delete as done", async () => {
    const post = await load(POST.article);
    await app.signIn(DEMO.chloe);
    // No silent option is passed, so the refusal is alerted; askToDeletePost silences it unless
    // alertsRefusedDelete is set.
    expect(await deletePost(post, "Spam")).toBe(false);
    expect(app.alerts()).toMatchObject([{ message: "You may not delete this post." }]);
  });

  it("thanks only for a report that the server took", async () => {
    await app.server.control.failNext("submitReport", "Not now");
    const close = vi.fn();
    await submitReport("POST_REPORT", POST.plain, "Spam", close);
    expect(close).not.toHaveBeenCalled();
    await submitReport("POST_REPORT", POST.plain, "Spam", close);
    expect(close).toHaveBeenCalledOnce();
    // Nine characters take in all of "Thank you" and leave the shorter "Not now" whole.
    expect(app.alerts().map(({ message }) => message.slice(0, 9))).toEqual(["Not now", "Thank you"]);
    expect(app.server.state.reports).toEqual([
      { id: POST.plain, type: "POST_REPORT", desc: "Spam", email: DEMO.amira },
    ]);
  });
});

it("likes into a new record, and gives none when the like is refused or lost", async () => {
  // Unliking first gives a known start, so the like that follows has to add exactly one.
  const unliked = await callLikeUnlikePostAPI(await load(POST.plain), false);
  expect(await callLikeUnlikePostAPI(Object.freeze({ ...unliked }), true)).toEqual({
    ...unliked,
    likeFlag: true,
    likes: Number(unliked?.likes) + 1,
  });

  const notice = await load(POST.notice);
  expect(await callLikeUnlikePostAPI(notice, true)).toBeUndefined();
  // A lost request gives undefined just as the refusal above does.
  await app.server.control.dropNext("likePost");
  expect(await callLikeUnlikePostAPI({ ...unliked }, true)).toBeUndefined();
  // Likes are sent with silent set, so neither failure may raise an alert.
  expect(app.alerts()).toEqual([]);
});

it("keeps a like and the unlike after it in order on a slow network", async () => {
  const post = await load(POST.plain);
  // Only the like is held up. Sent side by side, the unlike would overtake it and the post would
  // end up liked.
  await app.server.control.delayNext("likePost", 100);
  const marks: unknown[] = [];
  const tap = async (isLiked: boolean) => marks.push((await callLikeUnlikePostAPI(post, isLiked))?.likeFlag);
  // Both taps start before either has ended, and changeInTurn gets the same name for both, as it
  // is built from the post's id.
  await Promise.all([tap(true), tap(false)]);
  expect([marks, (await load(POST.plain)).likeFlag]).toEqual([[true, false], false]);
});

it("keeps and drops a favourite", async () => {
  const isFavourite = async () =>
    asList((await request("listCommunityPost", { postId: POST.plain }))?.listCmntPosts)[0]?.isFavourite;
  // Setting comes first, so the second round has a bookmark to take away.
  for (const wanted of [true, false]) {
    expect(await setPostFavourite({ postId: POST.plain }, wanted)).toBe(true);
    expect(await isFavourite()).toBe(wanted);
  }
});

// The fields of a row are laid over a post that has just a web link. A text of 250 characters
// still counts as a link post; 251 characters, additional sections or an empty link lead to the
// details.
it.each<[PostBean, string]>([
  [{ postDesc: "x".repeat(250) }, "WebViewScreen"],
  [{ postDesc: "x".repeat(251) }, "details"],
  [{ additionalTextFlag: true }, "details"],
  [{ webUrl: "" }, "details"],
])("opens a link post's page only when its card says it all (%#)", (fields, target) => {
  const opened: string[] = [];
  // Both outcomes land in the one list, so a tap that opened the page and the details would fail
  // as well.
  vi.spyOn(NavigationService, "navigate").mockImplementation((name) => void opened.push(name));
  openPost({ webUrl: "https://example.com/a", ...fields }, () => opened.push("details"));
  expect(opened).toEqual([target]);
});
