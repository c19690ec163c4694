/*
 * Tests the landing answer through the API: the order and contents of the feed, its narrowing to
 * pinned communities, and the leaving out of parts not requested. wholeFeed collects the pages, so
 * the feed tests judge the complete list and not one page.
 */
import { expect, it } from "vitest";
import { COMMUNITY } from "../community/demoCommunities";
import { findMember } from "../core/members";
import { DEMO } from "../members/demoMembers";
import { POST } from "../posts/demoPosts";
import { serverPerTest } from "../testClient";

const api = serverPerTest();

async function wholeFeed(email: string, body = {}) {
  const posts: { postId: number; cmntId: number }[] = [];
  // Follows the server's own nextPage and stops once it exceeds totalPages. The first answer
  // replaces the starting guess of one page.
  for (let page = 1, pages = 1; page <= pages; ) {
    const { postList } = await api.callAs(email, "getLandingInfo", { postList: "Y", page, ...body });
    posts.push(...postList.post);
    [page, pages] = [postList.nextPage, postList.totalPages];
  }
  return posts;
}

it("pages through the approved posts of the member's communities, newest first", async () => {
  const ids = (await wholeFeed(DEMO.amira)).map(({ postId }) => postId);
  expect(ids.length).toBeGreaterThan(30);
  // The set would expose a post repeated across pages. Newest first is expected to mean rising
  // ids, so the demo posts must be numbered from the newest.
  expect(ids).toEqual([...new Set(ids)].sort((a, b) => a - b));
  for (const id of [POST.pending, POST.myRejected, POST.draft, POST.private]) expect(ids).not.toContain(id);
});

it("narrows a customised feed to the pinned communities", async () => {
  // Writes to the live member in the server's state, so no call is needed to pin the community.
  Object.assign(findMember(api.server.state, DEMO.amira) ?? {}, { pinnedCommunityIds: [COMMUNITY.runners] });
  const posts = await wholeFeed(DEMO.amira, { isCustomizedLandingPost: true });
  expect(new Set(posts.map(({ cmntId }) => cmntId))).toEqual(new Set([COMMUNITY.runners]));
});

it("answers only the parts that were asked for", async () => {
  const answer = await api.callAs(DEMO.superUser, "getLandingInfo", {
    ownerCommunityList: "Y",
    postList: "N",
  });
  expect(answer).toMatchObject({
    personalisedCommunityInfo: { superUser: "1" },
    ownerCommunityList: { totalPages: 1 },
  });
  // Parts not requested must be missing altogether, not empty. The personalised info is always
  // sent, but its key does not end in "List".
  expect(Object.keys(answer).filter((key) => key.endsWith("List"))).toEqual(["ownerCommunityList"]);
});
