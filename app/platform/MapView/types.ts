import type { Ref } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { Coordinate } from "@/platform/location/types";

export interface MapViewHandle {
  centerOn(coordinate: Coordinate): void;
  /** A square JPEG of the map's middle, as Base64. */
  snapshot(options: { size: number; quality: number }): Promise<string>;
}

export interface MapViewProps {
  ref?: Ref<MapViewHandle>;
  initialCenter: Coordinate;
  /** The degrees of latitude and longitude in view at first. */
  span: number;
  accessibilityLabel: string;
  style?: StyleProp<ViewStyle>;
  marker?: Coordinate;
  markerLabel?: string;
  /** With it, the marker can be dragged. */
  onMarkerDragEnd?(coordinate: Coordinate): void;
  /** A still map takes no touches. */
  still?: boolean;
  followsUser?: boolean;
  onReady?(): void;
}
