/*
 * Drives likes, comments and posts through a test server and reads the resulting notifications
 * from its state.
 */
import { expect, test } from "vitest";
import { COMMUNITY } from "../community/demoCommunities";
import { DEMO } from "../members/demoMembers";
import { serverPerTest } from "../testClient";
import { POST } from "./demoPosts";

const api = serverPerTest();
const newsFor = (email: string) =>
  api.server.state.notifications.flatMap((news) => (news.email === email ? news.category : []));

test("an author hears of others' likes and comments once, and followers of a pushed post", async () => {
  // Emptied first, since the exact lists below leave no room for earlier news.
  api.server.state.notifications = [];
  const postId = POST.photos;
  // Three calls leave Ben one LIKE: Noah's repeat and Ben's own like add none.
  for (const email of [DEMO.noah, DEMO.noah, DEMO.ben]) await api.callAs(email, "likePost", { postId });
  await api.callAs(DEMO.chloe, "postComment", { postId, comment: "Lovely" });
  expect(newsFor(DEMO.ben)).toEqual(["LIKE", "POST_COMMENT"]);

  // Two posts, but just the one with flag "1" reaches Chloe.
  for (const pushFlag of ["0", "1"])
    await api.callAs(DEMO.ben, "createNewCmntPost", { cmntId: COMMUNITY.lakeside, desc: "News", pushFlag });
  expect(newsFor(DEMO.chloe)).toEqual(["POST"]);
});
