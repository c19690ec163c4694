/*
 * Tries pieces of the interface that several screens share: the community picker, the selection
 * sheet, theme colours, pictures that recover from an outage, the phone field's country list and
 * the alert. The server's data is prepared first, with extra clubs, a missing logo or a picture
 * inside a post, because the app reads it from launch on. After that the tests work through the
 * page, or through `app.evaluate` when a screen or alert is to be raised directly. Several of them
 * leave a view and return, to see what it keeps and what it forgets.
 */
import { getCommunity } from "../devserver/community/communities";
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { downloadUrl } from "../devserver/core/fileRoutes";
import { EVENT } from "../devserver/events/demoEvents";
import { DEMO } from "../devserver/members/demoMembers";
import { scenePicture } from "../devserver/pictures/names";
import { POST } from "../devserver/posts/demoPosts";
import { getPost } from "../devserver/posts/posts";
import type { App } from "./support/App";
import { openSignIn } from "./support/accountSteps";
import { addClubs } from "./support/communitySteps";
import { expect, test } from "./support/journey";

/**
 * Without the exact match, "Club 2" would also find "Club 22".
 */
const link = (app: App, name: string) => app.page.getByRole("link", { name, exact: true });

test("the community picker pages, searches and comes back as it was left", async ({ launch, server }) => {
  addClubs(server, DEMO.amira, 22);
  const app = await launch({ as: DEMO.amira });
  await app.open("ChatLandingCreateGT");
  // This tap folds the group, so its link disappears. The last check of the test expects it still
  // folded after paging, searching and clearing.
  await app.button("Lakeside Neighbours").last().click();
  await expect(link(app, "Lakeside Neighbours")).toHaveCount(0);
  await app.screenshot("picker");

  const last = link(app, "Club 22");
  // Each round scrolls a little and looks briefly, giving further pages time to arrive. A ratio of
  // 1 wants the row wholly in view, so that the click below need not scroll and disturb the
  // position that is checked on return.
  await expect(async () => {
    await app.page.mouse.wheel(0, 500);
    await expect(last).toBeInViewport({ ratio: 1, timeout: 200 });
  }).toPass({ intervals: [20] });
  await last.click();
  await app.button("Choose another community").click();
  await expect(last).toBeInViewport();

  const search = app.field("Search a community to create under...");
  await search.fill("club 7");
  await search.press("Enter");
  await expect(last).toHaveCount(0);
  await link(app, "Club 7").click();
  await app.button("Choose another community").click();
  await expect(link(app, "Club 7")).toBeVisible();
  // "Club 6" would be listed if the search had been dropped on return, so its absence shows that
  // "club 7" still applies.
  await expect(link(app, "Club 6")).toHaveCount(0);

  await app.button("Clear").click();
  await expect(app.button("Lakeside Neighbours").last()).toHaveAttribute("aria-expanded", "false");
});

test("the selection sheet selects hidden rows too, resets, and delivers only on Done", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const row = (name: string) => app.page.getByRole("checkbox", { name, exact: true });
  await app.button("Custom Feed").click();
  await app.field("Search Community").fill("sunrise");
  await app.button("Select All").click();
  await expect(app.button("Clear All")).toBeVisible();
  await app.button("Reset").click();
  await expect(row("Sunrise Runners")).not.toBeChecked();
  await row("Sunrise Runners").click();
  // Leaves by "Close" with one row ticked; that choice must not reach the server.
  await app.button("Close").click();
  await expect(row("Sunrise Runners")).toHaveCount(0);

  await app.button("Custom Feed").click();
  await expect(app.field("Search Community")).toHaveValue("");
  await row("Lakeside Neighbours").click();
  await app.screenshot("selection-sheet");
  // The search hides the row ticked just before, yet "Done" has to deliver it together with the
  // one found.
  await app.field("Search Community").fill("sunrise");
  await row("Sunrise Runners").click();
  await app.button("Done").click();
  // The journal must hold a single request with both communities, which also proves that the
  // earlier "Close" sent nothing.
  await expect
    .poll(() => server.journal.requests.filter(({ name }) => name === "editUserCommunityPostSetting"))
    .toMatchObject([{ body: { communityList: [COMMUNITY.lakeside, COMMUNITY.runners] } }]);
});

test("buttons and the initials of a lost picture take the theme colour", async ({ launch, server }) => {
  getCommunity(server.state, COMMUNITY.lakeside).logo = "lost.png";
  const app = await launch({ as: DEMO.dewi });
  const teal = "rgb(15, 118, 110)";
  await app.page.getByRole("heading", { name: "Lakeside Neighbours" }).waitFor();
  await app.button("Custom Feed").click();
  await expect(app.button("Done")).toHaveCSS("background-color", teal);
  const initials = app.page.getByRole("checkbox", { name: "Lakeside Neighbours" }).getByText("LN");
  // `..` steps up to the parent element, since the coloured background belongs to the box around
  // the initials and not to the text.
  await expect(initials.locator("..")).toHaveCSS("background-color", teal);
});

test("pictures that an outage has kept away come with the network", async ({ launch, server }) => {
  const post = getPost(server.state, POST.photos);
  const inText = downloadUrl(server.origin, scenePicture("coffee"));
  Object.assign(post, { postDesc: `${post.postDesc}<img src="${inText}">` });
  const app = await launch({ as: DEMO.amira });
  await app.page.route(/FileUploadServlet/, (route) => route.abort());
  // The block was set up after launch, when some pictures may already have loaded, so the app is
  // started again under it.
  await app.reload();
  const drawn = () =>
    app.page.evaluate(() => {
      // Counts pictures from the file server that have real pixels and are visible. Placeholders
      // from other sources drop out, and so do images that are hidden.
      const pictures = [...document.images].filter((image) => image.src.includes("FileUploadServlet"));
      return pictures.filter((image) => image.naturalWidth > 0 && image.checkVisibility()).length;
    });

  // The author's, the gallery's and that in the text; an event's; an item's; a community's logo and cover.
  const screens = [
    [3, "PostDetails", { postID: POST.photos }],
    [1, "EventDetails", { eventId: EVENT.funRun }],
    [1, "MarketPlaceItemDetails", { itemId: 1 }],
    [2, "CommunityHome", { cmntInfo: { cmntId: COMMUNITY.lakeside } }],
  ] as const;
  for (const [, route, params] of screens) {
    // The function runs inside the page and cannot see this file's variables, so the route and its
    // parameters are handed over as an argument.
    await app.evaluate(
      ({ NavigationService }, [name, value]) => NavigationService.push(name, value as never),
      [route, params] as const,
    );
    // Without this wait the count of zero would prove little, as the pictures might simply not
    // have been asked for yet.
    await app.settled();
    expect(await drawn(), route).toBe(0);
  }
  await app.setNetwork("offline");
  // The block is lifted while the phone is offline. Were the network to return first, the renewed
  // attempts would be aborted again.
  await app.page.unroute(/FileUploadServlet/);
  await app.setNetwork("wifi");
  // The screens lie on one another, so they are checked from the top down, each popped to uncover
  // the one before. The count is a minimum, since a screen may show further pictures.
  for (const [count, route] of screens.toReversed()) {
    await app.expectRoute(route);
    await expect.poll(drawn, route).toBeGreaterThanOrEqual(count);
    await app.evaluate(({ NavigationService }) => NavigationService.pop());
  }
});

test("a phone field changes its country and keeps its number", async ({ launch }) => {
  // Launched without a member, because the phone field belongs to signing up.
  const app = await launch();
  await openSignIn(app);
  await app.open("NewSignUp");
  const number = app.field(/phone|mobile/i);
  await number.fill("81234567");
  await app.button("+60").click();
  // The list must open at the country now chosen, without any scrolling by the test.
  await expect(app.button("Malaysia +60")).toBeInViewport();
  await app.screenshot("country-picker");
  const search = app.field("Enter country / region name");
  await search.fill("france");
  await expect(app.button(/^France/)).toHaveCount(0);
  await search.fill("indon");
  await app.button("Indonesia +62").click();
  await expect(app.button("+62")).toBeVisible();
  await expect(number).toHaveValue("81234567");
});

test("an alert longer than the screen keeps its button within reach", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  // 300 times 15 characters makes 4,500, far more than a phone screen can show at once.
  await app.evaluate(({ alerts }) => alerts.showAlert("A long answer. ".repeat(300)));
  await expect(app.button("OK")).toBeInViewport({ ratio: 1 });
  await app.screenshot("long-alert");
});
