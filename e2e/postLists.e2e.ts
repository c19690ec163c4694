/*
 * Follows posts through the lists that show them: a community's pending queue, its searchable
 * listing, the tabs of own posts, drafts and favourites, and the lists by status. A post that is
 * approved, rejected, edited or deleted has to leave its list or change in it when the user
 * returns. Screens are mostly opened by route with their parameters, and the helpers look for
 * cards and tabs on the visible screen only.
 */
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { DEMO } from "../devserver/members/demoMembers";
import { POST } from "../devserver/posts/demoPosts";
import { getPost } from "../devserver/posts/posts";
import type { App } from "./support/App";
import { openHome } from "./support/communitySteps";
import { expect, test } from "./support/journey";

const cards = (app: App) => app.page.getByTestId("post-list").filter({ visible: true }).getByRole("article");
const tab = (app: App, name: string) =>
  app.page.getByRole("tab", { name, exact: true }).filter({ visible: true });

/**
 * The entry is looked for in the whole page and not inside the card, so just one card's menu
 * should be open at a time.
 */
async function choose(app: App, text: string, entry: string) {
  await cards(app).filter({ hasText: text }).getByRole("button", { name: "More options" }).click();
  await app.button(entry).click();
}

test("an owner approves one pending post and rejects another, whose author sees why", async ({
  launch,
  server,
}) => {
  // Turns the rejected post into a pending one, so that the queue holds two. Its old remark is
  // cleared, which means the reason the author reads at the end can only be the one typed here.
  Object.assign(getPost(server.state, POST.rejected), { postStatus: "P", remark: "" });
  // What a tap on other posts like these would open.
  for (const id of [POST.pending, POST.rejected])
    getPost(server.state, id).webUrl = `${server.origin}/pages/community-tips`;
  const owner = await launch({ as: DEMO.amira });
  await openHome(owner, COMMUNITY.garden);
  await expect(owner.button("Overview")).toBeVisible();
  // The lists are this community's also before its record has been loaded again.
  await server.control.hold("searchOtherCmnt");
  await owner.button("Overview").click();
  await owner.button(/Pending/).click();
  await expect(cards(owner)).toHaveCount(2);
  await server.control.release("searchOtherCmnt");
  await owner.screenshot("listing");

  await owner.text(/^Is this basil/).click();
  // The tap has to lead to the approval screen, although the post now carries a web address.
  await expect(owner.button("Approve")).toBeVisible();
  await owner.screenshot("pending");
  await owner.button("Approve").click();
  await owner.answerAlert("Post is approved");
  await expect(cards(owner)).toHaveCount(1);

  await owner.text(/^Selling a nearly new/).click();
  await owner.button("Reject").click();
  const dialog = owner.page.getByRole("dialog");
  await dialog.getByRole("button", { name: "Reject", exact: true }).click();
  await owner.answerAlert("Reject reason cannot be blank");
  await dialog.getByRole("textbox").fill("Try the marketplace");
  await server.control.failNextWithStatus("modifyCmntPost", 503);
  const lost = owner.page.waitForResponse((response) => response.status() === 503);
  await dialog.getByRole("button", { name: "Reject", exact: true }).click();
  await lost;
  // A lost answer must not cost the owner the typed reason: it is still in the field, and the next
  // tap sends it again.
  await expect(dialog.getByRole("textbox")).toHaveValue("Try the marketplace");
  await dialog.getByRole("button", { name: "Reject", exact: true }).click();
  await owner.answerAlert("Post is rejected");
  await expect(owner.text("My Post is empty")).toBeVisible();
  // One approval, one rejection answered with 503 and its repeat make three; the tap with a blank
  // reason sent nothing.
  expect(server.journal.requests.filter(({ name }) => name === "modifyCmntPost")).toHaveLength(3);

  // Launched against the same server, so the author's list reflects what the owner has just
  // decided.
  const author = await launch({ as: DEMO.chloe });
  await author.open("PostListing", {
    community: { cmntId: COMMUNITY.garden, role: "Follower" },
    postStatus: "R",
  });
  await author.text(/^Selling a nearly new/).click();
  await expect(author.text("Try the marketplace")).toBeVisible();
  await author.screenshot("rejected");
});

test("a listing is searched by title, and a deleted result leaves it", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("PostListing", {
    community: { cmntId: COMMUNITY.lakeside, role: "Owner" },
    postStatus: "A",
  });
  const search = app.page.getByPlaceholder("Search Post");
  // Typed in capitals while the title reads "Welcome", so the search has to ignore case.
  await search.fill("WELCOME");
  await search.press("Enter");
  // An array fixes the number of cards as well, so this must be the sole result.
  await expect(cards(app)).toHaveText([/Welcome to Lakeside/]);

  await choose(app, "Welcome to Lakeside", "Delete Post");
  await app.answerAlert("Please confirm to delete this post.", "Delete");
  await expect(app.text("My Post is empty")).toBeVisible();
  // Emptying the field is enough to bring the full listing back, with no Enter pressed.
  await search.fill("");
  await expect(cards(app).first()).toBeVisible();
});

test("own posts, drafts and favourites are tabs of one screen, and follow changes", async ({
  launch,
  server,
}) => {
  for (const member of server.state.members) member.favouritePostIds = [POST.plain, POST.article];
  const app = await launch({ as: DEMO.amira });
  // The editor's route is later expected to carry this same data as its cmnt parameter, so the
  // activity screen has to hand it on.
  const cmntInfo = {
    cmntId: COMMUNITY.lakeside,
    cmntTitle: "Lakeside Neighbours",
    role: "Owner",
    allowLike: "Y",
  } as const;
  await app.open("CommunityActivity", { cmntInfo });
  await expect(cards(app).first()).toContainText("The lantern festival is back!");
  await app.screenshot("activity");

  await choose(app, "Welcome to Lakeside", "Edit Post");
  await app.expectRoute("EditPost", { postInfo: { postId: POST.pinned }, cmnt: cmntInfo });
  // The title is changed on the server while the editor is open, and nothing is saved in the app.
  // The card can show it only if the list fetches the post again on return.
  getPost(server.state, POST.pinned).postTitle = "Welcome, everyone";
  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  const welcome = cards(app).filter({ hasText: "Welcome, everyone" });

  // A like made on the details screen shows on the card.
  await app.text("Welcome, everyone").click();
  // Waits for the line of likes, so that the details have loaded before Like is tapped.
  await app.button(/^View \d+ like/).waitFor();
  await app.button("Like").click();
  await expect.poll(() => getPost(server.state, POST.pinned).likedBy).toContain(DEMO.amira);
  await app.button("Back").click();
  await expect(welcome.getByRole("button", { name: "Unlike" })).toBeVisible();

  await tab(app, "Draft Post").click();
  await app.text("Ideas for the new playground").click();
  await app.expectRoute("PostDetails", { postStatus: "V" });
  // toBeHidden passes at once for a button that isn't drawn yet, so the screen settles before the
  // check that a draft offers no comment order.
  await app.settled();
  await expect(app.button("Latest")).toBeHidden();
  await app.button("Back").click();
  await choose(app, "Ideas for the new playground", "Delete Post");
  await app.answerAlert("Please confirm to delete this post.", "Delete");
  await expect(app.text("No list available")).toBeVisible();

  await tab(app, "Favourite").click();
  await expect(app.text(/^Does anyone have a ladder/)).toBeVisible();
  await app.screenshot("activityFavourites");
  await app.button("Back").click();
  await app.expectRoute("Home");

  await app.button("My Post").click();
  await expect(cards(app).first()).toContainText("Our first harvest");
  await app.screenshot("myPosts");
});

test("a post and a draft are edited and deleted from the lists by status", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  for (const [postStatus, postTitle] of [
    ["A", "Our first harvest: 42 kilos"],
    ["V", "Ideas for the new playground"],
  ] as const) {
    await app.open("HomeFavPostList", { title: "Mine", postStatus });
    await choose(app, postTitle, "Edit Post");
    await app.expectRoute("EditPost", { postInfo: { postTitle, postStatus } });
    // Leaves the editor without a change; the list must still be usable, as the same card is
    // deleted next.
    await app.evaluate(({ NavigationService }) => NavigationService.goBack());
    await choose(app, postTitle, "Delete Post");
    await app.answerAlert("Please confirm to delete this post.", "Delete");
    await app.settled();
    await expect(app.text(postTitle)).toBeHidden();
    // The draft was the only one, so its list ends up empty, while other posts remain in the list
    // with status A.
    if (postStatus === "V") await expect(app.text("Mine is empty")).toBeVisible();
    else await expect(cards(app).first()).toBeVisible();
    await app.button("Back").click();
  }
});
