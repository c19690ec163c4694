import type { TapPlace } from "@/platform/gestures/TapFilter.types";

/** How far from the first tap the second half of a double tap can land. */
export const DOUBLE_TAP_REACH = 24;

let latest: TapPlace | undefined;
let earlier: TapPlace | undefined;

export function noteTap({ pageX, pageY }: TapPlace) {
  earlier = latest;
  latest = { pageX, pageY };
}

/** Whether the tap now under way hits the same spot as the one before it. */
export const isSameSpotAgain = () =>
  latest !== undefined &&
  earlier !== undefined &&
  Math.hypot(latest.pageX - earlier.pageX, latest.pageY - earlier.pageY) < DOUBLE_TAP_REACH;
