/*
 * Shows the pinned communities above the others, both within one scrolling list. The others are
 * the data of the `FlatList`, while the pinned ones sit in its header as a list that can be sorted
 * by dragging. Pressing a pin or dropping a row changes only the lists held by `usePins`. The
 * "SAVE" button sends them, and going back runs through `leave`, which asks first if there are
 * changes.
 */
import { FlatList, StyleSheet, View } from "react-native";
import { DiscoverySectionHeader } from "@/community/discovery/DiscoverySectionHeader";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { CommonStyles } from "@/components/CommonStyles";
import { PageSpinner } from "@/components/frames/PageSpinner";
import { RecordGate } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { DragSortList } from "@/components/lists/DragSortList";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import type { PinLists } from "./api";
import { PIN_ROW_HEIGHT, PinnedCommunityRow } from "./PinnedCommunityRow";
import { usePins } from "./usePins";

export function ManagePinCommunity() {
  const { state, togglePin, reorder, save, leave } = usePins();
  // Called as a plain function that returns an element. Passed as a component it would be a new
  // type on each render, and React would mount the drag list again and lose its state.
  const headerOf = ({ pinned }: PinLists) => (
    <>
      <DiscoverySectionHeader
        title={translate("Pinned")}
        subtitle={translate("Pinned community will be shown on your home")}
      />
      <DragSortList
        rows={pinned}
        rowHeight={PIN_ROW_HEIGHT}
        keyOf={({ cmntId }) => cmntId}
        renderRow={(community) => (
          <PinnedCommunityRow isPinned community={community} onPressPin={togglePin} />
        )}
        onReorder={reorder}
      />
      <View style={[CommonStyles.lineSeparator, styles.line]} />
      <DiscoverySectionHeader title={translate("Other")} />
    </>
  );
  // Until the lists are known there is no record, and so no "SAVE" button either.
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Pinned Community")}
      goBack={leave}
      rightContent={state.record && <HeaderTextButton title={translate("SAVE")} onPress={save} />}
    >
      <RecordGate state={state} skeleton={<PageSpinner />}>
        {(lists) => (
          <FlatList
            data={lists.other}
            keyExtractor={({ cmntId }) => String(cmntId)}
            renderItem={({ item }) => <PinnedCommunityRow community={item} onPressPin={togglePin} />}
            ListHeaderComponent={headerOf(lists)}
            showsVerticalScrollIndicator={false}
          />
        )}
      </RecordGate>
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  line: { marginHorizontal: normalizePixel(20), marginVertical: normalizePixel(8) },
});
