import type { Tap } from "@/platform/gestures/TapFilter.types";
import { elapsed } from "@/platform/support/elapsed";

/** How far from the first tap the second half of a double tap can land. */
export const DOUBLE_TAP_REACH = 24;

let latest: (Tap & { notedAt: number }) | undefined;
let earlier: typeof latest;

export function noteTap(tap: Tap) {
  earlier = latest;
  latest = { ...tap, notedAt: elapsed() };
}

/** Whether the tap now under way hits the same spot as the one before it, which came before this moment. */
export const repeatsTapBefore = (moment: number) =>
  latest !== undefined &&
  earlier !== undefined &&
  earlier.notedAt <= moment &&
  Math.hypot(latest.pageX - earlier.pageX, latest.pageY - earlier.pageY) < DOUBLE_TAP_REACH;

/** Milliseconds between the two, as the finger made them. A busy phone can hand over the second much later. */
export const pauseBeforeTap = () => (latest && earlier ? latest.madeAt - earlier.madeAt : Infinity);
