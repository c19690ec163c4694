/*
 * Checks the order of sorting and that selecting copies records, using one small shared list.
 */
import { expect, test } from "vitest";
import { selectedIds, selectWhere, sortItems } from "./selectionList";

/**
 * Ids 4 and 5 differ only in case and so compare as equal; "é" has a higher code than "z".
 */
const items = [
  { id: 1, name: "Écoles" },
  { id: 2, name: "zebras", isEnabled: true },
  { id: 3, name: "Books" },
  { id: 4, name: "art" },
  { id: 5, name: "ART" },
];

test("selected items come first, then names by character code, equal names in their order", () => {
  expect(sortItems(items).map(({ id }) => id)).toEqual([2, 4, 5, 3, 1]);
});

test("selecting leaves the caller's records alone", () => {
  expect(selectedIds(selectWhere(items, ({ id }) => id > 3))).toEqual([4, 5]);
  expect(selectedIds(items)).toEqual([2]);
});
