/*
 * Draws the platform's own map with at most one marker, and gives the parent a handle for moving
 * the camera and taking a square picture. `initialCenter` and `span` set only the first region, so
 * later changes to them do not move the map. A picture is made in one of two ways, because Android
 * copies the view while iOS renders a region afresh.
 */
import { useImperativeHandle, useRef } from "react";
import { StyleSheet, View } from "react-native";
import NativeMap, { Marker } from "react-native-maps";
import { device } from "@/platform/device";
import type { Coordinate } from "@/platform/location/types";
import { middleSquare } from "./middleSquare";
import type { MapViewProps } from "./types";

export function SystemMap({
  ref,
  initialCenter,
  span,
  marker,
  onMarkerDragEnd,
  still,
  ...props
}: MapViewProps) {
  const map = useRef<NativeMap>(null);
  // The span counts in full, half to each side: 0.02 around latitude 52 reaches from 51.99 to
  // 52.01.
  const regionAround = (center: Coordinate) => ({ ...center, latitudeDelta: span, longitudeDelta: span });

  useImperativeHandle(ref, () => ({
    // Only the center is passed, so zoom and heading stay as they are. Without a mounted map this
    // does nothing, whereas `snapshot` throws.
    centerOn: (center) => map.current?.setCamera({ center }),
    async snapshot({ size, quality }) {
      if (!map.current) throw new Error("The map is not showing");
      const asked = { format: "jpg", quality, result: "base64" } as const;
      // Android copies the view, and would squash all of it into a square.
      if (device.os === "android")
        return middleSquare(`data:image/jpeg;base64,${await map.current.takeSnapshot(asked)}`, size);
      // iOS draws the picture anew, and without a region it draws the sea at 0, 0.
      const region = regionAround(marker ?? initialCenter);
      // The region is as many degrees high as wide and the picture is square too, so nothing has
      // to be cut here.
      return map.current.takeSnapshot({ ...asked, width: size, height: size, region });
    },
  }));

  return (
    <View style={[props.style, still && styles.still]}>
      <NativeMap
        ref={map}
        style={StyleSheet.absoluteFill}
        accessibilityLabel={props.accessibilityLabel}
        initialRegion={regionAround(initialCenter)}
        liteMode={still}
        toolbarEnabled={false}
        followsUserLocation={props.followsUser}
        onMapReady={props.onReady}
      >
        {marker && (
          <Marker
            accessibilityLabel={props.markerLabel}
            coordinate={marker}
            draggable={onMarkerDragEnd !== undefined}
            onDragEnd={({ nativeEvent }) => onMarkerDragEnd?.(nativeEvent.coordinate)}
          />
        )}
      </NativeMap>
    </View>
  );
}

const styles = StyleSheet.create({ still: { pointerEvents: "none" } });
