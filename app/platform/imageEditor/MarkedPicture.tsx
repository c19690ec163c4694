/*
 * Draws the picture in layers: the image, the strokes as one vector drawing, then the texts and
 * stickers, and on top a surface that takes the finger while drawing is on. Strokes are reported
 * to the owner, which keeps their points in the marks; a text's place lives in its own component
 * and is lost when that is unmounted.
 */
import { type Ref, useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import Svg, { Polyline } from "react-native-svg";
import { files } from "@/platform/files";
import { type Point, useDrag } from "@/platform/gestures/useDrag";
import type { Size } from "@/platform/images/types";
import type { Mark } from "./marks";

interface Props {
  ref: Ref<View>;
  path: string;
  size: Size;
  marks: Mark[];
  isDrawing: boolean;
  onStrokeStart(at: Point): void;
  onStrokeMove(step: Point): void;
}

/** The picture with all that has been put on it: the view that is captured at the end. */
export function MarkedPicture({ ref, path, size, marks, isDrawing, onStrokeStart, onStrokeMove }: Props) {
  const drawing = useDrag({ onStart: onStrokeStart, onMove: onStrokeMove });
  // `collapsable` must stay false: Android may otherwise drop a view that only lays out its
  // children, and the ref would have nothing to capture.
  return (
    <View ref={ref} collapsable={false} style={[styles.picture, size]}>
      <Image source={{ uri: files.displayUri(path) }} style={[styles.behind, size]} />
      <View style={styles.behind}>
        <Svg {...size}>
          {marks.map(
            (mark) =>
              mark.kind === "stroke" && (
                <Polyline
                  key={mark.id}
                  points={mark.points.map(({ x, y }) => `${x},${y}`).join(" ")}
                  fill="none"
                  stroke={mark.color}
                  strokeWidth={5}
                  strokeLinecap="round"
                  strokeLinejoin="round"
                />
              ),
          )}
        </Svg>
      </View>
      {marks.map((mark) => mark.kind !== "stroke" && <MovableText key={mark.id} mark={mark} />)}
      {isDrawing && <View testID="drawing-surface" style={StyleSheet.absoluteFill} {...drawing} />}
    </View>
  );
}

function MovableText({ mark }: { mark: Extract<Mark, { text: string }> }) {
  // An offset from the middle of the picture, where the parent centres the text at first.
  const [{ x, y, scale }, setPlace] = useState({ x: 0, y: 0, scale: 1 });
  const drag = useDrag({
    // Steps add up and pinches multiply: two pinches of 1.5 give a scale of 2.25. The transform
    // puts the move before the scale, so an enlarged text still travels 10 points for a step of
    // 10.
    onMove: (step, pinch) =>
      setPlace((at) => ({ x: at.x + step.x, y: at.y + step.y, scale: at.scale * pinch })),
  });
  return (
    <View
      style={[styles.movable, { transform: [{ translateX: x }, { translateY: y }, { scale }] }]}
      {...drag}
    >
      <Text style={[mark.kind === "sticker" ? styles.sticker : styles.text, { color: mark.color }]}>
        {mark.text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { overflow: "hidden", alignItems: "center", justifyContent: "center", backgroundColor: "#fff" },
  behind: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  movable: { position: "absolute", padding: 12 },
  sticker: { fontSize: 64 },
  text: { fontSize: 28, fontWeight: "700", textAlign: "center" },
});
