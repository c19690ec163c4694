import { expect, test } from "vitest";
import { delay } from "@/core/delay";
import { elapsed } from "@/platform/support/elapsed";
import { noteTap, repeatsTapBefore } from "./tapTrail";

test("only the second half of the tap that opened a screen repeats it, not a later tap on the same spot", async () => {
  noteTap({ pageX: 100, pageY: 100 });
  await delay(2);
  const arrivedAt = elapsed();
  await delay(2);
  noteTap({ pageX: 110, pageY: 100 });
  expect(repeatsTapBefore(arrivedAt)).toBe(true);
  noteTap({ pageX: 110, pageY: 100 });
  expect(repeatsTapBefore(arrivedAt)).toBe(false);
});
