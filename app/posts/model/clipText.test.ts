/*
 * Checks the limit of 200 characters at its edges: exact length, long words, line breaks, emoji
 * and markup.
 */
import { expect, it } from "vitest";
import { clipText } from "./clipText";

const a = (count: number) => "a".repeat(count);

// In the third case 199 characters are kept, which ends inside the second word, so the cut goes
// back to the space after the 190 letters.
it.each([
  ["200 characters stay whole", a(200), a(200)],
  ["one long word is cut", a(201), `${a(199)}…`],
  ["a word is not broken", `${a(190)} ${a(20)}`, `${a(190)} …`],
  ["a line break ends the text without the mark", `a ${a(100)}\n${a(120)}`, `a ${a(100)}`],
  ["a line of exactly 200 is kept", `a ${a(198)}\nmore`, `a ${a(198)}`],
  ["an emoji counts once", "😊".repeat(200), "😊".repeat(200)],
  ["an emoji is not cut in half", "😊".repeat(300), `${"😊".repeat(199)}…`],
  ["markup counts", `${a(190)}<a href="somewhere">link</a>`, `${a(190)}<a …`],
])("%s", (_, text, clipped) => {
  expect(clipText(text)).toBe(clipped);
});
