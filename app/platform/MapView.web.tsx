/*
 * Draws the map on the web with `PlainMap`, passing all props through.
 */
import type { MapViewProps } from "./MapView.types";
import { PlainMap } from "./map/PlainMap";

export const MapView = (props: MapViewProps) => <PlainMap {...props} />;
