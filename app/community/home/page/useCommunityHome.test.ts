/*
 * Runs the community page's hook against the demo server and drives it through the same header
 * actions that the screen uses. The tests cover joining and leaving, communities that cannot be
 * found, logo changes that fail, and how the feed pages, filters and reloads. Most use the
 * server's ready answers; those about the order of requests hold each request and answer it by
 * hand.
 */
import { act, renderHook } from "@testing-library/react";
import { beforeEach, describe, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { shownToast } from "@/core/toast";
import { NavigationService } from "@/navigation/NavigationService";
import { setNetwork } from "@/platform/network";
import { setBlocked } from "@/posts/model/comments/blockList";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { holdRequests } from "../../../../test/heldRequests";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { chooseInSheet, overlayChanges, pressInAlert } from "../../../../test/sheetAndAlerts";
import { joinCommunity, logoAddress, pressLogo, showCommunityMenu } from "./homeActions";
import { useCommunityHome } from "./useCommunityHome";

/**
 * Vitest moves `vi.mock` calls above the imports, so the function that a mock uses has to be
 * created in `vi.hoisted`.
 */
const { choosePicture } = vi.hoisted(() => ({ choosePicture: vi.fn() }));
vi.mock("@/components/dialogs/ReasonDialog", () => ({}));
// Only the picker is replaced. The rest of the module stays real, since `logoAddress` needs its
// `chosenPictureUri`.
vi.mock("@/core/media/choosePicture", async (actual) => ({ ...(await actual<object>()), choosePicture }));

addPageForHooks();
const app = setUpApp();
const session = AppSession.getInstance();
beforeEach(() => app.signIn(DEMO.amira));

/**
 * Returns once the first page has come. The refresh flag is cleared after that, so a test that
 * finds it set knows that its own action did it.
 */
async function openHome(cmntId: number) {
  const { result } = renderHook(() => useCommunityHome({ cmntId }));
  await vi.waitUntil(() => result.current.feed.list.isLoaded);
  session.setRefreshLandingInfo(false);
  return result;
}

describe("membership", () => {
  it("only asks to join a private community, and shows what the server then says", async () => {
    const home = await openHome(COMMUNITY.notRequested);
    // Kept from before the request, as asking to join must not raise the count.
    const { followerCount } = home.current.page.community;
    joinCommunity(home.current.page);
    pressInAlert(app.alerts(), "Request to Follow");
    await vi.waitFor(() =>
      expect(home.current.page.community).toMatchObject({
        myJoinRequest: "P",
        role: "NonMember",
        followerCount,
      }),
    );
    // The first alert is the question that was just answered, so the confirmation is the second.
    expect(app.alerts()[1]?.message).toMatch(/^Follow request has been sent/);
  });

  it("closes a private community on leaving it, and has the home feed reload", async () => {
    const goBack = vi.spyOn(NavigationService, "goBack");
    showCommunityMenu((await openHome(COMMUNITY.bookClub)).current.page);
    chooseInSheet("Unfollow Community");
    await vi.waitFor(() => expect(goBack).toHaveBeenCalled());
    expect(session.shouldRefreshLandingInfo).toBe(true);
  });

  it("sends nothing for a community that cannot be left", async () => {
    showCommunityMenu((await openHome(COMMUNITY.zarnel)).current.page);
    chooseInSheet("Unfollow Community");
    // Checked without waiting, so the refusal has to come at once and not after an answer from the
    // server.
    expect(app.alerts()[0]?.message).toBe("You are not allowed to unfollow zarnel Community.");
    expect(overlayChanges(app.actions)).toEqual([]);
  });
});

it("makes up no page for a community that it knows by id alone and doesn't get", async () => {
  const home = await openHome(99_999);
  // The page has only an id and the first answer is not accepted, so it is neither open nor gone.
  // It counts as gone only after an accepted answer that holds no community.
  expect(home.current).toMatchObject({ isOpen: false, isGone: false, feed: { list: { hasFailed: true } } });
  await app.server.control.answerNext("searchOtherCmnt", { responseCode: 1 });
  await act(home.current.feed.list.reload);
  expect(home.current).toMatchObject({ isOpen: false, isGone: true });
});

it("does not call a community's feed empty when its posts are refused", async () => {
  await app.server.control.failNext("listCommunityPost", "Not now.");
  const home = await openHome(COMMUNITY.lakeside);
  expect(home.current).toMatchObject({ isOpen: true, feed: { list: { hasFailed: true, rows: [] } } });
  // The refused posts show as a failed list and not as an alert, because the feed's request is
  // silent.
  expect(app.alerts()).toEqual([]);
});

it("changes the logo and deletes under the id that it was opened for", async () => {
  // The server describes the community under another id than the page was opened for, which lets
  // the last check tell the two apart.
  const found = { responseCode: 1, searchList: [{ cmntId: COMMUNITY.bookClub, role: "Owner" }] };
  await app.server.control.answerNext("searchOtherCmnt", found);
  const { page } = (await openHome(COMMUNITY.lakeside)).current;
  choosePicture.mockResolvedValue({ kind: "deleted" });
  pressLogo(page, () => {});
  chooseInSheet("Change Profile Picture");
  showCommunityMenu(page);
  chooseInSheet("Delete Community");
  await pressInAlert(app.alerts(), "Yes");
  await vi.waitFor(() => {
    const written = app.server.journal.requests.filter(({ name }) => name.endsWith("ChatCommunity"));
    // One write is the logo's and the other the deletion, and both must carry the opening id.
    expect(written.map(({ body }) => body.cmntId)).toEqual([COMMUNITY.lakeside, COMMUNITY.lakeside]);
  });
});

// The first three changes fail when the community is saved. The last fails earlier, while its
// picture is being stored.
it.each<[string, object, () => unknown]>([
  ["refused", { kind: "deleted" }, () => app.server.control.failNext("modifyChatCommunity", "No.")],
  ["lost", { kind: "deleted" }, () => app.server.control.failNextWithStatus("modifyChatCommunity", 500)],
  ["made offline", { kind: "deleted" }, () => setNetwork("none")],
  ["not uploaded", { kind: "cropped", path: "/cache/missing.jpg" }, () => {}],
])("puts the logo back when its change was %s", async (outcome, choice, arrange) => {
  const home = await openHome(COMMUNITY.lakeside);
  const stored = logoAddress(home.current.page);
  choosePicture.mockResolvedValue(choice);
  // Arranged only after the page has loaded, so that the failure meets the change and not the
  // load.
  await arrange();
  const shown: unknown[] = [];
  const { page } = home.current;
  let state: Parameters<typeof logoAddress>[0] = page;
  // Stands in for the page's own `update` to record each step. `false` means that another logo
  // than the stored one is showing, so `[false, true]` is the new choice followed by the return.
  const update: typeof page.update = (change) => {
    state = change(state);
    shown.push(logoAddress(state) === stored);
  };
  pressLogo({ ...page, update }, () => {});
  chooseInSheet("Change Profile Picture");
  await vi.waitFor(() => expect(shown).toEqual([false, true]));
  expect(overlayChanges(app.actions).at(-1)).toBe(false);
  // Nothing was saved, so the home feed has no reason to reload.
  expect(session.shouldRefreshLandingInfo).toBe(false);
  // Only the picture that could not be stored is reported by a toast.
  expect(shownToast.get() !== undefined).toBe(outcome === "not uploaded");
});

it("loads all of a community that was opened offline on a new try", async () => {
  setNetwork("none");
  const home = await openHome(COMMUNITY.lakeside);
  expect(home.current.feed.list.hasFailed).toBe(true);
  setNetwork("wifi");
  await act(home.current.feed.list.retry);
  // Ownership can come only from a loaded record, so this proves that the retry fetched the
  // community and not just its posts.
  expect(home.current.page.rights.isOwner).toBe(true);
  expect(home.current.feed.list.rows.length).toBeGreaterThan(0);
});

describe("the feed", () => {
  it("moves a waiting banner above its post when the next page comes", async () => {
    const home = await openHome(COMMUNITY.lakeside);
    // Turns the banners into words such as "above 1", where the number is the row's index.
    const places = () =>
      home.current.feed.list.rows.flatMap(
        ({ topCmntBannerList = [], bottomCmntBannerList = [] }, position) => [
          ...topCmntBannerList.map(() => `above ${position}`),
          ...bottomCmntBannerList.map(() => `below ${position}`),
        ],
      );
    // The second banner waits below index 9, the end of the first page, until the row that it
    // belongs above has loaded.
    expect(places()).toEqual(["above 1", "below 9"]);
    const { posts } = app.server.state;
    const own = posts.filter(({ cmntId }) => cmntId === COMMUNITY.lakeside);
    // The copies get new ids, as rows are keyed by post id, and an old date, so that they follow
    // the first page and do not push into it.
    posts.push(...own.map((post) => ({ ...post, postId: post.postId + 500, top: 0, createDt: "2000" })));
    await act(home.current.feed.list.loadMore);
    expect(places()).toEqual(["above 1", "above 11"]);
  });

  it("hides blocked authors", async () => {
    // Blocked before the page opens, because the block list is read while a page of posts loads.
    await setBlocked(DEMO.ben, true);
    const home = await openHome(COMMUNITY.lakeside);
    expect(home.current.feed.posts.map(({ createBy }) => createBy)).not.toContain(DEMO.ben);
  });

  it("ends when the server repeats a last page that only holds blocked authors", async () => {
    await setBlocked(DEMO.ben, true);
    const next = holdRequests();
    // With a title given, the page goes on to the posts even if the answer names no community; an
    // id alone would stop there.
    const { result } = renderHook(() => useCommunityHome({ cmntId: 1, cmntTitle: "Choir" }));
    await (await next("searchOtherCmnt")).answer();
    // Both pages bring the same blocked post. A third request would stay unanswered and the list
    // would never count as loaded, so reaching `isLoaded` proves that the skipping ended.
    for (const _ of [1, 2])
      await (await next("listCommunityPost")).answer({ listCmntPosts: [{ postId: 9, createBy: DEMO.ben }] });
    await vi.waitFor(() => expect(result.current.feed.list.isLoaded).toBe(true));
    expect(result.current.feed.list.rows).toEqual([]);
  });

  it("asks for no page before the first has come, and drops one that a reload overtook", async () => {
    const next = holdRequests();
    const { result } = renderHook(() => useCommunityHome({ cmntId: 1, cmntTitle: "Choir" }));
    // Asks too early on purpose. The first request for posts must still be for page 1.
    await result.current.feed.list.loadMore();
    await (await next("searchOtherCmnt")).answer();
    const first = await next("listCommunityPost");
    expect(first.body).toMatchObject({ startIdx: 1, postStatus: "A" });
    await first.answer({ listCmntPosts: [{ postId: 1 }] });

    // Not awaited, since the request is held until the test answers it further down, and waiting
    // here would never end.
    void result.current.feed.list.loadMore();
    const late = await next("listCommunityPost");
    void result.current.feed.list.refresh();
    await (await next("searchOtherCmnt")).answer();
    await (await next("listCommunityPost")).answer({ listCmntPosts: [{ postId: 3 }] });
    // Answers the old second page after the reload has finished. Post 2 must be dropped, which
    // leaves post 3 alone.
    await late.answer({ listCmntPosts: [{ postId: 2 }] });
    expect(result.current.feed.posts).toMatchObject([{ postId: 3 }]);
    expect(result.current.feed.list.isRefreshing).toBe(false);
  });
});
