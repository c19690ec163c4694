/*
 * Plays the marketplace from both sides: browsing and searching the grid, listing and editing an
 * item, and contacting its seller through chat. Tests recognise an item by its tile text, price
 * first and name after the bullet, and compare what they see with `server.state`. Shared links
 * lead into a running app through `follow`, which lets several tests put a screen on top of
 * unfinished work and then check that going back finds it as it was.
 */
import { DEMO } from "../devserver/members/demoMembers";
import { scenePicture } from "../devserver/pictures/names";
import type { App } from "./support/App";
import { bubbles, openPrivateChat } from "./support/chatSteps";
import { demoPicture } from "./support/demoPicture";
import { drag } from "./support/drag";
import { expect, test } from "./support/journey";

/**
 * Matches a tile by its price and bullet, as in "RM 1,234.50 • Travel guitar", so other buttons on
 * the screen are left out.
 */
const tiles = (app: App) => app.button(/RM [\d,.]+ • /);
const tile = (app: App, name: string) => tiles(app).filter({ hasText: name });
const photoEditor = (app: App) => app.page.getByRole("dialog", { name: "Edit Photos" });
/**
 * Places count from 1 in the order shown, so the row's photo changes when the photos are sorted.
 * The name matches as a part, which is enough for the few photos used here.
 */
const photoRow = (app: App, place: number) => photoEditor(app).getByRole("group", { name: `Photo ${place}` });
const follow = (app: App, link: string) => app.evaluate(({ phone }, url) => phone.openLink(url), link);

async function openTab(app: App) {
  await app.page.getByRole("tab", { name: "Marketplace" }).click();
  await expect(tile(app, "City bicycle")).toBeVisible();
}

/**
 * Picks an entry from the item's menu and then waits for the menu to go. Share serves as the sign
 * of that because it is offered to sellers and buyers alike.
 */
async function chooseMore(app: App, name: string) {
  await app.button("More").click();
  await app.button(name).click();
  // Not by `expect`, as the entry's own question may be up already.
  await app.button("Share").waitFor({ state: "hidden" });
}

async function closePhotoEditor(app: App) {
  await photoEditor(app).getByRole("button", { name: "Back" }).click();
  await expect(photoEditor(app)).toHaveCount(0);
}

test("a member pages through the grid, narrows it, searches, and follows search links", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await openTab(app);
  await app.screenshot("market");
  const names = server.state.marketItems.map(({ name }) => name);
  // Scrolling to the last tile loads the next page, so scroll and comparison are repeated together
  // until the grid holds every name in the server's order. Splitting "RM 40.00 • Atlas" at the
  // bullet leaves "Atlas".
  await expect(async () => {
    await tiles(app).last().scrollIntoViewIfNeeded();
    expect((await tiles(app).allInnerTexts()).map((text) => text.split(" • ")[1])).toEqual(names);
  }).toPass();

  await app.button("Category: All Categories").click();
  await expect(app.button("Property")).toBeAttached();
  await app.screenshot("market categories");
  // Typed in capitals to show that the category search ignores case: Books stays and Sports goes.
  await app.field("Search").fill("BOO");
  await expect(app.button("Sports")).toBeHidden();
  await app.button("Books").click();
  // A list of patterns asks for exactly that many tiles in that order, so a fifth tile or another
  // order fails.
  await expect(tiles(app)).toHaveText([/novels/, /Cookery/, /Trail/, /Atlas/]);

  const search = app.field("Search Marketplace");
  await search.pressSequentially("atlas");
  await expect(tiles(app)).toHaveText([/RM 40.00 • Atlas/]);
  await search.fill("zebra");
  // The message names the category, which shows that the search ran within Books. Clearing it
  // brings back the four books, not the whole grid.
  await expect(app.text("We didn't find any results for Books")).toBeVisible();
  await app.screenshot("market no results");
  await app.button("Clear").click();
  await expect(tiles(app)).toHaveCount(4);

  // The same link works twice, and a mere return to the tab does not repeat it.
  for (const _ of ["first", "second"]) {
    await follow(app, `${server.origin}/shared?MKTPScookery`);
    await expect(search).toHaveValue("cookery");
    await expect(tiles(app)).toHaveText([/Cookery/]);
    await app.button("Clear").click();
  }
  await app.button("Category: Books").click();
  await app.button("Furniture").click();
  await expect(app.text("We didn't find any results for Furniture")).toBeVisible();

  const shortcut = app.button("plinkit.test");
  // After a drag of 320 to the left the shortcut rests at x = 10, inside the left edge. The route
  // is checked next, because the release that ends a drag must not count as a press and open the
  // shop.
  await drag(app, shortcut, -320, -100);
  expect((await shortcut.boundingBox())?.x).toBe(10);
  await app.expectRoute("Marketplace");
  await shortcut.click();
  await app.expectRoute("WebViewScreen", { url: `${server.origin}/pages/partner-shop` });
  await app.button("Close").click();
  await expect(search).toHaveValue("");
  // The key press is repeated along with the check, since a single press made while the closed
  // screen is still leaving could go unnoticed.
  await expect(async () => {
    await shortcut.press("Enter");
    expect((await app.route())?.name).toBe("WebViewScreen");
  }).toPass();
});

test("a member sells an item with sorted photos, edits it and deletes it", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.chloe });
  await openTab(app);
  await expect(app.button("plinkit.test")).toHaveCount(0);
  await app.button("Sell").click();
  // The counter shows the first of the photos so far: "1/1", "1/2", then "1/3". Waiting for it
  // makes sure one photo is in before the next is added.
  for (const [index, scene] of (["lake", "city", "music"] as const).entries()) {
    await app.button("Add Photos").click();
    await app.pickFile(await demoPicture(server, scenePicture(scene)), () =>
      app.button("Photo Library").click(),
    );
    await app.button("Done").click();
    await expect(app.text(`1/${index + 1}`)).toBeVisible();
  }
  await app.button("Edit Photos").click();
  await app.button("Sort").click();
  const picture = (place: number) => photoRow(app, place).locator("img");
  // Remembered before the drag, as the locator goes by place and finds another photo afterwards.
  // With lake, city and music, moving the third to the top gives music, lake, city.
  const last = String(await picture(3).getAttribute("src"));
  await drag(app, picture(3), 0, -420);
  await expect(picture(1)).toHaveAttribute("src", last);
  await app.screenshot("market sort");
  await closePhotoEditor(app);

  await app.field("Title").fill("Travel guitar");
  // The field takes digits as hundredths, so 123450 becomes RM 1,234.50 and, in the edit below,
  // 90000 becomes RM 900.00.
  await app.field("Price (RM)").fill("123450");
  await app.screenshot("market sell");
  await app.button(/^Category: Please/).click();
  await app.page.getByRole("radio", { name: "Everything Else" }).click();
  await app.button(/^Condition/).press("Enter");
  await app.screenshot("market sell dropdown");
  await app.page.getByRole("radio", { name: "Used" }).press("Enter");
  await app.field("Description").fill("Small and loud.");
  await app.field("Search tags").click();
  // A comma ends a tag. The last one has none, yet "music" must be saved along with "guitar" once
  // "wrong" is removed.
  await app.page.keyboard.type("guitar,wrong,music");
  // As on a phone, where the press leaves the input its focus.
  await app.button("Remove tag wrong").dispatchEvent("click");
  await app.button("Cash on Delivery").click();
  await app.field("Meet up location").fill("The jetty");
  await app.page.getByRole("switch", { name: /Allow buyer/ }).click();
  await app.screenshot("market sell end");
  await app.button("Publish").click();

  await expect(tiles(app).first()).toHaveText("RM 1,234.50 • Travel guitar");
  // A function, so that each use reads the item as it is by then. A new listing goes to the front,
  // hence index 0.
  const stored = () => server.state.marketItems[0];
  expect(stored()).toMatchObject({ tags: ["guitar", "music"], categoryId: 14, isAllowMobileNo: true });
  // Kept in their sorted order for comparison after the edit: the first is the cover that the tile
  // shows.
  const [cover = "", second, third] = stored()?.images ?? [];
  await expect(tiles(app).first().locator("img")).toHaveAttribute("src", new RegExp(cover));
  await app.screenshot("market published");

  await tile(app, "Travel guitar").click();
  await expect(app.text("Meet up location: The jetty")).toBeVisible();
  await expect(app.button("Contact Seller")).toHaveCount(0);
  await chooseMore(app, "Edit");
  await app.field("Price (RM)").fill("90000");
  await app.button("Edit Photos").click();
  await photoRow(app, 1).getByRole("button", { name: "Remove photo" }).click();
  await app.answerAlert("Are you sure to delete selected photo?", "Delete");
  await expect(app.page.getByRole("alertdialog")).toHaveCount(0);
  await app.screenshot("market edit photos");
  await app.button("Sort").click();
  // Removing the cover left second and third; moving the first of them down gives third, second.
  // The keyboard does here what a drag did above.
  await photoRow(app, 1).getByRole("button", { name: "Move down" }).press("Enter");
  await closePhotoEditor(app);
  await app.button("Update").click();
  await expect(app.text("RM 900.00 • In Stock (Used)")).toBeVisible();
  expect(stored()?.images).toEqual([third, second]);

  // The grid follows, whichever way its member comes back and wherever the item was opened.
  await app.leaveByBackKey();
  await expect(tile(app, "RM 900.00 • Travel guitar")).toBeVisible();
  await app.open("MarketPlaceItemDetails", { itemId: stored()?.itemId });
  await chooseMore(app, "Delete");
  await app.answerAlert("Are you sure to delete this market item?", "Delete");
  await expect(tiles(app).first()).toContainText("City bicycle");
});

test("a buyer views, reports and shares an item, and sends the seller its card", async ({
  launch,
  server,
}) => {
  const [app, seller] = await Promise.all([launch({ as: DEMO.chloe }), launch({ as: DEMO.ben })]);
  await openTab(app);
  await tile(app, "Espresso machine").click();
  await expect(app.text("RM 1,250.00 • In Stock (Used)")).toBeVisible();
  await app.screenshot("market item");
  await app.button("Photo 1").click();
  const viewer = app.page.getByRole("dialog", { name: "Photo" });
  await expect(viewer).toContainText("1 / 3");
  await drag(app, viewer, -170, 0);
  await expect(viewer).toContainText("2 / 3");
  // While a picture fills the screen the app counts as dark, so that the system bars can be read
  // over it.
  const isDark = () => app.evaluate(({ store }) => store.getState().themeReducer.isDark);
  // Another screen on top hides the viewer and must also give back the light setting. Going back
  // has to restore both, with the viewer still at the second photo.
  await app.open("MyQRScreen");
  await expect(viewer).toBeHidden();
  expect(await isDark()).toBe(false);
  await app.leaveByBackKey();
  await expect(viewer).toContainText("2 / 3");
  await expect.poll(isDark, "light system bars over the picture").toBe(true);
  await app.button("Close").click();

  await chooseMore(app, "Report");
  await app.field(/wrong with this item/).fill("Too good to be true");
  await app.button("Send to Admins").click();
  await app.answerAlert(/Thank you for your report/);
  // Read without polling, because the thanks are shown once the server has taken the report.
  expect(server.state.reports).toEqual([
    { id: 3, type: "MKTPLC_ITEM_REPORT", desc: "Too good to be true", email: DEMO.chloe },
  ]);

  const link = `${server.origin}/shared?MKTPD3`;
  await chooseMore(app, "Share");
  await expect
    .poll(() => app.evaluate(({ phone }) => phone.shares))
    .toEqual([{ title: "zarnel", message: link }]);
  await follow(seller, link);
  await expect(seller.text("RM 1,250.00 • In Stock (Used)")).toBeVisible();
  await seller.button("More").click();
  // The seller's own menu offers no Report. The pattern would match that entry too, so the list of
  // three also proves its absence.
  await expect(seller.button(/^(Edit|Delete|Report|Share)$/)).toHaveText(["Edit", "Delete", "Share"]);
  await seller.text("Cancel").click();
  await seller.button("Back").click();

  await app.button("Contact Seller").click();
  await app.button("Message").click();
  await expect(app.button(/Espresso machine/)).toBeVisible();
  await app.button("Is this still available?").click();
  // Waits until the message has reached the seller's phone before the chat is opened there.
  await expect.poll(() => seller.evaluate(({ phone }) => phone.notifications.length)).toBeGreaterThan(0);
  await openPrivateChat(seller, DEMO.chloe);
  await bubbles(seller).getByText("Espresso machine").click();
  await seller.expectRoute("MarketPlaceItemDetails", { itemId: 3 });
  // The array must have the same length, so one contact is recorded exactly once up to this point.
  await expect
    .poll(() => server.state.userStatistics)
    .toMatchObject([{ action: "CONTACT_SELLER", marketplaceItemId: 3 }]);

  // From the card, the seller's chat opens above the room that holds it.
  await bubbles(app).getByText("Espresso machine").click();
  await app.button("Contact Seller").click();
  await app.button("Message").click();
  await expect(app.button("Is this still available?")).toBeVisible();
  // Takes away just the chat opened from the card. The room beneath, with the card in it, has to
  // be there again.
  await app.button("Back").click();
  await expect(bubbles(app).getByText("Espresso machine")).toBeVisible();

  await app.button("Back").click();
  await app.expectRoute("Marketplace");
});

test("an item opened by a link above an unfinished listing is edited in a form of its own", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.ben });
  await openTab(app);
  await app.button("Sell").click();
  await app.field("Title").fill("Unfinished");
  await follow(app, `${server.origin}/shared?MKTPD3`);
  await expect(app.text("RM 1,250.00 • In Stock (Used)")).toBeVisible();
  await chooseMore(app, "Edit");
  // The edit form must start from item 3 and not from the title typed into the listing that is
  // still open two screens below.
  await expect(app.field("Title")).toHaveValue(/^Espresso machine/);
  await app.button("Back").click();
  await app.expectRoute("MarketPlaceItemDetails");
  // The first Back left the edit form for the item; this one leaves the item and uncovers the
  // listing, whose title must be untouched.
  await app.button("Back").click();
  await expect(app.field("Title")).toHaveValue("Unfinished");
});

test("selling something new takes no listing that is being edited", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.ben });
  // Members with such a theme have no Marketplace tab, so a search opens as a screen of its own.
  await app.evaluate(({ AppSession }) => {
    // Spreading the present user info keeps the member's other details and changes the theme
    // alone.
    const session = AppSession.getInstance();
    session.setUserInfo({ ...session.userInfo, myTheme: { cmntId: 1791 } });
  });
  await app.open("MarketPlaceItemDetails", { itemId: 3 });
  await expect(app.text("RM 1,250.00 • In Stock (Used)")).toBeVisible();
  await chooseMore(app, "Edit");
  await app.field("Title").fill("Espresso machine, cleaned");
  await follow(app, `${server.origin}/shared?MKTPSlamp`);
  await app.expectRoute("MarketPlace");
  await app.button("Sell").click();
  // The edit of item 3 is still open further down, and its title must not leak into the new form.
  await expect(app.field("Title")).toHaveValue("");
  await app.button("Back").click();
  // The first Back closes the empty form and this one the search screen, which uncovers the edit
  // with its unsaved title.
  await app.button("Back").click();
  await expect(app.field("Title")).toHaveValue("Espresso machine, cleaned");
});
