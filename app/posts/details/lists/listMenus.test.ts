/*
 * Checks which menu actions a viewer gets on a post, in a listing and among favourites. Each row
 * gives the post's author, the community, the super user flag and then the two expected menus, the
 * listing's first.
 */
import { beforeEach, expect, it } from "vitest";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AppSession } from "@/core/AppSession";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { setUpApp } from "../../../../test/setUpApp";
import { favouriteActions, listingActions } from "./listMenus";

/**
 * The same member is signed in before each row, so only createBy decides whether the post counts
 * as their own.
 */
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

// biome-ignore format: a table
it.each<[string, string, CommunityInfoBean | undefined, boolean, string[], string[]]>([
  ["an author stored as a chat identifier", "amira\\40example.com", { allowShare: "Y" }, false, ["Edit Post", "Delete Post"], ["Edit Post", "Delete Post", "Share"]],
  ["an owner", DEMO.ben, { role: "Owner", allowShare: "Y" }, false, ["Delete Post"], ["Delete Post", "Share", "Report"]],
  ["an admin in any case", DEMO.ben, { role: "ADMIN" }, false, ["Delete Post"], ["Delete Post", "Report"]],
  ["a follower", DEMO.ben, { role: "Follower", allowShare: "N" }, false, [], ["Report"]],
  ["a super user", DEMO.ben, { role: "Follower" }, true, ["Delete Post"], ["Report"]],
  ["a super user without a community", DEMO.ben, undefined, true, [], ["Share", "Report"]],
])("offers %s their actions in a listing and among favourites", (_, createBy, community, isSuperUser, listing, favourites) => {
  // The flag lives in a shared session, so each row sets it, false included, before asking for the
  // menus.
  AppSession.getInstance().setIsSuperUser(isSuperUser);
  // A super user who is a mere follower gets "Delete Post" here but not among favourites. Without
  // a community the listing offers them nothing.
  expect(listingActions({ createBy }, community)).toEqual(listing);
  // The order counts as well: deleting, then sharing, then reporting. Sharing needs allowShare of
  // "Y" or no community at all.
  expect(favouriteActions({ createBy }, community)).toEqual(favourites);
});
