/*
 * Draws a react-native-maps map that fills a wrapper view, with at most one marker. The region
 * prop only sets where the map starts; later the parent moves the camera, or takes a picture,
 * through the ref.
 */
import { useImperativeHandle, useRef } from "react";
import { StyleSheet, View } from "react-native";
import NativeMap, { Marker } from "react-native-maps";
import type { MapViewProps } from "@/platform/MapView.types";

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

  useImperativeHandle(ref, () => ({
    // Only the centre is given, so zoom and heading stay as they are. Without a mounted map this
    // does nothing, whereas a snapshot throws, since its caller waits for a picture.
    centerOn: (center) => map.current?.setCamera({ center }),
    async snapshot({ size, quality }) {
      if (!map.current) throw new Error("The map is not showing");
      return map.current.takeSnapshot({
        width: size,
        height: size,
        format: "jpg",
        quality,
        result: "base64",
      });
    },
  }));

  return (
    <View style={[props.style, still && styles.still]}>
      <NativeMap
        ref={map}
        style={StyleSheet.absoluteFill}
        accessibilityLabel={props.accessibilityLabel}
        initialRegion={{ ...initialCenter, latitudeDelta: span, longitudeDelta: span }}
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

/**
 * Put on the wrapper, this keeps touches from the map and its marker alike.
 */
const styles = StyleSheet.create({ still: { pointerEvents: "none" } });
