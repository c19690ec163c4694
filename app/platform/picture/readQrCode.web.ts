/*
 * Draws the picture on a canvas, fitted to 1200 pixels a side, and searches those pixels for a QR
 * code; the result is empty when none is found.
 */
import jsQR from "jsqr";
import { drawOnCanvas } from "./drawOnCanvas.web";
import { fitInside } from "./fitInside";

const LONGEST_SIDE = 1200;

export function readQrCode(source: CanvasImageSource, sourceWidth: number, sourceHeight: number): string {
  const { width, height } = fitInside(
    { width: sourceWidth, height: sourceHeight },
    LONGEST_SIDE,
    LONGEST_SIDE,
  );
  const pixels = drawOnCanvas(source, width, height).getImageData(0, 0, width, height);
  return jsQR(pixels.data, width, height)?.data ?? "";
}
