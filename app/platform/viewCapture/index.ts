import type { RefObject } from "react";
import type { View } from "react-native";
import { files } from "@/platform/files";
import { images } from "@/platform/images";
import type { StoredImage } from "@/platform/images/types";

export const viewCapture = {
  /** What a view shows, as a JPEG in the cache. The view needs `collapsable={false}`. */
  async capture(view: RefObject<View | null>, quality = 0.9): Promise<StoredImage> {
    // On first use, as its browser form is large.
    const { captureRef } = await import("react-native-view-shot");
    const path = files.temporaryPath("capture.jpg");
    await files.writeBase64(path, await captureRef(view, { format: "jpg", quality, result: "base64" }));
    return { path, ...(await images.size(path)) };
  },
};
