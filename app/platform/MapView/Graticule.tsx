/*
 * Draws meridians and parallels at multiples of one step in degrees, which both axes share.
 * `linesAround` works out each axis as distances from the view's middle. Longitude adds them to
 * the left edge, while latitude subtracts them from the top, because north is up and screen
 * coordinates grow downwards.
 */
import { StyleSheet, Text, View } from "react-native";
import type { Size } from "@/platform/images/types";
import type { Coordinate } from "@/platform/location/types";

const LINES_ACROSS = 6;

/** The round values of one axis that are in view, each with its distance from the view's middle. */
function linesAround(middle: number, length: number, step: number, scale: number) {
  // The first multiple of the step inside the near edge. With middle 10, length 600, scale 100 and
  // step 1 this is ceil(7) = 7, and six lines follow, from 7 to 12.
  const first = Math.ceil((middle - length / 2 / scale) / step);
  return Array.from({ length: Math.ceil(length / scale / step) }, (_, count) => {
    // Counted from degree zero and not from the edge, so a line keeps its key, and its label or
    // lack of one, while the map is panned.
    const index = first + count;
    return {
      index,
      offset: (index * step - middle) * scale,
      label: index % 2 ? "" : `${(index * step).toFixed(3)}°`,
    };
  });
}

/** Lines of latitude and longitude: all that is known about a place without a map service. */
export function Graticule({ center, size, scale }: { center: Coordinate; size: Size; scale: number }) {
  // In degrees: 300 by 600 at a scale of 100 gives 300 / 100 / 6 = 0.5, so the longer side gets
  // twelve lines.
  const step = Math.min(size.width, size.height) / scale / LINES_ACROSS;
  return (
    <View style={styles.layer}>
      {linesAround(center.longitude, size.width, step, scale).map(({ index, offset, label }) => (
        <View key={index} style={[styles.meridian, { left: size.width / 2 + offset }]}>
          <Text style={styles.label}>{label}</Text>
        </View>
      ))}
      {linesAround(center.latitude, size.height, step, scale).map(({ index, offset, label }) => (
        <View key={index} style={[styles.parallel, { top: size.height / 2 - offset }]}>
          <Text style={styles.label}>{label}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  meridian: { position: "absolute", top: 0, bottom: 0, borderLeftWidth: 2, borderColor: "#fff" },
  parallel: { position: "absolute", left: 0, right: 0, borderTopWidth: 2, borderColor: "#fff" },
  label: { margin: 2, fontSize: 9, color: "#5f7361" },
});
