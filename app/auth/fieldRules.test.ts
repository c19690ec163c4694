/*
 * Checks isEmail against a table of texts: a match anywhere in the text is enough, and two
 * characters after the @ are too few.
 */
import { expect, test } from "vitest";
import { isEmail } from "./fieldRules";

test.each([
  ["nadia@example.com", true],
  [" nadia@example.com and more", true],
  ["o'neil+x@abc", true],
  ["nadia@ab", false],
  ["nadia@-example.com", false],
  ["@example.com", false],
])("isEmail(%j) is %s", (text, expected) => {
  expect(isEmail(text)).toBe(expected);
});
