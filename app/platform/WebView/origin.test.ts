/*
 * Checks how `originOf` reduces addresses to origins, including misleading ones.
 */
import { expect, test } from "vitest";
import { originOf } from "./origin";

// Port 443 is dropped for https but kept for http. A backslash ends the host just as a slash does.
test.each([
  ["https://Shop.test:443/a", "https://shop.test"],
  ["http://shop.test:443?b", "http://shop.test:443"],
  ["http://shop.test:80", "http://shop.test"],
  ["https://shop.test@elsewhere.test/", "https://elsewhere.test"],
  ["https://elsewhere.test\\@shop.test/", "https://elsewhere.test"],
  ["about:blank", ""],
  ["null", ""],
  ["blob:https://shop.test/1", ""],
])("%s has the origin %s", (address, origin) => expect(originOf(address)).toBe(origin));
