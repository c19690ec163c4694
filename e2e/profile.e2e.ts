/*
 * Drives the profile screen and its editor in a launched app, then judges the outcome on two
 * sides: by what the page shows and by what the dev server holds in its state. A test launches the
 * app as one demo member, taps through the screens and, where a save is involved, looks that
 * member up in `server.state`. Refusals are arranged through `server.control`, which has to happen
 * before the tap that sends the request. The later tests go through the editor's longer paths: a
 * picture, a phone number proved by OTP, and a theme that needs a confirmed address.
 */
import { findMember } from "../devserver/core/members";
import { DEMO } from "../devserver/members/demoMembers";
import { SHARED_NUMBER } from "../devserver/members/seed";
import { THEME } from "../devserver/members/themes";
import type { App } from "./support/App";
import { followMailedLink, lastSent } from "./support/accountSteps";
import { demoPicture } from "./support/demoPicture";
import { expect, test } from "./support/journey";

/**
 * Playwright refuses to click when a locator matches several elements, so tabs that are in the
 * page but hidden are filtered out. The exact name keeps "Market" from also matching a longer name
 * that contains it.
 */
const tab = (app: App, name: string) =>
  app.page.getByRole("tab", { name, exact: true }).filter({ visible: true });
const pictureIn = (app: App, button: string) => app.button(button).locator("img");

test("the profile shows rewards and listings, and shares the referral code", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await app.button("Profile").click();
  await expect(app.text(/^Get 3 more referrals to earn Silver Tier/)).toBeVisible();
  await app.screenshot("profile rewards");
  await app.button("Copy").click();
  await app.button(/Share my referral code/).click();
  // The page is asked again until both values are there. Until the first share,
  // `phone.shares[0]?.message` is undefined, which fails the comparison and leads to another try
  // instead of an error.
  await expect
    .poll(() => app.evaluate(({ phone }) => [phone.clipboard, phone.shares[0]?.message]))
    .toEqual(["ZR00001", expect.stringContaining("my code ZR00001")]);

  // Away and back, with a count that has meanwhile dropped to nothing.
  await app.button(/My Post$/).click();
  await app.expectRoute("MyPostList");
  await app.evaluate(({ AppSession }) => {
    const session = AppSession.getInstance();
    // The spread carries the member's other fields over, so the count is the one thing that
    // differs on return.
    session.setUserInfo({ ...session.userInfo, ownPostCount: 0 });
  });
  await app.button("Back").click();
  // The zero has to be printed. A falsy count that is left out would give "My Post", and a stale
  // one such as "10 My Post" fails on the anchor at the start.
  await expect(app.button(/^0\s?My Post$/)).toBeVisible();

  await server.control.failNext("getSetting", "Settings are away.");
  await app.button("Edit Profile").click();
  await app.answerAlert("Settings are away.");
  // One listing request is answered with status 500; the request that "Try Again" sends gets
  // through and brings the price.
  await server.control.failNextWithStatus("listMarketItem", 500);
  await tab(app, "Market").click();
  await app.button("Try Again").click();
  await expect(app.text("RM 45.50")).toBeVisible();
  await app.screenshot("profile market");
  await app.button(/City bicycle/).click();
  await app.expectRoute("MarketPlaceItemDetails", { itemId: 1, isEditable: true });
});

test("the stored avatar returns after a refused change, and goes after a good one", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.superUser });
  await app.button("Profile").click();
  await expect(app.text("Platinum Tier Achiever")).toBeVisible();
  await app.screenshot("profile top tier");
  // Waiting for the picture first makes the second call a check as well: it passes only if the
  // refused deletion has left the avatar in place.
  async function deletePhoto() {
    await expect(pictureIn(app, "Select Avatar")).toBeVisible();
    await app.button("Select Avatar").click();
    await app.button("Delete Photo...").click();
  }
  await server.control.failNext("saveSetting", "Not saved.");
  await deletePhoto();
  await app.answerAlert("Not saved.");
  await deletePhoto();
  // The save reaches the server some time after the tap, so the record is polled, not read once.
  await expect.poll(() => findMember(server.state, DEMO.superUser)?.avatar).toBe("");
  await app.button("Back").click();
  await expect(app.button("Profile")).toHaveText("GW");
});

test("a member changes avatar, name and theme, and the headers and tabs follow", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.noah });
  // Some servers write ids as texts here and as numbers in the profile.
  await app.page.route(/getSetting$/, async (route) => {
    const response = await route.fetch();
    const { theme, ...setting } = await response.json();
    // A community id such as 7 reaches the app as "7" here but stays a number in the profile. A
    // strict comparison of the two would leave no theme checked, which the count of one radio
    // below would catch.
    const named = theme.map((one: { cmntId: number }) => ({ ...one, cmntId: String(one.cmntId) }));
    await route.fulfill({ response, json: { ...setting, theme: named } });
  });
  await app.button("Profile").click();
  await app.button("Edit Profile").click();
  await expect(app.page.getByRole("radio", { checked: true })).toHaveCount(1);
  await app.field("Display name").fill("Noah P");
  await app.button("Select Avatar").click();
  // The tap is passed as a function, not done beforehand, so that `pickFile` can be ready before
  // the file chooser opens.
  await app.pickFile(await demoPicture(server), () => app.button("Photo Library").click());
  await app.button("Done").click();
  await app.field("Personalised message").fill("New in town");
  await app.button("Gender: None").click();
  await app.button("Male").click();
  await app.page.getByRole("radio", { name: "Lakeside Neighbours" }).click();
  await app.screenshot("profile editor");
  await app.button("Save").click();

  await app.expectRoute("Home");
  await expect(pictureIn(app, "Profile")).toBeVisible();
  const saved = { name: "Noah P", personalisedMsg: "New in town", genderId: 1 };
  // Read once without polling, which relies on the app going Home after the server has stored the
  // change.
  expect(findMember(server.state, DEMO.noah)).toMatchObject(saved);
  await tab(app, "Menu").click();
  const teal = "rgb(15, 118, 110)";
  await expect(app.page.getByRole("heading", { name: "Lakeside Neighbours" })).toHaveCSS("color", teal);
  await expect(tab(app, "Menu").locator("[dir]").first()).toHaveCSS("color", teal);
  await app.button("Profile").click();
  await expect(app.text("Noah P")).toBeVisible();
});

test("a number that others use is taken over by OTP", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.chloe });
  await app.button("Profile").click();
  await app.button("Edit Profile").click();
  await app.field("Phone number").fill(SHARED_NUMBER);
  await app.button("Save").click();
  await app.answerAlert(/number/, "Verify via OTP");
  await app.field("Enter your OTP").waitFor();
  // The code must be read after the OTP field has appeared; before that, the last message sent may
  // be an older one or none.
  await app.field("Enter your OTP").fill(lastSent(server).code);
  await app.button("Verify").click();
  await expect(app.field("Enter your OTP")).toBeHidden();
  await app.button("Save").click();
  await app.expectRoute("Home");
  const holders = server.state.members.filter(({ mobileNumber }) => mobileNumber === SHARED_NUMBER);
  // Matching against an array also compares its length, so the former holders must have lost the
  // number.
  expect(holders).toMatchObject([{ email: DEMO.chloe }]);
});

test("a theme that needs onboarding is saved once the address is confirmed", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.noah });
  await app.button("Profile").click();
  await app.button("Edit Profile").click();
  await app.page.getByRole("radio", { name: "Meranti University" }).click();
  await app.button("Save").click();
  await app.page.getByPlaceholder("you@meranti.example").fill("noah@meranti.example");
  await app.button("Request Activation").click();
  await app.button("Continue").waitFor();
  // The link can be followed once the activation mail has gone out, which the wait for "Continue"
  // ensures. Tapping "Continue" before the address is confirmed would come too early.
  await followMailedLink(server);
  await app.button("Continue").click();
  await app.expectRoute("Home");
  expect(findMember(server.state, DEMO.noah)?.themeId).toBe(THEME.university);
});
