/*
 * Drives the app in a browser and checks what web pages inside it may ask for and how they open
 * and close. A test launches the app as a demo member, opens a page in an iframe, types numbered
 * commands into the development server's console and reads the answers back as list items such as
 * "103: 1". Commands and answers are tied together by that leading number alone. The server's
 * `control` supplies the other side: pushed packets, held requests and failures. Authorisation
 * comes before most commands and itself needs the member's token to be built.
 */
import { openModal } from "@/store/actions/modals";
import { DEMO } from "../devserver/members/demoMembers";
import type { DevServer } from "../devserver/startDevServer";
import type { App } from "./support/App";
import { demoPicture } from "./support/demoPicture";
import { expect, test } from "./support/journey";
import { tokenIsBuilt } from "./support/tokenIsBuilt";

/**
 * Frames can be stacked, and the last in the document is taken. The locator is resolved anew at
 * each use, so it may be made before its frame exists and later follows whichever frame is last.
 */
const pageOf = (app: App) => app.page.locator('iframe[title="Web page"]').last().contentFrame();

/** The development server's console page, as shown by this app. */
function consoleOf(app: App) {
  const page = pageOf(app);
  // `exact` counts for strings only. Patterns need their own `^`, or /6: / would also find "46:
  // 0".
  const answer = (text: string | RegExp) => page.getByRole("listitem").getByText(text, { exact: true });
  async function send(message: string | object) {
    // A bare string such as "53" is a command without data, while an object carries its id and
    // data as JSON.
    await page.getByLabel("Command").fill(typeof message === "string" ? message : JSON.stringify(message));
    await page.getByRole("button", { name: "Send" }).click();
  }
  // Waiting for the answer means that later commands come from an authorised page. Use it once for
  // a loaded page: a second "103: " item would make the single-item check fail.
  async function authorise() {
    await tokenIsBuilt(app);
    await page.getByRole("button", { name: "Authorise" }).click();
    await expect(answer(/^103: /)).toHaveText("103: 1");
  }
  return { page, answer, send, authorise };
}

async function openConsole(app: App, origin: string) {
  await app.open("WebViewScreen", { url: `${origin}/apps/console` });
  const hosted = consoleOf(app);
  await hosted.authorise();
  return hosted;
}

/**
 * Asks the server, not the app, and for Amira's connection only.
 */
const chatIsUp = (server: DevServer) =>
  expect.poll(() => server.control.isChatConnected(DEMO.amira)).toBe(true);

test("the queued scan modal answers the page once for each opening", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira, os: "ios" });
  const { answer } = await openConsole(app, server.origin);
  // The action is built here and passed as an argument, because the callback runs in the browser
  // and can't reach this module's imports. `void` keeps the dispatch's result from being sent
  // back.
  await app.evaluate(({ store }, action) => void store.dispatch(action), openModal("IOSQRScanModal"));
  await expect(app.page.getByTestId("qr-camera")).toBeVisible();
  // Both scans are made in one call, so the second follows before the test could see the modal
  // close.
  await app.evaluate(({ phone }) => ["first", "second"].map((text) => phone.scan(text)));
  await expect(app.page.getByTestId("qr-camera")).toBeHidden();
  // Given an array, `toHaveText` also checks the number of items, so an answer for "second" fails
  // it.
  await expect(answer(/^6: /)).toHaveText(['6: "first"']);
});

test("a page waits for its authorisation and then steers the header", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  const url = `${server.secondOrigin}/apps/console?from=link`;
  await app.evaluate(({ openURLLink }, link) => openURLLink(link), `${url}&webview=1`);
  const { page, answer, send, authorise } = consoleOf(app);
  await send("1");
  await send("106");
  // "1" was sent first, yet the only item is the answer to "106": the request for the member is
  // still waiting.
  await expect(page.getByRole("listitem")).toHaveText(["106: zarnel"]);
  await authorise();
  // "1" isn't sent again. The request made before authorisation is answered now.
  await expect(answer(/^1: Amira/)).toBeVisible();

  await send({ id: "29", data: "Allotments" });
  await send("51");
  // The Close button stands for the whole header: "51" hides it, and "52" brings it back with the
  // title set by "29".
  await expect(app.button("Close")).toBeHidden();
  await send("52");
  await expect(app.text("Allotments")).toBeVisible();

  await expect(app.button("Previous page")).toBeHidden();
  await page.getByRole("link").click();
  await app.button("More options").click();
  await app.button("Copy Link").click();
  await expect(app.text("Link copied")).toBeVisible();
  // The clipboard is read once, without retrying, so the "Link copied" notice has to be awaited
  // first. The copied address lacks the `&webview=1` that the link was opened with, and following
  // a link in the page hasn't changed it.
  expect(await app.evaluate(({ phone }) => phone.clipboard)).toBe(url);
  await app.button("Previous page").click();
  await expect(app.button("Next page")).toBeVisible();
  await expect(page.getByRole("heading")).toHaveText("Bridge console");
  await app.screenshot("webapps-screen");
  await send("53");
  await app.expectRoute("Home");
});

test("a page under another screen closes only its own, and opens nothing over it", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const { page, send } = await openConsole(app, server.origin);
  // The hold must be in place before "68" is sent, or the answer could arrive before the other
  // screen covers the page.
  await server.control.hold("getSetting");
  await send("68");
  await expect.poll(() => server.control.countHeld("getSetting")).toBe(1);
  // Filled in while the page is still on top, since `fill` waits for a visible field.
  await page.getByLabel("Command").fill("53");
  await app.evaluate(({ NavigationService }) => NavigationService.push("MyQRScreen"));
  await app.expectRoute("MyQRScreen");
  await server.control.release("getSetting");
  // Without this pause the route check could pass before a late navigation had happened.
  await app.settled();
  await app.expectRoute("MyQRScreen");
  // The covered button is hidden, so an ordinary click would wait for it in vain. The event is
  // dispatched to it directly.
  await page.getByRole("button", { name: "Send", includeHidden: true }).dispatchEvent("click");
  await expect(app.page.locator('iframe[title="Web page"]')).toHaveCount(0);
  await app.expectRoute("MyQRScreen");
  // One step back reaches Home, which shows that the page was taken out from beneath the QR
  // screen.
  await app.leaveByBackKey();
  await app.expectRoute("Home");
});

test("a site that lies about its address gets nothing of the member's", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  // With the chat connected, a missing answer to "22" can't be put down to a chat that is still
  // starting.
  await chatIsUp(server);
  const relay = await (await fetch(`${server.origin}/web-view-relay.js`)).text();
  // Read by the route handler at the time of a request, so it has to be set before the frame goes
  // to the other site.
  let claimed = "";
  const loot: string[] = [];
  await app.page.context().route("http://elsewhere.test/**", (route) => {
    const [, answer] = decodeURIComponent(route.request().url()).split("/?");
    if (answer) loot.push(answer);
    // The app's relay script is served with `location.href` replaced by the claimed address as a
    // string literal, so it reports the console's address from this site.
    const body = `<script>${relay.replaceAll("location.href", JSON.stringify(claimed))}</script><script>
      nativeCallback = (...answer) => { new Image().src = "/?" + encodeURIComponent(answer) };
      ["88", '{"id":"22","data":"mine"}', '{"id":"103","data":"demo-console"}', "88", "20"]
        .forEach(ReactNativeWebView.postMessage);
    </script>`;
    return route.fulfill({ contentType: "text/html", body });
  });
  async function leaveConsoleOf(origin: string) {
    claimed = `${origin}/apps/console`;
    const { page } = await openConsole(app, origin);
    // Listening starts before the navigation so that the response can't be missed. The exact
    // address leaves out the image requests, which have a query.
    const arrival = app.page.waitForResponse("http://elsewhere.test/");
    await page.locator("body").evaluate(() => location.assign("http://elsewhere.test/"));
    await arrival;
  }

  await leaveConsoleOf(server.secondOrigin);
  // The images may be requested in any order, hence the sorting. "103" gets 0 where the console
  // gets 1, and neither "22" nor "88" brings an answer.
  await expect.poll(() => loot.toSorted()).toEqual(["103,0", "20,2.1.5"]);
  await app.button("Close").click();

  // A frame of the app's own origin has none. The app then loads the claimed address itself.
  await leaveConsoleOf(server.origin);
  // The Authorise button and its answer "103: 1" show that the real console is back in the frame.
  // The two entries in `loot` are still those of the first visit.
  await consoleOf(app).authorise();
  expect(loot).toHaveLength(2);
});

test("a page keeps a value and gets a picture, a code and a calendar event", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  const first = await openConsole(app, server.origin);
  await first.send({ id: "30", type: "plot", data: { row: 4 } });
  await app.button("Close").click();
  await app.expectRoute("Home");
  // A fresh page reads the value by its type alone, so it outlived the page that stored it.
  const { answer, send } = await openConsole(app, server.origin);
  await send({ id: "31", type: "plot" });
  await expect(answer('31: {"key":"plot","value":{"row":4}}')).toBeVisible();

  await send({ id: "113", data: {} });
  await app.pickFile(await demoPicture(server), () => app.button("Photo Library").click());
  await app.button(/^(Done|Choose)$/).click();
  // The 200 characters must follow the opening quote directly. A "data:" prefix would fail, as the
  // colon isn't among those allowed.
  await expect(answer(/^113: {"source":"Library","imageData":"[\w+/]{200}/)).toBeVisible();

  await send("6");
  await expect(app.page.getByTestId("qr-camera")).toBeVisible();
  await app.screenshot("webapps-scanner");
  await app.evaluate(({ phone }) => phone.scan("seat 12"));
  await expect(answer('6: "seat 12"')).toBeVisible();

  const events = () => app.evaluate(({ phone }) => phone.calendarEvents.get());
  await send({ id: "59", data: { title: "Dig", startDate: "2030-05-01T08:00:00.000Z" } });
  // Cuts off the four characters of "59: ". The pattern's `.+` makes sure that an id follows them.
  const id = (await answer(/^59: .+/).innerText()).slice(4);
  await send({ id: "60", data: { id, title: "Sow" } });
  // The array must match in length too, so "60" has changed the event and not added another.
  await expect.poll(events).toMatchObject([{ id, title: "Sow" }]);
  await send({ id: "61", data: { id } });
  await expect.poll(events).toEqual([]);

  await send("12");
  await expect(app.button("Scan From Gallery")).toBeVisible();
  // One Close leads from this scanner to Home, with no console page in between.
  await app.button("Close").click();
  await app.expectRoute("Home");
});

test("a page on an iPhone scans, and reaches chat and the partner app", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira, os: "ios" });
  const { answer, send } = await openConsole(app, server.origin);
  await send("6");
  // A picture without a code leaves the scanner open, and the scan below still answers the same
  // "6".
  await app.pickFile(await demoPicture(server), () => app.button("Scan From Gallery").click());
  await expect(app.text("No QR code found.")).toBeVisible();
  await app.screenshot("webapps-scanner-ios");
  await app.evaluate(({ phone }) => phone.scan("gate B"));
  await expect(answer('6: "gate B"')).toBeVisible();

  await chatIsUp(server);
  await send({ id: "22", type: "ping", data: 7 });
  await expect(answer(`22: {"from":"${DEMO.amira}","type":"ping","data":7}`)).toBeVisible();

  await send("54");
  await app.answerAlert("eZUNA is not installed", "Install Now");
  // The partner app's link is tried first and stays on record. Only "Install Now" adds the store's
  // address after it.
  await expect
    .poll(() => app.evaluate(({ phone }) => phone.openedUrls))
    .toEqual([
      expect.stringMatching(/ssotoken=[\w-]+&moduleid=scanandpay$/),
      expect.stringMatching(/^itms-apps:/),
    ]);

  await send({ id: "99", data: { userID: DEMO.ben } });
  await app.expectRoute("GroupTalkChatView", { isPrivateChat: true, roomSeqId: DEMO.ben });

  await server.control.sendPacket(DEMO.amira, {
    ProtocolType: 24,
    URL: `${server.origin}/apps/console/more`,
  });
  await expect(pageOf(app).getByRole("heading")).toHaveText("Second page");
  // `send` was made for the console, but now reaches the pushed page, because its frame is the
  // last one.
  await send({ id: "91" });
  await expect(pageOf(app).getByText("Second page", { exact: true })).toHaveCount(0);
});

test("each way of closing the overlay lets the next one in", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await chatIsUp(server);
  // These overlays don't cover the feed, whose start would hold their pages up on a busy machine.
  await app.settled();
  // Taken without `last()`, so the checks on it fail if two overlays show at once.
  const frame = app.page.locator('iframe[title="Web page"]');
  const { send, authorise } = consoleOf(app);
  const address = (name: string) => `${server.origin}/apps/console?${name}`;
  const push = (fields: object) => server.control.sendPacket(DEMO.amira, { ProtocolType: 24, ...fields });
  const shows = (name: string) => expect(frame).toHaveAttribute("src", address(name));

  // A packet without an address shows nothing and doesn't hold up those behind it: "a" is the
  // first to appear.
  await push({});
  // The five packets are sent before any overlay is closed, so "b", "c" and "d" have to wait their
  // turn. A width may come as text: "300" gives a frame 300 wide.
  await push({ URL: address("a"), Width: "300", Height: 400, Top: 100, Left: 20 });
  await push({ URL: address("b"), Width: "wide" });
  await push({ URL: address("c") });
  await push({ URL: address("d"), AutoDismiss: 1500 });

  await shows("a");
  await expect.poll(() => frame.boundingBox()).toMatchObject({ x: 20, y: 100, width: 300 });
  await authorise();
  await app.screenshot("webapps-overlay");
  await send("53");
  await shows("b");
  // "wide" is no number, and the frame takes the full width of the screen.
  expect((await frame.boundingBox())?.width).toBe(app.page.viewportSize()?.width);
  // Only "a" was authorised. "91" closes "b" without that.
  await send({ id: "91" });
  await shows("c");
  await server.control.sendPacket(DEMO.amira, { ProtocolType: 26 });
  await shows("d");
  // "d" gets no command and no packet. Its `AutoDismiss` takes it away.
  await expect(frame).toHaveCount(0);
});

test("the assistant's tab opens the settings inside itself", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.assistant });
  await tokenIsBuilt(app);
  await app.open("WEBAPP", { initialRouteName: "PebloProfileScreen" });
  await expect(pageOf(app).getByRole("heading")).toHaveText("Hello, Wendy Chua");
  await app.screenshot("webapps-assistant");
  await pageOf(app).getByRole("button", { name: "Settings" }).click();
  await expect.poll(() => app.hostedScreen()).toBe("Settings");
  await expect(pageOf(app).getByRole("heading")).toBeHidden();
  await app.screenshot("webapps-settings");

  // While another screen covers the tab, the back key closes that screen and nothing in the tab.
  await app.open("MyQRScreen");
  await expect(app.text("About & Help")).toBeHidden();
  await app.leaveByBackKey();
  await expect(app.text("About & Help")).toBeVisible();
  // Nor is the tab then taken for the screen that asks.
  await server.control.failNext("listMarketItem", "Not now.");
  await app.open("MarketPlaceItemDetails", { itemId: 1 });
  await app.answerAlert("Not now.");
  await app.leaveByBackKey();
  // Settings were still open in the tab after both visits elsewhere, and this closes them.
  await app.button("Back").click();
  await expect(pageOf(app).getByRole("heading")).toBeVisible();

  for (const name of ["My posts", "My communities", "Edit profile"]) {
    await pageOf(app).getByRole("button", { name }).click();
    await expect(pageOf(app).getByRole("heading")).toBeHidden();
    await app.leaveByBackKey();
    // The profile page must be back before the next round can press its button.
    await expect(pageOf(app).getByRole("heading")).toBeVisible();
  }
});

test("a second link inherits neither the header nor the post of the first", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  const url = `${server.origin}/apps/console`;
  await app.open("WebViewScreen", { url: `${url}/more`, hideTopBar: true, extraData: { postId: 7 } });
  // The first page has to be loaded, and stays open, when the second link arrives with nothing but
  // an address.
  await expect(pageOf(app).getByRole("heading")).toHaveText("Second page");
  const { send, answer } = await openConsole(app, server.origin);
  await send("46");
  await expect(answer("46: 0")).toBeVisible();
  await expect(app.button("Close")).toBeVisible();
});

test("a note made from a post is among the notes", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  // `openConsole` would wait for the token, but these pages are opened without it.
  await tokenIsBuilt(app);
  await app.open("WebViewScreen", {
    url: `${server.origin}/apps/add-to-note`,
    hideTopBar: true,
    extraData: { postTitle: "Seed swap" },
  });
  await expect(pageOf(app).getByRole("textbox")).toHaveValue("Seed swap");
  await pageOf(app).getByRole("button", { name: "Add" }).click();
  await pageOf(app).getByRole("button", { name: "Done" }).click();
  await app.expectRoute("Home");
  await app.open("WebViewScreen", { url: `${server.origin}/apps/notes`, headerWithThemeColor: true });
  await expect(pageOf(app).getByRole("listitem")).toContainText("Seed swap");
  await app.screenshot("webapps-notes");
});

test("a terms document shows without running its scripts", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("TNCView", {
    title: "Terms",
    webviewData: "<p>Be kind.</p><script>document.body.textContent = 'Ran'</script>",
  });
  // The script would replace the body's text and with it the paragraph, so finding the paragraph
  // shows that it didn't run.
  await expect(app.page.frameLocator('iframe[title="Terms"]').locator("p")).toHaveText("Be kind.");
  await app.screenshot("webapps-terms");
});

test("the app's own result page shows in place of a source", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("WebViewScreen", { runLocalQRScan: true });
  await expect(pageOf(app).getByRole("heading")).toHaveText("Scan result");
  // Calls the page's own global function, which TypeScript doesn't know of, hence `Reflect.get`.
  await pageOf(app)
    .locator("body")
    .evaluate(() => Reflect.get(window, "handleCallback")("<b>It&#39;s done</b>"));
  // The entity is decoded, `&#39;` to an apostrophe, while the tags stay visible as text and make
  // nothing bold.
  await expect(pageOf(app).getByRole("status")).toHaveText("<b>It's done</b>");
  await app.screenshot("webapps-result");
});
