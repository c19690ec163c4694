/*
 * Checks that font sizes of zero, below it or vanishingly small are dropped from an inline style,
 * however they are spelt, and ordinary ones stay untouched.
 */
import { expect, test } from "vitest";
import { withoutUnusableFontSize } from "./withoutUnusableFontSize";

test.each(["font-size:0", " font-size : 0.0em ", "fontSize:0%", "font-size:-4px", "font-size:1e-99px"])(
  "drops %s and keeps the rest",
  (declaration) => expect(withoutUnusableFontSize(`color:red;${declaration}`)).toBe("color:red"),
);

test("keeps ordinary sizes", () => {
  const style = "font-size: 18px; font-size:.8em; font-size:120%; font-size: x-large";
  expect(withoutUnusableFontSize(style)).toBe(style);
});
