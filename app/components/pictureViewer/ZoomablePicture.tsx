/*
 * Draws one picture that can be pinched, dragged and double-tapped. Each gesture step goes through
 * `show`, which limits scale and offset, remembers them in a ref and sets the animated values, so
 * moving the picture needs no new render. A second ref follows the touch, to tell a tap from a
 * drag or a pinch.
 */
import { useRef, useState } from "react";
import { Animated, StyleSheet, View } from "react-native";
import { Icon } from "@/components/Icon";
import { NetPicture } from "@/components/NetPicture";
import { translate } from "@/core/i18n/translate";
import { files } from "@/platform/files";
import { useDrag } from "@/platform/gestures/useDrag";
import { elapsed } from "@/platform/support/elapsed";

const MAX_SCALE = 5;
const DOUBLE_TAP_SCALE = 2.5;
const DOUBLE_TAP_MS = 300;

const clamp = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);

interface ZoomablePictureProps {
  picture: string | null | undefined;
  width: number;
  height: number;
}

/** Zooms on a pinch or a double tap. Until it is zoomed, it leaves swipes to the pager around it. */
export function ZoomablePicture({ picture, width, height }: ZoomablePictureProps) {
  const [scale] = useState(() => new Animated.Value(1));
  const [shift] = useState(() => new Animated.ValueXY());
  // The plain numbers behind the animated values, read back at each step. `show` writes both, and
  // they must stay equal.
  const zoom = useRef({ scale: 1, x: 0, y: 0 });
  // `endedAt` outlives a touch because it dates the last tap; `way` and `isPinch` start afresh
  // with each touch.
  const touch = useRef({ endedAt: 0, way: 0, isPinch: false });

  function show(wantedScale: number, x: number, y: number) {
    const next = clamp(wantedScale, 1, MAX_SCALE);
    // Scaling about the centre pushes each edge out by (scale - 1) / 2 of the size. At scale 2.5
    // and width 400 the shift may reach 300 either way; at scale 1 it is 0, which centres the
    // picture.
    const slack = (next - 1) / 2;
    const offset = {
      x: clamp(x, -width * slack, width * slack),
      y: clamp(y, -height * slack, height * slack),
    };
    zoom.current = { scale: next, ...offset };
    scale.setValue(next);
    shift.setValue(offset);
  }

  const drag = useDrag({
    onStart() {
      touch.current = { ...touch.current, way: 0, isPinch: false };
    },
    onMove(step, pinch) {
      // Sums the length of the steps, so a finger that wanders and comes back still counts as
      // moved.
      touch.current.way += Math.hypot(step.x, step.y);
      touch.current.isPinch ||= pinch !== 1;
      show(zoom.current.scale * pinch, zoom.current.x + step.x, zoom.current.y + step.y);
    },
    onEnd() {
      if (touch.current.way > 6 || touch.current.isPinch) return;
      const isSecondTap = elapsed() - touch.current.endedAt < DOUBLE_TAP_MS;
      // Clearing the time keeps a third quick tap from being measured against the second.
      touch.current.endedAt = isSecondTap ? 0 : elapsed();
      if (isSecondTap) show(zoom.current.scale > 1 ? 1 : DOUBLE_TAP_SCALE, 0, 0);
    },
    // After a pinch this stays false until the next touch starts, even when the scale is back at
    // 1.
    letsGo: () => zoom.current.scale === 1 && !touch.current.isPinch,
  });

  return (
    <View style={[styles.frame, { width, height }]} {...drag}>
      {picture ? (
        <Animated.View style={{ transform: [...shift.getTranslateTransform(), { scale }] }}>
          <NetPicture
            alt={translate("Photo")}
            draggable={false}
            source={files.displayUri(picture)}
            contentFit="contain"
            otherwise={<Icon name="image-outline" size={64} />}
            style={{ width, height }}
          />
        </Animated.View>
      ) : (
        <Icon name="image-outline" size={64} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: "center", justifyContent: "center", overflow: "hidden" },
});
