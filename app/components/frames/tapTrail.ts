import type { Tap } from "@/platform/gestures/TapFilter.types";

/** How far from the first tap the second half of a double tap can land. */
export const DOUBLE_TAP_REACH = 24;

let latest: Tap | undefined;
let earlier: Tap | undefined;

export function noteTap(tap: Tap) {
  earlier = latest;
  latest = tap;
}

/** Whether the tap now under way hits the same spot as the one before it, which came before this moment. */
export const repeatsTapBefore = (moment: number) =>
  latest !== undefined &&
  earlier !== undefined &&
  earlier.at <= moment &&
  Math.hypot(latest.pageX - earlier.pageX, latest.pageY - earlier.pageY) < DOUBLE_TAP_REACH;
