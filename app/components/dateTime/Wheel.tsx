/*
 * Shows a column of equally high rows whose middle one is the choice. The owner holds `index`, and
 * the wheel itself remembers just a scroll that has left it. When the scroll rests, the nearest
 * row is reported through `onChange`, the scroll is forgotten, and the list moves to whatever
 * `index` is by then. A tap reports its row without that wait.
 */
import { type ReactNode, useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

const ROW_HEIGHT = normalizePixel(40);
/**
 * Blank or filled rows above the choice, and as many below it: 2 * 2 + 1 = 5 rows are visible.
 */
const ROWS_ABOVE = 2;
// A browser reports no end of a scroll, so a pause counts as one.
const REST_MS = 150;

interface WheelProps {
  label: string;
  count: number;
  index: number;
  textOf(index: number): string;
  /** The wheel turns to whatever `index` is afterwards, so the owner may refuse or correct a choice. */
  onChange(index: number): void;
  style?: StyleProp<ViewStyle>;
}

/** One column of a picker, turned by scrolling or by a tap on a row. */
export function Wheel({ label, count, index, textOf, onChange, style }: WheelProps) {
  const list = useRef<FlatList<number>>(null);
  // Values run from -2 to count + 1, and those outside the range are drawn blank. So the first and
  // last choices can reach the middle, and an offset of i * ROW_HEIGHT puts value i there.
  const rows = useMemo(
    () => Array.from({ length: count + 2 * ROWS_ABOVE }, (_, row) => row - ROWS_ABOVE),
    [count],
  );
  const [firstIndex] = useState(index);
  // Wrapped in an object so that each scroll event is a new state and restarts the pause.
  const [scroll, setScroll] = useState<{ offset: number }>();
  const [isHeld, setHeld] = useState(false);
  // Sees the latest `index` and `onChange`, so an owner that passes a new function on each render
  // does not restart the timer.
  const report = useEffectEvent((next: number) => next !== index && onChange(next));

  useEffect(() => {
    // A finger that holds the wheel still has not chosen yet.
    if (isHeld) return;
    // Also brings the wheel back after a refused choice, when `index` has not changed but `scroll`
    // was cleared.
    if (!scroll) return list.current?.scrollToOffset({ offset: index * ROW_HEIGHT, animated: false });
    const timer = setTimeout(() => {
      // An offset of 2.6 rows gives index 3. The limits catch a bounce past the ends: with 24
      // rows, 24.4 gives 23.
      report(Math.max(0, Math.min(count - 1, Math.round(scroll.offset / ROW_HEIGHT))));
      setScroll(undefined);
    }, REST_MS);
    return () => clearTimeout(timer);
  }, [scroll, isHeld, index, count]);

  return (
    <FlatList
      ref={list}
      role="radiogroup"
      aria-label={label}
      data={rows}
      extraData={index}
      keyExtractor={String}
      getItemLayout={(_, row) => ({ index: row, length: ROW_HEIGHT, offset: row * ROW_HEIGHT })}
      initialScrollIndex={firstIndex}
      windowSize={5}
      snapToInterval={ROW_HEIGHT}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={32}
      onScrollBeginDrag={() => setHeld(true)}
      onScrollEndDrag={() => setHeld(false)}
      onScroll={({ nativeEvent: { contentOffset } }) =>
        setScroll(
          Math.abs(contentOffset.y - index * ROW_HEIGHT) < 1 ? undefined : { offset: contentOffset.y },
        )
      }
      style={[styles.wheel, style]}
      renderItem={({ item: row }) =>
        row < 0 || row >= count ? (
          <View style={styles.row} />
        ) : (
          <Touchable
            role="radio"
            aria-checked={row === index}
            onPress={() => {
              // Cancels a waiting timer, which would otherwise report the old scroll position over
              // the tapped row.
              setScroll(undefined);
              onChange(row);
            }}
            style={styles.row}
          >
            <AppText
              font={row === index ? "bold" : "regular"}
              size={16}
              centered
              color={row === index ? undefined : Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}
            >
              {textOf(row)}
            </AppText>
          </Touchable>
        )
      }
    />
  );
}

/** Sets wheels side by side over the band that marks their chosen rows. */
export function WheelRow({ children }: { children: ReactNode }) {
  return (
    <View style={styles.wheels}>
      <View style={styles.band} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  wheels: { flexDirection: "row", margin: normalizePixel(12) },
  band: {
    position: "absolute",
    top: ROWS_ABOVE * ROW_HEIGHT,
    right: 0,
    left: 0,
    height: ROW_HEIGHT,
    borderRadius: normalizePixel(8),
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
  },
  wheel: { flexBasis: 0, height: (2 * ROWS_ABOVE + 1) * ROW_HEIGHT },
  row: { justifyContent: "center", height: ROW_HEIGHT },
});
