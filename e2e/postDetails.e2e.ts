/*
 * Exercises a post's own screen: opening, liking, commenting, moderating, editing, and arriving
 * there from pushes and share links. The tests act through the app as Amira and compare the screen
 * with the server's state or its journal of requests, which they also read and change directly. A
 * planted failure is used up by the next matching request, so the same action succeeds when
 * repeated. Screens stack on one another, and several tests depend on going back to a post that
 * stayed open below.
 */
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { found } from "../devserver/core/Refusal";
import { DEMO } from "../devserver/members/demoMembers";
import { POST, postUuid } from "../devserver/posts/demoPosts";
import { getPost } from "../devserver/posts/posts";
import type { App } from "./support/App";
import { chooseOnComment, comments, scrollUntilComments, thread } from "./support/commentSteps";
import { demoPicture } from "./support/demoPicture";
import { expect, test } from "./support/journey";

const composer = (app: App) => app.field("Write a comment...");

test("an article opens from the feed, is liked and bookmarked, and turns up under Favourite", async ({
  launch,
  server,
}) => {
  const likes = getPost(server.state, POST.article).likedBy.length;
  const app = await launch({ as: DEMO.amira });
  await app.text("Our first harvest: 42 kilos").click();
  await app.expectRoute("PostDetails", { postID: POST.article });
  await expect(app.text(/^The long beans did best/)).toBeVisible();
  await expect(app.text("24 comments")).toBeVisible();
  await app.screenshot("details");

  await app.button("Photo 1").first().click();
  await expect(app.text("1 / 1").last()).toBeVisible();
  await app.button("Close").click();

  await app.button("Like").click();
  // Polls the server's state, so that the like is stored before the list of likers is opened.
  await expect.poll(() => getPost(server.state, POST.article).likedBy).toContain(DEMO.amira);
  await app.button(`View ${likes + 1} likes`).click();
  await expect(app.text(`${likes + 1} people liked.`)).toBeVisible();
  await app.screenshot("likers");

  // Leaving the post and reloading drops what the page held in memory, so the Unlike found through
  // the share link can't be a leftover of the earlier screen.
  await app.open("AboutAndHelp");
  await app.reload();
  await app.evaluate(
    ({ openURLLink }, link) => openURLLink(link),
    `${server.origin}/shared?CMTP${postUuid(POST.article)}`,
  );
  await expect(app.button("Unlike")).toBeVisible();
  await app.button("Add to favourites").click();
  await expect(app.button("Remove from favourites")).toBeVisible();
  await app.button("Back").click();
  await app.button("Favourite").click();
  await app.expectRoute("HomeFavPostList");
  await expect(app.text("Our first harvest: 42 kilos")).toBeVisible();
  await app.screenshot("favourites");
  await app.button("More options").first().click();
  await app.button("Copy Link").click();
  // The copied link has to carry the same uuid from which the share link above was built.
  await expect
    .poll(() => app.evaluate(({ phone }) => phone.clipboard))
    .toContain(`CMTP${postUuid(POST.article)}`);
});

test("three pages of comments load, and show once each after a post and a delete in Earliest", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("PostDetails", { postID: POST.article });
  await scrollUntilComments(app, 24);
  const asked = server.journal.requests.filter(({ name }) => name === "retrieveComment");
  // The first page is asked for with 0 and the next ones with 2 and 3, so the index counts pages
  // and not comments. A repeated number would mean that a page was fetched twice.
  expect(asked.map(({ body }) => body.startIdx)).toEqual([0, 2, 3]);

  await app.button("Latest").click();
  // Tapping Latest switches the order to Earliest, oldest first, so a new comment belongs at the
  // very end of the list.
  await expect(app.button("Earliest")).toBeVisible();
  await composer(app).fill("A bed for me, please");
  await app.button("Send").click();
  await expect(app.text("25 comments")).toBeVisible();
  // The new comment could come both from the sending and from the last page loaded; 24 + 1 = 25
  // holds only if it is shown once.
  await scrollUntilComments(app, 25);
  await expect(comments(app).last()).toContainText("A bed for me, please");

  await chooseOnComment(app, "A bed for me", "Delete Comment");
  await expect(app.text("A bed for me, please")).toBeHidden();
  await expect(app.text("24 comments")).toBeVisible();
  await scrollUntilComments(app, 24);
});

test("comments are written with a mention, a picture or a document, and edited", async ({
  launch,
  server,
}) => {
  // Put straight into the state before the launch, this comment makes the count start at 1, so
  // that the two sent below bring it to 3.
  server.state.postComments.push({
    id: 900,
    postId: POST.plain,
    createBy: DEMO.ben,
    userId: "Ben",
    createDt: "2026-01-01T00:00:00Z",
    text: "I have one.",
  });
  const app = await launch({ as: DEMO.amira });
  await app.open("PostDetails", { postID: POST.plain });
  await expect(app.text("1 comment")).toBeVisible();

  await composer(app).fill("Thanks @b");
  await app.button(/Ben$/).click();
  await app.button("Add attachment").click();
  await app.pickFile(await demoPicture(server), () => app.button("Photo Library").click());
  await app.button("Done").click();
  await expect(app.button("Remove attachment")).toBeVisible();
  await app.button("Send").click();
  // The newest comment stands first here, in contrast to the Earliest order of the test above.
  await expect(comments(app).first()).toContainText("Thanks @Ben");
  await expect(comments(app).first().getByRole("button", { name: "Photo" })).toBeVisible();

  await composer(app).fill("The manual");
  await app.button("Add attachment").click();
  const manual = { name: "ladder.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF-1.4") };
  let sending = Promise.resolve();
  await app.pickFile(
    manual,
    () => app.button("Document").click(),
    async () => {
      // The click is started here but awaited only after pickFile has returned, so that a click
      // which can't finish while this callback runs doesn't block it.
      sending = app.button("Send").click();
      await app.settled();
    },
  );
  await sending;
  // Text and document have to arrive in one comment, although Send was tapped from within the
  // picking of the file.
  await expect(comments(app).first()).toContainText("The manual");
  await expect(comments(app).first()).toContainText("ladder.pdf");
  await expect(app.text("3 comments")).toBeVisible();
  await app.screenshot("comments");

  await chooseOnComment(app, "Thanks @Ben", "Edit Comment");
  await app.field("Edit Comment").fill("Mine is taller");
  // The refused update leaves the old text in the thread and the dialog open with the new one. The
  // second tap on Update therefore needs no refilling.
  await server.control.failNext("modifyComment", "Not now.");
  await app.button("Update").click();
  await app.answerAlert("Not now.");
  await expect(thread(app)).toContainText("Thanks @Ben");
  await app.button("Update").click();
  // Second in the list, because the document comment was sent later; editing doesn't move a
  // comment to the top.
  await expect(comments(app).nth(1)).toContainText("Mine is taller");
  await expect(app.field("Edit Comment")).toBeHidden();
});

test("another member's comment is blocked, unblocked and reported", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  const first = found(
    server.state.postComments.findLast(({ postId }) => postId === POST.photos),
    "comment",
  );
  const { text } = first;
  // The copy keeps author and text but belongs to another post, so that a block made on one post
  // can be checked on the other. Its id is shifted by 10,000 to keep it apart from the original's.
  server.state.postComments.push({ ...first, id: first.id + 10_000, postId: POST.plain });
  // Pushes a new details screen on top of the current one. The plain post thus stays open below
  // the photos post and is seen again after Back.
  const openPost = (postID: number) =>
    app.evaluate(
      ({ NavigationService }, id) => NavigationService.push("PostDetails", { postID: id }),
      postID,
    );

  await openPost(POST.plain);
  await expect(app.text(text)).toBeVisible();
  await openPost(POST.photos);
  await chooseOnComment(app, text, "Block");
  await app.answerAlert("Do you want to block", "Confirm");
  await expect(app.text(text)).toBeHidden();
  await app.button("Back").click();
  // This screen was opened before the block and has not been opened again, so it has to follow a
  // change made on the screen above it.
  await expect(app.text("You have blocked comments from this user.")).toBeVisible();
  await openPost(POST.photos);
  // The comment is now found by the notice that replaced its text. Unblocking brings the text
  // back, since the next step looks for the comment by it.
  await chooseOnComment(app, "You have blocked comments from this user.", "Unblock");

  await chooseOnComment(app, text, "Report");
  await app.button("Send to Admins").click();
  await app.answerAlert("Please provide your reason to report");
  await app.page.getByRole("dialog").getByRole("textbox").fill("Rude");
  await app.button("Send to Admins").click();
  await app.answerAlert("Thank you for your report.");
  // Matching against an array also fixes its length, so the attempt without a reason must have
  // left no report behind.
  expect(server.state.reports).toMatchObject([{ id: first.id, type: "POST_COMMENT_REPORT", desc: "Rude" }]);
});

test("a moderator's delete needs a reason, and leaves the screen only once it has worked", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("PostDetails", { postID: POST.plain });
  await expect(app.text("No Comments Yet")).toBeVisible();
  // Taps Delete once with an empty reason, which has to be refused, and once with the given one.
  // The dialog must therefore open blank on the second call too, after "Off topic" was typed in
  // the first. The outcome differs between the calls, so it is left to the caller.
  const remove = async (reason: string) => {
    await app.button("Post options").click();
    await app.button("Delete Post").click();
    await app.button("Delete").click();
    await app.answerAlert("Delete reason cannot be blank");
    await app.page.getByRole("dialog").getByRole("textbox").fill(reason);
    await app.button("Delete").click();
  };

  await server.control.failNext("deleteCmntPost", "Not today.");
  await remove("Off topic");
  await app.answerAlert("Not today.");
  await app.expectRoute("PostDetails");
  // A refusal with a message means starting again from the menu, but after a 503 the dialog stays
  // open with its reason, and a single tap on Delete repeats the request.
  await server.control.failNextWithStatus("deleteCmntPost", 503);
  // The wait is set up before the tap, since a response that came earlier would be missed.
  const lost = app.page.waitForResponse((response) => response.status() === 503);
  await remove("Sorted");
  await lost;
  await app.button("Delete").click();
  await app.expectRoute("Home");
  await expect(app.text(/^Does anyone have a ladder/)).toBeHidden();
  const sent = server.journal.requests.filter(({ name }) => name === "deleteCmntPost");
  // Delete in the dialog is tapped five times, twice with a blank reason; those two send no
  // request, which leaves three.
  expect(sent.map(({ body }) => body.remark)).toEqual(["Off topic", "Sorted", "Sorted"]);
});

test("a post edited from its details screen shows the change on return", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("PostDetails", { postID: POST.article });
  await expect(composer(app)).toBeVisible();
  await app.button("Post options").click();
  await app.button(/^Edit/).click();
  await app.field("Article Post Title").fill("Our first harvest: 43 kilos");
  await app.button("PREVIEW").click();
  await app.button("POST").click();
  await app.answerAlert(/notif/i, "No");
  await app.answerAlert("Post is published.");
  await app.expectRoute("PostDetails");
  await expect(thread(app)).toContainText("Our first harvest: 43 kilos");

  // What is done on its card above this screen shows on return: a comment, and then that it was deleted.
  const openGarden = () => app.open("CommunityHome", { cmntInfo: { cmntId: COMMUNITY.garden } });
  // Cards on screens lower in the stack may stay in the page while hidden, so only visible ones
  // count. A locator is resolved anew at each use, which lets this one serve both visits to the
  // community.
  const card = app.page.getByRole("article").filter({ hasText: "43 kilos", visible: true });
  await openGarden();
  await card.getByPlaceholder("Write a comment...").fill("Save me some okra");
  await card.getByRole("button", { name: "Send" }).click();
  // The emptied field is the sign that the comment went through; going back sooner could outrun
  // the sending.
  await expect(card.getByPlaceholder("Write a comment...")).toHaveValue("");
  await app.button("Back").click();
  await expect(thread(app)).toContainText("Save me some okra");

  await openGarden();
  await card.getByRole("button", { name: "More options" }).click();
  await app.button("Delete Post").click();
  await app.answerAlert("Please confirm to delete this post.", "Delete");
  await expect(card).toHaveCount(0);
  // The post's own page went with it.
  await app.button("Back").click();
  await app.expectRoute("Home");
});

test("a post opened from a push leaves the post below it alone, with its typed comment and its menu", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  // Waits until a session holds a push token, because the push sent below needs one to reach the
  // app.
  await expect.poll(() => server.state.sessions.some(({ pushToken }) => pushToken)).toBe(true);
  await app.text("Our first harvest: 42 kilos").click();
  await composer(app).fill("Half a comment");
  // With another screen in front, the pushed post opens on top of three levels. Back then leads
  // from the plain post to this screen, and from there to the article with its unsent text.
  await app.open("AboutAndHelp");

  const notification = { title: "zarnel", body: "Ben liked your post" };
  await server.control.sendPush(DEMO.amira, {
    notification,
    data: { ...notification, category: "POST", post_id: String(POST.plain) },
  });
  await app.text(notification.body).click();
  await expect(thread(app)).toContainText("Does anyone have a ladder");
  await app.button("Back").click();
  await app.expectRoute("AboutAndHelp");
  await app.button("Back").click();
  await expect(thread(app)).toContainText("Our first harvest: 42 kilos");
  await expect(composer(app)).toHaveValue("Half a comment");

  await composer(app).fill("");
  await app.button("Post options").click();
  await expect(app.button("Delete Post")).toBeVisible();
  // The event is now fired directly while the article is in front with its menu open. The other
  // post has to open without that menu, and after Back the menu must still be there, as Delete
  // Post is tapped without reopening it.
  await app.evaluate(
    ({ eventBus }, post_id) =>
      eventBus.emit("HANDLE_FCM_NOTIFICATION", { data: { category: "POST", post_id } }),
    String(POST.plain),
  );
  await expect(thread(app)).toContainText("Does anyone have a ladder");
  await expect(app.button("Delete Post")).toHaveCount(0);
  await app.button("Back").click();
  await expect(thread(app)).toContainText("Our first harvest: 42 kilos");
  await app.button("Delete Post").click();
  // Arrives while the confirmation is open. The half second gives a premature change of screen
  // time to happen before the route is checked; the marketplace item may open only once the alert
  // is answered.
  await app.evaluate(async ({ eventBus }) => {
    eventBus.emit("HANDLE_FCM_NOTIFICATION", { data: { category: "MKTPLC_ITEM", item_id: "1" } });
    await new Promise((opened) => setTimeout(opened, 500));
  });
  await app.expectRoute("PostDetails");
  await app.answerAlert("Please confirm to delete this post.", "Cancel");
  await app.expectRoute("MarketPlaceItemDetails");
});

test("a push about the post that a share link opened keeps the typed comment", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await expect.poll(() => server.state.sessions.some(({ pushToken }) => pushToken)).toBe(true);
  await app.evaluate(
    ({ openURLLink }, link) => openURLLink(link),
    `${server.origin}/shared?CMTP${postUuid(POST.plain)}`,
  );
  await expect(thread(app)).toContainText("Does anyone have a ladder");
  await composer(app).fill("Half a comment");
  const notification = { title: "zarnel", body: "Ben liked your post" };
  // The link named the post by its uuid and the push names it by its number. Both have to be
  // recognised as the same post, or a second screen would cover the typed comment.
  await server.control.sendPush(DEMO.amira, {
    notification,
    data: { ...notification, category: "POST", post_id: String(POST.plain) },
  });
  await app.text(notification.body).click();
  await app.expectRoute("PostDetails", { postID: POST.plain });
  // The value is right from the start, so the check only means something once a late reload has
  // had time to clear it.
  await app.settled();
  await expect(composer(app)).toHaveValue("Half a comment");
});

test("an outsider asks to join a private post's community and is taken back", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await app.expectRoute("Home");
  await app.evaluate(
    ({ openURLLink }, link) => openURLLink(link),
    `${server.origin}/shared?CMTP${postUuid(POST.private)}`,
  );
  await app.answerAlert("This post belongs to a private community.", "Request to Join");
  await app.answerAlert("Follow request has been sent. Please wait for approval.");
  await app.expectRoute("Home");
});

test("hostile markup and broken stored forms neither run nor stop a screen", async ({ launch, server }) => {
  const hostile = `<script>window.ran=1</script><img src="/none" onerror="window.ran=1"><a href="javascript:window.ran=1">Tap me</a>`;
  // Writes into the server's own post, so it has to precede the launch. Besides the markup, one
  // field gets cut-off JSON and another unclosed tags, and both screens below must still be drawn.
  Object.assign(getPost(server.state, POST.linkWithCaption), {
    postTitle: hostile,
    postDesc: hostile,
    webUrl: "",
    postDescExtra: "{broken",
    additionalText: "<ADDITIONALMEDIA><DATA>",
    createDt: new Date().toISOString(),
  });
  for (const comment of server.state.postComments) comment.text = hostile;
  const app = await launch({ as: DEMO.amira });
  const tapLinks = async (count: number) => {
    // Checked first because all() doesn't wait: it returns the links present at that moment, which
    // could be none.
    await expect(app.text("Tap me")).toHaveCount(count);
    // The event goes straight to the element, without the checks for visibility and position that
    // click() makes, so a covered link is hit as well.
    for (const link of await app.text("Tap me").all()) await link.dispatchEvent("click");
  };

  await app.open("PostDetails", { postID: POST.linkWithCaption });
  await tapLinks(5);
  await app.open("HomePostList", { title: "My Post" });
  await tapLinks(2);
  // All the planted scripts set this one variable, so undefined means that none of them ran.
  expect(await app.page.evaluate("window.ran")).toBeUndefined();
});

// The same place gives a different address on each platform: the two coordinates are joined by a
// plus on Android and by a comma on iOS.
for (const [os, link] of [
  ["android", "google.navigation:q=3.1785+101.7069"],
  ["ios", "maps://maps.apple.com/?q=3.1785,101.7069"],
] as const) {
  test(`a post's place opens the maps app on ${os}`, async ({ launch }) => {
    const app = await launch({ as: DEMO.amira, os });
    await app.open("PostDetails", { postID: POST.photoAndLocation });
    await app
      .text(/North Jetty/)
      .first()
      .click();
    // Polls because the address is recorded some time after the tap. The one-element list also
    // rules out a second opening.
    await expect.poll(() => app.evaluate(({ phone }) => phone.openedUrls)).toEqual([link]);
  });
}
