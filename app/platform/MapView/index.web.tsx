/*
 * In a browser the plain map is used at once, without any check.
 */
import { PlainMap } from "./PlainMap";
import type { MapViewProps } from "./types";

export const MapView = (props: MapViewProps) => <PlainMap {...props} />;
