import type { Point } from "@/platform/gestures/useDrag";
import type { Rectangle, Size } from "@/platform/images/types";

const MAX_ZOOM = 6;
const clamp = (value: number, low: number, high: number) => Math.max(low, Math.min(high, value));

/** The largest size of this shape that fits the box. */
export function largestInside(shape: Size, box: Size): Size {
  const scale = Math.min(box.width / shape.width, box.height / shape.height);
  return { width: shape.width * scale, height: shape.height * scale };
}

export function initialArea(image: Size, shape: Size): Rectangle {
  const { width, height } = largestInside(shape, image);
  return { x: (image.width - width) / 2, y: (image.height - height) / 2, width, height };
}

/** Moves the area and zooms about its middle. It keeps its shape and never leaves the picture. */
export function adjustArea(area: Rectangle, image: Size, shift: Point, zoom: number): Rectangle {
  const widest = largestInside(area, image).width;
  const width = clamp(area.width / zoom, widest / MAX_ZOOM, widest);
  const height = (width * area.height) / area.width;
  return {
    x: clamp(area.x + shift.x + (area.width - width) / 2, 0, image.width - width),
    y: clamp(area.y + shift.y + (area.height - height) / 2, 0, image.height - height),
    width,
    height,
  };
}

/** The area in whole pixels, still inside the picture. */
export function toPixels(area: Rectangle, image: Size): Rectangle {
  const width = clamp(Math.round(area.width), 1, image.width);
  const height = clamp(Math.round(area.height), 1, image.height);
  const x = clamp(Math.round(area.x), 0, image.width - width);
  return { x, y: clamp(Math.round(area.y), 0, image.height - height), width, height };
}
