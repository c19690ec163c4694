/*
 * Checks which addresses are tried for a link to an app, and which links count as one.
 */
import { expect, it } from "vitest";
import { appAddresses, isAppLink } from "./appLinks";

// The web page comes after the app's own address. A `file:` page is dropped, and `%E0` is no
// complete UTF-8 sequence, so it decodes to nothing.
it.each([
  ["whatsapp://send?text=Hi", ["whatsapp://send?text=Hi"]],
  [
    "intent://scan/#Intent;scheme=zxing;package=a.b;S.browser_fallback_url=https%3A%2F%2Fa.b%2Fscan;end",
    ["zxing://scan/", "https://a.b/scan"],
  ],
  ["intent://x#Intent;S.browser_fallback_url=file%3A%2F%2F%2Fetc;end", []],
  ["intent://x#Intent;scheme=a;S.browser_fallback_url=%E0;end", ["a://x"]],
])("finds the app for %s", (url, addresses) => expect(appAddresses(url)).toEqual(addresses));

it("leaves pages to the view", () => {
  expect(["HTTPS://a.b", "about:blank", "market://details?id=a"].map(isAppLink)).toEqual([
    false,
    false,
    true,
  ]);
});
