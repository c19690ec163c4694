/*
 * Checks the summary and dealing lines of an item, including the parts left out when the item
 * lacks them.
 */
import { expect, it } from "vitest";
import { dealingLines, summaryLine } from "./itemLines";

it.each([
  [{ amount: 0, status: "X", itemCondition: "X" }, "RM 0.00 • In Stock (N/A)"],
  [{ status: "O", itemCondition: "N" }, " • Out of stock (New)"],
  [{}, ""],
])("sums up %j", (item, line) => expect(summaryLine(item)).toBe(line));

// Each row gets both a fee and a place, so a line that does not belong to its method would show.
it.each([
  [0, []],
  [1, ["Dealing method: Cash on Delivery", "Meet Up Location: Hall"]],
  [2, ["Dealing method: Mailing / Delivery", "Delivery Fees: RM 8.00"]],
  [3, ["Dealing method: Mailing / Delivery"]],
])("describes dealing method %i", (deliveryMethod, lines) => {
  expect(dealingLines({ deliveryMethod, deliveryCharges: 8, meetupLocation: "Hall" })).toEqual(lines);
});
