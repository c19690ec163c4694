import type { StoredImage } from "@/platform/images/types";

/** Node has no video decoder, so every video behaves like one that a phone cannot read. */
export const videoStill = (source: string): Promise<StoredImage> =>
  Promise.reject(new Error(`The video cannot be read: ${source}`));
