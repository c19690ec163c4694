/*
 * Plays the part of hosted web pages inside the app: the tests fire web view events at the view's
 * native tag and read the app's reactions from the engine's recorded calls. openPage opens the
 * screen and leaves the rest to speakFor, which tests of server-opened overlays use directly. A
 * command goes in as a topMessage event, and its answer comes back as injected JavaScript, which
 * answersIn runs in a sandbox. The recorded calls are shared by answers and opened links, and ask
 * empties them.
 */
import { runInNewContext } from "node:vm";
import { DEMO } from "../../devserver/members/demoMembers";
import type { Phone } from "./driver/Phone";
import { BUNDLED_ORIGIN } from "./driver/services";
import { os, test } from "./phoneTest";

const CONSOLE = `${BUNDLED_ORIGIN}/apps/console`;
const ELSEWHERE = "https://elsewhere.test/";

const webView = (phone: Phone) => phone.shown().find(({ type }) => type === "RNCWebView");

async function openPage(phone: Phone, url = CONSOLE) {
  await phone.settled();
  await phone.open("WebViewScreen", { url });
  return speakFor(phone, url);
}

/** The test speaks for the page shown. */
async function speakFor(phone: Phone, url = CONSOLE) {
  // The tag is read once, so the returned functions keep addressing this view. Tests that get a
  // replacement view look up its tag and fire at it themselves.
  const { tag } = await phone.until("the web view", () => webView(phone));

  // The payload is spread last, so a test can override the url or any other default. Without a url
  // of its own, an event names the address that speakFor was given.
  const fire = (event: string, payload: object = {}) =>
    phone.engine.tell("fire", tag, event, { url, title: "", loading: true, ...payload });
  /** Runs what the app has injected, as a page of this origin would. */
  function answersIn(origin: string) {
    const answers: Record<string, unknown> = {};
    const nativeCallback = (id: string, value: unknown) => Object.assign(answers, { [id]: value });
    // Replays every script still recorded, whichever view it went to. A later answer with the same
    // id overwrites the earlier one.
    for (const { name, parameters } of phone.engine.calls)
      if (name === "RNCWebView.injectJavaScript")
        runInNewContext(String(parameters[0]), { nativeCallback, location: { origin } });
    return answers;
  }
  // Strings go out as they are, for bare commands such as "6", while objects are sent as JSON.
  const send = (...messages: (string | object)[]) =>
    messages.map((message) =>
      fire("topMessage", { data: typeof message === "string" ? message : JSON.stringify(message) }),
    );
  return {
    tag,
    fire,
    send,
    answersIn,
    async authorise() {
      // The load event comes first, so that the app has heard the page's address before the
      // command arrives.
      fire("topLoadingStart");
      send({ id: "103", data: "demo-console" });
      await phone.until("the authorisation", () => answersIn(BUNDLED_ORIGIN)[103] === "1");
    },
    /** Sends a command, and waits for its next answer. */
    async ask(message: { id: string; type?: string; data?: unknown }) {
      // Drops earlier scripts, so that an old answer with the same id cannot end the wait at once.
      // Links opened before this are forgotten too.
      phone.engine.calls.length = 0;
      send(message);
      return phone.until(`the answer to ${message.id}`, () => answersIn(BUNDLED_ORIGIN)[message.id]);
    },
    /** The page goes to an address by itself, as by a redirect. */
    goTo: (address: string) =>
      fire("topShouldStartLoadWithRequest", { url: address, isTopFrame: true, lockIdentifier: 1 }),
  };
}

type Page = Awaited<ReturnType<typeof openPage>>;

const openedLinks = (phone: Phone) =>
  phone.engine.calls.filter(({ name }) => name === "Linking.openURL").map(({ parameters }) => parameters[0]);

test("a hosted page gets its answers, and another site in the same view gets none", async ({
  launch,
  expect,
}) => {
  const phone = await launch({ as: DEMO.amira });
  const { fire, send, answersIn } = await openPage(phone);

  // Android reports a page's address only after the page's first messages.
  send("88", { id: "103", data: "demo-console" });
  fire("topLoadingStart");
  await phone.until("the answers", () => "88" in answersIn(BUNDLED_ORIGIN));
  // Both checks run the same scripts under different origins. The scripts themselves must look at
  // location.origin, or the second site would receive the answers as well.
  expect(answersIn(BUNDLED_ORIGIN)).toMatchObject({ 103: "1", 88: { SessionID: expect.any(String) } });
  expect(answersIn("https://elsewhere.test")).toEqual({});
});

test("a page's numbers are kept to what the phone can hold", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  const page = await openPage(phone);
  await page.authorise();
  const event = { title: "Dig", startDate: "2030-05-01T08:00:00.000Z" };
  // Infinity is a string here because JSON would turn the number into null. 2 ** 62 still fits a
  // signed 64-bit integer, but lies far above the largest safe integer of JavaScript.
  for (const number of [1e20, -1e20, "Infinity", 2 ** 62]) {
    const recurrenceRule = { frequency: "daily", interval: number, occurrence: number };
    expect(await page.ask({ id: "62", data: { ...event, alarm: number, recurrenceRule } })).toMatch(/^event/);
    await page.ask({ id: "45", data: { maxSelectionNumber: number } });
  }
});

test("a page moves an endless series, which keeps its length", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  const page = await openPage(phone);
  await page.authorise();
  const weekly = { frequency: "weekly" };
  const [start, end] = ["2030-05-01T08:00:00.000Z", "2030-05-01T10:00:00.000Z"];
  const id = await page.ask({
    id: "62",
    data: { title: "Choir", startDate: start, endDate: end, recurrenceRule: weekly },
  });

  // The changes build on one another, so their order matters. Moving only the start to 2 May keeps
  // the two hours, 08 to 10; an end at 11 then makes it three; the third step restores 1 May, 08
  // to 10. The fourth changes just the rule and must leave the dates alone, and the last move
  // again keeps two hours.
  for (const [change, dates] of [
    [{ startDate: "2030-05-02T08:00:00.000Z" }, ["2030-05-02T08", "2030-05-02T10"]],
    [{ endDate: "2030-05-02T11:00:00.000Z", recurrenceRule: weekly }, ["2030-05-02T08", "2030-05-02T11"]],
    [{ startDate: start, endDate: end }, ["2030-05-01T08", "2030-05-01T10"]],
    [{ recurrenceRule: { frequency: "daily", occurrence: 3 } }, ["2030-05-01T08", "2030-05-01T10"]],
    [{ startDate: "2030-05-03T08:00:00.000Z" }, ["2030-05-03T08", "2030-05-03T10"]],
  ] as const) {
    expect(await page.ask({ id: "63", data: { id, ...change } }), JSON.stringify(change)).toBe("1");
    const event = await phone.evaluate(({ calendar }, id) => calendar.findEvent(String(id)), id);
    // Thirteen characters reach as far as the hour, as in "2030-05-02T08".
    expect([event?.startDate, event?.endDate].map((date) => date?.slice(0, 13))).toEqual(dates);
  }
});

test("a page gets back the pictures that it stored, which go at the logout", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  const page = await openPage(phone);
  await page.authorise();
  const picture = "x".repeat(2_200_000);
  for (const type of ["a", "b"]) {
    page.send({ id: "30", type, data: picture });
    // The store command before this is not waited for, so this answer also shows that the value
    // had been stored.
    expect(await page.ask({ id: "31", type })).toEqual({ key: type, value: picture });
  }
  page.send({ id: "30", type: "a", data: "short" });
  expect(await page.ask({ id: "31", type: "a" })).toEqual({ key: "a", value: "short" });
  const files = () => phone.evaluate(({ files }) => files.list("/documents/Values"));
  // Both keys have held a large picture, but "a" now holds five letters. A single entry shows that
  // its old picture has not been left behind.
  expect(await files()).toHaveLength(1);

  await phone.evaluate(({ logout }) => logout.resetCache());
  expect(await files()).toEqual([]);
});

test("a page that leads into another app does so once for each tap", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  const store = os === "ios" ? "itms-appss://apps.test/1" : "market://details?id=test";
  // The tap that opened the screen counts, which has nothing to show then.
  const redirect = await openPage(phone);
  redirect.goTo(store);
  await phone.until("the other app", () => openedLinks(phone).includes(store));
  await phone.until("the screen before", () => !webView(phone));

  const page = await openPage(phone);
  // Progress gives this page something to show, unlike the first one, which was redirected before
  // any load event.
  page.fire("topLoadingStart");
  page.fire("topLoadingProgress", { progress: 0.5 });
  page.goTo(store);
  page.goTo(store);
  await page.authorise();
  // Uses send and not ask, which would wipe the links recorded so far and spoil the final list.
  page.send({ id: "100", data: { option: "Call", mobileNumber: "+60 12" } });
  const call = os === "ios" ? "tel:+6012" : "tel: +60 12";
  await phone.until("the call", () => openedLinks(phone).includes(call));
  // One store link belongs to the first page and one to the second, whose repeated goTo added
  // nothing.
  expect(openedLinks(phone)).toEqual([store, store, call]);
});

test("an overlay that the server opens leads into no other app without a tap", async ({
  launch,
  server,
  expect,
}) => {
  const phone = await launch({ as: DEMO.amira });
  await phone.chatsArrived();
  await server.control.sendPacket(DEMO.amira, { ProtocolType: 24, URL: CONSOLE });
  const store = "market://details?id=test";
  async function redirect() {
    // Looks the view up each time, since the tag may differ after the retry.
    const { tag } = await phone.until("the overlay's page", () => webView(phone));
    phone.engine.tell("fire", tag, "topShouldStartLoadWithRequest", { url: store, isTopFrame: true });
  }
  await redirect();
  // Waiting for this button first shows that the app has dealt with the redirect, so the empty
  // list below is not merely too early.
  const retry = await phone.find("button", "Try Again");
  expect(openedLinks(phone)).toEqual([]);
  await phone.touch(retry);
  await redirect();
  await phone.until("the other app", () => openedLinks(phone).includes(store));
});

test("the scanner of an overlay's page can be closed", async ({ launch, server, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  await phone.chatsArrived();
  await phone.open("MyQRScreen");
  await server.control.sendPacket(DEMO.amira, { ProtocolType: 24, URL: CONSOLE });
  const page = await speakFor(phone);
  await page.authorise();
  page.send("6");
  await phone.choose("Close");
  // The same tag means that closing the scanner kept the page's view and did not replace it.
  expect(webView(phone)?.tag).toBe(page.tag);

  // Closing this one leaves the page, too.
  page.send("12");
  await phone.choose("Close");
  await phone.until("the end of the overlay", () => !webView(phone));
  expect(await phone.route()).toBe("MyQRScreen");
});

test.runIf(os === "android")("no page holds the back key once it has gone", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  for (const leave of [
    (page: Page) => page.fire("topLoadingStart", { url: ELSEWHERE }),
    (page: Page) => page.fire("topLoadingError", { description: "net::ERR_INTERNET_DISCONNECTED" }),
  ]) {
    const page = await openPage(phone);
    await page.authorise();
    page.send("112");
    // Nothing is awaited for the command before, so the answer to this one serves as the sign to
    // go on.
    await page.ask({ id: "31", type: "any" });
    leave(page);
    await phone.settled();
    phone.engine.tell("emit", "hardwareBackPress");
    await phone.until("the screen before", () => !webView(phone));
  }
  // Only the failed load of the second round may be reported; going to another site is no problem.
  expect(phone.takeProblems()).toEqual([expect.stringContaining("DISCONNECTED")]);
});

test.runIf(os === "android")("a page whose process has ended starts afresh", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  const page = await openPage(phone);
  await page.authorise();
  // In the background the ended view goes without a successor, which comes once the app is active
  // again.
  phone.engine.tell("emit", "appStateDidChange", { app_state: "background" });
  page.fire("topRenderProcessGone", { didCrash: false });
  await phone.until("the end of the old view", () => !webView(phone));
  phone.engine.tell("emit", "appStateDidChange", { app_state: "active" });
  const { tag } = await phone.until("a new view", () => webView(phone));
  expect(tag).not.toBe(page.tag);

  // What crashes may do so again and again.
  phone.engine.tell("fire", tag, "topRenderProcessGone", { didCrash: true });
  // After a crash the new view waits for this press, whereas the process that ended without one
  // came back by itself.
  await phone.press("Try Again");
  await phone.until("a third view", () => webView(phone));
});

test.runIf(os === "ios")("a page whose process has ended is shown again", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  const page = await openPage(phone);
  page.fire("topContentProcessDidTerminate");
  await phone.until("the reload", () => phone.engine.calls.some(({ name }) => name === "RNCWebView.reload"));

  await phone.open("TNCView", { webviewData: "<p>Terms</p>" });
  // With no view shown, the array holds undefined, which passes the comparison but is also what
  // find returns, so the wait goes on.
  const newView = (old: number) =>
    phone.until("a new view", () => [webView(phone)].find((view) => view?.tag !== old));
  const { tag } = await newView(page.tag);
  expect(tag).not.toBe(page.tag);
  phone.engine.tell("fire", tag, "topContentProcessDidTerminate", {});
  // The replacement must carry the same HTML, as this page was given as text and has no address to
  // load again.
  expect((await newView(tag)).props).toMatchObject({ newSource: { html: "<p>Terms</p>" } });
});

test.runIf(os === "android")(
  "a site that only begins to load a page that may use the camera may not",
  async ({ launch, expect }) => {
    const phone = await launch({ as: DEMO.amira });
    const page = await openPage(phone);
    const rights = () => {
      // Without a view both rights are undefined, which would also satisfy the wait for their end.
      // The last check therefore demands false, which only a view still shown can give.
      const { allowsProtectedMedia, geolocationEnabled } = webView(phone)?.props ?? {};
      return [allowsProtectedMedia, geolocationEnabled];
    };
    await page.authorise();
    await phone.until("the rights", () => rights().every(Boolean));

    page.fire("topLoadingStart", { url: ELSEWHERE });
    await phone.until("their end", () => !rights().some(Boolean));
    // This event carries the console's address by default, although the load that began was of the
    // other site. The rights must not return because of it.
    page.fire("topLoadingFinish");
    await phone.settled();
    expect(rights()).toEqual([false, false]);
  },
);
