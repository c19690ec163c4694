import { Image, type ImageProps } from "expo-image";
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { ScreenMetrics } from "@/core/look/metrics";
import { useDrag } from "@/platform/gestures/useDrag";
import { elapsed } from "@/platform/support/elapsed";
import { Touchable } from "./Touchable";

const { screenWidth, screenHeight, tabBarHeight } = ScreenMetrics;
const MARGIN = 10;
/** A finger wobbles this far during a tap. */
const TAP_SLOP = 6;
/** A browser follows every release with a click, at most this much later. */
const CLICK_LAG_MS = 300;

/** Where the button starts, in tab bars below the middle, and how far up and down it can be dragged. */
export interface ButtonArea {
  startTabBars: number;
  top: number;
  heightDivisor: number;
}

export const TAB_ROOT_AREA: ButtonArea = { startTabBars: 1.8, top: MARGIN, heightDivisor: 1.3 };

interface FloatingButtonProps {
  label: string;
  picture: ImageProps["source"];
  color: string;
  /** In points, as is `startLeft`. */
  size: number;
  startLeft: number;
  area: ButtonArea;
  /** A hidden button keeps the place that it was dragged to. */
  hide?: boolean;
  onPress(): void;
}

/** A round button that floats above a list. A tap presses it, a drag moves it. */
export function FloatingButton(props: FloatingButtonProps) {
  const { label, picture, color, size, startLeft, area, hide, onPress } = props;
  const between = (value: number, first: number, last: number) =>
    Math.max(first, Math.min(value, last - size));
  const onScreen = (x: number, y: number) => ({
    left: between(x, MARGIN, screenWidth - MARGIN),
    top: between(y, area.top, screenHeight / area.heightDivisor),
  });
  const [place, setPlace] = useState(() =>
    onScreen(startLeft, screenHeight / 2 + area.startTabBars * tabBarHeight),
  );
  const [isHeld, setHeld] = useState(false);
  const travelled = useRef(0);
  const releasedAt = useRef(0);

  const dragHandlers = useDrag({
    onStart() {
      travelled.current = 0;
      setHeld(true);
    },
    onMove({ x, y }) {
      travelled.current += Math.hypot(x, y);
      setPlace(({ left, top }) => onScreen(left + x, top + y));
    },
    onEnd() {
      releasedAt.current = elapsed();
      setHeld(false);
      if (travelled.current <= TAP_SLOP) onPress();
    },
  });

  if (hide) return null;
  // The inner view takes fingers and the mouse; the outer one is pressed by keyboards and screen readers.
  return (
    <Touchable
      label={label}
      onPress={() => elapsed() - releasedAt.current > CLICK_LAG_MS && onPress()}
      style={[
        styles.button,
        place,
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          backgroundColor: color,
          opacity: isHeld ? 0.5 : 1,
        },
      ]}
    >
      <View style={styles.face} {...dragHandlers}>
        <Image alt="" draggable={false} source={picture} contentFit="contain" style={styles.picture} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { position: "absolute", boxShadow: "0 3px 8px rgba(0, 0, 0, 0.25)" },
  face: { flex: 1, alignItems: "center", justifyContent: "center" },
  picture: { width: "60%", height: "60%" },
});
