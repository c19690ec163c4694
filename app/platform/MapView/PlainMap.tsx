/*
 * Draws a map that can be panned, with a marker, from a center, a scale and the measured size of
 * its view. Dragging the land moves `center`. Dragging the pin moves a position of its own, which
 * reaches the caller only on release, while `marker` stays the caller's. The grid and the pin wait
 * for the first layout, as both are placed from the middle of the view.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useDrag } from "@/platform/gestures/useDrag";
import { useMeasuredSize } from "@/platform/gestures/useMeasuredSize";
import type { Coordinate } from "@/platform/location/types";
import { viewCapture } from "@/platform/viewCapture";
import { Graticule } from "./Graticule";
import { middleSquare } from "./middleSquare";
import { moveBy, offsetOf } from "./projection";
import type { MapViewProps } from "./types";

const PIN = { width: 36, height: 44 };

/** A map that needs no map service: a grid of degrees that can be panned, and the marker. */
export function PlainMap({
  ref,
  initialCenter,
  span,
  marker,
  onMarkerDragEnd,
  still,
  ...props
}: MapViewProps) {
  const view = useRef<View>(null);
  const [size, onLayout] = useMeasuredSize();
  // `initialCenter` counts for the first render only. After that, panning and `centerOn` move the
  // map.
  const [center, setCenter] = useState(initialCenter);
  const [draggedTo, setDraggedTo] = useState<Coordinate>();
  // The release can come before the last move has been drawn.
  const dropAt = useRef<Coordinate>(undefined);
  // Pixels per degree, chosen so that the shorter side covers `span` degrees: 300 by 600 with a
  // span of 0.01 gives 30000. Until the size is known it is 1, and neither grid nor pin is drawn.
  const scale = size ? Math.min(size.width, size.height) / span : 1;

  const isReady = size !== null;
  // Calls the latest `onReady` without making it a dependency, so a new callback from the caller
  // doesn't announce the map again.
  const announceReady = useEffectEvent(() => props.onReady?.());
  useEffect(() => {
    if (isReady) announceReady();
  }, [isReady]);

  useImperativeHandle(ref, () => ({
    centerOn: setCenter,
    snapshot: async ({ size: side, quality }) =>
      middleSquare((await viewCapture.capture(view, quality)).path, side),
  }));

  const panning = useDrag({
    // The land follows the finger, so the center moves the opposite way. The updater form lets
    // several moves between two renders add up.
    onMove: ({ x, y }) => setCenter((from) => moveBy(from, { x: -x, y: -y }, scale)),
  });
  const dragging = useDrag({
    onMove(step) {
      // Each step builds on the last position in the ref, and the first one starts from the
      // marker. The state would lag behind when two moves come before a render.
      dropAt.current = moveBy(dropAt.current ?? marker ?? center, step, scale);
      setDraggedTo(dropAt.current);
    },
    onEnd() {
      // Still empty if the pin was pressed but not moved, in which case nothing is reported.
      if (dropAt.current) onMarkerDragEnd?.(dropAt.current);
      dropAt.current = undefined;
      // From here on the pin follows `marker` again, so it jumps back unless the caller takes over
      // the reported position.
      setDraggedTo(undefined);
    },
  });

  // Distance in pixels from the view's middle. The style below puts the bottom middle of the pin's
  // box on that point: in a view of 300 by 600 with no offset, left is 132 and top is 256, so the
  // box ends at 300.
  const pin = marker && offsetOf(draggedTo ?? marker, center, scale);
  return (
    <View
      ref={view}
      collapsable={false}
      accessibilityLabel={props.accessibilityLabel}
      style={[styles.land, still && styles.still, props.style]}
      onLayout={onLayout}
      {...panning}
    >
      {size && <Graticule center={center} size={size} scale={scale} />}
      {size && pin && (
        <View
          role="img"
          accessibilityLabel={props.markerLabel}
          style={[
            styles.pin,
            { left: (size.width - PIN.width) / 2 + pin.x, top: size.height / 2 - PIN.height + pin.y },
          ]}
          {...(onMarkerDragEnd && dragging)}
        >
          <View style={styles.pinHead}>
            <View style={styles.pinEye} />
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  land: { backgroundColor: "#dfebdb", overflow: "hidden", userSelect: "none" },
  still: { pointerEvents: "none" },
  pin: { position: "absolute", ...PIN, alignItems: "center", paddingTop: 8 },
  // A square with three round corners, turned so that the fourth points down.
  pinHead: {
    width: 30,
    height: 30,
    borderRadius: 15,
    borderBottomRightRadius: 0,
    backgroundColor: "#e5484d",
    transform: [{ rotate: "45deg" }],
    alignItems: "center",
    justifyContent: "center",
  },
  pinEye: { width: 10, height: 10, borderRadius: 5, backgroundColor: "#fff" },
});
