/*
 * Finds a QR code by drawing the source on a canvas and giving the pixels read back to jsQR.
 */
import { drawOnCanvas } from "@/platform/images/drawOnCanvas.web";
import { fitInside } from "@/platform/images/fitInside";

const LONGEST_SIDE = 1200;

export async function readQrCode(
  source: CanvasImageSource,
  sourceWidth: number,
  sourceHeight: number,
): Promise<string> {
  const { width, height } = fitInside(
    { width: sourceWidth, height: sourceHeight },
    LONGEST_SIDE,
    LONGEST_SIDE,
  );
  // jsQR needs four bytes per pixel for exactly this width and height, so the same two numbers
  // size the drawing, the reading and the scan.
  const pixels = drawOnCanvas(source, width, height).getImageData(0, 0, width, height);
  // Large, so it is fetched when the first code is read.
  const { default: jsQR } = await import("jsqr");
  // jsQR gives null when it finds no code.
  return jsQR(pixels.data, width, height)?.data ?? "";
}
