/*
 * Walks through the menu and the settings behind it: tiles, switches, password, language, data
 * usage and chat backup. The tests mostly change something, leave the place by a route change,
 * logout, restart or a second phone, and come back to see whether the change has lasted.
 * `server.control` refuses a save or lists the requests that arrived, which shows things the page
 * cannot, such as a picture that was not downloaded again. Order matters around restarts, where a
 * listener must be in place before the tap that causes the reload.
 */
import { DEMO, DEMO_PASSWORD } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { signIn } from "./support/accountSteps";
import { bubbles, openPrivateChat, write } from "./support/chatSteps";
import { demoPicture } from "./support/demoPicture";
import { expect, test } from "./support/journey";

const openTab = (app: App, name: string) => app.page.getByRole("tab", { name, exact: true }).click();
const toggle = (app: App, name: string) => app.page.getByRole("switch", { name });

test("each tile opens its feature or the announcement, and About & Help a document", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await openTab(app, "Menu");
  await expect(app.button("Log Out")).toBeVisible();
  await app.screenshot("menu");
  // `toBeHidden` also passes for an element that does not exist yet. It means something here
  // because "Log Out" has already been seen, so the menu is drawn.
  await expect(app.button("Language")).toBeHidden();
  await app.button("Scan QR").click();
  await app.answerAlert(/Keep your eyes open/);
  const tiles = {
    "My QR": "MyQRScreen",
    "Business Card": "BusinessCard",
    "Pramb Store": "WebViewScreen",
    Marketplace: "Marketplace",
  };
  // Each tile leads away from the menu, so the loop opens the menu again before it looks for the
  // next one.
  for (const [tile, route] of Object.entries(tiles)) {
    await app.button(tile).click();
    await app.expectRoute(route);
    await app.open("Menu");
  }
  await app.button("About & Help").click();
  await expect(app.button("End User License Agreement")).toBeVisible();
  await app.screenshot("menu about");
  await app.button("Frequently Asked Questions").click();
  // The document is inside an iframe, which page-level locators do not enter. `:visible` passes
  // over frames of web pages that may still be mounted underneath, such as the one opened by a
  // tile above.
  await expect(
    app.page.locator("iframe:visible").contentFrame().getByText("Why is my post pending?"),
  ).toBeVisible();
});

test("the switches hold on return, and a refused one stays as it was", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await openTab(app, "Menu");
  await expect(toggle(app, "Allow Notifications")).toBeChecked();
  await server.control.failNext("saveSetting", "Not saved.");
  await toggle(app, "Allow Notifications").click();
  await app.answerAlert("Not saved.");
  await expect(toggle(app, "Allow Notifications")).toBeChecked();

  // Every value is the opposite of the switch's starting state, since the loop taps each one once.
  // Notifications were still on after the refused save, so one tap turns them off.
  const wanted = { "Allow Notifications": false, "Quick Access to Chat": true, "Allow Welcome Screen": true };
  for (const [name, checked] of Object.entries(wanted)) {
    await toggle(app, name).click();
    await expect(toggle(app, name)).toBeChecked({ checked });
  }
  await app.open("Settings");
  await app.expectRoute("Settings");
  // The settings are opened on top of the menu, whose switches can bear the same names; `last()`
  // takes those that come later in the page.
  for (const [name, checked] of Object.entries(wanted))
    await expect(toggle(app, name).last()).toBeChecked({ checked });
});

test("after a new password and a logout, only the new one signs in", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await openTab(app, "Menu");
  await app.button("Change Password").click();
  await app.page.getByLabel("Enter your old password").fill(DEMO_PASSWORD);
  for (const label of ["Enter your new password", "Confirm new password"])
    await app.page.getByLabel(label).fill("Lakeside42");
  await app.button("Save").click();
  await app.button("Log Out").click();
  // The menu behind the dialog has a "Log Out" button too, so the search is confined to the
  // dialog.
  await app.page.getByRole("dialog").getByRole("button", { name: "Log Out" }).click();
  await app.expectRoute("Login");
  expect(await server.control.requests("logout")).toHaveLength(1);

  // The first attempt gives no password of its own and has to be turned down; the second gives the
  // new one.
  await signIn(app, DEMO.amira);
  await app.answerAlert(/password/i);
  await signIn(app, DEMO.amira, "Lakeside42");
  await app.expectRoute("Home");
});

test("choosing Indonesian restarts the app in it, where a chosen label stays English", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("DataUsage");
  await app.button(/^Video/).click();
  await app.button("Never").click();
  await app.screenshot("menu data usage");
  await app.open("Language", { storedLocale: "en" });
  await expect(app.page.getByRole("radio", { name: "English" })).toBeChecked();
  await app.screenshot("menu language");
  await app.page.getByRole("radio", { name: "Indonesian" }).click();
  // Both promises start together, so the page is already waiting for "load" when the alert is
  // confirmed. Waiting afterwards could miss a quick reload.
  await Promise.all([app.page.waitForEvent("load"), app.answerAlert(/will restart/, "Change Language")]);
  await app.started();
  await openTab(app, "Menu");
  await expect(app.button("Tentang & Bantuan")).toBeVisible();
  await app.screenshot("menu in Indonesian");
  await app.button(/^Profil/).click();
  await expect(app.page.getByRole("progressbar", { name: "Silver Tier" })).toBeVisible();
  await app.screenshot("profile in Indonesian");
  await app.open("DataUsage");
  // "Never" was picked while the app was in English, and the row still shows that label after the
  // restart although the rest is translated.
  await expect(app.button(/^Video\s?Never/)).toBeVisible();
});

test("chats with a picture are backed up, and restored on a new phone", async ({ launch, server }) => {
  server.state.heldPackets = {};
  const old = await launch({ as: DEMO.amira, os: "ios" });
  await openPrivateChat(old, DEMO.ben);
  await write(old, "Keep this");
  await old.pickFile(await demoPicture(server), async () => {
    for (const choice of ["Attach", "Photo & Video Library", "Choose Photo from library..."])
      await old.button(choice).click();
  });
  await old.button("Done").click();
  // Two marks, one for the text and one for the picture. A backup started before both are sent
  // could lack one of them.
  await expect(bubbles(old).getByRole("img", { name: "Sent" })).toHaveCount(2);
  await old.open("Menu");
  await old.button("Backup & Restore Chat").click();
  await expect(old.text("No backup found.")).toBeVisible();
  await old.button("Backup").click();
  await old.answerAlert("Backup is successful!");
  await old.page.close();

  const app = await launch({ as: DEMO.amira });
  await app.open("BackupRestoreDB");
  await expect(app.text(/^Size: [\d.]+ KB$/)).toBeVisible();
  await app.screenshot("menu backup");
  await app.button("Restore").click();
  await app.answerAlert(/Please confirm to restore/, "Confirm");
  await app.answerAlert(/Restoring is completed/);
  await app.reload();
  await openPrivateChat(app, DEMO.ben);
  await expect(bubbles(app, "Keep this")).toBeVisible();
  // `naturalWidth` is 0 for an image that is broken or not loaded yet, so any other value shows
  // that the picture was really decoded.
  await expect(app.button("Photo").locator("img")).not.toHaveJSProperty("naturalWidth", 0);
  const downloads = await server.control.requests("download");
  // No .jpg may have been requested, so the picture came out of the backup. Downloads with other
  // names are ignored.
  expect(downloads.filter(({ body }) => /\.jpg$/.test(String(body.name)))).toEqual([]);
});
