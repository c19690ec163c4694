/*
 * Lets photos be reordered by dragging a row or by pressing its arrows. A row adds up its own
 * travel and turns it into a target place; the list keeps the move in progress, so that the other
 * rows can make room for it. The photos themselves change only on the drop, through `onChange`.
 */
import { useRef, useState } from "react";
import { Animated, ScrollView, StyleSheet, View } from "react-native";
import { IconButton } from "@/components/buttons/IconButton";
import { Icon } from "@/components/Icon";
import { afterMove, type Move, stepAside } from "@/components/lists/dragOrder";
import { translate } from "@/core/i18n/translate";
import type { FormPhoto } from "@/core/media/formPhotos";
import { useDrag } from "@/platform/gestures/useDrag";
import { type PhotoListProps, PhotoRow, photoKey, ROW_PITCH } from "./PhotoRow";

/** Rows that are dragged by their picture or grip. Their arrows serve keyboards and screen readers. */
export function SortablePhotos({ photos, onChange }: PhotoListProps) {
  const [dragged, setDragged] = useState<Move>();

  function drop(move: Move) {
    setDragged(undefined);
    onChange(afterMove(photos, move));
  }

  // Scrolling is off during a drag, since both would use the same vertical movement.
  return (
    <ScrollView scrollEnabled={!dragged}>
      {photos.map((photo, index) => (
        <SortableRow
          key={photoKey(photo)}
          photo={photo}
          index={index}
          lastIndex={photos.length - 1}
          dragged={dragged}
          onDrag={(to) => setDragged({ from: index, to })}
          onDrop={(to) => drop({ from: index, to })}
        />
      ))}
    </ScrollView>
  );
}

interface SortableRowProps {
  photo: FormPhoto;
  index: number;
  lastIndex: number;
  dragged: Move | undefined;
  onDrag(to: number): void;
  onDrop(to: number): void;
}

function SortableRow({ photo, index, lastIndex, dragged, onDrag, onDrop }: SortableRowProps) {
  const [offset] = useState(() => new Animated.Value(0));
  // Kept in a ref so that `place` reads the latest travel without waiting for a render.
  const travelled = useRef(0);
  // With a pitch of 212, row 1 dragged down by 300 has gone 1.4 rows, rounded to 1, and lands at
  // 2. The clamp keeps a drag past either end inside the list.
  const place = () => Math.max(0, Math.min(lastIndex, index + Math.round(travelled.current / ROW_PITCH)));

  const dragHandlers = useDrag({
    onStart() {
      travelled.current = 0;
      onDrag(index);
    },
    onMove({ y }) {
      travelled.current += y;
      offset.setValue(travelled.current);
      // The list hears only of a new target place, so small movements don't render all the rows
      // again.
      if (place() !== dragged?.to) onDrag(place());
    },
    onEnd() {
      // Resetting the offset leaves `travelled` alone, so `place` still gives the final position.
      offset.setValue(0);
      onDrop(place());
    },
  });

  // An arrow is a drop without a drag, one place away.
  const arrow = (direction: "up" | "down", to: number) => {
    const isAtEnd = to < 0 || to > lastIndex;
    return (
      <IconButton
        icon={`chevron-${direction}`}
        label={translate(`Move ${direction}`)}
        disabled={isAtEnd}
        onPress={() => onDrop(to)}
        style={[styles.control, isAtEnd && styles.unavailable]}
      />
    );
  };

  const shift = dragged ? stepAside(index, dragged) * ROW_PITCH : 0;
  return (
    <Animated.View
      style={[{ top: shift, transform: [{ translateY: offset }] }, dragged?.from === index && styles.lifted]}
    >
      <PhotoRow photo={photo} index={index} dragHandlers={dragHandlers}>
        {arrow("up", index - 1)}
        <View style={styles.control} {...dragHandlers}>
          <Icon name="reorder-three" size={34} />
        </View>
        {arrow("down", index + 1)}
      </PhotoRow>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  lifted: { zIndex: 1, opacity: 0.9 },
  control: { paddingHorizontal: 30, paddingVertical: 8 },
  unavailable: { opacity: 0.25 },
});
