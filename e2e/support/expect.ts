import { type Locator, expect as plainExpect } from "@playwright/test";

interface Options {
  timeout?: number;
}

/** A spinner or an alert hides the whole app from role queries, so nothing counts as gone while one is up. */
function expectGone(locator: Locator, options?: Options) {
  const cover = locator.page().locator("html[data-covered]");
  return plainExpect(locator.or(cover)).toHaveCount(0, options);
}

/** What has not thrown has held, also where the journey said "not". */
const held = ({ isNot }: { isNot: boolean }) => ({ pass: !isNot, message: () => "" });

export const expect = plainExpect.extend({
  async toBeHidden(locator: Locator, options?: Options) {
    if (this.isNot) await plainExpect(locator).toBeVisible(options);
    else await expectGone(locator.filter({ visible: true }), options);
    return held(this);
  },
  async toHaveCount(locator: Locator, count: number, options?: Options) {
    if (this.isNot) await plainExpect(locator).not.toHaveCount(count, options);
    else if (count === 0) await expectGone(locator, options);
    else await plainExpect(locator).toHaveCount(count, options);
    return held(this);
  },
});
