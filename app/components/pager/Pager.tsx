/*
 * Lays pages in a row and slides it behind a window one page wide. The caller owns the page
 * number: a swipe reports the new one through onPageChange, and the caller must pass it back as
 * page. The gesture handlers are built once and read current props through a ref.
 */
import { type ReactNode, useEffect, useMemo, useRef, useState } from "react";
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useNativeDriver } from "@/platform/animation";
import { suppressNextTap } from "@/platform/gestures/suppressNextTap";
import { swipeHandlers } from "@/platform/gestures/swipeHandlers";

const PULL_PAST_END = 20;

interface PagerProps {
  count: number;
  page: number;
  onPageChange(page: number): void;
  /** The last page was pulled on and let go. */
  onPullPastEnd?(): void;
  /** The width of one page. */
  width: number;
  /** Only pages this near to the current one are drawn. */
  drawDistance?: number;
  renderPage(page: number): ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Pages that are swiped sideways, with a finger or a mouse. It does not wrap around. */
export function Pager({
  count,
  page,
  onPageChange,
  onPullPastEnd,
  width,
  drawDistance = 1,
  renderPage,
  style,
}: PagerProps) {
  // The strip's translateX: page 2 at a width of 300 lies at -600.
  const [offset] = useState(() => new Animated.Value(-page * width));
  const latest = useRef({ count, page, width, onPageChange, onPullPastEnd });
  useEffect(() => {
    latest.current = { count, page, width, onPageChange, onPullPastEnd };
  });

  const { slideTo, panHandlers } = useMemo(() => {
    const slideTo = (x: number) =>
      Animated.spring(offset, { toValue: x, bounciness: 0, speed: 16, useNativeDriver }).start();
    const panHandlers = swipeHandlers({
      // Taps and vertical scrolling stay with the content. A single page never swipes, so
      // onPullPastEnd needs at least two.
      isSwipe: ({ dx, dy }) => latest.current.count > 1 && Math.abs(dx) > 8 && Math.abs(dx) > Math.abs(dy),
      onMove: ({ dx }) => offset.setValue(dx - latest.current.page * latest.current.width),
      onEnd({ dx }, { vx }) {
        const { count, page, width, onPageChange, onPullPastEnd } = latest.current;
        suppressNextTap();
        const turns = Math.abs(dx) > width / 4 || Math.abs(vx) > 0.4;
        // At a width of 400, a slow drag of -120 passes 100 and turns page 1 to 2, while -60 turns
        // only if flicked.
        const next = Math.max(0, Math.min(count - 1, turns ? page - Math.sign(dx) : page));
        // Needed even when the page stays, as the drag has moved the strip.
        slideTo(-next * width);
        if (next !== page) onPageChange(next);
        else if (page === count - 1 && dx <= -PULL_PAST_END) onPullPastEnd?.();
      },
    });
    return { slideTo, panHandlers };
  }, [offset]);

  // A new width jumps without a spring. The ref's effect must stay above this one, or the page
  // read here would be stale.
  useEffect(() => offset.setValue(-latest.current.page * width), [offset, width]);
  useEffect(() => slideTo(-page * latest.current.width), [slideTo, page]);

  const first = Math.max(0, page - drawDistance);
  // With 10 pages, page 5 and distance 1, first is 4 and three pages are drawn.
  const drawn = Math.max(0, Math.min(count, page + drawDistance + 1) - first);
  // The leading spacer fills in for undrawn pages, keeping each page at index * width.
  return (
    <View style={[styles.window, { width }, style]} {...panHandlers}>
      <Animated.View style={[styles.strip, { width: width * count, transform: [{ translateX: offset }] }]}>
        <View style={{ width: first * width }} />
        {Array.from({ length: drawn }, (_, offset) => first + offset).map((index) => (
          <View key={index} aria-hidden={index !== page} style={{ width }}>
            {renderPage(index)}
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { overflow: "hidden" },
  strip: { flexDirection: "row", flexGrow: 1 },
});
