/*
 * Takes the app's events through whole journeys in a browser, against a development server:
 * creating, editing, answering, liking, commenting on, sharing and deleting. The tests press what
 * is visible, then compare the screen with server.state, which they read and sometimes change
 * directly, and with the requests recorded by server.control. A refusal is queued by request name
 * before the step that meets it, and the step is then tried again to show that the app recovers.
 * The locators at the top are looked up afresh at every use, so they stay good while screens
 * change.
 */
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { EVENT } from "../devserver/events/demoEvents";
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { chooseOnComment, comments, scrollUntilComments, thread } from "./support/commentSteps";
import { demoPicture } from "./support/demoPicture";
import { expect, test } from "./support/journey";

const PICNIC = "Picnic by the lake";

const tab = (app: App, name: string) =>
  app.page.getByRole("tab", { name, exact: true }).filter({ visible: true });
const card = (app: App, name: string) => app.page.getByRole("article", { name }).filter({ visible: true });
const list = (app: App) => app.page.getByTestId("event-list").filter({ visible: true });
const rsvp = (app: App) => app.page.getByRole("switch", { name: "RSVP" }).filter({ visible: true });

async function chooseOnCard(app: App, name: string, entry: string) {
  await card(app, name).getByRole("button", { name: "Event options" }).click();
  await app.button(entry).click();
}

async function openLakesideEvents(app: App) {
  await app.text("Lakeside Neighbours").first().click();
  await app.button("Events").click();
  await app.expectRoute("Event");
}

test("an owner adds an event with two photos, and an edit uploads only the new one", async ({
  launch,
  server,
}) => {
  // The follower's app has to run before the event exists, as it is to receive the notice that is
  // sent on creation.
  const [app, follower] = await Promise.all([launch({ as: DEMO.amira }), launch({ as: DEMO.chloe })]);
  const picture = await demoPicture(server);
  // Takes the number of photos there should be afterwards: addPhoto(2) waits for "1/2", so the
  // next step can't start before the photo is in the form.
  async function addPhoto(count: number) {
    await app.button("Add Photos").click();
    await app.pickFile(picture, () => app.button("Photo Library").click());
    await app.button("Done").click();
    await expect(app.text(`1/${count}`)).toBeVisible();
  }
  // Indexes count from zero, so nth(1) is the second day offered. Without a turn the wheel is
  // confirmed as it stands.
  async function pickTomorrow(row: string, turn: boolean) {
    await app.button(row).click();
    const days = app.page.getByRole("radiogroup", { name: "Date" }).getByRole("radio");
    if (turn) await days.nth(1).click();
    await app.button("Done").click();
  }

  await tab(app, "Events").click();
  await expect(card(app, PICNIC)).toBeVisible();
  await app.screenshot("events-tab");
  await app.button("Create New Event").click();
  await app.text("Lakeside Neighbours").last().click();
  await app.field("Event title*").fill("Kite day");
  await app.field("Event venue*").fill("The dam, see www.example.com/map");
  await app.field("Event URL").fill("<b>soon</b>");
  await app.field("Additional content").fill("Bring string.");
  await pickTomorrow("Start date & time*", true);
  // An unturned wheel gives the present, which lies before the start.
  await pickTomorrow("End date & time*", false);
  await app.button("Create").click();
  // No hyphen may come before "- End date & time", so it has to be the first item listed. A list
  // that began with "- Event title" would not match.
  await app.answerAlert(/^[^-]*Please enter:\s+- End date & time/);
  await pickTomorrow("End date & time*", true);
  // The time depends on the clock of the run, so it is read from the form, where the start comes
  // before the end. It is compared again after saving and after the edit, which must not move it.
  const start = await app
    .text(/^\d{4}-\d\d-\d\d \d\d:\d\d$/)
    .first()
    .innerText();
  await addPhoto(1);
  await addPhoto(2);
  await app.screenshot("event-form");
  await app.button("Create").click();
  await app.answerAlert("Send push notification to all followers?", "Yes");
  await follower.text(/added the event Kite day/).click();
  await expect(follower.text("Bring string.")).toBeVisible();
  await expect(card(app, "Kite day")).toContainText(`From: ${start}`);
  // The tags typed into the URL field must come back as plain text; had they been taken as markup,
  // the angle brackets would be missing here.
  await expect(card(app, "Kite day")).toContainText("URL: <b>soon</b>");
  await card(app, "Kite day").getByRole("link", { name: "www.example.com/map", exact: true }).click();
  await expect
    .poll(() => app.evaluate(({ phone }) => phone.openedUrls.join()))
    .toContain("//www.example.com/map");
  // The second photo, noted before the edit. Removing the first and adding another should turn [a,
  // b] into [b, c], where b is this one.
  const [, kept] = server.state.events.at(-1)?.images ?? [];

  await chooseOnCard(app, "Kite day", "Edit Event");
  await expect(app.field("Event title*")).toHaveValue("Kite day");
  await app.field("Event title*").fill("Kite weekend");
  // Covers the half-finished edit with another screen and comes back. The new title must outlast
  // that, or the card looked for after saving would not exist.
  await app.open("EventList", { title: "Events" });
  await app.button("Back").last().click();
  await app.button("Remove photo").click();
  await addPhoto(2);
  await app.field("Additional content").scrollIntoViewIfNeeded();
  await rsvp(app).last().scrollIntoViewIfNeeded();
  await app.screenshot("event-edit");
  await app.button("Save").click();
  await app.answerAlert("Send push notification to all followers?", "No");
  await expect(card(app, "Kite weekend")).toContainText(`From: ${start}`);
  expect(server.state.events.at(-1)?.images).toEqual([kept, expect.any(String)]);
  // Two uploads on creation and one on the edit. Sending the kept photo again would make it four.
  expect(await server.control.requests("upload")).toHaveLength(3);
});

test("a follower pages through a community's events, likes one and is going", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.chloe });
  await openLakesideEvents(app);
  const picnic = card(app, PICNIC);
  await picnic.getByRole("button", { name: "Event options" }).click();
  // Waits for the menu first: a count of zero would also be met while the menu has yet to open.
  await expect(app.button("Share Event")).toBeVisible();
  await expect(app.button(/^(Edit Event|Delete Event|Create New Event)$/)).toHaveCount(0);
  await app.button("Cancel").click();

  // One request is refused, so the first press fails and the second succeeds. The switch has to be
  // off again in between, or the second press would withdraw instead of reserve.
  await server.control.failNext("eventReservation", "Fully booked.");
  await picnic.getByRole("switch").click();
  await app.answerAlert("Fully booked.");
  await expect(picnic.getByRole("switch")).not.toBeChecked();
  await picnic.getByRole("switch").click();
  const likes = server.state.events[0]?.likedBy.length ?? 0;
  await picnic.getByRole("button", { name: "Like", exact: true }).click();
  await expect(picnic.getByText("Going", { exact: true })).toBeVisible();
  // \D* allows no digit before the number: with 4 likes at first, "5" matches but "15" does not.
  await expect(picnic.getByRole("button", { name: "Unlike" })).toHaveText(new RegExp(`^\\D*${likes + 1}$`));
  await app.screenshot("community-events");

  // The card is not in the list until it has been scrolled near. count() does not wait, so a miss
  // fails at once and the next try moves another 700 pixels.
  await expect(async () => {
    await list(app).evaluate((view) => view.scrollBy(0, 700));
    expect(await card(app, "Shore clean-up").count()).toBe(1);
  }).toPass({ intervals: [100] });
  await expect(card(app, "Shore clean-up")).toContainText("Event Over");
  await expect(card(app, "Shore clean-up").getByRole("switch")).toBeDisabled();

  await tab(app, "Going").click();
  await app.button(/^View \d+ attendees$/).click();
  await expect(app.page.getByRole("dialog").getByText(/^Chloe/)).toBeVisible();
  await app.screenshot("event-attendees");
  await app.page.keyboard.press("Escape");
  await rsvp(app).click();
  await expect(app.text("You are not going to any event.")).toBeVisible();
});

test("a follower looks through an event and comments on it", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.chloe });
  await tab(app, "Events").click();
  await app.text(PICNIC).click();
  await expect(app.text("12 comments")).toBeVisible();
  await app.screenshot("event-details");
  await app.button("Photo 1").click();
  await expect(app.text("1 / 3")).toBeVisible();
  await app.button("Close").click();
  await rsvp(app).click();
  await expect(thread(app).getByText("Going", { exact: true })).toBeVisible();
  await server.control.failNext("likeEvent", "Not now.");
  await app.button("Like").click();
  await app.answerAlert("Not now.");
  await app.button("Like").click();
  await expect(app.button("Unlike")).toBeVisible();
  // The button can change before the server has stored the like, so the count below is read only
  // once the follower is among those who liked the event.
  await expect.poll(() => server.state.events[0]?.likedBy).toContain(DEMO.chloe);
  const likes = server.state.events[0]?.likedBy.length;
  await app.button(`View ${likes} likes`).click();
  await expect(app.text(`${likes} people liked.`)).toBeVisible();
  await app.page.keyboard.press("Escape");

  await app.field("Write a comment...").fill("Thanks @be");
  await app.button(/Ben[\w ]*$/).click();
  await app.button("Add attachment").click();
  await app.pickFile(await demoPicture(server), () => app.button("Photo Library").click());
  await app.button("Done").click();
  await expect(app.button("Remove attachment")).toBeVisible();
  // The upload comes before the comment itself, so its failure must leave postEventComment
  // unasked. Text and photo stay in place, which is why pressing Send again is enough.
  await server.control.failNext("upload", "Disk full");
  await app.button("Send").click();
  await expect(app.text("Failed to attach media in comment")).toBeVisible();
  expect(await server.control.requests("postEventComment")).toEqual([]);
  await app.button("Send").click();
  await expect(app.text("13 comments")).toBeVisible();
  await expect(
    comments(app).filter({ hasText: "Thanks @Ben" }).getByRole("button", { name: "Photo" }),
  ).toBeVisible();

  await chooseOnComment(app, "Thanks @Ben", "Edit Comment");
  await app.field("Edit Comment").fill("I'll bring cake");
  await app.button("Update").click();
  await expect(comments(app).filter({ hasText: "I'll bring cake" })).toBeVisible();
  await app.screenshot("event-comments");
  await scrollUntilComments(app, 13);
  await app.button("Latest").click();
  await expect(comments(app).last()).toContainText("I'll bring cake");
  await chooseOnComment(app, "I'll bring cake", "Delete Comment");
  await expect(app.text("12 comments")).toBeVisible();
  await expect(app.text("I'll bring cake")).toBeHidden();
});

test("a comment that is being written survives a reload that failed", async ({ launch, server }) => {
  for (const event of server.state.events) event.comments = [];
  const app = await launch({ as: DEMO.amira });
  await app.open("EventDetails", { eventId: EVENT.picnic });
  await app.field("Write a comment...").fill("See you there");
  await app.open("CommunitiesPreferences");
  // Queued while another screen covers the event, so the load on the way back is the one refused.
  await server.control.failNextWithStatus("retrieveEventComment", 500);
  await app.button("Back").click();
  await app.button("Try Again").click();
  await expect(app.text("No Comments Yet")).toBeVisible();
  await expect(app.field("Write a comment...")).toHaveValue("See you there");
});

test("an event is shared, opened by its link and deleted, and a link-only one opens its page", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await tab(app, "Events").click();
  await chooseOnCard(app, PICNIC, "Share Event");
  await expect.poll(() => app.evaluate(({ phone }) => phone.shares.length)).toBe(1);
  // The shared message itself is opened as a link, which tests that both ends agree on its form.
  // The id then arrives as text, hence String() in the expected route.
  await app.evaluate(({ phone }) => phone.openLink(phone.shares[0]?.message ?? ""));
  await app.expectRoute("EventDetails", { eventId: String(EVENT.picnic) });
  await expect(app.text("12 comments")).toBeVisible();

  async function deleteIt() {
    await app.button("Event options").last().click();
    await app.button("Delete Event").click();
    await app.answerAlert("Do you really want to delete this event?", "Delete");
  }
  await server.control.failNext("deleteEvent", "Not today.");
  await deleteIt();
  await app.answerAlert("Not today.");
  await app.expectRoute("EventDetails");
  await deleteIt();
  await app.expectRoute("Events");
  const deletes = await server.control.requests("deleteEvent");
  expect(deletes.at(-1)?.body).toMatchObject({ event: { eventId: String(EVENT.picnic) } });
  await expect(card(app, PICNIC)).toBeHidden();
  await tab(app, "Going").click();
  // An array of one pattern also requires exactly one visible article, so the picnic must be gone
  // from this tab too.
  await expect(app.page.getByRole("article").filter({ visible: true })).toHaveText([/fun run/]);

  // Some servers answer for a deleted event with nothing in its place.
  for (const name of ["retrieveEventComment", "viewEvent"])
    await server.control.answerNext(name, { responseCode: 1, commentList: [] });
  await app.open("EventDetails", { eventId: EVENT.picnic });
  await expect(app.text("This event is no longer available.")).toBeVisible();
  await expect(app.text("Latest")).toBeHidden();

  await app.open("Event", { cmnt: { cmntId: COMMUNITY.lakeside, role: "Owner" } });
  await app.text("Lantern Festival").click();
  await app.expectRoute("WebViewScreen", {
    title: "Lantern Festival",
    url: `${server.origin}/pages/lantern-festival`,
  });
  await expect(app.page.frameLocator("iframe:visible").locator("body")).toContainText("Lantern");
});
