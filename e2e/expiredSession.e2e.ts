/*
 * Expires a member's session on the server at different moments and checks that the app shows one
 * alert and goes to sign-in. The moments are a start, a silent request behind another alert, the
 * opening of a screen, and the end of a sign-up. Answers are held back through server.control
 * where their order matters, and a shared helper confirms the outcome.
 */
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { SESSION_EXPIRED_MESSAGE } from "../devserver/core/sessions";
import { DEMO } from "../devserver/members/demoMembers";
import { POST } from "../devserver/posts/demoPosts";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

/**
 * Answering the alert must be followed by a quiet app: only after settling does a count of zero
 * show that a second refused request raised no alert of its own.
 */
async function expectSignInAfterOneAlert(app: App) {
  await app.answerAlert(SESSION_EXPIRED_MESSAGE);
  await app.expectRoute("Login");
  await app.settled();
  await expect(app.page.getByRole("alertdialog")).toHaveCount(0);
}

for (const [first, second] of [
  ["getUserProfile", "getLandingInfo"],
  ["getLandingInfo", "getUserProfile"],
] as const) {
  test(`a start with an expired session leads to sign-in when ${first} is answered first`, async ({
    launch,
    server: { control },
  }) => {
    const app = await launch({ as: DEMO.amira });
    await app.settled();
    // Both answers are held and the session is expired before the reload, so that the two requests
    // are under way together and the order of release decides which refusal comes first.
    await Promise.all([control.hold(first), control.hold(second), control.expireSessions(DEMO.amira)]);
    const asked = async () => [await control.requests(first), await control.requests(second)].flat().length;
    const before = await asked();
    await app.reload();
    await expect.poll(asked).toBe(before + 2);

    await control.release(first);
    await expect(app.page.getByRole("alertdialog")).toBeVisible();
    await control.release(second);
    await expectSignInAfterOneAlert(app);
  });
}

test("an expired session waits for the alert in view, and leads out of the feed", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await app.page.getByRole("article").first().waitFor();
  await server.control.expireSessions(DEMO.amira);
  // The alert is shown before the request goes out, so the expiry has to wait its turn behind it.
  await app.evaluate(({ alerts, requestUnderOverlay }) => {
    alerts.showAlert("First things first");
    return requestUnderOverlay("getSetting", {}, { silent: true });
  });
  await app.answerAlert("First things first");
  await expectSignInAfterOneAlert(app);
});

for (const [what, open] of [
  ["a post", (app: App) => app.open("PostDetails", { postID: POST.plain })],
  [
    "a community's members",
    (app: App) => app.open("CommunityMembers", { community: { cmntId: COMMUNITY.lakeside } }),
  ],
] as const)
  test(`an expired session leads out of ${what}`, async ({ launch, server }) => {
    const app = await launch({ as: DEMO.amira });
    await app.settled();
    await server.control.expireSessions(DEMO.amira);
    await open(app);
    await expectSignInAfterOneAlert(app);
  });

test("an expired session leads out of the last step of a sign-up", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.noah });
  await app.evaluate(({ navigationRef }) =>
    navigationRef.current?.resetRoot({ index: 0, routes: [{ name: "Login" }] }),
  );
  await app.open("PreLoginSuggestedCmntList", {});
  await app.settled();
  await server.control.expireSessions(DEMO.noah);
  await app.button("Launch zarnel").click();
  await expectSignInAfterOneAlert(app);
});
