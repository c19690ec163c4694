import { type ReactNode, useEffect, useId, useLayoutEffect, useState } from "react";
import { Animated, Easing, Keyboard, Pressable, StyleSheet, View } from "react-native";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { ScreenMetrics } from "@/core/look/metrics";
import { useNativeDriver } from "@/platform/animation";
import { OwnedBy, useOwner } from "./OwnedBy";
import { type OverlayLayer, putOverlay, removeOverlay } from "./overlayStack";

/** How far below its place the content starts, for each way of coming in. */
const startOffsets = { fade: 0, rise: 40, slide: ScreenMetrics.screenHeight };

export interface OverlayProps {
  visible: boolean;
  layer?: OverlayLayer;
  animation?: keyof typeof startOffsets;
  backdropOpacity?: number;
  /** Android's back button. Without it the button does nothing while the overlay shows. */
  onRequestClose?(): void;
  onBackdropPress?(): void;
  /** Laid out in a box that fills the window. */
  children: ReactNode;
}

/**
 * Draws its children above every screen, for as long as the one that it belongs to is in front. The app uses this
 * instead of the native modal, of which iOS shows only one at a time and which would cover toasts and the spinner.
 */
export function Overlay({ visible, ...props }: OverlayProps) {
  const [progress] = useState(() => new Animated.Value(0));
  const [isMoving, setMoving] = useState(visible);
  const [wasVisible, setWasVisible] = useState(visible);
  const [showing, setShowing] = useState(0);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    setMoving(true);
    if (visible) setShowing(showing + 1);
  }
  const present = visible || isMoving;

  useEffect(() => {
    if (!present) return;
    const animation = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: visible ? 220 : 160,
      easing: Easing.out(Easing.cubic),
      useNativeDriver,
    });
    let isOvertaken = false;
    animation.start(() => {
      if (!isOvertaken) setMoving(false);
    });
    return () => {
      isOvertaken = true;
      animation.stop();
    };
  }, [present, visible, progress]);

  // Without the key, one that opens again while it still fades out would keep the state of its last showing.
  return present ? (
    <PresentOverlay key={showing} {...props} visible={visible} isMoving={isMoving} progress={progress} />
  ) : null;
}

function PresentOverlay(props: OverlayProps & { isMoving: boolean; progress: Animated.Value }) {
  const { visible, isMoving, progress, layer = "window", animation = "fade", backdropOpacity = 0.3 } = props;
  const id = useId();
  const owner = useOwner();
  // It goes and comes with its screen: what a notification opens would else lie under it.
  const isCovered = !useScreenInFront();

  // A closing overlay keeps showing what it last held, even when its owner has dropped that.
  const [children, setChildren] = useState(props.children);
  if (visible && children !== props.children) setChildren(props.children);

  // A tap on something that slides would land on another button than the one aimed at.
  const ignoresTaps = !visible || (isMoving && animation !== "fade");

  useLayoutEffect(() => {
    if (layer !== "loader") Keyboard.dismiss();
  }, [layer]);
  useLayoutEffect(() => () => removeOverlay(id), [id]);
  useLayoutEffect(() => {
    const translateY = progress.interpolate({
      inputRange: [0, 1],
      outputRange: [startOffsets[animation], 0],
    });
    const content = (
      <OwnedBy owner={owner}>
        <Animated.View
          style={[styles.fill, { backgroundColor: `rgba(0, 0, 0, ${backdropOpacity})`, opacity: progress }]}
        >
          <Pressable
            aria-hidden
            tabIndex={-1}
            onPress={visible ? props.onBackdropPress : undefined}
            style={styles.fill}
          />
        </Animated.View>
        <Animated.View
          style={[
            styles.fill,
            styles.passThrough,
            { opacity: animation === "slide" ? 1 : progress, transform: [{ translateY }] },
          ]}
        >
          {children}
          {ignoresTaps && <View collapsable={false} style={styles.fill} />}
        </Animated.View>
      </OwnedBy>
    );
    putOverlay({ id, layer, content, isLeaving: !visible, isCovered, onRequestClose: props.onRequestClose });
  });
  return null;
}

const styles = StyleSheet.create({
  fill: { position: "absolute", top: 0, right: 0, bottom: 0, left: 0 },
  passThrough: { pointerEvents: "box-none" },
});
