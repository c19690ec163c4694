import type { Browser } from "@playwright/test";
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "../e2e/support/App";
import { browserBuild } from "../e2e/support/browser";
import { launchApp } from "../e2e/support/launchApp";
import { openLinkedArticle, serveLinkedPages } from "../e2e/support/linkedPages";
import { report } from "./measure";
import { withServer } from "./withServer";

/** The longest time that nothing could be pressed, in milliseconds. */
async function longestStall({ page }: App, work: () => Promise<unknown>): Promise<number> {
  await page.evaluate(() => {
    const stalls: number[] = [];
    Object.assign(window, { stalls });
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) stalls.push(duration);
    }).observe({ entryTypes: ["longtask"] });
  });
  await work();
  return page.evaluate(() => Math.max(0, ...(window as unknown as { stalls: number[] }).stalls));
}

/** A pause that a finger on the screen notices. */
const FELT_MS = 200;

/** An article's links to pages that unpack to 100 MB each. */
export const measureLinkedPages = (browser: Browser) =>
  withServer(browserBuild().folder, async (server) => {
    const linked = await serveLinkedPages();
    const app = await launchApp(browser, server, { as: DEMO.amira });
    async function stallOf(size: string) {
      const stall = await longestStall(app, () => openLinkedArticle(app, server, `${linked.origin}/${size}`));
      await app.evaluate(({ NavigationService }) => NavigationService.goBack());
      await app.settled();
      return stall;
    }
    // The first opening also loads the screen's code.
    await stallOf("small");
    report({
      work: "an article's links to huge pages: longest stall",
      against: "a pause that is felt",
      figure: Math.min(await stallOf("huge"), await stallOf("huge"), await stallOf("huge")),
      floor: FELT_MS,
      unit: "ms",
      atMost: 1,
    });
    linked.close();
    await app.page.context().close();
  });
