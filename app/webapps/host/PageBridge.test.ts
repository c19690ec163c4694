/*
 * Checks which messages `PageBridge` carries out for a page, where the answers may go, what a step
 * back does and how a scan's result is handed on. The tests drive a hosted page through addresses
 * and messages, and compare what has reached it. Silence can't be waited for, so several tests
 * first await a later exchange and then expect that nothing else came.
 */
import { runInNewContext } from "node:vm";
import { beforeEach, describe, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { retrieveToken } from "@/core/user/tokens";
import { apiClient } from "@/core/webService/apiClient";
import { NavigationService } from "@/navigation/NavigationService";
import { DEMO } from "../../../devserver/members/demoMembers";
import { hostedPage } from "../../../test/hostedPage";
import { setUpApp } from "../../../test/setUpApp";
import { qrRedirectOf, qrResultScript } from "./pageScripts";

const app = setUpApp();
const at = (path = "/apps/console") => app.server.origin + path;
const ELSEWHERE = "https://elsewhere.test/";

beforeEach(async () => {
  // Spies go first, so that none from an earlier test is in place during the sign-in.
  vi.restoreAllMocks();
  await app.signIn(DEMO.amira);
  await retrieveToken();
});

describe("authorisation", () => {
  it("replays the held messages of its own origin, once and in order", async () => {
    const page = hostedPage(ELSEWHERE, { themeColor: "red", currentCommunityId: 3 });
    // Held under the foreign origin, so the authorisation of the next site must not release it.
    page.send("2");
    page.visit(at());
    page.send("24");
    page.send("23");
    // 106 is open to any page and is answered at once, while 24 and 23 still wait.
    expect(await page.ask("106")).toEqual(["106", "zarnel"]);
    expect(page.answers).toEqual([]);

    // The second check replays nothing, because `release` has taken the messages off the list.
    expect([await page.authorise(), await page.authorise()]).toEqual(["1", "1"]);
    expect(page.answers).toEqual([
      ["24", "red"],
      ["23", "3"],
    ]);
  });

  it("holds no more than a hundred messages of a page that is not authorised yet", async () => {
    const page = hostedPage(at());
    // Of 150 messages the first 100 are held and the other 50 dropped. The long text that follows
    // also exceeds the million characters allowed for all held messages together.
    for (let sent = 0; sent < 150; sent++) page.send("23");
    page.send({ id: "23", data: "x".repeat(2_000_000) });
    await page.authorise();
    expect(page.answers).toHaveLength(100);
  });

  it("checks few addresses of a site at once, which holds up no other site", async () => {
    const page = hostedPage(ELSEWHERE);
    for (let sent = 0; sent < 1_000; sent++) page.send({ id: "103", data: `${sent}` });
    page.visit(at());
    expect(await page.authorise()).toBe("1");
    // Ten checks for the first site, where the other 990 tokens cause no request, and one for the
    // second.
    expect(await app.server.control.requests("WebPlugIn")).toHaveLength(11);
  });

  // The last answer contains the mark that `askServer` looks for, but unencrypted. The mark counts
  // only after decryption, so this answer must not open the page.
  it.each([
    ["an unknown token", undefined],
    ["a failure", { status: 500, data: "" }],
    ["an empty answer", { status: 200, data: "" }],
    ["an answer in the clear", { status: 200, data: "OK:-:yes" }],
  ])("stays closed after %s", async (_, response) => {
    if (response) vi.spyOn(apiClient, "get").mockResolvedValueOnce(response);
    const page = hostedPage(at());
    page.send("2");
    // The replaced responses come with a token that is otherwise accepted, so only the response
    // can cause the refusal.
    expect(await page.authorise(response ? "demo-console" : "guess")).toBe("0");
    page.bridge.onReceiveSocketWebviewData({ ProtocolType: 100, Data: { Data: "secret" } });
    // 20 needs no authorisation. Its answer shows that the view still receives, while message 2
    // and the socket reply stay out.
    await page.ask("20");
    expect(page.answers).toEqual([]);
  });

  it("authorises the address that was checked, not the one reached meanwhile", async () => {
    const page = hostedPage(at());
    page.send({ id: "103", data: "demo-console" });
    page.visit(ELSEWHERE);
    page.send("88");
    // A second view's check, started later, shows that the first has had its answer.
    await expect.poll(() => app.server.control.requests("WebPlugIn")).toHaveLength(1);
    await hostedPage(at()).authorise();
    expect(page.answers).toEqual([]);
    // No token is sent again: the first check has put this address into `pageTokens`, so `visit`
    // opens it at once.
    page.visit(at());
    expect(await page.ask("2")).toEqual(["2", DEMO.amira]);
  });

  it("lets neither a foreign frame nor the next site profit from an authorised page", async () => {
    const getTitle = vi.fn();
    const page = hostedPage(at(), { getTitle });
    await page.authorise();
    // Posted from another origin than the page's, so it is held and `getTitle` isn't reached.
    page.bridge.receive('{"id":"29","data":"Mine"}', ELSEWHERE);
    // Accepted while the page is still authorised, but the answer names that origin, and the view
    // shows another site when it comes.
    page.send("88");
    page.visit(ELSEWHERE);
    const other = hostedPage(at());
    await other.authorise();
    expect(page.answers).toEqual([]);
    expect(getTitle).not.toHaveBeenCalled();
  });

  it("gives nothing to a site that starts loading an authorised page and stays", async () => {
    const page = hostedPage(at());
    await page.authorise();
    page.send({ id: "25", data: "stepOut" });
    page.visit(ELSEWHERE);
    // The address is reported though the view still shows the other site. The bridge now takes the
    // authorised page to be open, so only the origin named with each script keeps the answers
    // back.
    page.report(at());
    // The trusted app, in a frame of that site, speaks for itself.
    for (const text of ['{"id":"103","data":"demo-console"}', '{"id":"25","data":"stepOut"}', "88"])
      page.bridge.receive(text, at());
    // These three start in the app and not with a message: a socket reply, a modal scan, and a
    // step back that would run `stepOut`.
    page.bridge.onReceiveSocketWebviewData({ ProtocolType: 100, Data: { Data: "secret" } });
    page.bridge.answerModalScan("seat 12");
    page.bridge.stepBack();

    const other = hostedPage(at());
    await other.authorise();
    await other.ask("88");
    expect([page.answers, page.stepOut.mock.calls]).toEqual([[], []]);
    // The site on show still gets its own answer, so the view wasn't simply deaf.
    expect(await page.ask("20")).toEqual(["20", expect.any(String)]);
  });

  // With the first two addresses the token waits in `earlyToken` until the new address is
  // reported. With the third the origin already matches, so a check of the old address starts at
  // once, and `authorise` repeats it for the new one.
  it.each(["about:blank", ELSEWHERE, "/apps/notes"])(
    "answers a page that spoke while %s was still the reported address",
    async (previous) => {
      const page = hostedPage(previous.startsWith("/") ? at(previous) : previous);
      page.show(at());
      page.send({ id: "103", data: "demo-console" });
      page.send("2");
      page.report(at());
      await expect
        .poll(() => page.answers)
        .toEqual([
          ["103", "1"],
          ["2", DEMO.amira],
        ]);
    },
  );

  it("gives the session id by itself only to the store page", async () => {
    const page = hostedPage(at());
    await page.authorise();
    page.send("4");
    page.send("5");
    // `mayReadIdentity` needs both the store's path and the fixed token. The console page is
    // authorised too, yet its 4 and 5 stay unanswered.
    page.visit(at("/zarnel/AppStore"));
    await page.authorise(Constant.SECURITY_WEB_TOKEN);
    expect(page.answers).toEqual([]);
    expect(await page.ask("5")).toEqual(["5", AppSession.getInstance().sessionId]);
  });

  it("keeps each token's values apart, also from a page that only claims the token", async () => {
    const page = hostedPage(at("/apps/notes"));
    const read = async (key: string) => (await page.ask({ id: "31", type: key }))?.[1];
    await page.authorise("demo-notes");
    page.send({ id: "30", type: "k", data: "12" });

    page.visit(at());
    await page.authorise();
    // The refusal shuts the page but leaves its earlier token in `pageTokens`. The next `visit`
    // therefore opens it again, with the prefix of its own token and not that of the notes.
    expect(await page.authorise("demo-notes")).toBe("0");
    page.visit(at());
    for (const key of ["k", Constant.ZR_SESSION_ID]) expect(await read(key)).toEqual({ key, value: "" });

    page.visit(at("/apps/notes"));
    // Sent as the text "12" and read back as a number.
    expect(await read("k")).toEqual({ key: "k", value: 12 });
    page.send({ id: "30", type: "k", data: 0 });
    expect(await read("k")).toEqual({ key: "k", value: "" });
  });
});

describe("going back", () => {
  it("steps through the pages and then leaves it to the screen", () => {
    const { bridge, view, visit } = hostedPage(at());
    visit(at("/two"));
    expect(bridge.stepBack()).toBe(true);
    // Back on the first address, the list has one entry left, so there is no further step to take.
    visit(at(), false);
    expect(bridge.stepBack()).toBe(false);
    expect(view.goBack).toHaveBeenCalledOnce();
  });

  it("goes home from an attendance screen", () => {
    const navigate = vi.spyOn(NavigationService, "navigate").mockImplementation(() => {});
    // With no history and no action of the page, `stepBack` leaves the host and counts that as
    // handled.
    expect(hostedPage(at(), { scanPrambLanding: true }).bridge.stepBack()).toBe(true);
    expect(navigate).toHaveBeenCalledWith("News Feed");
  });

  it("follows the page's wishes, but runs its action on its own site only", async () => {
    const { bridge, view, visit, send, authorise, stepOut } = hostedPage(at());
    await authorise();
    send({ id: "25", data: "Prev" });
    send("112");
    // True because the button is switched off. Once it is on again, "Prev" gives false and the
    // screen may close.
    expect(bridge.handleBackButton()).toBe(true);
    send("111");
    expect(bridge.handleBackButton()).toBe(false);

    send({ id: "25", data: "stepOut" });
    send("112");
    // `stepBack` doesn't look at the disabled button, only `handleBackButton` does.
    expect(bridge.stepBack()).toBe(true);
    // The change of origin clears both wishes, so the next press is an ordinary step through the
    // history.
    visit(ELSEWHERE);
    bridge.handleBackButton();
    expect(view.goBack).toHaveBeenCalledOnce();
    visit(at());
    // Not a plain function name, so the action is cleared and `stepOut` keeps its single call from
    // before.
    send({ id: "25", data: "stepOut()}{stepOut" });
    bridge.stepBack();
    expect(stepOut).toHaveBeenCalledOnce();
  });
});

describe("a scan's result", () => {
  it("reaches the result page as data", () => {
    const handleCallback = vi.fn();
    // The script is run and not just compared as text, which proves that quotes, a backslash and a
    // line break in the code stay inside the string.
    runInNewContext(qrResultScript(`it's "a"\\\n');x('`), { handleCallback });
    expect(handleCallback).toHaveBeenCalledWith('it&#39;s "a"\\\n&#39;);x(&#39;');
  });

  it.each([
    ["ROT:*:https://a.test/b:*:more", "https://a.test/b"],
    ["ROT:*:", undefined],
    ["ROT:*:javascript:alert(1)", undefined],
    ["OK:*:https://a.test", undefined],
  ])("%s leads to %s", (result, address) => expect(qrRedirectOf(result)).toBe(address));
});
