// @vitest-environment happy-dom

import { renderHook } from "@testing-library/react";
import { expect, it, onTestFinished, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { apiClient } from "@/core/webService/apiClient";
import { setAppState } from "@/platform/appState";
import { placeBanners } from "@/posts/feed/banners/placeBanners";
import { useViewStatistics } from "./useViewStatistics";

it("reports the top row's post and shown banner once a stay, and again with the new token", () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const get = vi.spyOn(apiClient, "get").mockResolvedValue({});
  const sent = () => get.mock.calls.splice(0).map(([address]) => address.replace(/.*Statistics\?/, ""));
  Object.assign(AppSession.getInstance(), { userEmailAddress: "a+b@c.my", token: "old" });
  const banners = ["first", "second"].map((name) => ({ index: 0, adsPerView: `${name}?#TOKEN#` }));
  const rows = placeBanners([{ postId: 1 }, { postId: 2 }], banners);
  const viewableItems = rows.map((item) => ({ item }));

  const { result, rerender } = renderHook(useViewStatistics, { initialProps: rows });
  const { viewabilityConfigCallbackPairs: watchers, setVisibleBanner } = result.current;
  const scroll = () => {
    for (const watcher of watchers) watcher.onViewableItemsChanged({ viewableItems });
  };

  scroll();
  scroll();
  expect(sent()).toEqual(["first?old", "type=7QV&uid=a%2Bb%40c.my&token=old&postid=1"]);
  setVisibleBanner(0, 1);
  expect(sent()).toEqual([]);
  scroll();
  expect(sent()).toEqual(["second?old"]);

  setAppState("background");
  scroll();
  setAppState("active");
  AppSession.getInstance().setToken("new");
  rerender(
    placeBanners([{ postId: 1 }], [...banners.slice(0, 1), { index: 0, adsPerView: "refreshed?#TOKEN#" }]),
  );
  vi.advanceTimersByTime(3000);
  expect(sent()).toEqual(["refreshed?new", "type=7QV&uid=a%2Bb%40c.my&token=new&postid=1"]);
});

it.each([
  ["", 3000],
  ["0", 0],
  ["1500", 1500],
])('counts a post with "PostViewMs" %j after %i ms', (value, ms) => {
  AppSession.getInstance().setUserInfo({ configList: [{ name: "PostViewMs", value }] });
  const [, posts] = renderHook(() => useViewStatistics([])).result.current.viewabilityConfigCallbackPairs;
  expect(posts?.viewabilityConfig).toMatchObject({ minimumViewTime: ms });
});
