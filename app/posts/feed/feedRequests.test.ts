/*
 * Checks when the feed may ask for a page and what an answer does to the posts in the store. Each
 * feed starts from a cached landing answer put in by `feedShowing`, after which requests are held
 * for the test to answer or fail.
 */
import { expect, it } from "vitest";
import { AppSession } from "@/core/AppSession";
import { holdRequests } from "../../../test/heldRequests";
import { startStore } from "../../../test/startStore";
import { loadNextPage, refreshFeed } from "./feedRequests";
import { setLandingCache, setLandingPostLike } from "./state/actions";

/**
 * `nextPage` is the page to ask for next, so a value of 4 with three pages in total means that the
 * end is reached.
 */
const page = (ids: number[], nextPage: number, totalPages = 3) => ({
  postList: { post: ids.map((postId) => ({ postId, likes: 0 })), nextPage, totalPages },
});

async function feedShowing(data: ReturnType<typeof page>) {
  const { store, persistor } = await startStore();
  store.dispatch(setLandingCache({ latest: true, data }));
  const next = holdRequests();
  return {
    store,
    persistor,
    nextRequest: () => next("/getLandingInfo"),
    posts: () => store.getState().landingReducer.homePostList.post ?? [],
    pending: () => store.getState().landingRequestReducer.pending,
  };
}

it.each([
  ["the first page again", page([1], 1)],
  ["a page past the last", page([1], 4)],
  ["more of an empty feed", page([], 2)],
])("does not ask for %s", async (_, data) => {
  const { store, pending } = await feedShowing(data);
  loadNextPage(store);
  expect(pending()).toBeUndefined();
});

it("asks for a failed page again, and keeps a like while the page arrives", async () => {
  const { store, nextRequest, posts } = await feedShowing(page([1, 2], 3));
  loadNextPage(store);
  // The failure must clear the pending request and leave the page number at 3, or the retry below
  // would be skipped or ask for the wrong page.
  await (await nextRequest()).fail();

  loadNextPage(store);
  const retry = await nextRequest();
  expect(retry.body).toMatchObject({ page: 3, followingCommunityList: "N" });
  const [untouched] = posts();
  // The like lands while page 3 is under way. The answer must be appended to the list as it is
  // now, not as it was at the request.
  store.dispatch(setLandingPostLike({ postId: 2, likes: 5, likeFlag: true }));
  await retry.answer(page([3], 4));

  expect(posts().map(({ likes }) => likes)).toEqual([0, 5, 0]);
  // The same record, so its row is not drawn again.
  expect(posts()[0]).toBe(untouched);
});

it("lets no page cancel a refresh, and starts no refresh offline", async () => {
  const { store, nextRequest, posts, pending } = await feedShowing(page([1], 2));
  AppSession.getInstance().setInternetIsOffline(true);
  refreshFeed(store);
  expect(pending()).toBeUndefined();

  AppSession.getInstance().setInternetIsOffline(false);
  refreshFeed(store);
  // Called while the refresh is pending, this must neither replace nor cancel it. The answer then
  // puts post 7 in place of post 1.
  loadNextPage(store);
  await (await nextRequest()).answer(page([7], 2));
  expect(posts()).toMatchObject([{ postId: 7 }]);
});

it("saves only the top of a long feed, and appends no later page to it", async () => {
  const long = await feedShowing(page([...Array(200).keys()], 21, 30));
  // Writes the saved state out, so that the second store can start from it.
  await long.persistor.flush();

  const { store } = await startStore();
  expect(store.getState().landingReducer.homePostList.post).toHaveLength(50);
  // The saved `nextPage` of 21 follows 200 posts, but 50 were kept. Appending that page would
  // leave a gap after the fiftieth.
  loadNextPage(store);
  expect(store.getState().landingRequestReducer.pending).toBeUndefined();
});

it.each([[{}], [{ isCustomizedLandingPost: false }]])(
  "sends the custom-feed flag that a profile %j has",
  async (profile) => {
    const { store, nextRequest } = await feedShowing(page([1], 2));
    AppSession.getInstance().setUserInfo(profile);
    refreshFeed(store);
    const refresh = await nextRequest();
    await refresh.answer(page([1], 2));
    loadNextPage(store);
    // The trip through JSON drops undefined fields, as sending does, so a profile without the flag
    // must yield no entry at all instead of false.
    const flagOf = ({ body }: typeof refresh) =>
      Object.entries(JSON.parse(JSON.stringify(body))).filter(([name]) => /^isCustom/.test(name));
    expect([flagOf(refresh), flagOf(await nextRequest())]).toEqual([
      Object.entries(profile),
      Object.entries(profile),
    ]);
  },
);
