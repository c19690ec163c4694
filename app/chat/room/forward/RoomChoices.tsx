/*
 * Draws a searchable list of rooms in which several can be picked. It keeps no state of its own:
 * rows, search text and picks come from the parent, a tap goes back through `toggle`, and the
 * changed `picks` then redraw the check circle.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { ChatRoomRowView } from "@/chat/lists/rows/ChatRoomRowView";
import { ZRContactViewAccessoryView } from "@/chat/lists/rows/CheckCircle";
import { roomAvatarOf } from "@/chat/lists/rows/roomAvatarOf";
import { SearchField } from "@/components/form/SearchField";
import { PagedList } from "@/components/lists/PagedList";
import { RowSeparator } from "@/components/lists/RowSeparator";
import type { PagedListState } from "@/components/lists/usePagedList";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";

interface RoomChoicesProps {
  list: PagedListState<RoomListRow>;
  /**
   * Compared with each row's `seqid`; the room with this id is not listed.
   */
  leftOutId: string;
  query: string;
  onSearch(text: string): void;
  picks: readonly RoomListRow[];
  toggle(room: RoomListRow): void;
}

/** One tab's rooms, each with a check circle, under a search field. */
export function RoomChoices({ list, leftOutId, query, onSearch, picks, toggle }: RoomChoicesProps) {
  // Searches only the rows loaded so far, ignoring case: "es" finds "Test". A room without a name
  // counts as "", so it shows only while the search is empty. Picks are not filtered, so a picked
  // room that the search hides stays picked.
  const rows = list.rows.filter(
    ({ seqid, name }) => seqid !== leftOutId && (name ?? "").toLowerCase().includes(query.toLowerCase()),
  );
  return (
    <View style={styles.frame}>
      <SearchField value={query} placeholder={translate("Search")} onChangeText={onSearch} />
      <PagedList
        list={{ ...list, rows }}
        renderItem={(room) => (
          <Choice room={room} isPicked={picks.some(({ seqid }) => seqid === room.seqid)} toggle={toggle} />
        )}
        empty={translate("No list available")}
        pullToRefresh={false}
        ItemSeparatorComponent={RowSeparator}
      />
    </View>
  );
}

/**
 * Memoised so that a tap redraws just the row whose `isPicked` changed. This works only while
 * `room` and `toggle` keep their identity, so the list must pass `toggle` itself and not wrap it
 * in a new function.
 */
const Choice = memo(function Choice({
  room,
  isPicked,
  toggle,
}: { room: RoomListRow; isPicked: boolean } & Pick<RoomChoicesProps, "toggle">) {
  return (
    <ChatRoomRowView
      {...roomAvatarOf(room)}
      groupName={room.name}
      groupInfo={room.breadcrumb}
      showAccessoryView
      accessoryViewType={ZRContactViewAccessoryView.ROUND_CHECKBOX}
      accessoryViewLayoutOnchange={isPicked}
      onSelectItem={() => toggle(room)}
    />
  );
});

const styles = StyleSheet.create({
  frame: { flex: 1, paddingTop: normalizePixel(10), paddingHorizontal: normalizePixel(20) },
});
