import { expect, test } from "vitest";
import { noteTap, repeatsTapBefore } from "./tapTrail";

test("only the second half of the tap that opened a screen repeats it, not a later tap on the same spot", () => {
  noteTap({ pageX: 100, pageY: 100, at: 10 });
  noteTap({ pageX: 110, pageY: 100, at: 14 });
  expect(repeatsTapBefore(12)).toBe(true);
  noteTap({ pageX: 110, pageY: 100, at: 16 });
  expect(repeatsTapBefore(12)).toBe(false);
});
