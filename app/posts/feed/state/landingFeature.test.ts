import { describe, expect, it, onTestFinished, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { setNetwork } from "@/platform/network";
import type { LandingInfo } from "@/posts/feed/api";
import { hasNextPage } from "@/posts/feed/feedRequests";
import { logOut } from "@/store/actions/login";
import { holdRequests } from "../../../../test/heldRequests";
import { startStore } from "../../../../test/startStore";
import {
  getLandingInfo,
  getLatestSuggestedCmntList,
  setLandingCache,
  setLatestSuggestedCmntList,
} from "./actions";
import { type LandingState, landingReducer } from "./landingReducer";

const posts = (...ids: number[]) => ids.map((postId) => ({ postId }));
const communities = (...ids: number[]) => ({ community: ids.map((cmntId) => ({ cmntId })) });
const refreshed = (data: LandingInfo, state?: LandingState) =>
  landingReducer(state, setLandingCache({ latest: true, data }));
const extended = (state: LandingState, data: LandingInfo) =>
  landingReducer(state, setLandingCache({ latest: false, data }));

/** The feed from top to bottom: post ids, and each banner group's pictures. */
const layout = ({ homePostList }: LandingState) =>
  homePostList.post?.flatMap(({ postId, topCmntBannerList = [], bottomCmntBannerList = [] }) =>
    [...topCmntBannerList, postId, ...bottomCmntBannerList].map((part) =>
      typeof part === "object" ? part.bannerData.map(({ imageURL }) => imageURL).join("+") : part,
    ),
  );

describe("the landing slice", () => {
  const bannerList = [
    { index: "10", imageUrl: "far" },
    { index: 3, imageUrl: "near" },
    { index: 1, imageUrl: "a" },
    { index: "1", imageUrl: "b" },
    { index: -1, imageUrl: "misplaced" },
  ];

  it("moves banner groups to their posts as pages arrive, and shows nothing twice", () => {
    const first = refreshed({ postList: { post: posts(1, 2), bannerList } });
    expect(layout(first)).toEqual([1, "a+b", 2, "near", "far"]);

    const second = extended(first, { postList: { post: posts(2, 3, 4) } });
    expect(layout(second)).toEqual([1, "a+b", 2, 3, "near", 4, "far"]);
    expect(second.homePostList.post?.[0]).toBe(first.homePostList.post?.[0]);
    expect(layout(refreshed({ postList: { post: [], bannerList } }, second))).toEqual([]);
  });

  it("reads a title that arrives as a number, and drops banners of another type", () => {
    const followCommunityList = { community: [{ cmntId: 1, cmntTitle: 2027 }, null] };
    const postList = { post: posts(1), bannerList: "none" };
    const state = refreshed({ followCommunityList, postList } as never);
    expect(state.followedList).toEqual([{ cmntId: 1, cmntTitle: "2027" }]);
    expect(layout(state)).toEqual([1]);
  });

  it("takes one post for a list of one, and asks no further after a page without a list or rows", () => {
    const [post] = posts(1);
    const first = refreshed({ postList: { post, nextPage: "2", totalPages: "12" } });
    expect([layout(first), hasNextPage(first.homePostList)]).toEqual([[1], true]);
    const unlisted = extended(first, { postList: { nextPage: 3, totalPages: 12 } });
    expect([layout(unlisted), hasNextPage(unlisted.homePostList)]).toEqual([[1], false]);
    const empty = extended(first, { postList: { post: [], nextPage: 3, totalPages: 12 } });
    expect(empty.homePostList).toMatchObject({ nextPage: 3, isRunDry: true });
    expect(refreshed({}, first).homePostList).toMatchObject({ post: [] });
  });

  it("keeps one record for the posts of a community, until the community changes", () => {
    const postIn = (postId: number, cmntTitle: string) => ({
      postId,
      communityInfo: { cmntId: 7, cmntTitle },
    });
    const first = refreshed({ postList: { post: [postIn(1, "Garden"), postIn(2, "Garden")] } });
    const second = extended(first, { postList: { post: [postIn(3, "Garden"), postIn(4, "Orchard")] } });

    const records = second.homePostList.post?.map(({ communityInfo }) => communityInfo);
    expect(records?.map((record) => record?.cmntTitle)).toEqual(["Garden", "Garden", "Garden", "Orchard"]);
    expect(new Set(records).size).toBe(2);
  });

  it("fills the first of each placeholder in a banner's addresses", () => {
    Object.assign(AppSession.getInstance(), { userEmailAddress: "a+b@example.com", token: "t$&" });
    const banner = {
      index: 0,
      webview: "1",
      url: "?u=#USERID#&t=#TOKEN#&again=#TOKEN#",
      adsPerView: "?v=#VERSION#",
    };
    const [post] = refreshed({ postList: { post: posts(1), bannerList: [banner] } }).homePostList.post ?? [];
    expect(post?.topCmntBannerList?.[0]?.bannerData).toMatchObject([
      { url: "?u=a%2Bb%40example.com&t=t$&&again=#TOKEN#", adsPerView: "?v=2.1.5", Webview: true },
    ]);
  });

  it("keeps what a further page or a carousel answer leaves out, and not what a refresh does", () => {
    const first = refreshed({
      personalisedCommunityInfo: { cmntId: 9 },
      trendingCommunityList: communities(1, 2),
      followCommunityList: communities(2, 3),
      suggestedCommunityIndexPosition: 4,
      postList: { post: posts(1) },
    });
    expect(extended(first, {})).toEqual(first);
    expect(
      landingReducer(first, setLatestSuggestedCmntList({ followCommunityList: communities(4) })),
    ).toEqual({
      ...first,
      followedList: communities(4).community,
      featuredList: communities(1, 2, 3, 4).community,
    });
    expect(refreshed({ suggestedCommunityIndexPosition: 0 }, first)).toEqual({
      ...refreshed({}),
      suggestedCommunityIndexPosition: 4,
    });
  });
});

describe("the landing workflows", () => {
  it("let a refresh overtake a page request, but not the carousels' request", async () => {
    const { store } = await startStore();
    const next = holdRequests();
    store.dispatch(getLandingInfo({ page: 2 }, false));
    const page = await next("/getLandingInfo");
    store.dispatch(getLatestSuggestedCmntList({}));
    const carousels = await next("/getLandingInfo");
    store.dispatch(getLandingInfo({}, true));

    await (await next("/getLandingInfo")).answer({
      personalisedCommunityInfo: { superUser: 1 },
      postList: { post: posts(1) },
    });
    await page.answer({ postList: { post: posts(2) } });
    await carousels.answer({ trendingCommunityList: communities(5) });
    expect(layout(store.getState().landingReducer)).toEqual([1]);
    expect(AppSession.getInstance().isSuperUser).toBe(true);
    expect(store.getState().landingReducer.trendingList).toMatchObject([{ cmntId: 5 }]);
  });

  it("keep a follow that was answered while the refresh was on its way", async () => {
    const { store } = await startStore();
    const next = holdRequests();
    store.dispatch(setLandingCache({ latest: true, data: { postList: { post: posts(1) } } }));
    store.dispatch(getLandingInfo({}, true));
    store.dispatch(getLatestSuggestedCmntList({}));
    const [refresh, carousels] = [await next("/getLandingInfo"), await next("/getLandingInfo")];
    await carousels.answer({ followCommunityList: communities(5) });

    await refresh.answer({ followCommunityList: communities(), postList: { post: posts(1) } });
    expect(store.getState().landingReducer).toMatchObject({
      followedList: [{ cmntId: 5 }],
    });
  });

  it("leave a refresh that could not be sent to the next focus", async () => {
    const { store } = await startStore();
    const session = AppSession.getInstance();
    session.setRefreshLandingInfo(false);
    setNetwork("none");
    onTestFinished(() => setNetwork("wifi"));
    store.dispatch(getLandingInfo({}, true));
    await vi.waitFor(() => expect(store.getState().landingRequestReducer.pending).toBeUndefined());
    expect(session.shouldRefreshLandingInfo).toBe(true);
  });

  it("end the wait on a failure, and do not even judge an answer that comes after signing out", async () => {
    const { store } = await startStore();
    const next = holdRequests();
    store.dispatch(getLandingInfo({}, true));
    expect(store.getState().landingRequestReducer.pending).toBe("refresh");
    await (await next("/getLandingInfo")).fail();
    expect(store.getState().landingRequestReducer.pending).toBeUndefined();

    store.dispatch(getLandingInfo({}, true));
    const late = await next("/getLandingInfo");
    AppSession.getInstance().reset();
    store.dispatch(logOut());
    await late.answer({ responseCode: 4, responseMessage: "Session expired" });
    expect(store.getState().alertReducer.isShowing).toBe(false);
  });
});
