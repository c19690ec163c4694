import { type Ref, useCallback, useEffect, useImperativeHandle, useMemo, useRef } from "react";
import { FlatList, type FlatListProps, type ListRenderItem } from "react-native";
import { guardedRow } from "@/components/frames/DrawingGuard";
import { device } from "@/platform/device";
import { useRevealFocusedInput } from "@/platform/keyboard/useRevealFocusedInput";
import { ListCell } from "@/platform/lists/ListCell";
import { EndMark } from "./EndMark";
import { RowMemoryContext, useNewRowMemory } from "./rowMemory";

export interface BackToTopHandle {
  backToTop(): void;
}

export interface BackToTopListProps<Item> extends Omit<FlatListProps<Item>, "onEndReached" | "renderItem"> {
  renderItem: ListRenderItem<Item>;
  /** Called as the end comes near. It must ignore what it has no use for. */
  loadMore?(): void;
  /** While true, `loadMore` is also called when the end is near already, without any scrolling. */
  canLoadMore?: boolean;
  /** Whether a row will not come back, so that what was written into it (`useRowState`) is nothing to ask about. */
  isRowGone?(row: string): boolean;
  ref?: Ref<BackToTopHandle>;
}

const END_IS_NEAR = 0.8;

// Rows added above leave the visible ones in place, unless the list stands at its very top.
const anchoredRows = {
  maintainVisibleContentPosition: { minIndexForVisible: 0, autoscrollToTopThreshold: 0 },
  removeClippedSubviews: false,
};

/** A list whose handle scrolls it back to the top. */
export function BackToTopList<Item>({
  renderItem,
  loadMore,
  canLoadMore = false,
  onEndReachedThreshold,
  isRowGone,
  ref,
  ...props
}: BackToTopListProps<Item>) {
  const list = useRef<FlatList<Item>>(null);
  useImperativeHandle(
    ref,
    () => ({ backToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }) }),
    [],
  );
  const revealsInput = useRevealFocusedInput((offset) => list.current?.scrollToOffset({ offset }));

  // The list reports its end only once for each height of its content, and not at all for first rows that are
  // drawn in one go. So whenever more can be loaded, a mark below the last row looks where it stands.
  const threshold = onEndReachedThreshold ?? END_IS_NEAR;
  const markedRow = canLoadMore && props.data ? props.data.length - 1 : undefined;
  const renderRow = useMemo(() => guardedRow(renderItem), [renderItem]);
  const renderMarked = useCallback<ListRenderItem<Item>>(
    (info) => (
      <>
        {renderRow(info)}
        {info.index === markedRow && <EndMark list={list} threshold={threshold} onNear={loadMore} />}
      </>
    ),
    [renderRow, markedRow, threshold, loadMore],
  );
  useEffect(() => {
    if (markedRow === -1) loadMore?.();
  }, [markedRow, loadMore]);

  const memory = useNewRowMemory();
  useEffect(() => {
    if (isRowGone) memory.forget(isRowGone);
  });
  return (
    <RowMemoryContext value={memory}>
      <FlatList
        ref={list}
        CellRendererComponent={ListCell}
        renderItem={renderMarked}
        onEndReached={loadMore}
        onEndReachedThreshold={threshold}
        {...revealsInput}
        {...props}
        {...(device.os === "ios" && anchoredRows)}
      />
    </RowMemoryContext>
  );
}
