import { FlatList, StyleSheet, View } from "react-native";
import { DiscoverySectionHeader } from "@/community/discovery/DiscoverySectionHeader";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { DragSortList } from "@/components/lists/DragSortList";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { PIN_ROW_HEIGHT, PinnedCommunityRow } from "./PinnedCommunityRow";
import { usePins } from "./usePins";

export function ManagePinCommunity() {
  const { pinned, other, togglePin, reorder, save, leave } = usePins();
  const header = (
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
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Pinned Community")}
      goBack={leave}
      rightContent={<HeaderTextButton title={translate("SAVE")} onPress={save} />}
    >
      <FlatList
        data={other}
        keyExtractor={({ cmntId }) => String(cmntId)}
        renderItem={({ item }) => <PinnedCommunityRow community={item} onPressPin={togglePin} />}
        ListHeaderComponent={header}
        showsVerticalScrollIndicator={false}
      />
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  line: { marginHorizontal: normalizePixel(20), marginVertical: normalizePixel(8) },
});
