/*
 * Checks which carousel the discovery screen picks. Each case fills the suggested and trending
 * lists through their store actions and reads the choice from the resulting state: suggestions
 * win, trending is next, and with both empty there is none.
 */
import { expect, it } from "vitest";
import { setDiscoverSuggestedCmntList } from "@/community/discovery/state/actions";
import { setLatestSuggestedCmntList } from "@/posts/feed/state/actions";
import { startStore } from "../../../../test/startStore";
import { carouselSection } from "./useDiscovery";

const one = [{ cmntId: 1 }];

it.each([
  [one, one, "SUGGESTED_COMMUNITY"],
  [[], one, "TRENDING_COMMUNITY"],
  [[], [], undefined],
])("with suggested %j and trending %j the carousel is %s", async (communities, community, expected) => {
  const { store } = await startStore();
  store.dispatch(
    setDiscoverSuggestedCmntList({ response: { responseCode: 1, suggestedCommunities: [{ communities }] } }),
  );
  store.dispatch(setLatestSuggestedCmntList({ trendingCommunityList: { community } }));
  expect(carouselSection(store.getState())).toBe(expected);
});
