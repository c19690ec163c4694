/*
 * Shows the rooms held by a `RoomList` under a search field, each with a swipe button that asks
 * before the room goes. The rows come from the list's state and pass through the name filter
 * before they are drawn. Reaching the end asks the same list for more, and the longer result comes
 * back through that state. Nothing here starts the first read: until the owner has the list
 * loaded, a placeholder stands where the rows will be.
 */
import { memo, useEffect, useRef, useState } from "react";
import { ActivityIndicator, FlatList, StyleSheet, View } from "react-native";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { ChatGroupRow } from "@/chat/lists/rows/ChatGroupRow";
import { ChatRoomRowView, ChatRowPlaceholder } from "@/chat/lists/rows/ChatRoomRowView";
import { AppText } from "@/components/AppText";
import { SearchField } from "@/components/form/SearchField";
import { guardedRow } from "@/components/frames/DrawingGuard";
import { RowSeparator } from "@/components/lists/RowSeparator";
import { SwipeRow } from "@/components/lists/SwipeRow";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { openURLLink } from "@/core/links/openLink";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { WebServiceURL } from "@/core/WebServiceURL";
import { RefreshControl } from "@/platform/lists/RefreshControl";
import type { RoomList } from "./RoomList";
import { askToRemoveRoom, mustBeLeft } from "./roomRemoval";
import { useNameFilter } from "./useNameFilter";
import { useRoomList } from "./useRoomList";

/** Both must keep their identity, or every row is drawn again. */
interface RoomActions {
  onOpen(room: RoomListRow): void;
  /**
   * Runs after a "Yes" for a room that can be deleted outright; a talk that must be left goes to
   * `leaveGroupTalk` instead. The row's `closeRow` waits for this promise to resolve.
   */
  onDelete(room: RoomListRow): Promise<void>;
}

interface SwipeRoomListProps extends RoomActions {
  /**
   * Passing another list keeps the search text: `useNameFilter` runs it again over the new list
   * once that one has rows.
   */
  list: RoomList;
  /** Without it the list cannot be pulled. */
  onRefresh?(): Promise<void>;
  /** Each change of this number scrolls to the top. */
  scrollsToTop?: number;
}

/** A search field above rooms that are swiped to leave or delete them. */
export function SwipeRoomList({ list, onRefresh, scrollsToTop, ...actions }: SwipeRoomListProps) {
  // `rows` is undefined before the first read and an empty array when there are no rooms. The
  // empty view below relies on that difference to choose between the placeholder and the "No list
  // available" text.
  const { rows, isLoadingMore } = useRoomList(list);
  const { shownRows, isSearching, field } = useNameFilter(list, rows);
  const [isRefreshing, setRefreshing] = useState(false);

  const scroller = useRef<FlatList<RoomListRow>>(null);
  // 0 and undefined do not scroll, so a counter that starts at 0 leaves the list alone when it is
  // first drawn. Going from 1 to 2 scrolls; drawing again with 2 does not.
  useEffect(() => {
    if (scrollsToTop) scroller.current?.scrollToOffset({ offset: 0, animated: true });
  }, [scrollsToTop]);

  // The spinner goes away once the promise of `onRefresh` resolves.
  async function refresh() {
    setRefreshing(true);
    await onRefresh?.();
    setRefreshing(false);
  }

  // Paging is off during a search, because the search holds the ids found when it ran: rooms
  // loaded later would not show up among them. The sponsored entry also waits for the first read
  // and hides during a search.
  return (
    <View style={styles.frame}>
      <View style={styles.search}>
        <SearchField {...field} placeholder={translate("Search")} style={styles.searchBox} />
      </View>
      <FlatList
        ref={scroller}
        data={shownRows}
        keyExtractor={({ topicId, seqid }) => `${topicId} ${seqid}`}
        renderItem={guardedRow(({ item }) => <RoomEntry room={item} {...actions} />)}
        initialNumToRender={6}
        maxToRenderPerBatch={6}
        windowSize={7}
        onEndReached={isSearching ? undefined : list.loadMore}
        onEndReachedThreshold={0.4}
        keyboardShouldPersistTaps="handled"
        refreshControl={onRefresh && <RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        ItemSeparatorComponent={RowSeparator}
        ListHeaderComponent={Constant.SHOW_GT_LIST_ADV && rows && !isSearching ? SponsoredEntry : undefined}
        ListEmptyComponent={
          <View style={styles.inset}>
            {rows ? (
              <AppText centered color={Palette.color.COLOR_WARM_GREY} style={styles.empty}>
                {translate("No list available")}
              </AppText>
            ) : (
              <ChatRowPlaceholder />
            )}
          </View>
        }
        ListFooterComponent={
          <View style={styles.footer}>
            {isLoadingMore && (
              <ActivityIndicator
                accessibilityLabel={translate("Loading")}
                color={Palette.color.COLOR_BLACK}
              />
            )}
          </View>
        }
      />
    </View>
  );
}

/**
 * `renderItem` is a new function at each drawing of the list, so `memo` is what spares the rows
 * whose room and actions are unchanged.
 */
const RoomEntry = memo(function RoomEntry({ room, onOpen, onDelete }: RoomActions & { room: RoomListRow }) {
  // `askToRemoveRoom` picks its question and action with the same `mustBeLeft`, so the button and
  // the question agree. A group talk that is not INACTIVE says "Leave"; everything else says
  // "Delete".
  const title = translate(mustBeLeft(room) ? "Leave" : "Delete");
  return (
    <SwipeRow
      buttonTitle={title}
      buttonLabel={`${title} ${room.name}`}
      onPressButton={(closeRow) => askToRemoveRoom(room, onDelete, closeRow)}
    >
      <View style={styles.inset}>
        <ChatGroupRow chatGroupBean={room} onPressItem={() => onOpen(room)} />
      </View>
    </SwipeRow>
  );
});

/**
 * Leave "Sponsored" untranslated: `ChatRoomRowView` compares `timeStamp` with exactly this word to
 * give it its bold look.
 */
const SponsoredEntry = () => (
  <View style={styles.inset}>
    <ChatRoomRowView
      groupAvatarFromAsset
      groupAvatar={AppImages.zarnel_icon.img}
      groupName={translate("zarnel")}
      latestMessage={translate("Bring your own community to zarnel.")}
      timeStamp="Sponsored"
      onPressItem={() => void openURLLink(WebServiceURL.API_DOMAIN)}
    />
  </View>
);

/**
 * A plain object outside the sheet, so that `search` can spread it and line up with the rows.
 */
const inset = { paddingHorizontal: normalizePixel(20) };
const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: Palette.color.COLOR_WHITE },
  inset,
  search: { ...inset, paddingVertical: normalizePixel(10) },
  searchBox: { height: normalizePixel(36), backgroundColor: Palette.color.COLOR_WHITE_FIVE },
  empty: { padding: normalizePixel(30) },
  footer: { height: normalizePixel(100), justifyContent: "center" },
});
