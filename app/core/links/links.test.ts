/*
 * Runs links through the app's real routing code and checks where each one ends up. Navigation and
 * the hand-over to other apps are replaced by stubs that write into `opened`, so a test compares
 * that one list with the expected targets. Community lookups go to the development server, whose
 * next answers a test queues before it opens the link. The last tests cover how addresses are
 * recognised and found in running text.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { delay } from "@/core/delay";
import { NavigationService } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { linking } from "@/platform/linking";
import { DEMO } from "../../../devserver/members/demoMembers";
import { setUpApp } from "../../../test/setUpApp";
import { openURLLink, openURLLinkWithCallback } from "./openLink";
import { handleInAppURLIdentifierRoute } from "./shareLinkRouter";
import { splitAtLinks } from "./textLinks";
import { validURL } from "./validURL";
import { navigateToWebScreen } from "./webScreen";

const app = setUpApp();
const PLUGIN_PAGE = "/documents/zarnel/WebPlugin/v2/QRScanning.html";
/**
 * A file that exists but lies outside the web plug-in's folder, so a refusal can't be put down to
 * a missing file.
 */
const CHAT_FILE = "/documents/zarnel/Chat/room/page.html";

/** Routes as [name, parameters], links for other apps as texts. */
let opened: unknown[];

beforeEach(async () => {
  opened = [];
  // Keeps all arguments of a call as one entry, so an unexpected extra parameter fails the
  // comparison too.
  const note = (...route: unknown[]) => void opened.push(route);
  vi.spyOn(NavigationService, "navigate").mockImplementation(note);
  vi.spyOn(NavigationService, "push").mockImplementation(note);
  // `push` returns the new length, which is above 0, so the answer depends on the scheme alone:
  // "absent:" stands for a link that no app takes. The attempt is noted either way.
  vi.spyOn(linking, "openUrl").mockImplementation(
    async (url) => opened.push(url) > 0 && !url.startsWith("absent:"),
  );
  // A plug-in page is shown only if its file exists, so it has to be written first.
  for (const path of [PLUGIN_PAGE, CHAT_FILE]) await files.writeText(path, "<p>");
  await app.signIn(DEMO.amira);
});

const webView = (url: string) => ["WebViewScreen", { url }];

describe("share links", () => {
  const share = (query: string) => `${app.server.origin}/shared?${query}`;

  // In the first row the query is cut at the second "?" and at "&", which leaves "CMTPabc" and so
  // the uuid "abc". "100%" is no valid escape sequence, so the keyword is kept undecoded.
  it.each([
    ["CMTPabc&utm=1?EVTD7", ["PostDetails", { uuid: "abc", from: "DeepLinking" }]],
    ["MKTPD12", ["MarketPlaceItemDetails", { itemId: "12", from: "DeepLinking" }]],
    ["MKTPSred%20bike", ["Marketplace", { searchKeyword: "red bike" }]],
    ["MKTPS100%", ["Marketplace", { searchKeyword: "100%" }]],
    ["EVTD7", ["EventDetails", { eventId: "7" }]],
  ])("%s opens its screen", async (query, route) => {
    expect(await openURLLinkWithCallback(share(query))).toBe(true);
    // Polled, so the navigation may also follow after the link was reported as opened.
    await expect.poll(() => opened).toEqual([route]);
  });

  it("pushes the marketplace for a theme whose tabs may lack it", async () => {
    // With this theme the route is the pushed "MarketPlace" with a back button, not the
    // "Marketplace" of the rows above.
    AppSession.getInstance().setUserInfo({ myTheme: { cmntId: 78 } });
    await handleInAppURLIdentifierRoute(share("MKTPSbike"));
    expect(opened).toEqual([["MarketPlace", { backButton: true, searchKeyword: "bike" }]]);
  });

  it("looks a community up, and says why when it cannot be opened", async () => {
    await app.server.control.answerNext("searchOtherCmnt", { searchList: [{ logo: "logo.png" }] });
    await handleInAppURLIdentifierRoute(share("CMTYu1"));
    await expect.poll(() => opened).toMatchObject([["CommunityHome", { logo: "logo.png" }]]);

    // An empty list means that there is nothing to open; the server's own message then becomes the
    // alert.
    await app.server.control.answerNext("searchOtherCmnt", { searchList: [], responseMsg: ["It is gone."] });
    await handleInAppURLIdentifierRoute(share("CMTYu2"));
    await expect.poll(app.alerts).toMatchObject([{ message: "It is gone.", delay: 1000 }]);
  });

  it("opens a link once when it is tapped again while it opens", async () => {
    const answer = { searchList: [{ logo: "logo.png" }] };
    // Two answers are queued, so a second lookup would succeed as well and show up as a second
    // route.
    for (const _ of [1, 2]) await app.server.control.answerNext("searchOtherCmnt", answer);
    for (const link of ["CMTPabc", "CMTYu1"]) {
      opened = [];
      await Promise.all([share(link), share(link)].map(handleInAppURLIdentifierRoute));
      await expect.poll(() => opened).toHaveLength(1);
      // The poll is content as soon as the first route is there. The wait gives a late second one
      // time to arrive before the count is checked again.
      await delay(200);
      expect(opened).toHaveLength(1);
    }
  });

  // "EVTD" has no id after it, and in the other link the identifier doesn't directly follow the
  // "?". Both fall back to the web view.
  it.each(["EVTD", "a=1&CMTPabc"])("%s is not routed, and shows as a page", async (query) => {
    await navigateToWebScreen({ webUrl: share(query) });
    await expect.poll(() => opened).toEqual([webView(share(query))]);
  });
});

// The type selects the target, but not alone: "0011" gets the "ms-word:" prefix for the https
// address, while the one without a scheme just becomes an http link. "&webview=1" leads to the web
// view and is dropped from the address, with "x=1" kept.
it.each([
  ["0011", "https://a.example/d.docx", "ms-word:ofv|u|https://a.example/d.docx"],
  ["0021", "https://a.example/d.xlsx", "ms-excel:ofv|u|https://a.example/d.xlsx"],
  ["0031", "https://a.example/d.pptx", "ms-powerpoint:ofv|u|https://a.example/d.pptx"],
  ["0070", "https://meet.example/j/1", "https://meet.example/j/1"],
  ["0080", "https://streaming.test/title/81?s=a", "streaming.test/watch/81"],
  ["0090", "https://music.test/album/42", "spotify:album:42"],
  ["0100", "https://a.example/d.pdf", webView("https://a.example/d.pdf")],
  ["0011", "a.example/d.docx", "http://a.example/d.docx"],
  ["0000", "a.example?x=1&webview=1", webView("http://a.example?x=1")],
  ["0000", PLUGIN_PAGE, webView(PLUGIN_PAGE)],
])("a post's link of type %s to %s", async (webUrlType, webUrl, target) => {
  await navigateToWebScreen({ webUrl, webUrlType });
  expect(opened).toEqual([target]);
});

it.each([
  ["“https://a.example”", "https://a.example"],
  ["a.example", "http://a.example"],
  ["tel:123", "tel:123"],
  ["https://a.example?webview=1", webView("https://a.example?webview=1")],
  ["other://page?webview=1", "other://page?webview=1"],
])("a tapped link %s", async (link, target) => {
  await openURLLink(link);
  expect(opened).toEqual([target]);
});

it("alerts when no app takes a link, unless the caller answers for it", async () => {
  expect(await openURLLinkWithCallback("absent:thing")).toBe(false);
  // Looked at between the two calls, as the second one does alert.
  expect(app.alerts()).toEqual([]);
  await openURLLink("absent:thing");
  expect(app.alerts()).toMatchObject([{ message: expect.stringContaining("don't have the app") }]);
});

// Several of these would pass a simpler check. "https:" somewhere in the link satisfies
// `isSecureLink`, and the path with ".." does start with the plug-in's folder. The script link in
// mixed case is recognised only once its blank and line break are taken out.
it.each([
  CHAT_FILE,
  `file://${CHAT_FILE}?webview=1`,
  `${CHAT_FILE}?https:`,
  "/documents/zarnel/WebPlugin/../Chat/room/page.html",
  "javascript:alert('https:')//?webview=1",
  " Java\nScript:alert(1)",
  "data:text/html,<p>?webview=1",
])("refuses %j", async (link) => {
  // Each link is tried through every entry point used here, as they don't share one path. Type
  // "0070" matters because it hands an address on as it stands.
  await navigateToWebScreen({ webUrl: link });
  await navigateToWebScreen({ webUrl: link, webUrlType: "0070" });
  await openURLLink(link);
  expect(await openURLLinkWithCallback(link)).toBe(false);
  expect(opened).toEqual([]);
});

it("tells web addresses from other text", () => {
  const addresses = ["Example.COM", "http://a-b.example:80/x/y.html?a=1&b=%20#top", "999.1.1.1"];
  expect(addresses.filter(validURL)).toEqual(addresses);
  expect(
    ["example", "-a.example", "a..example", "a.e1", "a.example/x y", "ftp://a.example"].filter(validURL),
  ).toEqual([]);
});

// Punctuation after a link stays outside it, but a bracket that closes one within the link belongs
// to it: "Mercury_(planet)" keeps its own and leaves the sentence's. A link may also follow a full
// stop or a Chinese character without a blank.
it.each([
  ["See www.a.example, or not.", "https://www.a.example"],
  ["Done.https://a.example/x?y=1.", "https://a.example/x?y=1"],
  ["Try com.partner.app://open!", "com.partner.app://open"],
  ["See (https://a.example/Mercury_(planet)).", "https://a.example/Mercury_(planet)"],
  ["<https://a.example/x>", "https://a.example/x"],
  ["请看https://a.example/x，很好", "https://a.example/x"],
])("finds the link in %j", async (text, link) => {
  const pieces = splitAtLinks(text);
  // Splitting must not lose or change a character, or the member would read another text than was
  // written.
  expect(pieces.map((piece) => piece.text).join("")).toBe(text);
  // Pieces without a link have no `open`, so exactly one entry shows that nothing else was taken
  // for a link.
  for (const { open } of pieces) await open?.();
  expect(opened).toEqual([link]);
});
