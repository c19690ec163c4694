import { useEffect, useRef } from "react";
import type { FlatList, FlatListProps } from "react-native";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import type { MessageHistory } from "@/chat/room/history/MessageHistory";

const SCROLL_DELAY_MS = 200;
const HIGHLIGHT_MS = 1_000;
const MAX_ATTEMPTS = 40;

/** Brings the highlighted message to the middle of the list, and ends its highlight once it is there. */
export function useListScrolling(history: MessageHistory, highlightedId: string | undefined) {
  const list = useRef<FlatList<IMessageBean>>(null);
  const hasMissed = useRef(false);

  useEffect(() => {
    if (!highlightedId) return;
    let attempts = 0;
    let timer = setTimeout(function scroll() {
      const index = history.state.get().messageList.findIndex((message) => message._id === highlightedId);
      hasMissed.current = false;
      if (index >= 0) list.current?.scrollToIndex({ index, viewPosition: 0.5, animated: false });
      timer =
        hasMissed.current && ++attempts < MAX_ATTEMPTS
          ? setTimeout(scroll, SCROLL_DELAY_MS)
          : setTimeout(() => history.endHighlight(), HIGHLIGHT_MS);
    }, SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [history, highlightedId]);

  // A row that has never been drawn has no place yet: going towards it has the list draw further.
  const onScrollToIndexFailed: FlatListProps<IMessageBean>["onScrollToIndexFailed"] = (miss) => {
    hasMissed.current = true;
    list.current?.scrollToOffset({ offset: miss.averageItemLength * miss.index, animated: false });
  };

  return { list, onScrollToIndexFailed, scrollToBottom: () => list.current?.scrollToOffset({ offset: 0 }) };
}
