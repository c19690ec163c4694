/*
 * Shows the member's friends as a searchable list and reports each tap to its owner. `useFriends`
 * supplies the rows and the syncing and refreshing states, while the search text lives here and
 * filters the loaded rows by name. The ticks come from outside: a tap calls `onSelectContact`, the
 * owner changes `picks`, and the new array comes back down to set the check circles. Used without
 * `multiSelect`, the same rows have no circles and a tap simply chooses.
 */
import { Image } from "expo-image";
import { memo, useState } from "react";
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import type { FriendRow } from "@/chat/database/contacts/ContactBean";
import { avatarPathOf } from "@/chat/lists/rows/avatarPath";
import { ZRContactViewAccessoryView } from "@/chat/lists/rows/CheckCircle";
import { ZRContactView } from "@/chat/lists/rows/ZRContactView";
import { AppText } from "@/components/AppText";
import { SearchField } from "@/components/form/SearchField";
import { RowSeparator } from "@/components/lists/RowSeparator";
import { ContactRowPlaceholder } from "@/components/skeleton/ContactRowPlaceholder";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { RefreshControl } from "@/platform/lists/RefreshControl";
import { useFriends } from "./useFriends";

interface ContactListProps {
  onSelectContact(contact: FriendRow): void;
  /**
   * A tuple of exactly one id, which is handed to `useFriends`.
   */
  chatContactjidToExclude?: [string];
  multiSelect?: boolean;
  /** The ticked contacts. The owner holds them, so that they outlast a reload and the list itself. */
  picks?: readonly FriendRow[];
  style?: StyleProp<ViewStyle>;
}

const SYNCING = "Syncing contact";

/** The member's friends with a search field, for choosing one or several. */
export function ZRPrivateChatContactList(props: ContactListProps) {
  const { onSelectContact, multiSelect, picks = [] } = props;
  // `friends` is undefined until the first load is done, which shows the placeholder. An empty
  // array is a finished load and shows the "No list available" text instead.
  const { friends, isSyncing, isRefreshing, refresh } = useFriends(props.chatContactjidToExclude?.[0]);
  // Matching ignores case and looks anywhere in the name: "an" finds both "Dana" and "ANNA". The
  // empty text is part of every name, so clearing the field brings all rows back.
  const [query, setQuery] = useState("");
  // The filter makes a new `data` array on every render. That is also what lets a change of
  // `picks` reach the rows, since `FlatList` skips rendering when its props are the same and no
  // `extraData` is given here.
  return (
    <View style={[styles.frame, props.style]}>
      {isSyncing && (
        <View style={styles.syncing}>
          <Image alt="" source={AppImages.loadingGIF.gif} style={styles.spinner} />
          <AppText size={12}>{SYNCING}</AppText>
        </View>
      )}
      <SearchField value={query} placeholder={translate("Search")} onChangeText={setQuery} />
      {friends ? (
        <FlatList
          data={friends.filter(({ contactName }) =>
            (contactName ?? "").toLowerCase().includes(query.toLowerCase()),
          )}
          keyExtractor={(friend) => friend.seqid}
          renderItem={({ item }) => (
            <FriendView
              friend={item}
              isPicked={multiSelect ? picks.some(({ seqid }) => seqid === item.seqid) : undefined}
              onSelect={onSelectContact}
            />
          )}
          windowSize={7}
          keyboardShouldPersistTaps="handled"
          ItemSeparatorComponent={RowSeparator}
          ListEmptyComponent={
            <AppText centered color={Palette.color.COLOR_WARM_GREY} style={styles.empty}>
              {translate("No list available")}
            </AppText>
          }
          contentContainerStyle={styles.rows}
          refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        />
      ) : (
        <ContactRowPlaceholder />
      )}
    </View>
  );
}

/**
 * `isPicked` has three states: undefined hides the circle, false shows it empty and true shows it
 * ticked. The list therefore passes undefined, not false, when only one friend can be chosen.
 */
interface FriendViewProps {
  friend: FriendRow;
  /** Without it the row has no check circle. */
  isPicked?: boolean;
  onSelect(friend: FriendRow): void;
}

/**
 * Memoized, because each keystroke and each tick renders the whole list again. With three friends
 * and one newly ticked, only that row's `isPicked` changes and the other two are skipped, provided
 * that the owner passes the same `onSelectContact` function each time.
 */
const FriendView = memo(function FriendView({ friend, isPicked, onSelect }: FriendViewProps) {
  // An empty name falls back to the `seqid`, as a missing one does, so the row always has a label.
  // The whole friend row, not just its id, goes back to the owner on a tap.
  return (
    <ZRContactView
      userAvatar={avatarPathOf(friend)}
      userName={friend.contactName || friend.seqid}
      userContactInfo={friend}
      appName={friend.appName}
      showAccessoryView={isPicked !== undefined}
      accessoryViewType={ZRContactViewAccessoryView.ROUND_CHECKBOX}
      accessoryViewLayoutOnchange={isPicked}
      onSelectItem={() => onSelect(friend)}
    />
  );
});

/**
 * Worked out once, when the module loads, and shared by the styles below.
 */
const gap = normalizePixel(10);
const styles = StyleSheet.create({
  frame: { flex: 1, gap, paddingTop: gap, paddingHorizontal: normalizePixel(20) },
  syncing: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap },
  spinner: { width: normalizePixel(20), height: normalizePixel(20) },
  rows: { paddingBottom: normalizePixel(100) },
  empty: { padding: normalizePixel(30) },
});
