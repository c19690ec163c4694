/*
 * Checks which list requests turn a refused answer into undefined with an alert, and which hand it
 * back silently. Each row makes the next call of one operation fail, then runs one getter from the
 * api module against the test server.
 */
import { beforeEach, expect, it } from "vitest";
import type { PostListAnswer } from "@/posts/model/actions/api";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { setUpApp } from "../../../../test/setUpApp";
import { getAllFavourites, getCommunityFavourites, getMyPostList, getPostListing } from "./api";

const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

it.each<
  [string, "getFavouritePost" | "listCommunityPost", () => Promise<PostListAnswer | undefined>, boolean]
>([
  ["all favourites", "getFavouritePost", () => getAllFavourites(1), false],
  ["a community's favourites", "getFavouritePost", () => getCommunityFavourites(1, 1), true],
  ["a member's posts", "listCommunityPost", () => getMyPostList(undefined, 2), true],
  ["a listing's first page", "listCommunityPost", () => getPostListing({}, 1), true],
  ["a listing's later page", "listCommunityPost", () => getPostListing({}, 2), false],
])("judges the answer of %s or takes it as it is", async (_, operation, getPage, isJudged) => {
  // The failure is set for the next call only, so it has to come before getPage, and the operation
  // must be the one that the getter uses.
  await app.server.control.failNext(operation, "Not now");
  const answer = await getPage();
  expect(answer === undefined).toBe(isJudged);
  // Both signs must agree: a judged failure gives no answer and one alert, an unjudged one gives
  // an answer and no alert.
  expect(app.alerts()).toHaveLength(isJudged ? 1 : 0);
});
