import { type Locator, expect as plainExpect } from "@playwright/test";

interface Options {
  timeout?: number;
}

/** A spinner or an alert hides the whole app from role queries, so nothing counts as gone while one is up. */
async function expectGone(locator: Locator, options?: Options) {
  const cover = locator.page().locator("html[data-covered]");
  await plainExpect(locator.or(cover)).toHaveCount(0, options);
}

const passed = { pass: true, message: () => "" };

export const expect = plainExpect.extend({
  async toBeHidden(locator: Locator, options?: Options) {
    await expectGone(locator.filter({ visible: true }), options);
    return passed;
  },
  async toHaveCount(locator: Locator, count: number, options?: Options) {
    if (count === 0) await expectGone(locator, options);
    else await plainExpect(locator).toHaveCount(count, options);
    return passed;
  },
});
