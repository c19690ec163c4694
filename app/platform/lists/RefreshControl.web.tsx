/*
 * Adds pull-to-refresh to a list in a browser. The pull watcher reports the distance of a pull,
 * which moves and fades in a round badge; letting go resets that distance and asks for a refresh
 * if it was long enough. While the owner's refreshing flag is set, the badge stays fully shown
 * whatever the pull.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from "react-native";
import { watchPull } from "@/platform/gestures/watchPull.web";

const TRIGGER_DISTANCE = 56;
const BADGE_SIZE = 36;

/** In the browser a list puts its scroll view inside its refresh control, and hands it the list's style. */
export function RefreshControl(props: RefreshControlProps) {
  const { refreshing, onRefresh, enabled = true, tintColor, colors, progressViewOffset = 0 } = props;
  const container = useRef<View>(null);
  const [pulled, setPulled] = useState(0);

  // An effect event sees the latest refreshing and onRefresh, so the watcher need not be attached
  // again when they change.
  const release = useEffectEvent((distance: number) => {
    setPulled(0);
    if (distance >= TRIGGER_DISTANCE && !refreshing) onRefresh?.();
  });

  useEffect(() => {
    const element: unknown = container.current;
    if (!enabled || !(element instanceof HTMLElement)) return;
    return watchPull(element, { moved: setPulled, released: (distance) => release(distance) });
  }, [enabled]);

  const progress = refreshing ? 1 : Math.min(1, pulled / TRIGGER_DISTANCE);
  // The badge slides down from above the edge. With no offset, a pull of 28 gives a progress of
  // 0.5 and a top of 28 - 36 = -8; a pull of 56 or more stops at 20.
  const top = progressViewOffset + progress * TRIGGER_DISTANCE - BADGE_SIZE;
  return (
    <View ref={container} style={[props.style, styles.withoutInsets]}>
      {props.children}
      {progress > 0 && (
        <View testID="refresh-indicator" style={[styles.badge, { top, opacity: progress }]}>
          <ActivityIndicator
            animating={refreshing}
            hidesWhenStopped={false}
            color={tintColor ?? colors?.[0]}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The scroll view inside has the same style, so its spacing would count twice.
  withoutInsets: {
    marginTop: 0,
    marginBottom: 0,
    marginLeft: 0,
    marginRight: 0,
    paddingTop: 0,
    paddingBottom: 0,
    paddingLeft: 0,
    paddingRight: 0,
  },
  badge: {
    position: "absolute",
    alignSelf: "center",
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    borderRadius: BADGE_SIZE / 2,
    justifyContent: "center",
    backgroundColor: "#fff",
    boxShadow: "0 1px 5px rgba(0, 0, 0, 0.3)",
    pointerEvents: "none",
  },
});
