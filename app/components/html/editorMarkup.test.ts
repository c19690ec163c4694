/*
 * Checks that clipping counts only the letters that are shown, with a character entity as one, and
 * that cutting leaves whole tags behind.
 */
import { expect, it } from "vitest";
import { clipMarkup, cutMarkup } from "./editorMarkup";

const clipTo = (length: number) => (text: string) =>
  text.length > length ? `${text.slice(0, length)}…` : text;

it.each([
  ["plain text with <s> in it", 5, "plain…"],
  [
    '<p style="color:red"><b>Tea &amp; toast</b> at noon</p>',
    5,
    '<p style="color:red"><b>Tea &amp;…</b></p>',
  ],
  ["<ul><li>one</li><li>two</li></ul>", 5, "<ul><li>one</li><li>t…</li></ul>"],
  ["<b>short</b>", 5, "<b>short</b>"],
])("clips what is shown of %s", (html, length, clipped) => {
  expect(clipMarkup(html, clipTo(length))).toBe(clipped);
});

it("cuts no tag in half, and closes what is open", () => {
  // Position 20 falls inside the link's tag, which starts at 5, so the cut moves back to 5.
  expect(cutMarkup('<b>a <a href="https://example.com/">link</a></b>', 20)).toBe("<b>a </b>");
  expect(cutMarkup("a<b and not otherwise", 4)).toBe("a<b ");
});
