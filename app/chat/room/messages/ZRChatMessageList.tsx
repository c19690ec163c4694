/*
 * Draws a room's messages in an upside-down list and moves it when a message is sent or
 * highlighted. The rows, the spinner and the highlighted id come from the history's store, while
 * the background, the waiting card and the overlay follow the room's state. Reaching the end of
 * the list, or having too few rows to reach it, asks the history for more, and the list is drawn
 * again when that store changes.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import { ActivityIndicator, FlatList, Keyboard, StyleSheet, View } from "react-native";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { PAGE } from "@/chat/room/history/MessageHistory";
import { openMarketplaceItem, waitingCardText } from "@/chat/room/sending/marketplaceCard";
import { useRoomState } from "@/chat/room/useRoomState";
import { IconButton } from "@/components/buttons/IconButton";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { guardedRow } from "@/components/frames/DrawingGuard";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { MarketplaceCard } from "./MarketplaceCard";
import { MessageRow } from "./MessageRow";
import { useListScrolling } from "./useListScrolling";
import { WebOverlay } from "./WebOverlay";

interface ZRChatMessageListProps {
  room: ChatRoom;
  /** Must keep its identity, or every row is drawn again. */
  onOpenPicture(messageId: string): void;
}

const { color: colors } = Palette;
/**
 * Offsets in the inverted list count upwards from the newest message. At 200 the button for going
 * down is still hidden, at 201 it appears.
 */
const FAR_FROM_BOTTOM = 200;

/** The message area: the list, newest at the bottom, with the web overlay and the waiting marketplace card. */
export function ZRChatMessageList({ room, onOpenPicture }: ZRChatMessageListProps) {
  const { history } = room;
  // Both functions are handed over detached from their store, so they must work without `this`.
  // The store also has to return the same object until something changes, or React would keep
  // drawing.
  const { messageList, loadEarlier, highlightedId } = useSyncExternalStore(
    history.state.subscribe,
    history.state.get,
  );
  // The highlight makes a round trip: the history sets the id, this hook scrolls to its row and
  // then has the history end the highlight.
  const { list, onScrollToIndexFailed, scrollToBottom } = useListScrolling(history, highlightedId);
  const [isScrolledUp, setScrolledUp] = useState(false);
  const bubbleMode = useRoomState(room, "bubbleMode");
  const card = useRoomState(room, "pendingMarketplaceCard");

  // A list too short to scroll reports its end only once, and a reload makes it that short again.
  useEffect(() => {
    // An empty list asks for nothing. The effect runs again only for a new array, so a load that
    // leaves the list as it was also ends the chain of requests.
    if (messageList.length > 0 && messageList.length <= PAGE.first) void history.loadMoreMessage();
  }, [history, messageList]);

  const [newest] = messageList;
  // Index 0 is the newest message. Only a pending one yields an id, so a message that arrives
  // already settled doesn't pull the member down while they read further up.
  const justSentId = newest?.pending ? newest._id : undefined;
  useEffect(() => {
    // Offset 0 is the bottom here, because the list is inverted. The id as dependency makes this
    // happen once for each message sent, not at every change of the list.
    if (justSentId) list.current?.scrollToOffset({ offset: 0 });
  }, [justSentId, list]);

  // A row's older neighbour stands at index + 1 and its newer one at index - 1. In a list of
  // three, row 0 has no next and row 2 no previous. WebOverlay comes last so that it lies above
  // both the list and the card.
  return (
    <View style={[styles.area, bubbleMode && styles.bubbleArea]}>
      <View style={CommonStyles.defaultFlex}>
        <FlatList
          ref={list}
          role="log"
          inverted
          data={messageList}
          keyExtractor={(message) => message._id}
          renderItem={guardedRow(({ item, index }) => (
            <MessageRow
              room={room}
              message={item}
              previous={messageList[index + 1]}
              next={messageList[index - 1]}
              highlight={item._id === highlightedId}
              onOpenPicture={onOpenPicture}
            />
          ))}
          ListFooterComponent={
            loadEarlier ? <ActivityIndicator color={colors.COLOR_WARM_GREY} style={styles.spinner} /> : null
          }
          onEndReached={() => history.loadMoreMessage()}
          onEndReachedThreshold={0.4}
          onScrollToIndexFailed={onScrollToIndexFailed}
          onScroll={({ nativeEvent }) => setScrolledUp(nativeEvent.contentOffset.y > FAR_FROM_BOTTOM)}
          scrollEventThrottle={100}
          maxToRenderPerBatch={25}
          onScrollBeginDrag={Keyboard.dismiss}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
        />
        {isScrolledUp && messageList.length > 0 && (
          <IconButton
            icon="chevron-down"
            label={translate("Scroll to bottom")}
            onPress={scrollToBottom}
            style={styles.toBottom}
          />
        )}
      </View>
      {card && (
        <Touchable onPress={() => openMarketplaceItem(card.customValue)} style={styles.marketPlaceOverlay}>
          <MarketplaceCard
            roomId={room.topicSeqId}
            text={waitingCardText(room.params.marketPlaceItem ?? {})}
            fileName={card.fileName}
            color={colors.COLOR_BLACK}
          />
        </Touchable>
      )}
      <WebOverlay room={room} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: "hidden", backgroundColor: colors.COLOR_WHITE },
  bubbleArea: { backgroundColor: colors.COLOR_BROWNIES_GREY },
  // The list is upside down: its end is the top of the screen.
  content: { flexGrow: 1, justifyContent: "flex-end", paddingVertical: normalizePixel(10) },
  spinner: { margin: normalizePixel(10) },
  toBottom: {
    position: "absolute",
    right: normalizePixel(12),
    bottom: normalizePixel(16),
    padding: normalizePixel(8),
    borderRadius: normalizePixel(22),
    backgroundColor: colors.COLOR_WHITE,
    boxShadow: "0 1px 6px rgba(0, 0, 0, 0.25)",
  },
  marketPlaceOverlay: { padding: normalizePixel(10), backgroundColor: "#f0eded" },
});
