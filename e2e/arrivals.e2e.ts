// Whatever arrives while a member is writing, what was written is still there afterwards.
import type { PushPayload } from "@/core/notifications/tapRecord";
import { TALK } from "../devserver/chat/demoTalks";
import { COMMUNITY, communityUuid } from "../devserver/community/demoCommunities";
import { EVENT } from "../devserver/events/demoEvents";
import { DEMO } from "../devserver/members/demoMembers";
import { POST, postUuid } from "../devserver/posts/demoPosts";
import type { DevServer } from "../devserver/startDevServer";
import type { App } from "./support/App";
import { openTalk } from "./support/chatSteps";
import { demoPicture } from "./support/demoPicture";
import { expectTyped, FORMS, fillForm, inputOf, memberOf, titleOf } from "./support/forms";
import { expect, test } from "./support/journey";
import type { LaunchOptions } from "./support/launchApp";
import { OVERLAYS, type OverlayVisit } from "./support/overlays";
import { tour } from "./support/routeTours";

/**
 * Puts the tap on the app's own event bus, with the payload wrapped as `{ data }`. It returns a
 * function of the app, so that a tap and a link fit the same table.
 */
const tap = (data: PushPayload) => (app: App) =>
  app.evaluate(({ eventBus }, record) => eventBus.emit("HANDLE_FCM_NOTIFICATION", record), { data });
/**
 * The path follows the question mark, so `link("CMTY…")` opens `<origin>/shared?CMTY…` as if the
 * phone had been handed that address.
 */
const link = (path: string) => (app: App, server: DevServer) =>
  app.evaluate(({ phone }, url) => phone.openLink(url), `${server.origin}/shared?${path}`);

/**
 * Has a name of its own because `comeBack` must recognise it: this arrival ends in an alert that
 * has to be answered.
 */
const GENERAL = "a general notification";
/** Each opens something, or asks whether the form may be left for it. */
const ARRIVALS: Record<string, (app: App, server: DevServer) => Promise<unknown>> = {
  "a post's notification": tap({ category: "POST", post_id: String(POST.plain) }),
  "an event's": tap({ category: "EVENT", event_id: String(EVENT.meeting) }),
  "a private chat's": tap({ category: "SOCIALCHAT", From: DEMO.dewi }),
  "a group talk's": tap({ category: "GROUPTALK", CommunityID: COMMUNITY.lakeside, TopicID: TALK.neighbours }),
  "a market item's": tap({ category: "MKTPLC_ITEM", item_id: "2" }),
  "a market search's": tap({ category: "MKTPLC_SEARCH", search_key: "lamp" }),
  [GENERAL]: tap({ category: "GENERAL", notificationId: "1" }),
  "a post's link": link(`CMTP${postUuid(POST.photos)}`),
  "a community's link": link(`CMTY${communityUuid(COMMUNITY.runners)}`),
};

/** Reads what has arrived and returns to the form, or stays with it. */
async function comeBack(app: App, formKey: string | undefined, arrival: string) {
  // Forms word their question in two ways, and either one counts.
  const question = app.page
    .getByRole("alertdialog")
    .filter({ hasText: /discard the changes|lose all your changes/ });
  // Compares route keys and not names, because a post's notification may open a second screen with
  // the same name as the form's.
  const isElsewhere = async () => (await app.route())?.key !== formKey;
  // An arrival takes effect some time after it is sent. Without this wait, the check below could
  // find no question yet and go back from the form itself.
  await expect.poll(async () => (await question.isVisible()) || (await isElsewhere()), arrival).toBe(true);
  // The app asked before it left, so "Cancel" keeps the form in front and there is nothing to
  // return from.
  if (await question.isVisible())
    return question.getByRole("button", { name: "Cancel", exact: true }).click();

  // The alert has to go first, as the next line demands that no dialog is left over the screen
  // that came.
  if (arrival === GENERAL) await app.answerAlert("shared a new post");
  await expect(app.page.getByRole("dialog").filter({ visible: true }), arrival).toHaveCount(0);
  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  // A form in the feed's tab is still there behind another tab.
  if (await isElsewhere()) await app.page.getByRole("tab", { name: "News Feed" }).click();
  // The same key means the same copy of the form. A fresh copy would have the right name but none
  // of the typed text.
  expect((await app.route())?.key, `back from ${arrival}`).toBe(formKey);
}

/**
 * Offers the update for just one return from the background. Setting the option back to "N" at the
 * end keeps the offer from the returns that follow.
 */
async function returnWithUpdate(app: App, server: DevServer) {
  await server.control.setUpgradeOption("O");
  await app.setAppState("background");
  await app.setAppState("active");
  await app.settled();
  await server.control.setUpgradeOption("N");
}

/** As at the end of a session, which would take the data of the next forms with it. */
async function closeAll(app: App) {
  await app.evaluate(({ askToCloseAll }) => askToCloseAll(() => {}));
  // The question must appear, which shows that the app knows of the unsaved text, and "Cancel"
  // leaves the form open for the check that follows.
  await app.answerAlert(/discard the changes|lose all your changes/, "Cancel");
}

/**
 * Shares the forms out over several tests, so that one launch doesn't have to carry them all. With
 * 12 forms there would be three tests, of 5, 5 and 2, as `slice` stops at the end of the list.
 */
const FORMS_PER_TOUR = 5;
/**
 * A tour launches the app once, as Amira, so forms that need another member or none can't join it.
 */
const signedIn = FORMS.filter((form) => memberOf(form) === DEMO.amira);
const tours = Array.from({ length: Math.ceil(signedIn.length / FORMS_PER_TOUR) }, (_, part) =>
  signedIn.slice(part * FORMS_PER_TOUR, (part + 1) * FORMS_PER_TOUR),
);

for (const forms of tours)
  test(`what arrives closes no ${forms.map(titleOf).join(", ")}`, async ({ launch, server }) => {
    // Triples the time limit, because up to five forms each go through nine arrivals, which makes
    // 45 trips away and back in one test.
    test.slow();
    const app = await launch({ as: DEMO.amira });
    await tour(app, forms, (form) =>
      test.step(titleOf(form), async () => {
        await fillForm(form, app, server);
        // Read once the form is filled, when it is the screen in front. All later returns are
        // measured against this key.
        const formKey = (await app.route())?.key;
        // The arrivals come one after another upon the same typed text, without filling it in
        // again. A loss therefore shows at the first arrival that causes it, and the label names
        // that one.
        for (const [arrival, arrive] of Object.entries(ARRIVALS)) {
          await arrive(app, server);
          await comeBack(app, formKey, arrival);
          await expectTyped(form, app, `${titleOf(form)} after ${arrival}`);
        }
        await returnWithUpdate(app, server);
        const later = app.button("May be later");
        // `isVisible` doesn't wait, which is enough here because `returnWithUpdate` has let the
        // app settle. Where the offer does not show, there is nothing to dismiss.
        if (await later.isVisible()) await later.click();
        await expectTyped(form, app, `${titleOf(form)} after an update was offered`);
        await closeAll(app);
        await expectTyped(form, app, `${titleOf(form)} after the session has ended`);
      }),
    );
  });

// Covers what a chat room holds outside any form: first a typed message across a visit to Settings
// and a cancelled closing, then a picture that has been chosen but not finished while other rooms
// come and go.
test("a room keeps its text and an unfinished picture for a while elsewhere, and asks before a session's end takes them", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await openTalk(app);
  await app.field("Type a message").fill("On my way");
  await app.open("Settings");
  await app.expectRoute("Settings");
  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  await closeAll(app);
  await expect(app.field("Type a message")).toHaveValue("On my way");

  // Chooses a picture and stops while "Done" is still on offer, so the picture stays unfinished.
  // The clicks run inside `pickFile` because the last of them is what asks for the file.
  async function pickInRoom() {
    await app.pickFile(await demoPicture(server), async () => {
      for (const choice of ["Attach", "Photo & Video Library", "Choose Photo from library..."])
        await app.button(choice).click();
    });
    await expect(app.button("Done")).toBeVisible();
  }
  await pickInRoom();
  await ARRIVALS["a private chat's"]?.(app, server);
  await app.expectRoute("GroupTalkChatView", { roomSeqId: DEMO.dewi });
  // The first room's picture must not lie over the chat that the notification opened.
  await expect(app.button("Done")).toHaveCount(0);
  // Another picture, in another talk, doesn't end the first.
  await pickInRoom();
  await app.button("Cancel").click();
  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  // This is the first room's picture again. The one in the private chat was cancelled, so a "Done"
  // here can only come from what the first room kept.
  await expect(app.button("Done")).toBeVisible();
});

test("a notification about the post that is being commented on leads back to the comment", async ({
  launch,
}) => {
  const app = await launch({ as: DEMO.amira });
  const comment = app.field("Write a comment...");
  await app.open("ChatLanding");
  await app.open("PostDetails", { postID: POST.photos });
  await comment.fill("Lovely light");
  // The key of the copy that holds the comment, taken before any tap, so that the end of the test
  // can tell it from a second copy of the same post.
  const post = (await app.route())?.key;
  const reply = tap({
    category: "POST_COMMENT",
    post_id: String(POST.photos),
    community_id: "2",
    postStatus: "A",
  });
  await reply(app);
  // The parameter shows that the tap has been handled. The route's name alone would prove nothing,
  // since the post was in front already.
  await app.expectRoute("PostDetails", { from: "TapNotification" });
  await app.open("Settings");
  await reply(app);
  // From Settings, the second tap must find the copy that was opened first. Polling for the name
  // would also accept a new copy with an empty comment.
  await expect.poll(async () => (await app.route())?.key).toBe(post);
  await expect(comment).toHaveValue("Lovely light");
});

test('a "Leave" that led nowhere leaves what is written on to be asked about again', async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const comment = app.field("Write a comment...");
  await app.open("PostDetails", { postID: POST.photos });
  await comment.fill("Lovely");
  await app.page.getByRole("tab", { name: "Menu" }).click();
  await app.button("Log Out").click();
  // Set up before the confirmation, so that the sign-out request it triggers is the one that gets
  // lost. The member agrees to leave, yet remains signed in.
  await server.control.dropNext("logout");
  await app.page.getByRole("dialog").getByRole("button", { name: "Log Out" }).click();
  await app.answerAlert(/discard the changes/, "Leave");
  await app.page.getByRole("tab", { name: "News Feed" }).click();
  // Typing goes on after the question was already answered with "Leave". That answer must not
  // count for the new text, which the next arrival puts to the test.
  await comment.fill("Lovely light");
  const formKey = (await app.route())?.key;
  const arrival = "a post's notification";
  await ARRIVALS[arrival]?.(app, server);
  await comeBack(app, formKey, arrival);
  await expect(comment).toHaveValue("Lovely light");
});

test("signing out and changing the language ask before they take what was typed", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  const comment = app.field("Write a comment...");
  await app.open("PostDetails", { postID: POST.photos });
  await comment.fill("Lovely light");
  await app.page.getByRole("tab", { name: "Menu" }).click();
  await app.button("Log Out").click();
  await app.page.getByRole("dialog").getByRole("button", { name: "Log Out" }).click();
  await app.answerAlert(/discard the changes/, "Cancel");
  await app.open("Language", { storedLocale: "en" });
  await app.page.getByRole("radio", { name: "Indonesian" }).click();
  // Two questions follow each other: the restart is agreed to, and only then does the app ask
  // about the unsaved comment. Cancelling the second has to stop the whole change.
  await app.answerAlert(/will restart/, "Change Language");
  await app.answerAlert(/discard the changes/, "Cancel");
  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  await app.page.getByRole("tab", { name: "News Feed" }).click();
  await expect(comment).toHaveValue("Lovely light");
});

// Runs once for a video link and once for a web link. Each is added, opened for editing and
// changed, then covered by a market item before the change is completed.
test("what is being changed in a post's link is kept when another screen covers it", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const changed = `${server.origin}/pages/porch-video`;
  await app.open("CreatePostV2");
  for (const [add, field] of [
    ["Add a video link", "Paste the Youtube URL here"],
    ["Add a web link", "Paste the URL link here"],
  ] as const) {
    // A click into the post's text takes the focus from the link field, which ends the editing of
    // the link.
    const leaveField = () => app.field("Write your post").click();
    const edit = async () => {
      await app.settled();
      // The post can show several buttons of this name by the second round, and the link just
      // added is reached through the last.
      await app.button("Settings").last().click();
      await app.button("Edit URL Link").click();
    };
    await app.button(add).click();
    await app.field(field).fill(`${server.origin}/pages/community-tips`);
    await leaveField();
    await edit();
    await app.field(field).fill(changed);
    // The field is deliberately not left first, so the new address exists only as an edit in
    // progress when the other screen opens.
    await ARRIVALS["a market item's"]?.(app, server);
    await app.expectRoute("MarketPlaceItemDetails");
    await app.evaluate(({ NavigationService }) => NavigationService.goBack());
    await edit();
    await expect(app.field(field)).toHaveValue(changed);
    await leaveField();
  }
});

test.describe("a member gets on, and loses nothing unasked, while there is", () => {
  const CHAT = { category: "SOCIALCHAT", From: DEMO.dewi };
  type Launch = (options: LaunchOptions) => Promise<App>;

  // Prepares the server before the launch, because some overlays show during the start itself. The
  // overlay's own launch options are spread last and so win over the member and phone given here.
  // It returns once the overlay is visible and its fields are filled.
  async function bringUp(overlay: OverlayVisit, launch: Launch, server: DevServer, phone = {}) {
    await overlay.prepareStart?.(server);
    const app = await launch({ as: DEMO.amira, phone, ...overlay.launch });
    // By then the tab host hears of taps.
    if (overlay.open) await app.page.getByRole("tab").first().waitFor();
    await overlay.open?.(app, server);
    await expect(overlay.shows(app)).toBeVisible();
    for (const [label, text] of Object.entries(overlay.typed ?? {})) await inputOf(app, label).fill(text);
    return app;
  }

  // Checks the same `typed` entries that `bringUp` filled in. An overlay without fields only has
  // to be visible.
  async function expectKept({ shows, typed = {} }: OverlayVisit, app: App) {
    await expect(shows(app)).toBeVisible();
    for (const [label, text] of Object.entries(typed)) await expect(inputOf(app, label)).toHaveValue(text);
  }

  // Typing proves more than the route does: the chat must also be within reach, with nothing lying
  // over it.
  async function writeInChat(app: App) {
    await app.expectRoute("GroupTalkChatView", { roomSeqId: DEMO.dewi });
    await app.field("Type a message").fill("Hello");
  }

  // Ends the session on the server and follows the app to its sign-in screen, with the overlay
  // finished at the point where its kind allows. It passes only if the sign-in field can be used
  // and no dialog remains.
  async function endSession(overlay: OverlayVisit, app: App, server: DevServer) {
    await server.control.expireSessions(overlay.launch?.as ?? DEMO.amira);
    // The expiry only comes to light with a request. `void` drops the promise, so that the test
    // goes on to answer the alert and doesn't wait for the request to end.
    await app.evaluate(({ requestUnderOverlay }) => void requestUnderOverlay("getSetting", {}));
    // An overlay that holds back news also holds back the session alert, so it has to be finished
    // before that alert can be answered.
    if (overlay.delaysNews) await overlay.finish?.(app, server);
    await app.answerAlert(/session/i);
    const question = app.page.getByRole("alertdialog").filter({ hasText: "discard the changes" });
    const isAtSignIn = async () => (await app.route())?.name === "Login";
    // Whether the app asks about unsaved text depends on the overlay, so either the question or
    // the sign-in screen may come first.
    await expect.poll(async () => (await question.isVisible()) || (await isAtSignIn())).toBe(true);
    if (await question.isVisible()) await question.getByRole("button", { name: "Leave" }).click();
    await expect.poll(isAtSignIn).toBe(true);
    if (overlay.outlastsSession) await overlay.finish?.(app, server);
    await app.field("Email").fill(DEMO.ben);
    // Hidden dialogs count too, so one that was merely covered by the sign-in screen would fail
    // here.
    await expect(app.page.getByRole("dialog", { includeHidden: true })).toHaveCount(0);
  }

  for (const [kind, overlay] of Object.entries(OVERLAYS)) {
    // An overlay with a `finish` belongs to the app and stays above whatever screen opens, so it
    // gets two tests. One without belongs to its screen and goes out of sight with it, which a
    // single test covers.
    const { finish, shows } = overlay;
    if (finish) {
      test(`${kind}, which belongs to the app, and a notification is tapped`, async ({ launch, server }) => {
        const app = await bringUp(overlay, launch, server);
        await tap(CHAT)(app);
        // An overlay that delays news keeps the chat from opening until it is finished. For that
        // kind, `writeInChat` checks the route afterwards.
        if (!overlay.delaysNews) await app.expectRoute("GroupTalkChatView");
        await expectKept(overlay, app);
        await finish(app, server);
        await expect(shows(app)).toHaveCount(0);
        await writeInChat(app);
      });

      test(`${kind} ${overlay.prepareStart ? "at a start from a notification, " : ""}and the session ends`, async ({
        launch,
        server,
      }) => {
        const launchTap = { id: "1", data: CHAT };
        // Without `prepareStart` this argument is undefined, so the default `{}` applies and the
        // app starts without a tapped notification.
        const app = await bringUp(overlay, launch, server, overlay.prepareStart && { launchTap });
        if (overlay.prepareStart) {
          await app.expectRoute("GroupTalkChatView");
          await expectKept(overlay, app);
        }
        await endSession(overlay, app, server);
      });
    } else
      test(`${kind}, which belongs to its screen, and a notification is tapped and the session ends`, async ({
        launch,
        server,
      }) => {
        const app = await bringUp(overlay, launch, server);
        await tap(CHAT)(app);
        await writeInChat(app);
        await expect(shows(app)).toHaveCount(0);
        // The app keeps the turn of its modals in the store. An overlay that is covered but still
        // holds the turn would keep the others waiting for as long as the chat is open.
        const isQueueBusy = () => app.evaluate(({ store }) => store.getState().modalReducer.isShowingModal);
        expect(await isQueueBusy(), "others can have their turn").toBe(false);
        await app.button("Back").click();
        // Back on its own screen, the overlay must return with its text, except for a kind that
        // ends when it is covered.
        if (!overlay.isOverOnceCovered) await expectKept(overlay, app);
        await endSession(overlay, app, server);
      });
  }
});
