/*
 * Follows members from the start of the app to the first screen they can use, and checks what may
 * stand in between: tutorial, password, name, terms and update boxes, or a tapped notice or link.
 * The choice of demo member, made at launch, mostly decides which case comes up; a few tests also
 * set the server or the page's storage first. Answers are then checked on screen, by route or in
 * the server's records. Tests of boxes that are answered for good end with the same cold start, to
 * show that the box stays away.
 */
import { setQuickAccessToChat } from "@/store/actions/switches";
import { COMMUNITY, communityUuid } from "../devserver/community/demoCommunities";
import { DEMO } from "../devserver/members/demoMembers";
import { POST, postUuid } from "../devserver/posts/demoPosts";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

/**
 * Found by the text inside the dialog, not by its accessible name, so any wording that the box
 * shows can identify it.
 */
const box = (app: App, title: string) => app.page.getByRole("dialog").filter({ hasText: title });
const tab = (app: App, name: string) => app.page.getByRole("tab", { name, exact: true });
/**
 * Reads the labels in page order and does not wait for tabs to appear, so call it once the app has
 * started; before that the list would be empty.
 */
const tabNames = (app: App) =>
  app.page.getByRole("tab").evaluateAll((tabs) => tabs.map((one) => one.ariaLabel));

/** A cold start, run on until well after a due box would have opened. */
async function expectNoBoxAfterRestart(app: App) {
  // The clock has to be in place before the reload, so that the timers of the new start run on it.
  // `runFor` can then pass three seconds at once. Without that step the count of zero would hold
  // simply because a delayed box had not opened yet.
  await app.page.clock.install();
  await app.reload();
  await expect(app.page.getByRole("article").first()).toBeVisible();
  await app.settled();
  await app.page.clock.runFor(3000);
  await expect(app.page.getByRole("dialog")).toHaveCount(0);
}

test("a first sign-in shows the tutorial, then the password box", async ({ launch }) => {
  // With this flag unset the start counts as a first one, which brings up the tutorial ahead of
  // the password box.
  const app = await launch({ as: DEMO.mustChangePassword, stored: { TUTORIAL_SHOWED: undefined } });
  const tutorial = app.page.getByRole("dialog", { name: "Tutorial" });
  const prompt = box(app, "Create Your New Password");
  await expect(tutorial).toBeVisible();
  await expect(prompt).toBeHidden();
  await tutorial.getByRole("button", { name: "Close" }).click();

  await expect(app.button("Create")).toBeDisabled();
  // Neither a press outside the box nor Escape may close it. Had one of them done so, filling the
  // fields next would fail.
  await app.page.mouse.click(5, 5);
  await app.page.keyboard.press("Escape");
  await app.page.getByLabel("Enter your new password").fill("Durian2026");
  await app.page.getByLabel("Confirm new password").fill("Durian2026");
  await app.screenshot("landing-password");
  await app.button("Create").click();
  await expect(prompt).toBeHidden();
  await expectNoBoxAfterRestart(app);
});

test("a missing display name is asked for until it is saved", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.mustChooseName });
  await expect(app.button("Create")).toBeDisabled();
  await app.field("Display name").fill("Nadia Noor");
  await app.screenshot("landing-name");
  // The first save is refused and the box stays open with the name still filled in, which is why
  // the second press sends it without typing again.
  await server.control.failNext("editUserProfile", "Try another name.");
  await app.button("Create").click();
  await expect(app.text("Try another name.")).toBeVisible();

  await app.button("Create").click();
  await expect(box(app, "Create Your Display Name")).toBeHidden();
  expect(server.state.members.find(({ email }) => email === DEMO.mustChooseName)?.name).toBe("Nadia Noor");
  await expectNoBoxAfterRestart(app);
});

test("an expired session leads out of the name box", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.mustChooseName });
  await app.field("Display name").fill("Nadia");
  // The session ends while the box is open, so pressing Create runs into it. The box must then go
  // together with the screens behind it, or it would cover the way to sign in.
  await server.control.expireSessions(DEMO.mustChooseName);
  await app.button("Create").click();
  await app.answerAlert(/session/i);
  await expect(tab(app, "News Feed")).toBeHidden();
  await expect(app.page.getByRole("dialog")).toHaveCount(0);
});

test("new terms can be read, and are accepted with the licence first", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.mustAcceptTerms });
  await app.page.getByRole("link", { name: "End User License Agreement" }).click();
  await expect(app.page.frameLocator("iframe").getByText("Be a good neighbour")).toBeVisible();
  await app.button("Back").click();
  await expect(app.button("Continue")).toBeDisabled();
  await app.page.getByRole("checkbox").click();
  await app.screenshot("landing-terms");
  await app.button("Continue").click();
  // The list has a single entry, so both documents must be accepted by one request, in this order.
  // Two separate requests would give two entries and fail.
  await expect
    .poll(async () => (await server.control.requests("acceptHtml")).map(({ body }) => String(body.htmlId)))
    .toEqual(["25,26"]);
  await expectNoBoxAfterRestart(app);
});

test("a forced update cannot be put off, and outlasts an expired session", async ({ launch, server }) => {
  // Set before the launch, because the app learns about the update while it starts.
  await server.control.setUpgradeOption("Y");
  const app = await launch({ as: DEMO.amira });
  await expect(app.button("Update")).toBeVisible();
  await server.control.expireSessions(DEMO.amira);
  // The update box covers the app, so the request that meets the expired session is sent from
  // within the page instead of by a press.
  await app.evaluate(({ requestUnderOverlay }) => requestUnderOverlay("getSetting", {}));
  await app.answerAlert(/session/i);
  await app.expectRoute("Login");

  await app.button("Update").click();
  await expect.poll(() => app.evaluate(({ phone }) => phone.openedUrls)).toEqual([`${server.origin}/`]);
  // Pressing Update opens the address but does not dismiss the box, as the member may come back
  // without having updated.
  await expect(app.button("Update")).toBeVisible();
  await expect(app.button("May be later")).toBeHidden();
});

// Each row gives a member with the second and fourth tab, the other three being the same for
// everyone here. The assistant's row, for instance, expects News Feed, Marketplace, Notifications,
// WEBAPP and Menu, and is the one with a To Do button.
for (const [member, second, fourth] of [
  [DEMO.amira, "Events", "Marketplace"],
  [DEMO.attendance, "Events", "ScanPramb"],
  [DEMO.assistant, "Marketplace", "WEBAPP"],
] as const) {
  test(`${member} gets the ${fourth} tab, and chat, on a start without the welcome`, async ({
    launch,
    server,
  }) => {
    const app = await launch({ as: member });
    expect(await tabNames(app)).toEqual(["News Feed", second, "Notifications", fourth, "Menu"]);
    await expect(app.button("To Do")).toHaveCount(fourth === "WEBAPP" ? 1 : 0);
    await expect.poll(() => server.control.isChatConnected(member)).toBe(true);
    await app.screenshot(`landing-tabs-${fourth}`);
    await tab(app, fourth).click();
    // The attendance tab opens its scanner at once, which covers the bar.
    if (fourth === "ScanPramb") await expect(app.button("Scan From Gallery")).toBeVisible();
    else await expect(tab(app, fourth)).toHaveAttribute("aria-selected", "true");
  });
}

test("quick access opens the chats, unless a notification or a link started the app", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  // `void` keeps the callback from returning the dispatched action, so nothing has to be carried
  // back out of the page.
  await app.evaluate(({ store }, action) => void store.dispatch(action), setQuickAccessToChat(true));
  // The store is saved some time after the dispatch, and a reload before that would lose the
  // switch. The saved state is JSON within JSON, hence the backslash before the quote in the text
  // looked for.
  await app.page.waitForFunction(() => localStorage.getItem("app:persist:root")?.includes('ToChat\\":true'));
  await app.reload();
  await app.expectRoute("ChatLanding");

  // The quick access switch is still on from the step before, so arriving at the post shows that a
  // tapped notification wins over it.
  const tap = { id: "1", data: { category: "POST", post_id: String(POST.plain) } };
  await app.page.evaluate(
    (launchTap) => localStorage.setItem("phone:launchTap", launchTap),
    JSON.stringify(tap),
  );
  await app.reload();
  await app.settled();
  await app.expectRoute("PostDetails");

  const uuid = postUuid(POST.plain);
  for (const [link, screen, params] of [
    [`CMTY${communityUuid(COMMUNITY.runners)}`, "CommunityHome", {}],
    [`CMTP${uuid}`, "PostDetails", { uuid }],
  ] as const) {
    // Only the `link` parameter changes and the rest of the address is kept. Going there loads the
    // page anew, so the link starts the app, unlike `openLink` further down, which reaches an app
    // already running.
    const restart = new URL(app.page.url());
    restart.searchParams.set("link", `${server.origin}/shared?${link}`);
    await app.page.goto(restart.href);
    await app.started();
    await app.expectRoute(screen, params);
  }
  await app.evaluate(({ phone }, link) => phone.openLink(link), `${server.origin}/shared?MKTPSbike`);
  await app.expectRoute("Marketplace");
  await expect(app.field("Search Marketplace")).toHaveValue("bike");
});

test("an edited profile brings its tabs and a fresh feed, and a tapped notice opens its tab", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const feedRequests = async () => (await server.control.requests("getLandingInfo")).length;
  await expect(app.page.getByRole("article").first()).toBeVisible();
  await tab(app, "Events").click();
  await app.settled();
  // Counted once the app has settled, so that requests left over from the start don't get mixed up
  // with the one the changed profile should cause.
  const before = await feedRequests();
  // Changes the session in the page and then announces it, in that order, since listeners read the
  // session when the event arrives. The new `configList` replaces the old one and is what brings
  // the WEBAPP tab and the To Do button.
  await app.evaluate(({ AppSession, eventBus }) => {
    const session = AppSession.getInstance();
    session.setUserInfo({ ...session.userInfo, configList: [{ name: "enablePB", value: "1" }] });
    eventBus.emit("ON_USERPROFILE_CHANGED");
  });
  await app.expectRoute("Home");
  await expect(tab(app, "WEBAPP")).toBeVisible();
  await expect(app.button("To Do")).toBeAttached();
  await expect.poll(feedRequests).toBe(before + 1);

  const notice = server.state.notifications.find(({ category }) => category === "GENERAL");
  await app.evaluate(({ eventBus }, data) => eventBus.emitByName("HANDLE_FCM_NOTIFICATION", { data }), {
    category: "GENERAL",
    notificationId: notice?.id,
  });
  await app.answerAlert(/Pin the communities/);
  await app.expectRoute("Notifications");
  await expect(app.page.getByRole("tab", { name: "Community", selected: true })).toBeVisible();
});
