/*
 * Drives the app through whole community journeys against a dev server whose state the tests can
 * reach directly. A test seeds or reads that state, launches the app as a demo member, works
 * through buttons, fields and alerts, and then checks the screen, the route, the recorded requests
 * or the stored records. Seeding comes before launch, so the first screens already load the
 * prepared data. Server effects that a click sets off in the background are polled, because the
 * click returns before they land.
 */
import { getCommunity, membershipsOf, roleOf } from "../devserver/community/communities";
import { CATEGORY, COMMUNITY, communityUuid } from "../devserver/community/demoCommunities";
import { findMember } from "../devserver/core/members";
import { ago, HOUR } from "../devserver/core/time";
import { IMPRESSION_PATH } from "../devserver/landing/banners";
import { DEMO } from "../devserver/members/demoMembers";
import { POST } from "../devserver/posts/demoPosts";
import { getPost } from "../devserver/posts/posts";
import type { DevServer } from "../devserver/startDevServer";
import { choose, openHome, pickLogo, scrollUntil } from "./support/communitySteps";
import { expect, test } from "./support/journey";

/**
 * Serves both as the parameter for opening screens directly and as the expected parameter after a
 * tap, so id and title must match the demo community exactly.
 */
const LAKESIDE = { cmntId: COMMUNITY.lakeside, cmntTitle: "Lakeside Neighbours" };

const nameOf = ({ state }: DevServer, email: string) => findMember(state, email)?.name ?? "";

test("a member joins a public community, reads three pages of it and leaves again", async ({
  launch,
  server,
}) => {
  const { state } = server;
  const cmntId = COMMUNITY.photoWalks;
  const model = getPost(state, POST.plain);
  // Replaces every post with 25 that grow older by an hour each. Index 0 gives id 500, "Walk
  // number 1", dated now; index 24 gives id 524, "Walk number 25", a day old. Number 25 is
  // therefore the last to be reached when the newest come first.
  state.posts = Array.from({ length: 25 }, (_, index) => ({
    ...model,
    cmntId,
    postId: 500 + index,
    postDesc: `Walk number ${index + 1}`,
    createDt: ago(index * HOUR),
  }));
  // Only banners already tied to a community are moved here; those without a cmntId keep their
  // place.
  for (const banner of state.banners) if (banner.cmntId) banner.cmntId = cmntId;
  // Counted before Amira's memberships are trimmed. The label expected before joining equals this
  // number only while she has no entry in this community.
  const members = membershipsOf(state, cmntId).length;
  state.memberships = state.memberships.filter((entry) => entry.email !== DEMO.amira || entry.cmntId === 1);

  const app = await launch({ as: DEMO.amira });
  await openHome(app, cmntId);
  await expect(app.button(`${members} members`)).toBeVisible();
  // This check does not retry, so it has to follow the wait for the member count. A second fetch
  // of the same data would make it fail.
  expect(await server.control.requests("searchOtherCmnt")).toHaveLength(1);
  await app.screenshot("community-join");
  await app.button("Join Community").click();
  await expect(app.button(`${members + 1} members`)).toBeVisible();
  await app.button("Back").click();
  // A locator is looked up afresh at each use, so the same constant finds the card now and proves
  // its absence after leaving.
  const feedCard = app.page.getByTestId("home-feed").getByRole("article").first();
  await feedCard.getByRole("button", { name: "Golden Hour Photo Walks" }).click();

  const feed = app.page.getByTestId("community-feed");
  await feed.getByRole("article").first().getByRole("button", { name: /^Like/ }).click();
  // The first article is the newest post, id 500.
  await expect.poll(() => getPost(state, 500).likedBy).toContain(DEMO.amira);
  const impressions = async () => (await server.control.requests(IMPRESSION_PATH)).length;
  // The baseline is taken before the banner is scrolled into view. One more request is expected
  // for the sighting and another for the return from background to active, and each is awaited
  // before the next step so that the two cannot blur together.
  const before = await impressions();
  await feed
    .getByRole("button", { name: "Banner 1" })
    .first()
    .evaluate((banner) => banner.scrollIntoView());
  await expect.poll(impressions).toBe(before + 1);
  await app.setAppState("background");
  await app.setAppState("active");
  await expect.poll(impressions).toBe(before + 2);
  await scrollUntil(feed, feed.getByText("Walk number 25"));
  await feed.getByText("Walk number 25").click();
  // 524 is 500 + 24, the id given to "Walk number 25".
  await app.expectRoute("PostDetails", { postID: 524, from: "CommunityHome" });
  await app.button("Back").click();

  await choose(app, "Community menu", "Unfollow Community");
  await expect(app.button("Join Community")).toBeVisible();
  await expect(app.button(`${members} members`)).toBeVisible();
  await app.button("Back").click();
  await app.expectRoute("Home");
  // All seeded posts belong to the community just left, so the home feed has no article to show.
  await expect(feedCard).toHaveCount(0);
});

test("the owner approves one request and rejects another, which can be sent again", async ({
  launch,
  server,
}) => {
  const cmntId = COMMUNITY.notRequested;
  // Gives the owner a second request beside the one Amira sends below, so that approving hers
  // still leaves the list with an entry.
  server.state.joinRequests.push({ cmntId, email: DEMO.ben, status: "P", createDt: ago(HOUR) });
  const amira = await launch({ as: DEMO.amira });
  await openHome(amira, cmntId);
  await amira.button("Join Community").click();
  await amira.answerAlert("requires approval to follow", "Request to Follow");
  await amira.answerAlert("Follow request has been sent.");
  // A request is not yet a membership, so the join button stays.
  await expect(amira.button("Join Community")).toBeVisible();
  await amira.button("Back").click();

  const owner = await launch({ as: DEMO.farid });
  await openHome(owner, cmntId);
  await owner.button("Community Follow Request").click();
  // Every request has its own Approve and Reject, so the button is sought inside the group
  // labelled with the member's name.
  const verdict = (email: string, name: string) =>
    owner.page.getByRole("group", { name: nameOf(server, email) }).getByRole("button", { name });
  await expect(verdict(DEMO.ben, "Reject")).toBeVisible();
  await owner.screenshot("community-requests");
  await verdict(DEMO.amira, "Approve").click();
  await expect(verdict(DEMO.amira, "Approve")).toHaveCount(0);
  // Ben's is the last request left; answering it empties the list, which raises the alert and
  // leads back to the community.
  await verdict(DEMO.ben, "Reject").click();
  await owner.answerAlert("Request list is currently empty.");
  await owner.expectRoute("CommunityHome");

  await openHome(amira, cmntId);
  await expect(amira.text(/^Pitch numbers/)).toBeVisible();

  const ben = await launch({ as: DEMO.ben });
  await openHome(ben, cmntId);
  // The rejection is remembered: the same button now offers to resend instead of asking for a
  // first request.
  await ben.button("Join Community").click();
  await ben.answerAlert("has been rejected", "Resend Follow Request");
  await ben.answerAlert("Follow request has been sent.");
});

test("an owner changes the logo, shares, climbs the path and deletes a community", async ({
  launch,
  server,
}) => {
  // The polls below re-read the logo from this object, so they depend on the server changing this
  // same record in place.
  const garden = getCommunity(server.state, COMMUNITY.garden);
  const oldLogo = garden.logo;
  const app = await launch({ as: DEMO.amira });
  await openHome(app, garden.cmntId);
  await choose(app, "Community logo", "Change Profile Picture");
  await pickLogo(app, server);
  await expect.poll(() => garden.logo).not.toBe(oldLogo);
  expect(await server.files.read(garden.logo)).toBeDefined();

  await choose(app, "Community logo", "Change Profile Picture");
  await app.button("Delete Photo...").click();
  // Without a picture the button falls back to text starting with the initials of Community
  // Garden.
  await expect(app.button("Community logo")).toHaveText(/^CG/);
  await expect.poll(() => garden.logo).toBe("");
  await app.screenshot("community-garden");

  await app.button("Lakeside Neighbours").click();
  await app.expectRoute("CommunityHome", { cmntInfo: LAKESIDE });
  await expect(app.button("Chatbot")).toBeVisible();
  await app.screenshot("community-home");
  await app.button("Back").click();

  await choose(app, "Community menu", "Delete Community");
  await app.answerAlert("Are you sure?", "Yes");
  await app.answerAlert("Community Garden has been deleted successfully.");
  await app.expectRoute("Home");
  // Seed Swap lies beneath the deleted garden, so this checks that deletion reaches the
  // sub-communities too.
  expect(server.state.communities.map(({ cmntId }) => cmntId)).not.toContain(COMMUNITY.seedSwap);

  await openHome(app, COMMUNITY.lakeside);
  await app.button("Chatbot").click();
  await app.expectRoute("GroupTalkChatView", { isChatbot: true });
  await app.button("Back").click();
  await app.button("Share Community").click();
  // The question mark is escaped twice, once for the template string and once for the pattern,
  // where it would otherwise make the preceding letter optional.
  await expect(app.text(new RegExp(`/shared\\?CMTY${communityUuid(COMMUNITY.lakeside)}`))).toBeVisible();
});

test("the tree expands, is searched and followed from, in Indonesian too", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.farid, language: "id" });
  await app.open("SubCommunity", { community: LAKESIDE });
  // The pattern fixes only the end of the label, so the translated word before the name does not
  // matter. Playwright refuses to click when several elements match, hence first().
  await app
    .button(/ Community Garden$/)
    .first()
    .click();
  await expect(app.button("Seed Swap")).toBeVisible();
  await app.screenshot("community-tree");

  // Capitals still find "Seed Swap", so the search ignores case.
  await app.field(/Lakeside Neighbours$/).fill("SEED");
  await expect(app.button("Lakeside Pets")).toHaveCount(0);
  await app.button(/ Seed Swap$/).click();
  await app.button("Ikuti").last().click();
  await app.answerAlert("Seed Swap", "Oke");
  expect(roleOf(server.state, COMMUNITY.seedSwap, DEMO.farid)).toBe("Follower");
  await expect(app.button(/ Seed Swap$/)).toHaveCount(0);
});

test("a sub-community is created under a nested parent, and a refusal keeps the form", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await openHome(app, COMMUNITY.lakeside);
  await app.button("Sub community").click();
  await app.expectRoute("SubCommunity");
  await app.button("Create Sub Community").click();
  await app.expectRoute("CreateSubCommunity");
  await app.button("Expand Community Garden").click();
  await app.button("Seed Swap").click();
  await app.screenshot("community-parent");
  await app.button("Create").click();
  await expect(app.text("Community Garden/Seed Swap")).toBeVisible();

  await app.field("Name your community*").fill("Compost Crew");
  await app.field("Write a description about your sub community").fill("We turn it.");
  await app.screenshot("community-form");
  await app.button("Add a Photo").click();
  await pickLogo(app, server);
  await app.button("Select Categories").click();
  await app.text("Outdoors").click();
  await app.text("Food").click();
  await app.button("Done").click();
  // Outdoors was picked first, yet Food is listed first: the order does not follow the clicks. The
  // stored categoryIds are expected in this order as well.
  await expect(app.button("Categories: Food , Outdoors")).toBeVisible();
  await app.page.getByRole("switch", { name: "Allow Follower to Post" }).click();
  await app.screenshot("community-switches");

  await app.button("Create").click();
  await app.answerAlert("Please fill in all the information");
  // A photo is already chosen, but the missing tags must stop the form before anything is
  // uploaded.
  expect(await server.control.requests("upload")).toEqual([]);
  await app.field("Search tags").fill("compost");
  await app.button("Create").click();
  await app.answerAlert("already at the deepest level");

  await app.button("Choose another parent").click();
  await app.button("Community Garden").click();
  // This Create confirms the new parent and returns to the form with its entries kept; the next
  // one submits it.
  await app.button("Create").click();
  await expect(app.field("Name your community*")).toHaveValue("Compost Crew");
  await app.button("Create").click();
  await app.answerAlert("Compost Crew is created successfully.");
  await app.button("Expand Community Garden").click();
  await expect(app.button("Compost Crew").locator("img")).toBeVisible();
  expect(server.state.communities.at(-1)).toMatchObject({
    parentCmntId: COMMUNITY.garden,
    categoryIds: [CATEGORY.food, CATEGORY.outdoors],
    anyoneCanPost: "N",
    postApproval: "N",
  });
});

test("the owner pages, searches and manages the members, and hands the community over", async ({
  launch,
  server,
}) => {
  // The count expected at the end is this length minus one, so the list must keep its starting
  // length while Chloe is removed.
  const all = membershipsOf(server.state, COMMUNITY.lakeside);
  const [chloe, dewi] = [nameOf(server, DEMO.chloe), nameOf(server, DEMO.dewi)];
  const app = await launch({ as: DEMO.amira });
  await openHome(app, COMMUNITY.lakeside);
  await app.button(`${all.length} members`).click();
  // An image that is broken or not yet loaded has a natural width of 0, so this waits for a
  // picture that really loaded.
  await expect(app.button(chloe).locator("img")).not.toHaveJSProperty("naturalWidth", 0);
  await app.screenshot("community-members");
  await scrollUntil(
    app.page.getByTestId("community-members"),
    app.button(nameOf(server, all.at(-1)?.email ?? "")),
  );

  await app.field("Search Followers").fill(chloe);
  await choose(app, chloe, "Assign Admin");
  await expect(app.button(chloe)).toContainText("Admin");
  await choose(app, chloe, "Revoke Admin");
  await expect(app.button(chloe)).toContainText("Follower");

  await choose(app, chloe, "Remove Follower");
  await app.button("Delete").click();
  await app.answerAlert("Remove reason cannot be blank");
  await app.field("Reason delete").fill("Moved away");
  // Set up after the blank-reason attempt, so that the failure falls on the deletion that carries
  // a reason. The third click then succeeds without the reason being typed again.
  await server.control.failNext("updateMemberStatus", "Not today.");
  await app.button("Delete").click();
  await app.answerAlert("Not today.");
  await app.button("Delete").click();
  await expect(app.button(chloe)).toHaveCount(0);

  // The search for Chloe would keep Dewi off the list.
  await app.field("Search Followers").fill("");
  await choose(app, dewi, "Assign Owner");
  await app.answerAlert("will be revoked", "Confirm");
  await expect(app.button(dewi)).toContainText("Owner");
  await app.button("Back").click();
  await expect(app.button(`${all.length - 1} members`)).toBeVisible();
  await app.button("Community menu").click();
  // Waiting for this entry first shows that the menu is open; otherwise the absence of the delete
  // entry could pass too early.
  await expect(app.button("Unfollow Community")).toBeVisible();
  await expect(app.button("Delete Community")).toHaveCount(0);
});

test("the community's tabs switch, and its notifications page to the end and open a post", async ({
  launch,
  server,
}) => {
  // The filter makes a new array but holds the server's own notification objects, so the changes
  // below reach the server state.
  const mine = server.state.notifications.filter(
    ({ email, cmntId }) => email === DEMO.amira && cmntId === COMMUNITY.lakeside,
  );
  // Object.assign returns its target, so this is the stored record itself and its read flag can be
  // polled at the end. An age of 9999 hours pushes it to the end of the list, and its postId stays
  // as it was.
  const oldest = Object.assign(mine.at(-1) ?? {}, {
    message: "The oldest news.",
    createDt: ago(9999 * HOUR),
    read: "0",
  });
  const app = await launch({ as: DEMO.amira });
  await app.open("Community", { cmnt: LAKESIDE });
  await expect(app.button("Community menu")).toBeVisible();
  const tab = (name: string) => app.page.getByRole("tab", { name, exact: true }).filter({ visible: true });
  await tab("Sub community").click();
  await expect(app.button("Lakeside Pets")).toBeVisible();
  await expect(app.button("Create Sub Community")).toHaveCount(0);

  await tab("Notifications").click();
  const list = app.page.getByTestId("community-notifications");
  await expect(list.getByText(/shared a new post/).first()).toBeVisible();
  await app.screenshot("community-notifications");
  // Each scroll reaches only the bottom of what is loaded so far, so scroll and check are repeated
  // together every 50 ms until the later page has been requested.
  await expect(async () => {
    await list.evaluate((element) => element.scrollTo(0, element.scrollHeight));
    expect(await server.control.requests("getMyNotification")).toContainEqual(
      expect.objectContaining({ body: expect.objectContaining({ startIdx: 3 }) }),
    );
  }).toPass({ intervals: [50] });
  // The click below waits for loading to finish, so that the last page is in place.
  await expect(list.getByRole("progressbar", { name: "Loading" })).toHaveCount(0);

  await app.text("The oldest news.").click();
  await app.expectRoute("PostDetails", { postID: mine.at(-1)?.postId, from: "CommunityNotification" });
  await expect.poll(() => oldest.read).toBe("1");
});
