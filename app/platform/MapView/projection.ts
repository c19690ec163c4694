import type { Point } from "@/platform/gestures/useDrag";
import type { Coordinate } from "@/platform/location/types";

const wrapLongitude = (degrees: number) => degrees - 360 * Math.round(degrees / 360);

/** The place that lies this far from `origin` on the screen, at `scale` points to the degree. */
export const moveBy = (origin: Coordinate, { x, y }: Point, scale: number): Coordinate => ({
  latitude: Math.max(-90, Math.min(90, origin.latitude - y / scale)),
  longitude: wrapLongitude(origin.longitude + x / scale),
});

/** How far a place lies from `origin` on the screen. */
export const offsetOf = (place: Coordinate, origin: Coordinate, scale: number): Point => ({
  x: wrapLongitude(place.longitude - origin.longitude) * scale,
  y: (origin.latitude - place.latitude) * scale,
});
