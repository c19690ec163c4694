/*
 * Checks how typed text turns into tags, with and without a closing comma, starting from the
 * single tag "old".
 */
import { expect, it } from "vitest";
import { endTag, typeIntoTags } from "./typeIntoTags";

// Text that makes no new tag stays as typed, whereas " old,new," adds just "new" and is then
// cleared.
it.each([
  [" red bike ,", ["old", "red bike"], " "],
  [" red ", ["old"], " red "],
  [" old,", ["old"], " old,"],
  [" old,,", ["old"], " old,,"],
  [" old,new,", ["old", "new"], " "],
  [" ,", ["old"], " ,"],
  [" ,,", ["old"], " ,,"],
  ["", [], " "],
])("typing %j leaves the tags %j and the text %j", (typed, tags, text) => {
  expect(typeIntoTags(["old"], typed)).toEqual({ tags, text });
});

it("counts a tag that was left without a comma", () => {
  expect(endTag(["old"], " garden")).toEqual({ tags: ["old", "garden"], text: " " });
  expect(endTag(["old"], " old,")).toEqual({ tags: ["old"], text: " old," });
  expect(endTag(["old"], " ")).toEqual({ tags: ["old"], text: " " });
});
