/*
 * Lets the member pick rooms and contacts to forward a message to, in a sheet over the chat. The
 * picks and search texts live in `Chooser`, above the tabs, so a change of tab loses neither.
 * Nothing is sent from here: a tap on Forward hands the three lists of picks to the caller, and
 * the caller also closes the sheet, through `visible`.
 */
import { useCallback, useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import type { FriendRow } from "@/chat/database/contacts/ContactBean";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { getAllGroupTalkChat, getAllPrivateChatroom } from "@/chat/database/rooms/roomLists";
import { ZRPrivateChatContactList } from "@/chat/lists/contacts/ZRPrivateChatContactList";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { BottomSheet } from "@/components/dialogs/BottomSheet";
import { type LoadPage, localOffsetPage } from "@/components/lists/Page";
import { usePagedList } from "@/components/lists/usePagedList";
import { UnderlineTabs } from "@/components/UnderlineTabs";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import type { ForwardTargets } from "./forwarding";
import { RoomChoices } from "./RoomChoices";

interface ForwardMessageSheetProps {
  visible: boolean;
  /** The room that the message comes from, which no tab offers. */
  roomSeqId: string;
  onTapForward(targets: ForwardTargets): void;
  onClose(): void;
}

const TABS = ["Message", "Group Talk", "My Contact"] as const;
const TALKS_PER_PAGE = 20;

/** Where a message is forwarded to. Each opening starts afresh. */
export function ForwardMessageSheet({ visible, ...props }: ForwardMessageSheetProps) {
  // In a window 800 high the sheet opens at 400 and can grow to 640.
  const { height } = useWindowDimensions();
  return (
    <BottomSheet visible={visible} onClose={props.onClose} height={height / 2} expandedHeight={height * 0.8}>
      <Chooser {...props} />
    </BottomSheet>
  );
}

/**
 * Keeps one tab's picked rows in the order they were picked, which is the order the caller
 * receives.
 */
function usePicks<Entry extends { seqid: string }>() {
  const [picks, setPicks] = useState<Entry[]>([]);
  const toggle = useCallback((entry: Entry) => {
    // Works from the latest picks, not those of some earlier render, so `toggle` needs no
    // dependencies and keeps its identity. The memoised rows in `RoomChoices` rely on that.
    setPicks((current) => {
      // Compared by id, since a list read again can hold a new object for the same row. If the
      // filter took something out, the entry was picked and now is not; otherwise it goes to the
      // end. From A, B a tap on A leaves B, and another gives B, A.
      const others = current.filter(({ seqid }) => seqid !== entry.seqid);
      return others.length < current.length ? others : [...current, entry];
    });
  }, []);
  return { picks, toggle };
}

/**
 * The result is spread into `RoomChoices`, so its field names must match the props there.
 */
function useRoomTab(loadPage: LoadPage<RoomListRow>) {
  const [query, onSearch] = useState("");
  const list = usePagedList(loadPage, { keyOf: (room) => room.seqid });
  return { list, query, onSearch, ...usePicks<RoomListRow>() };
}

function Chooser({ roomSeqId, onTapForward, onClose }: Omit<ForwardMessageSheetProps, "visible">) {
  const [tab, setTab] = useState<(typeof TABS)[number]>("Message");
  // The query takes no offset and its rows are handed over as a single page, whereas group talks
  // are read 20 at a time from the offset asked for.
  const chats = useRoomTab(async () => ({ rows: await getAllPrivateChatroom() }));
  const talks = useRoomTab(async (offset) =>
    localOffsetPage(await getAllGroupTalkChat(offset, TALKS_PER_PAGE), offset, TALKS_PER_PAGE),
  );
  const contacts = usePicks<FriendRow>();
  const targets = { privateRooms: chats.picks, groupTalks: talks.picks, contacts: contacts.picks };

  // Both room tabs use the same component, so `key` makes React mount a new one on a change
  // between them instead of carrying over the old one's inner state. Forward stays disabled until
  // one of the three lists has a pick.
  return (
    <>
      <View style={styles.bar}>
        <HeaderTextButton title={translate("Cancel")} onPress={onClose} />
        <HeaderTextButton
          title={translate("Forward")}
          disabled={Object.values(targets).every((picks) => picks.length === 0)}
          onPress={() => onTapForward(targets)}
        />
      </View>
      <UnderlineTabs tabs={TABS} selected={tab} onSelect={setTab} />
      {tab === "My Contact" ? (
        <ZRPrivateChatContactList
          multiSelect
          chatContactjidToExclude={[roomSeqId]}
          picks={contacts.picks}
          onSelectContact={contacts.toggle}
        />
      ) : (
        <RoomChoices key={tab} {...(tab === "Message" ? chats : talks)} leftOutId={roomSeqId} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    justifyContent: "space-between",
    height: normalizePixel(32),
    marginHorizontal: normalizePixel(4),
  },
});
