import type { Size } from "@/platform/images/types";

/** Far beyond a photo or a long screenshot. */
const TALLEST = 10;

/** A picture's height at a width of 1, for a frame that takes its shape. One thin as a thread gets less. */
export const heightPerWidth = ({ width, height }: Size): number | undefined =>
  width > 0 && height > 0 ? Math.min(height / width, TALLEST) : undefined;
