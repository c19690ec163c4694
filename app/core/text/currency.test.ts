/*
 * Pins rounding, grouping and the zero fallback; 2.675 gives 2.67 because its binary value lies
 * just below the half.
 */
import { expect, it } from "vitest";
import { FormatCurrency } from "./currency";

it.each([
  [5, "5.00"],
  [0.125, "0.13"],
  [2.675, "2.67"],
  [999.999, "1,000.00"],
  [1000000, "1,000,000.00"],
  [-1234.5, "-1,234.50"],
  ["15", "0.00"],
  [null, "0.00"],
])("writes %j as %s", (value, text) => {
  expect(FormatCurrency(value)).toBe(text);
});
