/*
 * Checks how loosely typed server values are read: lists that may be missing, single or mixed, and
 * ids that may be numbers or texts.
 */
import { expect, it } from "vitest";
import { readList, sameId } from "./json";
import { listOf, text } from "./readFields";

const row = { id: 1 };

// Each row holds the value, its records and its texts. A missing list stays undefined, while one
// without fitting entries is empty; the number 7 counts as the text "7".
it.each([
  [undefined, undefined, undefined],
  [null, undefined, undefined],
  ["", undefined, undefined],
  [[], [], []],
  [row, [row], []],
  [[null, row, undefined, "none", 7], [row], ["none", "7"]],
  ["one.jpg", [], ["one.jpg"]],
])("reads %j in place of a list", (value, records, texts) => {
  expect(readList(value as object | undefined)).toEqual(records);
  expect(listOf(text)(value)).toEqual(texts);
});

it("takes an id for the same as a number and as a text, and a missing one for none", () => {
  expect([sameId(7, "7"), sameId("7", 8), sameId(undefined, undefined), sameId("", "")]).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
