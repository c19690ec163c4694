/*
 * Draws rows of equal height, one of which can be dragged to a new place after a long press. The
 * gesture writes the distance to one animated value that all rows share, while the state holds
 * only the start and target index, so React need not redraw for each small movement. The lifted
 * row follows that value, and the others are shifted by `stepAside` in units of the row height.
 * The new order goes to `onReorder`; the component keeps none itself.
 */
import { type ReactNode, useState } from "react";
import { Animated, StyleSheet, View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { afterMove, type Move, stepAside } from "./dragOrder";

const PICK_UP_MS = 300;

interface DragSortListProps<Row> {
  rows: readonly Row[];
  /** Already scaled; the same for every row. */
  rowHeight: number;
  keyOf(row: Row): string | number;
  renderRow(row: Row): ReactNode;
  onReorder(rows: Row[]): void;
}

/** Rows that a long press picks up and a drag puts in a new place. It does not scroll by itself. */
export function DragSortList<Row>({ rows, rowHeight, keyOf, renderRow, onReorder }: DragSortListProps<Row>) {
  const [drag, setDrag] = useState<Move>();
  const [travel] = useState(() => new Animated.Value(0));

  function gestureFor(from: number) {
    const within = (distance: number) =>
      Math.max(-from * rowHeight, Math.min((rows.length - 1 - from) * rowHeight, distance));
    // With four rows 50 high, row 1 can travel from -50 to 100, and a drag of 80 rounds to two
    // places, giving index 3.
    const placeAt = (distance: number) => from + Math.round(within(distance) / rowHeight);
    return Gesture.Pan()
      .runOnJS(true)
      .activateAfterLongPress(PICK_UP_MS)
      .onStart(() => {
        // After a move the value still holds its last distance, at which the next lifted row would
        // first appear.
        travel.setValue(0);
        setDrag({ from, to: from });
      })
      .onUpdate(({ translationY }) => {
        travel.setValue(within(translationY));
        const to = placeAt(translationY);
        setDrag((current) => (current?.to === to ? current : { from, to }));
      })
      .onEnd(({ translationY }, isDropped) => {
        const to = placeAt(translationY);
        // On a phone the travel is written past React, which would not undo a nudge that it never drew.
        if (to === from) travel.setValue(0);
        setDrag(undefined);
        // A cancelled drag reports nothing, but a drop on the starting place still does.
        if (isDropped) onReorder(afterMove(rows, { from, to }));
      });
  }

  return (
    <View role="list">
      {rows.map((row, index) => {
        const isLifted = index === drag?.from;
        const translateY = isLifted ? travel : rowHeight * (drag ? stepAside(index, drag) : 0);
        return (
          <GestureDetector key={keyOf(row)} gesture={gestureFor(index)}>
            <Animated.View
              role="listitem"
              style={[isLifted && styles.lifted, { transform: [{ translateY }] }]}
            >
              {renderRow(row)}
            </Animated.View>
          </GestureDetector>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  lifted: {
    zIndex: 1,
    borderRadius: normalizePixel(6),
    backgroundColor: Palette.color.COLOR_WHITE,
    boxShadow: "0 2px 10px rgba(0, 0, 0, 0.18)",
  },
});
