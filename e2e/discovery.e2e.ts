/*
 * Covers how a member finds, follows, pins, mutes and leaves communities, each test on its own
 * launch of the app. The helpers find a community by its row, a link that carries its title, and
 * its buttons within that row, so that equal buttons of other rows do not get in the way. Screens
 * are checked by what they show, and the bodies of the recorded requests tell whether the app
 * asked for the right thing and not too often. Some tests prepare or disturb the server's answers
 * before the step that depends on them.
 */
import { setIsManualCloseCustomiseInterest } from "@/store/actions/switches";
import { CATEGORY, COMMUNITY } from "../devserver/community/demoCommunities";
import { DEMO } from "../devserver/members/demoMembers";
import type { DevServer } from "../devserver/startDevServer";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

const REQUEST_SENT = "Follow request has been sent. Please wait for approval.";

/**
 * Screens further down the stack may still be in the page, so rows are limited to those that can
 * be seen.
 */
const rows = (app: App) => app.page.getByRole("link").filter({ visible: true });
/**
 * Without `exact` a name would also match as part of a longer one, and regardless of case.
 */
const row = (app: App, name: string) =>
  app.page.getByRole("link", { name, exact: true }).filter({ visible: true });
const rowButton = (app: App, title: string, name: string) => row(app, title).getByRole("button", { name });
/**
 * Callers rely on the order of arrival: the first is the screen's own request, the last the latest
 * one.
 */
const bodies = async (server: DevServer, name: string) =>
  (await server.control.requests(name)).map(({ body }) => body);

async function search(app: App, text: string, field = "Search") {
  await app.field(field).fill(text);
  await app.field(field).press("Enter");
}

async function scrollTo(app: App, title: string) {
  await app.page.mouse.move(180, 500);
  // Rows further down may not be loaded yet, so scrolling and looking alternate: 500 pixels, a
  // look of at most 200 ms, a pause of 50 ms, and again. The wheel acts on what lies under the
  // pointer, which is why the mouse is moved over the list first. It goes down only, and at least
  // once.
  await expect(async () => {
    await app.page.mouse.wheel(0, 500);
    await expect(row(app, title)).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [50] });
}

test("discovery opens from the feed, ends a failed refresh, and shows its lists without a server", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  // Used with the server at hand and again without it, so both must show the same lists.
  const expectLists = async () => {
    const section = (name: string) =>
      app.page.getByRole("region", { name, exact: true }).filter({ visible: true });
    await expect(section("My Community").getByRole("button", { name: "Kopi Trail" })).toBeVisible();
    await expect(section("Suggested for you").getByRole("link").first()).toBeVisible();
    await expect(section("Discover").getByRole("button", { name: "Sports" })).toBeAttached();
  };
  await app.button("Search Community").first().click();
  await expectLists();
  await app.screenshot("discovery");

  // Holding this answer keeps the refresh running long enough for its indicator to be seen. The
  // other two calls fail, and the indicator must still go away once the held answer is released.
  await server.control.hold("getLandingInfo");
  for (const name of ["listSuggestedCommunity", "listCommunityCategory"])
    await server.control.failNextWithStatus(name, 500);
  // Pulls the list down by hand. The eight steps make it a drag with movement in between instead
  // of one jump.
  await app.page.mouse.move(200, 90);
  await app.page.mouse.down();
  await app.page.mouse.move(200, 400, { steps: 8 });
  await app.page.mouse.up();
  await expect(app.page.getByTestId("refresh-indicator")).toBeVisible();
  await server.control.release("getLandingInfo");
  await expect(app.page.getByTestId("refresh-indicator")).toHaveCount(0);

  // What has not been written to storage is lost with the reload. The pattern asks for a category
  // right behind the list's name, with only quotes, brackets and the like between them, so an
  // empty list does not count as saved.
  await expect
    .poll(() =>
      app.page.evaluate(() => /topCategories\W+categoryId/.test(Object.values(localStorage).join())),
    )
    .toBe(true);
  await server.control.setReachable(false);
  await app.reload();
  await app.button("Search Community").first().click();
  await expectLists();
});

test("the tutorial opens once, and only after the interests card was closed", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  const tutorial = app.page.getByRole("dialog", { name: "Tutorial" });
  async function leaveAndReturn() {
    await app.button("My Communities Preferences").click();
    await expect(app.button("Pinned Community")).toBeVisible();
    await app.screenshot("discovery-preferences");
    await app.button("Back").click();
  }
  await app.open("DiscoveryCommunity");
  await expect(app.button("All Communities")).toBeVisible();
  // The tutorial could still come late, so its absence counts only after the app has settled.
  await app.settled();
  await expect(tutorial).toHaveCount(0);

  // The action is built in the test and handed over as plain data. `void` drops what `dispatch`
  // returns, which then need not travel back.
  await app.evaluate(
    ({ store }, action) => void store.dispatch(action),
    setIsManualCloseCustomiseInterest(true),
  );
  // The first return after the card was closed opens the tutorial. The second one, after the
  // tutorial was closed, must not.
  await leaveAndReturn();
  await tutorial.getByRole("button", { name: "Close" }).click();
  await leaveAndReturn();
  await app.settled();
  await app.button("All Communities").click();
  await expect(row(app, "zarnel")).toBeVisible();
  await expect(tutorial).toHaveCount(0);
});

test("a member follows a public community and, once approved, a private one", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("DiscoveryCommunity");
  await rowButton(app, "Hillview Residents", "Follow").click();
  await expect(row(app, "Hillview Residents")).toHaveCount(0);

  await app.button("See All: Suggested for you").click();
  await expect(row(app, "Home Bakers")).toBeVisible();
  await app.screenshot("discovery-suggested");
  // Written in capitals, so the search has to ignore case to find "Night Market Traders".
  await search(app, "MARKET");
  await expect(rows(app)).toHaveCount(1);
  await rowButton(app, "Night Market Traders", "Follow").click();
  // Two alerts follow each other: one that asks before the request is sent, and one that confirms
  // it.
  await app.answerAlert("requires approval", "Request to Follow");
  await app.answerAlert(REQUEST_SENT);
  await app.button("Clear").click();
  await scrollTo(app, "Night Market Traders");
  await expect(rowButton(app, "Night Market Traders", "Pending")).toBeVisible();

  // The approval is sent by a second app, signed in as another member, as a bare request without
  // going through its screens.
  const owner = await launch({ as: DEMO.farid });
  await owner.evaluate(({ requestUnderOverlay }, body) => requestUnderOverlay("updateMemberStatus", body), {
    cmntId: COMMUNITY.notRequested,
    email: DEMO.amira,
    memberStatus: "A" as const,
    remark: "",
  });
  // One request for Hillview Residents and one for Night Market Traders. The approval must not
  // have made the member's app ask again.
  expect(await bodies(server, "followOtherpplCommunity")).toHaveLength(2);
  await app.button("Back").click();
  await app.button("See All: My Community").click();
  await expect(row(app, "Sunrise Runners")).toBeVisible();
  await app.screenshot("discovery-mine");
  // Since `scrollTo` only goes down, the order of these two calls has to follow the order of the
  // list.
  await scrollTo(app, "Night Market Traders");
  await scrollTo(app, "Hillview Residents");
});

test("a category and the featured list load each page once", async ({ launch, server }) => {
  // Makes the category long enough for a third page: 24 communities in pages of ten start at 0, 10
  // and 20.
  for (const community of server.state.communities.slice(0, 24)) community.categoryIds = [CATEGORY.sports];
  const app = await launch({ as: DEMO.amira });
  // Scrolls until three things hold in the same round: exactly these pages were asked for, no
  // spinner is left, and the last row is in view. A page asked for twice would make the list of
  // offsets too long for good, so further scrolling could not hide it.
  async function expectPagedOnce(operation: string, offsets: number[]) {
    await app.page.mouse.move(180, 500);
    await expect(async () => {
      await app.page.mouse.wheel(0, 2000);
      const asked = (await bodies(server, operation)).flatMap(({ startIdx }) => startIdx ?? []);
      expect(asked).toEqual(offsets);
      await expect(app.page.getByRole("progressbar").filter({ visible: true })).toHaveCount(0, {
        timeout: 200,
      });
      await expect(rows(app).last()).toBeInViewport({ timeout: 200 });
    }).toPass({ intervals: [100] });
    const titles = await rows(app).evaluateAll((links) => links.map((link) => link.ariaLabel));
    // A community that came with two pages would make the set smaller than the list.
    expect(new Set(titles).size).toBe(titles.length);
  }

  await app.open("DiscoverCategoryListing");
  await expect(app.button("Business")).toBeVisible();
  await app.screenshot("discovery-categories");
  await app.button("Sports").click();
  await expect(row(app, "zarnel")).toBeVisible();
  await app.screenshot("discovery-category");
  await expectPagedOnce("search", [0, 10, 20]);
  await rowButton(app, "Home Bakers", "Follow").click();
  await app.answerAlert("You are following Home Bakers");
  await expect(rowButton(app, "Home Bakers", "Follow")).toHaveCount(0);
  // Following changes the row in place. A fourth search would mean that the list had been loaded
  // again.
  expect(await bodies(server, "search")).toHaveLength(3);

  await app.open("TrendingCmntListing");
  await expect(app.text("Communities you might like")).toBeVisible();
  await expect(row(app, "Vinyl Corner")).toBeVisible();
  await app.screenshot("discovery-featured");
  await expectPagedOnce("listSuggestedCommunity", [0, 10]);
});

test("all communities are filtered and searched, and lead to the create form", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("DiscoverAllCommunity");
  await expect(row(app, "Seed Swap")).toBeVisible();
  await app.screenshot("discovery-all");
  // Without a filter the field must be missing altogether, not sent as an empty list.
  expect((await bodies(server, "search"))[0]).not.toHaveProperty("categoryIds");

  await app.button("Filter By: All Category").click();
  await app.button("Food").click();
  await expect(rows(app)).toHaveCount(3);
  await search(app, "bakers");
  await expect(rows(app)).toHaveText([/Home Bakers/]);
  // The latest search has to carry both the keyword and the category, so typing must not drop the
  // filter.
  expect((await bodies(server, "search")).at(-1)).toMatchObject({
    keyword: "bakers",
    categoryIds: [CATEGORY.food],
  });
  // Clearing takes away the keyword alone: the three communities of the category come back, not
  // the whole list.
  await app.button("Clear").click();
  await expect(rows(app)).toHaveCount(3);

  await app.button("Create Community").click();
  await app.expectRoute("CreateCommunity", { getType: "create" });
});

test("pins are dragged into order, survive a refused save, and lead the feed's list", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const pinned = app.page.getByRole("listitem").filter({ visible: true });
  await app.open("CommunitiesPreferences");
  await app.button("Pinned Community").click();
  await app.button("Pin: Seed Swap").click();
  await app.button("Pin: Sunrise Runners").click();

  await pinned.last().hover();
  await app.page.mouse.down();
  // The raised row is the sign that it has been picked up. The drag begins only then.
  await expect(pinned.last()).toHaveCSS("z-index", "1");
  await app.page.mouse.move(180, 150, { steps: 8 });
  await app.page.mouse.up();
  await expect(pinned).toHaveText([/Sunrise Runners/, /Seed Swap/]);
  await app.screenshot("discovery-pins");

  // Refuses the first save only. The order is then still unsaved, so going back asks about it, and
  // choosing "Save" there sends it a second time with success.
  await server.control.failNext("editUserCommunityPostSetting", "Not now.");
  await app.button("SAVE").click();
  await app.answerAlert("Not now.");
  await app.button("Back").click();
  await app.answerAlert("discard the changes", "Save");
  await app.expectRoute("CommunitiesPreferences");
  // Ids may be held as text or as numbers, so they are converted before the comparison. Only the
  // first two places matter, where the pins belong.
  const feedOrder = () =>
    app.evaluate(({ store }) =>
      store
        .getState()
        .landingReducer.followedList.slice(0, 2)
        .map(({ cmntId }) => Number(cmntId)),
    );
  await expect.poll(feedOrder).toEqual([COMMUNITY.runners, COMMUNITY.seedSwap]);

  // Opened afresh, the screen must show the saved order and not what was left over from the
  // dragging.
  await app.button("Pinned Community").click();
  await expect(pinned).toHaveText([/Sunrise Runners/, /Seed Swap/]);
  await app.button("Unpin: Sunrise Runners").click();
  await expect(pinned).toHaveText([/Seed Swap/]);
});

test("one community's notifications are switched off", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  const bell = app.page.getByRole("switch", { name: "Seed Swap" });
  await app.open("CommunitiesPreferences");
  await app.button("Community Notifications").click();
  await bell.click();
  await app.screenshot("discovery-notifications");
  await app.button("SAVE").click();
  await app.expectRoute("CommunitiesPreferences");
  // The switch below tells whose it is. An id goes back as it came.
  expect(await bodies(server, "editUserCommunityNotificationSetting")).toMatchObject([
    { editList: [{ isEnabled: false }] },
  ]);

  await app.button("Community Notifications").click();
  // The list is narrowed to one community first, which also shows that the switch kept its saved
  // state.
  await search(app, "seed");
  await expect(bell).not.toBeChecked();
  await app.button("Select All: Followed Communities").click();
  await expect(bell).toBeChecked();
});

test("an unfollowed and a deleted community leave the search result", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("DiscoverManageCommunity");
  await expect(row(app, "zarnel")).toBeVisible();
  await expect(rowButton(app, "zarnel", "Unfollow")).toHaveCount(0);
  await app.screenshot("discovery-manage");

  await search(app, "lakeside p");
  await rowButton(app, "Lakeside Pets", "Unfollow").click();
  // The search matched both Lakeside Pets and Lakeside Parents. A list of one pattern also fixes
  // the number of rows, so the unfollowed community must be gone.
  await expect(rows(app)).toHaveText([/Lakeside Parents/]);
  await rowButton(app, "Lakeside Parents", "Delete").click();
  await app.answerAlert("Are you sure?", "Yes");
  await app.answerAlert("Lakeside Parents has been deleted successfully.");
  await expect(rows(app)).toHaveCount(0);
});

test("the community search lists, searches and follows", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("SearchCommunityListing");
  await expect(row(app, "Seed Swap")).toBeVisible();
  await app.screenshot("discovery-search");
  // The field has another label on this screen, hence the third argument.
  await search(app, "nothing like it", "Search Community");
  await expect(app.text("No result found")).toBeVisible();
  await search(app, "photo", "Search Community");
  await rowButton(app, "Golden Hour Photo Walks", "Follow").click();
  await app.answerAlert("You are following Golden Hour Photo Walks");
  await expect(rows(app).getByRole("img", { name: "Following" })).toBeVisible();
  await expect(app.button("Follow")).toHaveCount(0);
});
