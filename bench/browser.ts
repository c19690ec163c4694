// The benchmarks that need a real browser. `scripts/bench.mjs` exports the builds first.
import { chromium } from "@playwright/test";
import { launchOptions } from "../e2e/support/browser";
import { measureLinkedPages } from "./linkedPages";
import { measureLongFeed } from "./longFeed";
import { measureRedraws } from "./redraws";
import { measureStart, measureTabs } from "./start";

async function main() {
  const browser = await chromium.launch(launchOptions());
  try {
    for (const measure of [measureLongFeed, measureRedraws, measureLinkedPages, measureStart, measureTabs])
      await measure(browser);
  } finally {
    await browser.close();
  }
}

void main();
