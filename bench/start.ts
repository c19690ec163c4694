import type { Browser, Page } from "@playwright/test";
import { APP_PATH } from "../devserver/core/appRoutes";
import { DEMO } from "../devserver/members/demoMembers";
import type { DevServer } from "../devserver/startDevServer";
import { PHONE } from "../e2e/support/browser";
import { signedInStorage } from "../e2e/support/signedInStorage";
import { bestOf, report } from "./measure";
import { withServer } from "./withServer";

/**
 * Notes the end of the frame that first shows an article: a card, or the empty app's text. The task that does so is
 * urgent, as it would otherwise wait for what the app does next.
 */
const WATCH_FIRST_ARTICLE = `
  window.firstArticle = new Promise((resolve) => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector("article")) return;
      observer.disconnect();
      const note = () => resolve(performance.now());
      requestAnimationFrame(() => scheduler.postTask(note, { priority: "user-blocking" }));
    }).observe(document, { childList: true, subtree: true });
  });
`;

async function signedInPage(browser: Browser, server: DevServer): Promise<Page> {
  const stored = await signedInStorage(server, DEMO.amira, true);
  const localStorage = Object.entries(stored).map(([name, value]) => ({ name, value }));
  const context = await browser.newContext({
    ...PHONE,
    storageState: { cookies: [], origins: [{ origin: server.origin, localStorage }] },
  });
  await context.addInitScript(WATCH_FIRST_ARTICLE);
  return context.newPage();
}

/**
 * Each start is a new page on the same phone, so from the second on the feed is the saved one, and both
 * apps' scripts come compiled from the browser's cache, as a phone's come from its package.
 */
const starting = (page: Page, server: DevServer) => async () => {
  await page.goto(server.origin + APP_PATH, { waitUntil: "commit" });
  const elapsed = await page.evaluate<number>("firstArticle");
  await page.waitForTimeout(1_000);
  await page.goto("about:blank");
  return elapsed;
};

/** In the page: from a tap on the tab to the end of the frame that marks it. */
const markTab = (name: string) =>
  new Promise<number>((resolve) => {
    const tab = document.querySelector<HTMLElement>(`[role="tab"][aria-label="${name}"]`);
    if (!tab) throw new Error(`There is no tab "${name}"`);
    const tappedAt = performance.now();
    new MutationObserver((_, observer) => {
      if (tab.ariaSelected !== "true") return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - tappedAt)));
    }).observe(tab, { attributes: true });
    tab.click();
  });

/** The slowest of the tabs, each opened for the first time since the start. */
async function slowestTab(page: Page, server: DevServer): Promise<number> {
  await starting(page, server)();
  await page.goto(server.origin + APP_PATH);
  await page.evaluate("firstArticle");
  let slowest = 0;
  for (const name of ["Events", "Notifications", "Marketplace", "Menu"]) {
    await page.waitForTimeout(1_000);
    slowest = Math.max(slowest, await page.evaluate(markTab, name));
  }
  return slowest;
}

export const measureTabs = (browser: Browser) =>
  withServer(process.env.BENCH_APP, async (server) => {
    const page = await signedInPage(browser, server);
    let figure = Infinity;
    for (let round = 0; round < 3; round++) figure = Math.min(figure, await slowestTab(page, server));
    report({
      work: "first tap on a tab, until it is marked",
      against: "what feels immediate",
      figure,
      floor: 50,
      unit: "ms",
      atMost: 1,
    });
  });

export const measureStart = (browser: Browser) =>
  withServer(process.env.BENCH_APP, (app) =>
    withServer(process.env.BENCH_EMPTY_APP, async (empty) => {
      const figure = starting(await signedInPage(browser, app), app);
      const floor = starting(await signedInPage(browser, empty), empty);
      report({
        work: "signed-in start to first feed card",
        against: "an empty Expo app's first paint",
        atMost: 4,
        ...(await bestOf(8, { figure, floor })),
      });
    }),
  );
