/*
 * Plays through the home feed against a development server: paging, refreshing, carousels,
 * filtering, the actions on a post and the banners. Posts are found by a piece of their text, and
 * a helper looks for buttons within one card or carousel, as the same names recur across the feed.
 * Some tests change server.state directly to tell fresh data from old, and server.control serves
 * to refuse, hold or count requests. Where an action needs time, they poll or retry instead of
 * pausing.
 */
import type { Locator } from "@playwright/test";
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { IMPRESSION_PATH } from "../devserver/landing/banners";
import { DEMO } from "../devserver/members/demoMembers";
import { POST, postUuid } from "../devserver/posts/demoPosts";
import type { DevServer } from "../devserver/startDevServer";
import type { App } from "./support/App";
import { drag } from "./support/drag";
import { expect, test } from "./support/journey";

const BENS_PHOTOS = "Took the long way round";
const CHLOES_LADDER = "Does anyone have a ladder";
const AMIRAS_HARVEST = "Our first harvest";

const card = (app: App, text: string) =>
  app.page.getByRole("article").filter({ hasText: text, visible: true });
/**
 * Exact matters here: by default names match as case-insensitive substrings, so "Like" would find
 * "Unlike" as well.
 */
const inside = (part: Locator, name: string) => part.getByRole("button", { name, exact: true });
const carousel = (app: App, name: string) => app.page.getByRole("region", { name });
const goBack = (app: App) => app.evaluate(({ NavigationService }) => NavigationService.goBack());
/**
 * The browser limits scrollTop to what there is to scroll, so a huge value such as 1e6 means the
 * end of what is loaded so far.
 */
const scrollTo = (app: App, top: number) =>
  app.page.getByTestId("home-feed").evaluate((list, y) => {
    list.scrollTop = y;
  }, top);
const pagesAsked = async (server: DevServer) =>
  (await server.control.requests("getLandingInfo")).map(({ body }) => body.page ?? 1);

async function choose(app: App, post: string, action: string) {
  await inside(card(app, post), "More options").click();
  await app.button(action).click();
}

test("the feed loads each page once, refreshes on a pull, and is there after a restart without a server", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await expect(card(app, BENS_PHOTOS)).toBeVisible();
  await expect(inside(app.page.getByTestId("community-row"), "Sunrise Runners")).toBeVisible();
  await app.screenshot("feed");
  await expect(carousel(app, "Communities you might like")).toBeAttached();
  await inside(carousel(app, "Suggested for you"), "Close").click();

  // A jump to the end can bring in another page and so move the end further down. The jump is
  // therefore repeated until the wanted post is drawn.
  await expect(async () => {
    await scrollTo(app, 1e6);
    expect(await card(app, "This is where we stretch").count()).toBe(1);
  }).toPass({ intervals: [100] });
  // The exact list shows both the order and the absence of repeats: asking twice for page 2 would
  // give [1, 2, 2, 3, 4].
  expect(await pagesAsked(server)).toEqual([1, 2, 3, 4]);

  await app.page.getByRole("tab", { name: "News Feed" }).click();
  await expect(app.button("Write Post")).toBeInViewport();
  // The list has to be at the top and at rest before the drag, or the drag would scroll it instead
  // of pulling for a refresh.
  await expect.poll(() => app.page.getByTestId("home-feed").evaluate((list) => list.scrollTop)).toBe(0);
  await expect(app.page.getByTestId("refresh-indicator")).toBeHidden();
  // Removed on the server alone, so the post can vanish from the screen only if the pull loads the
  // feed anew.
  server.state.posts = server.state.posts.filter(({ postId }) => postId !== POST.photos);
  await drag(app, app.page.getByTestId("community-row"), 0, 300);
  await expect(card(app, BENS_PHOTOS)).toBeHidden();
  await expect(carousel(app, "Suggested for you")).toBeHidden();

  // With no server to ask, the post that appears after the reload has to come from what the app
  // stored earlier.
  await server.control.setReachable(false);
  await app.reload();
  await expect(card(app, CHLOES_LADDER)).toBeVisible();
  await expect(app.page.getByTestId("refresh-indicator")).toBeHidden();
});

test("following from a carousel updates the top row, and a request shows as pending", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.noah });
  await expect(app.text("Customize your interest")).toBeVisible();
  await app.screenshot("feed-new-member");
  await app.button("Close").first().click();
  await expect(app.text("Customize your interest")).toBeHidden();

  // Only the first cards of a carousel are drawn, so the other communities step aside.
  const [open, closed] = [COMMUNITY.photoWalks, COMMUNITY.notRequested].map((id) =>
    server.state.communities.find(({ cmntId }) => cmntId === id),
  );
  for (const community of server.state.communities)
    if (community !== open && community !== closed && community.cmntId !== COMMUNITY.zarnel)
      community.cmntStatus = "P";
  for (const post of server.state.posts) post.cmntId = COMMUNITY.zarnel;
  // The communities and posts were changed on the server after the launch, so the feed must load
  // again before the carousel can show them.
  await app.page.getByRole("tab", { name: "News Feed" }).click();

  const offer = (title?: string) => carousel(app, "Suggested for you").getByRole("link", { name: title });
  await inside(offer(closed?.cmntTitle), "Follow").click();
  await app.answerAlert("requires approval", "Request to Follow");
  await app.answerAlert("Follow request has been sent");
  await expect(inside(offer(closed?.cmntTitle), "Pending")).toBeVisible();
  await app.screenshot("feed-carousel");

  await inside(offer(open?.cmntTitle), "Follow").click();
  await inside(app.page.getByTestId("community-row"), open?.cmntTitle ?? "").click();
  await app.expectRoute("CommunityHome", { cmntInfo: { cmntId: open?.cmntId } });
});

test("a custom feed narrows the posts, but only once it is saved", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  const runners = app.page.getByRole("checkbox", { name: "Sunrise Runners" });
  // Runs twice, the first time with a save that is refused. check() leaves a ticked box as it is,
  // so the helper works whether or not the earlier choice was kept.
  async function chooseRunners() {
    await app.button("Custom Feed").click();
    await app.field("Search Community").fill("sunrise");
    await runners.check();
    await app.button("Done").click();
  }
  await server.control.failNext("editUserCommunityPostSetting", "Not now.");
  await chooseRunners();
  await app.answerAlert("Not now.");
  await expect(card(app, BENS_PHOTOS)).toBeVisible();

  await chooseRunners();
  await expect(card(app, BENS_PHOTOS)).toBeHidden();
  await expect(card(app, "From the sofa")).toBeVisible();
  // The button reads "News Feed" while a filter is on, and "Custom Feed" again once the chosen
  // community is unticked.
  await app.button("News Feed").click();
  await expect(runners).toBeChecked();
  await app.screenshot("feed-custom");
  await runners.uncheck();
  await app.button("Done").click();
  await expect(card(app, BENS_PHOTOS)).toBeVisible();
  await expect(app.button("Custom Feed")).toBeVisible();
});

test("the title folds the communities away, and the chatbot button moves or opens its room", async ({
  launch,
}) => {
  const app = await launch({ as: DEMO.dewi, os: "ios" });
  const bot = app.button("Chatbot");
  await expect(bot).toBeVisible();
  await app.page.getByRole("heading", { name: "Lakeside Neighbours" }).click();
  await expect(app.page.getByTestId("community-row")).toBeHidden();
  await expect(app.button("Search Community")).toBeVisible();
  await app.screenshot("feed-themed");

  await drag(app, bot, -330, -100);
  // Moved 330 to the left, the button must come to rest at exactly 10 from the edge. The route is
  // still Home afterwards, so the drag was not taken for a press.
  expect((await bot.boundingBox())?.x).toBe(10);
  await app.expectRoute("Home");
  await bot.click();
  await app.expectRoute("GroupTalkChatView", { isChatbot: true });
});

test("a member likes, opens, shares and reports a post, and writes to its author", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const post = card(app, CHLOES_LADDER);
  const likes = server.state.posts.find(({ postId }) => postId === POST.plain)?.likedBy.length ?? 0;
  await inside(post, "Like").click();
  await expect(inside(post, "Unlike")).toContainText(String(likes + 1));
  await server.control.failNext("unLikePostCommunity", "Not now.");
  await inside(post, "Unlike").click();
  // Once the refused request is recorded, the next press waits for "Unlike" to be there, so it
  // also proves that the like was restored after the failure.
  await expect.poll(() => server.control.requests("unLikePostCommunity")).toHaveLength(1);
  await inside(post, "Unlike").click();
  await expect(inside(post, "Like")).toContainText(String(likes));

  await choose(app, CHLOES_LADDER, "Share");
  await expect
    .poll(() => app.evaluate(({ phone }) => phone.shares))
    .toEqual([{ title: "zarnel", message: `${server.origin}/shared?CMTP${postUuid(POST.plain)}` }]);

  await choose(app, CHLOES_LADDER, "Report");
  await app.page.getByRole("dialog").getByRole("textbox").fill("Ladders frighten me");
  await app.button("Send to Admins").click();
  await app.answerAlert("Thank you for your report");
  expect(server.state.reports).toMatchObject([{ id: POST.plain, desc: "Ladders frighten me" }]);

  await post.getByText(CHLOES_LADDER).click();
  await app.expectRoute("PostDetails", { postID: POST.plain, from: "Home" });
  await goBack(app);
  await inside(post, "Chloe Lim").click();
  await app.button("Start Chat").click();
  await expect.poll(async () => JSON.stringify(await app.route())).toMatch(/Chat.*chloe/i);
});

test("a like that is answered while the post is open is there on the way back", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const post = card(app, CHLOES_LADDER);
  const likes = server.state.posts.find(({ postId }) => postId === POST.plain)?.likedBy.length ?? 0;
  await server.control.hold("likePost");
  await inside(post, "Like").click();
  await post.getByText(CHLOES_LADDER).click();
  await app.expectRoute("PostDetails");
  // Listening starts before the release, and without await, because an answer that came before the
  // listener would be missed.
  const answered = app.page.waitForResponse(/likePost/);
  await server.control.release("likePost");
  await answered;
  await goBack(app);
  await expect(inside(post, "Unlike")).toContainText(String(likes + 1));
});

test("an author edits and deletes, and an admin deletes with a reason", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  // Another member wrote this post, so it is deleted as an admin, which takes a reason. The
  // refusal leaves the dialog open for a second try.
  await choose(app, CHLOES_LADDER, "Delete Post");
  await app.button("Delete").click();
  await app.answerAlert("Delete reason cannot be blank");
  await app.page.getByRole("dialog").getByRole("textbox").fill("Posted twice");
  await app.button("Delete").click();
  await expect(card(app, CHLOES_LADDER)).toBeHidden();

  await choose(app, AMIRAS_HARVEST, "Edit Post");
  await app.expectRoute("EditPost", { postInfo: { postId: POST.article } });
  await goBack(app);
  // What is deleted on its community's page has left the feed too.
  await app.open("CommunityHome", { cmntInfo: { cmntId: COMMUNITY.garden } });
  // Leaves an unsent comment on the post, so that the check further down can tell whether deleting
  // the post also drops the draft.
  await card(app, AMIRAS_HARVEST).getByPlaceholder("Write a comment...").fill("Half a comment");
  await choose(app, AMIRAS_HARVEST, "Delete Post");
  await app.answerAlert("Please confirm to delete this post.", "Delete");
  await expect(card(app, AMIRAS_HARVEST)).toBeHidden();
  // True if the callback has run by the time askToCloseAll returns. A draft still kept would make
  // it ask first, leaving the array empty and the result false.
  const closesUnasked = () =>
    app.evaluate(({ askToCloseAll }) => {
      const closed: true[] = [];
      askToCloseAll(() => closed.push(true));
      return closed.length === 1;
    });
  expect(await closesUnasked(), "nothing is left of a comment on what is deleted").toBe(true);
  await goBack(app);
  await expect(card(app, BENS_PHOTOS)).toBeVisible();
  await expect(card(app, AMIRAS_HARVEST)).toBeHidden();
  expect((await server.control.requests("deleteCmntPost")).map(({ body }) => body.remark)).toEqual([
    "Posted twice",
    "",
  ]);
});

test("banners swipe and open their pages, and what was seen is counted", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  const seen = async (path: string, field: string) =>
    (await server.control.requests(path)).map(({ body }) => body[field]);
  const opened = () => app.evaluate(({ phone }) => phone.openedUrls);
  // Banners are counted from zero in these requests, so "0" stands for the one labelled Banner 1.
  await expect.poll(() => seen(IMPRESSION_PATH, "banner")).toEqual(["0"]);
  await expect.poll(() => seen("/plugins/Statistics", "postid")).toEqual([String(POST.photos)]);
  expect(await seen(IMPRESSION_PATH, "token")).not.toContain("");

  await drag(app, app.button("Banner 1").first(), -170, 0);
  await app.button("Banner 2").click();
  // This banner opens outside the app, which stays on Home, while Banner 1 below leads to a screen
  // inside it. The @ in the uid has to be encoded as %40.
  await expect.poll(opened).toEqual([expect.stringContaining("old-coffee-shops?uid=amira%40example.com")]);
  await app.expectRoute("Home");
  await scrollTo(app, 1200);
  await expect(app.button("Banner 2")).not.toBeInViewport();
  // Banner 2 must be reported once although it was scrolled out of view and back: a repeat, such
  // as ["0", "1", "1"], would not match.
  await expect(async () => {
    await scrollTo(app, 0);
    expect(await seen(IMPRESSION_PATH, "banner")).toEqual(["0", "1"]);
  }).toPass();

  await drag(app, app.button("Banner 2"), 170, 0);
  await app.button("Banner 1").first().click();
  await app.expectRoute("WebViewScreen", {
    url: expect.stringContaining("lantern-festival"),
    hideWebviewForward: true,
  });
});
