/*
 * Fills a member's notification list through the dev server's own `notify`, then reads, opens and
 * deletes entries on the page while checking the same records in `server.state`. The second test
 * opens an announcement the way a tapped push message would. Entries must be in the state before
 * launch, as the list is loaded from there.
 */
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { DEMO } from "../devserver/members/demoMembers";
import { notify } from "../devserver/notifications/notifications";
import { POST } from "../devserver/posts/demoPosts";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

const list = (app: App) => app.page.getByTestId("notifications").filter({ visible: true });

test("a member pages through notifications, opens two and deletes two", async ({ launch, server }) => {
  const { state } = server;
  const post = state.posts.find(({ postId }) => postId === Object.values(POST)[0]);
  // Twenty-four fresh entries make the list long enough that the older approval request has to be
  // reached by scrolling.
  for (let number = 1; number <= 24; number++) {
    const news = { category: "POST", sender: DEMO.ben, message: `%Initiator% wrote part ${number}.` };
    notify(state, [DEMO.superUser], { ...news, cmntId: post?.cmntId, postId: post?.postId, postStatus: "A" });
  }
  // A function, not a stored array: each call filters the current state, so later reads see
  // changed read marks and deletions.
  const mine = () => state.notifications.filter(({ email }) => email === DEMO.superUser);
  const app = await launch({ as: DEMO.superUser });
  await app.page.getByRole("tab", { name: "Notifications" }).click();
  await app
    .button(/Ben Tan wrote/)
    .first()
    .click();
  await app.expectRoute("PostDetails", { postID: post?.postId, from: "Notifications" });
  await expect
    .poll(() => mine().filter(({ read, category }) => category === "POST" && read === "1"))
    .toHaveLength(1);
  await app.button("Back").click();

  const waiting = app.button(/waits for your approval/);
  // One scroll may just bring in the next page. The block repeats, jumping to the current bottom
  // each time, with a short inner timeout so that a miss leads quickly to another scroll.
  await expect(async () => {
    await list(app).evaluate((view) => view.scrollBy(0, view.scrollHeight));
    await expect(waiting).toBeVisible({ timeout: 500 });
  }).toPass();
  await waiting.click();
  await app.expectRoute("CreateCommunity", {
    getType: "approve",
    userProfile: { cmntId: COMMUNITY.awaitingReview },
  });
  await app.open("Notifications");

  await app.button("Manage").click();
  await expect(app.button("Delete")).toBeDisabled();
  const before = mine().length;
  // Rows 0 and 2 are not neighbours, so a selection by range would show a wrong count.
  for (const index of [0, 2]) await list(app).getByRole("button").nth(index).click();
  await expect(app.text("2 Selected")).toBeVisible();
  await app.screenshot("notifications manage");
  await app.button("Delete").click();
  await expect(app.button("Select All")).toBeVisible();
  expect(mine()).toHaveLength(before - 2);
});

test("a tapped announcement is shown once, also from the Market tab", async ({ launch, server }) => {
  const notificationId = server.state.notifications.find(({ category }) => category === "GENERAL")?.id;
  const app = await launch({ as: DEMO.amira });
  await app.page.getByRole("tab", { name: "Notifications" }).click();
  await expect(app.text("Information")).toBeVisible();
  await app.screenshot("notifications");
  await app.page.getByRole("tab", { name: "Market", exact: true }).click();
  await expect(app.text(/Keep your eyes open/)).toBeVisible();
  await app.screenshot("notifications market");
  await app.open("Notifications", {
    category: "GENERAL",
    pushData: { notificationId: String(notificationId) },
  });
  await app.answerAlert(/Pin the communities/);
  await expect(list(app)).toBeVisible();
  // The parameters must be gone after the alert, or a later return to the screen could show the
  // announcement again.
  expect((await app.route())?.params).toEqual({});
});
