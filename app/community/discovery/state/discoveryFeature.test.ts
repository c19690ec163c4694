/*
 * Runs the discovery workflows in a started store, with every web request held until the test
 * answers or fails it. This shows the state between two requests as well as the end result: which
 * load wins, what a failure leaves behind, and how empty answers treat stored lists.
 */
import { describe, expect, it } from "vitest";
import { holdRequests } from "../../../../test/heldRequests";
import { startStore } from "../../../../test/startStore";
import {
  getCmntCategoryListingData,
  getDiscoveryModuleData,
  getTopListSuggestedCommunityData,
} from "./actions";

/**
 * Without `startIdx` the followed list starts afresh, and with 1 it is extended. `top: true` sends
 * the categories to `topCategories`.
 */
const load = (startIdx?: number) =>
  getDiscoveryModuleData({
    getLandingInfoParam: { followingCommunityList: "Y", startIdx },
    listSuggestedCommunityParam: {},
    listCommunityCategoryParam: { top: true },
  });
const followed = (cmntId: number) => ({ followCommunityList: { community: [{ cmntId }] } });
/**
 * Community 1 stands in two groups and the middle group has no list, so flattening has to give 1,
 * 2, 1.
 */
const suggestedCommunities = [
  { communities: [{ cmntId: 1 }, { cmntId: 2 }] },
  {},
  { communities: [{ cmntId: 1 }] },
];

describe("the discovery lists", () => {
  it("load one after the other, past a failure, and the later of two loads wins", async () => {
    const { store } = await startStore();
    const next = holdRequests();
    store.dispatch(load());
    // The second dispatch cancels the workflow waiting here, so community 8, which arrives later,
    // must not reach the store.
    const overtaken = await next("/getLandingInfo");
    store.dispatch(load());
    await (await next("/getLandingInfo")).answer(followed(7));
    await overtaken.answer(followed(8));
    await (await next("listSuggestedCommunity")).fail();
    // A failed step doesn't end the load. Progress changes only when the whole workflow is
    // through.
    expect(store.getState().discoveryRequestReducer).toEqual({ GET_DISCOVERY_MODULE_DATA: "running" });
    await (await next("listCommunityCategory")).answer({ categories: [{ categoryId: 3 }] });
    // The load counts as answered despite the failed suggestions, because the followed list came.
    // `isDataFetch` stays false since only the top categories were filled.
    expect(store.getState()).toMatchObject({
      listFollowedCommunityReducer: { followCommunityList: [{ cmntId: 7 }] },
      listCommunityCategoryReducer: { topCategories: [{ categoryId: 3 }], isDataFetch: false },
      discoveryRequestReducer: { GET_DISCOVERY_MODULE_DATA: "answered" },
    });

    // A start index of 1 adds community 9 behind 7 instead of replacing it.
    store.dispatch(load(1));
    await (await next("/getLandingInfo")).answer(followed(9));
    await (await next("listSuggestedCommunity")).answer({ suggestedCommunities });
    expect(store.getState()).toMatchObject({
      listFollowedCommunityReducer: { followCommunityList: [{ cmntId: 7 }, { cmntId: 9 }] },
      listSuggestedCommunityReducer: { initialCmntList: [{ cmntId: 1 }, { cmntId: 2 }, { cmntId: 1 }] },
    });
  });

  it("keep the old groups on an answer without any, and take one without categories as none", async () => {
    const { store } = await startStore();
    const next = holdRequests();
    // Each object answers both requests of its round. The second has an empty group list and no
    // `categories` field.
    for (const answer of [
      { suggestedCommunities, categories: [{ categoryId: 3 }] },
      { suggestedCommunities: [] },
    ]) {
      // The two actions differ in type, so their workflows run side by side and neither cancels
      // the other.
      store.dispatch(getTopListSuggestedCommunityData({ param: { top: true } }));
      store.dispatch(getCmntCategoryListingData({ param: {} }));
      await (await next("listSuggestedCommunity")).answer(answer);
      await (await next("listCommunityCategory")).answer(answer);
    }
    expect(store.getState()).toMatchObject({
      listSuggestedCommunityReducer: { topSuggestedCommunities: suggestedCommunities },
      listCommunityCategoryReducer: { cmntCatoryList: [], isDataFetch: true },
    });
  });
});
