/*
 * Checks with a mocked clock which taps count as a repeat.
 */
import { expect, test, vi } from "vitest";
import * as clock from "@/platform/support/elapsed";
import { noteTap, pauseBeforeTap, repeatsTapBefore } from "./tapTrail";

test("only the second half of the tap that opened a screen repeats it, not a later tap on the same spot", () => {
  const elapsed = vi.spyOn(clock, "elapsed");
  // An iPhone's taps have a clock of their own.
  const tap = (notedAt: number, madeAt: number, pageX: number) => {
    elapsed.mockReturnValue(notedAt);
    noteTap({ pageX, pageY: 100, madeAt });
  };
  tap(9_010, 10, 100);
  tap(9_900, 100, 110);
  // The screen opens at 9020, after the first tap was noted. The taps land 10 apart, within reach,
  // and 100 - 10 gives 90.
  expect([repeatsTapBefore(9_020), pauseBeforeTap()]).toEqual([true, 90]);
  tap(9_910, 1_000, 110);
  // The tap before was noted at 9900, after the opening.
  expect([repeatsTapBefore(9_020), pauseBeforeTap()]).toEqual([false, 900]);
});
