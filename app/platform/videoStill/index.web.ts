/*
 * Draws a video's first frame from an unattached video element onto a canvas and stores it as a
 * JPEG. Loaded data sets off a tiny seek, whose end lets the drawing begin.
 */
import { files } from "@/platform/files";
import { drawOnCanvas } from "@/platform/images/drawOnCanvas.web";
import type { StoredImage } from "@/platform/images/types";

export async function videoStill(source: string): Promise<StoredImage> {
  // Without `crossOrigin`, a frame from another site would taint the canvas and `toDataURL` would
  // throw. It has to be set before `src`.
  const video = Object.assign(document.createElement("video"), { crossOrigin: "anonymous", muted: true });
  await new Promise((resolve, reject) => {
    // A frame can be drawn for certain only after a seek.
    video.onloadeddata = () => Object.assign(video, { currentTime: 0.001 });
    video.onseeked = resolve;
    video.onerror = () => reject(new Error("The video cannot be read"));
    video.src = files.displayUri(source);
  });
  const { videoWidth: width, videoHeight: height } = video;
  const picture = drawOnCanvas(video, width, height).canvas.toDataURL("image/jpeg", 0.8);
  return { path: await files.importUri(picture, "still.jpg"), width, height };
}
