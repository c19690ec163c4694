/*
 * Drives the app through the life of a community: creating, reviewing, editing, listing and
 * deleting it. Each test launches the app as a demo member, works it through the labels on screen,
 * and checks the screens and often the server's state or its record of requests. Where a test
 * needs special data, it changes `server.state` or queues an answer before the app asks for it.
 * Two launches in one test share one server, so one member can act on what another has done. Order
 * matters within a test: alerts have to be answered as they come, and many checks are about what
 * the screens left open beneath show on return.
 */
import type { Locator } from "@playwright/test";
import { getCommunity, roleOf } from "../devserver/community/communities";
import { CATEGORY, COMMUNITY } from "../devserver/community/demoCommunities";
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { addClubs, choose, openHome, pickLogo, scrollUntil } from "./support/communitySteps";
import { drag } from "./support/drag";
import { expect, test } from "./support/journey";

const switchOf = (app: App, name: string) => app.page.getByRole("switch", { name });
/**
 * Matches a part of the notification's label, so the words around it are free to vary.
 */
const WAITING = /waits for your approval/;

// The creator's app stays open while the reviewer's app approves, and is used again at the end to
// see the result in the creator's own list.
test("a member creates a community, which a reviewer approves", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.chloe });
  await app.button("Create Community").click();
  // Saves the form while it is still empty, which has to bring up the alert instead of creating a
  // community.
  await app.button("Save").click();
  await app.answerAlert("Please fill in all the information");
  await app.field("Name your community*").fill("Kite Flyers");
  await app.field("Write a description about your community").fill("Sundays, when it blows.");
  await app.field("Search tags").fill("kites");
  await app.button("Add a Photo").click();
  await pickLogo(app, server);
  await app.button("Select Categories").click();
  await app.text("Outdoors").click();
  await app.text("Family").click();
  await app.screenshot("admin-categories");
  // Takes hold of the upper part of the sheet and drags it with the offsets 0 and 300. The sheet
  // must still offer Done afterwards, and both categories must still be chosen, as the button's
  // label then shows.
  const sheetTop = app.page.getByRole("dialog").locator(":scope > div > div").first();
  await drag(app, sheetTop, 0, 300);
  await app.button("Done").click();
  await expect(app.button("Categories: Outdoors , Family")).toBeVisible();
  await app.screenshot("admin-create");
  await app.button("Save").click();
  await app.answerAlert("Kite Flyers is created successfully. Please wait for approval.");
  await app.expectRoute("Home");
  // A new community is expected at the end of the list, with the categories in the order in which
  // they were tapped.
  expect(server.state.communities.at(-1)?.categoryIds).toEqual([CATEGORY.outdoors, CATEGORY.family]);

  const reviewer = await launch({ as: DEMO.superUser });
  await reviewer.open("Notifications");
  // More than one community may be waiting, so the first notification is taken. The name check
  // that follows proves that it is the new one, which therefore has to be listed on top.
  await reviewer.button(WAITING).first().click();
  await expect(reviewer.field("Community name")).toHaveValue("Kite Flyers");
  await expect(switchOf(reviewer, "Enable cover photo")).toBeDisabled();
  await reviewer.screenshot("admin-review");
  await reviewer.button("Approve").click();
  await reviewer.answerAlert("Kite Flyers has been approved.");

  await app.open("OwnCommunityList");
  await expect(app.button("Kite Flyers").locator("img")).toBeVisible();
});

test("a reviewer rejects with a reason, and can chat with a creator who is named", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.superUser });
  // The review screen gets the community's details as route parameters. The first visit leaves out
  // the creator and the second names one, which decides whether a chat is offered.
  const userProfile = { cmntId: COMMUNITY.awaitingReview, title: "Drones", desc: "Up", createBy: DEMO.farid };
  await app.open("CreateCommunity", {
    getType: "approve",
    userProfile: { ...userProfile, createBy: undefined },
  });
  // Waits for the creator's section before looking for the chat button. A count of 0 would also
  // hold on a screen that hasn't been drawn yet.
  await expect(app.text("Creator Information")).toBeVisible();
  await expect(app.button("Start Chat")).toHaveCount(0);
  await app.button("Reject").click();
  // The screen and the dialog both have a button called Reject, so the second one is looked up
  // inside the dialog.
  const dialog = app.page.getByRole("dialog");
  await dialog.getByRole("button", { name: "Reject" }).click();
  await app.answerAlert("Reject reason cannot be blank");
  await dialog.getByRole("textbox").fill("Too loud");
  await app.screenshot("admin-reject");
  await dialog.getByRole("button", { name: "Reject" }).click();
  await app.answerAlert("Drones has been rejected.");
  // The reason has to be stored with the status, and it is the one typed after the blank try was
  // refused.
  expect(getCommunity(server.state, userProfile.cmntId)).toMatchObject({
    cmntStatus: "R",
    remark: "Too loud",
  });

  // Opens the same community with its creator named. The category is chosen but not saved, so that
  // the return from the chat can show whether the screen kept its input.
  await app.open("CreateCommunity", { getType: "approve", userProfile });
  await app.button("Select Categories").click();
  await app.text("Outdoors").click();
  await app.button("Done").click();
  await app.button("Start Chat").click();
  // The private chat is addressed by the creator's member id, passed as `roomSeqId`.
  await app.expectRoute("GroupTalkChatView", {
    isPrivateChat: true,
    isFromAddContact: true,
    roomSeqId: DEMO.farid,
  });
  await app.button("Back").click();
  await expect(app.text("Outdoors")).toBeVisible();
});

test("the owner edits a sub-community from its row and removes its logo", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await openHome(app, COMMUNITY.lakeside);
  await app.button("Sub community").click();
  await choose(app, "More Community Garden", "Edit Community");
  await app.field("Community name").fill("Herb Garden");
  await app.screenshot("admin-edit");
  await choose(app, "Add a Photo", "Delete Photo...");
  // The menu has to be gone before it is opened a second time, or the next step could hit the one
  // that is still closing.
  await expect(app.button("Cancel")).toHaveCount(0);
  // Leaving the second menu with Cancel must not undo the deletion made through the first, which
  // the stored logo shows after saving.
  await choose(app, "Add a Photo", "Cancel");
  await app.button("Save").click();
  await app.answerAlert("Herb Garden info is saved successfully.");
  await expect(app.button("Herb Garden")).toBeVisible();
  // The privacy isn't touched in this test. It is checked because saving the form must not reset a
  // value that the member didn't change.
  expect(getCommunity(server.state, COMMUNITY.garden)).toMatchObject({ logo: "", privacy: "PRIVATE" });
});

test("the owner changes name, logo and privacy, and each screen shows it on return", async ({
  launch,
  server,
}) => {
  // This is the object in the server's state, not a copy. The longer description therefore reaches
  // the app, and `lakeside.logo` gives the new logo when it is read after saving. The added text
  // ends in a full stop, which must stay out of the link: the exact name below would not match
  // with it.
  const lakeside = getCommunity(server.state, COMMUNITY.lakeside);
  lakeside.cmntDesc += " See https://lakeside.example/rules.";
  const app = await launch({ as: DEMO.amira });
  await openHome(app, lakeside.cmntId);
  await app.button("Lakeside Neighbours").click();
  await expect(
    app.page.getByRole("link", { name: "https://lakeside.example/rules", exact: true }),
  ).toBeVisible();
  await app.screenshot("admin-info");

  await app.button("Community Info").click();
  await expect(app.field("Community name")).toHaveValue("Lakeside Neighbours");
  await app.screenshot("admin-info-editor");
  await app.field("Community name").fill("Lakeside Friends");
  await app.button("Add a Photo").click();
  await pickLogo(app, server);
  await app.button("SAVE").click();
  await app.answerAlert("Lakeside Friends info is saved successfully.");
  // Saving leads back to the info screen that was open beneath, which has to show the new name
  // without being opened afresh.
  await expect(app.page.getByRole("heading", { name: "Lakeside Friends" })).toBeVisible();

  await app.button("Community Settings").click();
  await expect(app.button("Delete Community")).toBeVisible();
  // The switch is found by its present label, so this tap turns a public community into a private
  // one. The info screen and then the home must both say so.
  await switchOf(app, "Public community").click();
  await app.screenshot("admin-settings");
  await app.button("SAVE").click();
  await expect(app.text("Need to request to join this community")).toBeVisible();
  await app.button("Back").click();
  await expect(app.button("Lakeside Friends").first()).toBeVisible();
  await expect(app.text("Private Community ·")).toBeVisible();
  // The pattern is built when this line runs, after the save, so it holds the name of the newly
  // picked logo. The button may hold several pictures, of which the last is compared.
  await expect(app.button("Community logo").locator("img").last()).toHaveAttribute(
    "src",
    new RegExp(lakeside.logo),
  );
  await app.open("Home");
  await expect(app.button("Lakeside Friends").first()).toBeVisible();
});

test("saving from My Community leads back through the info screen and the home", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("OwnCommunityList");
  // The two taps look alike but happen on different screens: the first is on the row in the list
  // and opens the home, the second is on the name in the home and opens the info screen.
  await app.button("Lakeside Neighbours").click();
  await app.button("Lakeside Neighbours").click();
  await app.button("Community Info").click();
  await expect(app.field("Community name")).toHaveValue("Lakeside Neighbours");
  await app.button("SAVE").click();
  await app.answerAlert("Lakeside Neighbours info is saved successfully.");
  // The editor has to close onto the info screen it came from, with the home still beneath it,
  // rather than jump to the list.
  await app.expectRoute("CommunityInfo");
  await app.button("Back").click();
  await app.expectRoute("CommunityHome");
});

test("a new category joins those that the community has, also when the choices have their ids as texts", async ({
  launch,
  server,
}) => {
  const lakeside = getCommunity(server.state, COMMUNITY.lakeside);
  // Leaves exactly one category, so the expected result at the end is that one plus the newly
  // tapped one.
  lakeside.categoryIds = [CATEGORY.outdoors];
  const app = await launch({ as: DEMO.amira });
  await app.open("EditCommunityInfo", { cmntId: lakeside.cmntId });
  // The same choices as the server holds, but with each id turned into a text, such as "7" for 7.
  // The community itself keeps its ids as they are, so the app has to match the two forms.
  const categories = server.state.categories.map((category) => ({
    ...category,
    categoryId: String(category.categoryId),
  }));
  // Replaces the next answer to this request, so it has to be queued before the tap that opens the
  // choices.
  await server.control.answerNext("listCommunityCategory", { responseCode: 1, categories });
  await app.button("Categories: Outdoors").click();
  await app.text("Family").click();
  await app.button("Done").click();
  await app.button("SAVE").click();
  await app.answerAlert("Lakeside Neighbours info is saved successfully.");
  // `toEqual` doesn't take a text for a number. A text id that was stored as it came, or a first
  // category that was lost because it didn't match, would both fail here.
  expect(lakeside.categoryIds).toEqual([CATEGORY.outdoors, CATEGORY.family]);
});

test("an open screen that is asked for another community keeps nothing of the first", async ({
  launch,
  server,
}) => {
  // The added clubs are numbered from 901, so "Club 1" has the id 901.
  addClubs(server, DEMO.amira, 1);
  const club = getCommunity(server.state, 901);
  const app = await launch({ as: DEMO.amira });
  await app.open("EditCommunityInfo", { cmntId: COMMUNITY.lakeside });
  await expect(app.field("Community name")).toHaveValue("Lakeside Neighbours");
  // Asks for the second community while the editor for the first is open. Waiting for the new name
  // makes sure that the save below belongs to the club.
  await app.open("EditCommunityInfo", { cmntId: club.cmntId });
  await expect(app.field("Community name")).toHaveValue("Club 1");
  await app.button("SAVE").click();
  await app.answerAlert("Club 1 info is saved successfully.");
  // The logo wasn't touched on screen, so one left over from the first community would show up
  // here as saved to the club.
  expect(club.logo).toBe("");

  await app.open("CommunitySettings", { cmntId: club.cmntId });
  // Seeing the button for the club first gives its absence below a meaning: it has to go when the
  // screen changes to the other community.
  await expect(app.button("Delete Community")).toBeVisible();
  await app.open("CommunitySettings", { cmntId: COMMUNITY.notRequested });
  // Waits for the other community's settings to arrive, so that the count of 0 isn't taken too
  // early.
  await expect(switchOf(app, "Private community")).toBeVisible();
  await expect(app.button("Delete Community")).toHaveCount(0);
});

/** The picture's proportions and the colour at its middle. */
const lookAt = (picture: Locator) =>
  picture.evaluate(async (image: HTMLImageElement) => {
    // Loads and decodes the picture's own data, so the result doesn't depend on the size at which
    // the page shows it.
    const bitmap = await createImageBitmap(await (await fetch(image.src)).blob());
    const context = new OffscreenCanvas(1, 1).getContext("2d");
    // Shifts the picture by half its size so that its middle falls on the canvas's single pixel. A
    // picture of 400 by 500 is drawn at -200, -250.
    context?.drawImage(bitmap, -bitmap.width / 2, -bitmap.height / 2);
    // The gap in the pattern skips green. Without a context both colours are 0, which gives
    // `isBlue` false.
    const [red = 0, , blue = 0] = context?.getImageData(0, 0, 1, 1).data ?? [];
    return { ratio: bitmap.width / bitmap.height, isBlue: blue > 200 && red < 50 };
  });

test("the strip that the owner drags into the band becomes the cover", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  // Paints a picture of 400 by 500, red down to 350 and blue below. The second rectangle reaches
  // past the lower edge and is cut off there. A cover with the ratio 2.5 is 160 high at this
  // width, so the lowest strip runs from 340 to 500 with its middle at 420, in the blue. The
  // middle of the whole picture is at 250, in the red.
  const redAboveBlue = await app.page.evaluate(() => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 400, height: 500 });
    const context = canvas.getContext("2d");
    for (const [fillStyle, top] of [
      ["red", 0],
      ["blue", 350],
    ] as const)
      if (context) Object.assign(context, { fillStyle }).fillRect(0, top, 400, 500);
    // Drops the data URL's head and keeps the base64 part, which `Buffer.from` decodes on the
    // test's side.
    return canvas.toDataURL().split(",")[1] ?? "";
  });
  await openHome(app, COMMUNITY.lakeside);
  await app.button("Change cover picture").click();
  const photo = { name: "tall.png", mimeType: "image/png", buffer: Buffer.from(redAboveBlue, "base64") };
  await app.pickFile(photo, () => app.button("Upload Cover Image").click());
  await app.page.getByRole("img", { name: "Cover photo" }).hover();
  await app.page.mouse.down();
  // The target is a point above the window's upper edge, so the picture is pulled up far enough to
  // bring its lower part into the band. The steps send moves in between, as a finger would.
  await app.page.mouse.move(180, -400, { steps: 8 });
  await app.page.mouse.up();
  await app.screenshot("admin-cover");
  await app.button("SAVE").click();
  await app.expectRoute("CommunityHome");

  // Read after the save, since the names of both pictures belong to the new cover. They are then
  // used to find the pictures on screen.
  const { coverImage, fullCoverImage } = getCommunity(server.state, COMMUNITY.lakeside);
  const shown = (name: string) => app.page.locator(`img[src*="${name}"]`).first();
  // `closeTo` with one digit allows a difference below 0.05, which leaves room for rounding the
  // strip to whole pixels. The full picture must keep exactly 400 / 500 = 0.8.
  expect(await lookAt(shown(coverImage))).toEqual({ ratio: expect.closeTo(2.5, 1), isBlue: true });
  await choose(app, "Change cover picture", "View Cover Image");
  expect(await lookAt(shown(fullCoverImage))).toEqual({ ratio: 0.8, isBlue: false });
});

test("the owner approves a pending post and comes back to a lower count", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await openHome(app, COMMUNITY.garden);
  await app.button("Overview").click();
  await expect(app.button("Rejected Post, 1")).toBeVisible();
  await app.screenshot("admin-overview");
  await app.button("Pending Post, 1").click();
  await app.text(/^Is this basil/).click();
  await app.button("Approve").click();
  await app.answerAlert("Post is approved");
  await app.expectRoute("PostListing");
  // The overview stayed open beneath the list. It has to count anew on return, from 1 down to 0.
  await app.button("Back").click();
  await expect(app.button("Pending Post, 0")).toBeVisible();
});

test("an owner deletes a community without a reason, and a super user must give one", async ({
  launch,
  server,
}) => {
  const owner = await launch({ as: DEMO.amira });
  await openHome(owner, COMMUNITY.garden);
  // Goes on from the garden's home to its parent, the list of sub-communities, and the garden
  // again. The garden's home is thus open twice when it is deleted, and the way back must meet
  // neither of them.
  await owner.button("Lakeside Neighbours").click();
  await owner.button("Sub community").click();
  await owner.button("Community Garden").click();
  await choose(owner, "Community menu", "Community Settings");
  await owner.button("Delete Community").click();
  // An owner's Yes is enough and the deletion follows at once. The super user below gets a form
  // for the reason after the same question.
  await owner.answerAlert("Are you sure?", "Yes");
  await owner.answerAlert("Community Garden has been deleted successfully.");
  await owner.expectRoute("SubCommunity");
  await expect(owner.button("Community Garden")).toHaveCount(0);
  await owner.button("Back").click();
  await owner.expectRoute("CommunityHome", { cmntInfo: { cmntId: COMMUNITY.lakeside } });
  // The community's page was open here too.
  await owner.button("Back").click();
  await owner.expectRoute("Home");

  const app = await launch({ as: DEMO.superUser });
  await openHome(app, COMMUNITY.photoWalks);
  await app.button("Golden Hour Photo Walks").first().click();
  await app.button("Community Settings").click();
  await app.button("Delete Community").click();
  await app.answerAlert("Are you sure?", "Yes");
  await app.button("Delete").click();
  await app.answerAlert("Delete reason cannot be blank");
  await app.field("Reason delete").fill("Spam");
  await app.button("Delete").click();
  await app.answerAlert("has been deleted successfully.");
  await app.expectRoute("Home");
  // The server's record covers both apps in order. Two entries also prove that the try with a
  // blank reason sent no request.
  const deletions = await server.control.requests("deleteChatCommunity");
  expect(deletions.map(({ body }) => body.remark)).toEqual(["", "Spam"]);
});

test("a member pages through own communities, deletes one and unfollows another", async ({
  launch,
  server,
}) => {
  const { state } = server;
  // Enough clubs that the last one has to be reached by scrolling, which makes the list load
  // further.
  addClubs(server, DEMO.amira, 22);
  const app = await launch({ as: DEMO.amira });
  await app.open("OwnCommunityList");
  await expect(app.button("Club 1")).toBeVisible();
  await app.screenshot("admin-own");
  await scrollUntil(app.page.getByTestId("own-communities"), app.button("Club 22"));

  await app.button("Manage").click();
  // The exact name is needed because "Club 1" is also a part of "Club 10" to "Club 19".
  const tile = (name: string) => app.page.getByRole("checkbox", { name, exact: true });
  // Nothing is ticked yet, so there is nothing to delete.
  await expect(app.button("Delete")).toBeDisabled();
  await tile("Club 1").click();
  await app.screenshot("admin-manage");
  await app.button("Delete").click();
  await app.answerAlert("Are you sure to delete selected communities?");
  await expect(tile("Club 1")).toHaveCount(0);

  const bookClub = tile(getCommunity(state, COMMUNITY.bookClub).cmntTitle);
  // The managed list is a scroll area of its own, and the book club may lie beyond what it has
  // loaded.
  await scrollUntil(app.page.getByTestId("managed-communities"), bookClub);
  await bookClub.click();
  await app.button("Unfollow").click();
  await app.answerAlert("Are you sure to unfollow");
  await expect(bookClub).toHaveCount(0);
  // No role at all means that the member has left the community, not just that the tile has gone.
  expect(roleOf(state, COMMUNITY.bookClub, DEMO.amira)).toBeUndefined();

  await app.button("Back").click();
  // The list beneath was loaded before the deletion, so it has to drop the club on return.
  await expect(app.button("Club 1")).toHaveCount(0);
  await app.button("Club 2").click();
  // Clubs count up from 901, so "Club 2" has to open 902. A list that had shifted by one after the
  // deletion would open another.
  await app.expectRoute("CommunityHome", { cmntInfo: { cmntId: 902 } });
});
