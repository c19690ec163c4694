import { type Ref, useImperativeHandle, useMemo, useRef } from "react";
import { FlatList, type FlatListProps } from "react-native";
import { device } from "@/platform/device";
import { ListCell } from "@/platform/ListCell";
import { useRevealFocusedInput } from "@/platform/useRevealFocusedInput";
import { guardedRow } from "./DrawingGuard";

export interface BackToTopHandle {
  backToTop(): void;
}

// Rows added above leave the visible ones in place, unless the list stands at its very top.
const anchoredRows = {
  maintainVisibleContentPosition: { minIndexForVisible: 0, autoscrollToTopThreshold: 0 },
  removeClippedSubviews: false,
};

/** A list whose handle scrolls it back to the top. */
export function BackToTopList<Item>({
  ref,
  renderItem,
  ...props
}: FlatListProps<Item> & { ref?: Ref<BackToTopHandle> }) {
  const list = useRef<FlatList<Item>>(null);
  useImperativeHandle(
    ref,
    () => ({ backToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }) }),
    [],
  );
  const revealsInput = useRevealFocusedInput((offset) => list.current?.scrollToOffset({ offset }));
  const renderRow = useMemo(() => renderItem && guardedRow(renderItem), [renderItem]);
  return (
    <FlatList
      ref={list}
      renderItem={renderRow}
      CellRendererComponent={ListCell}
      {...revealsInput}
      {...props}
      {...(device.os === "ios" && anchoredRows)}
    />
  );
}
