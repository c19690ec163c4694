/*
 * Joins the loaded sub communities to the tree that shows them. `useSubCommunities` turns the
 * parent's id and the search text into a state for the gate, plus the updates that the row actions
 * use to reload after a change.
 */
import { StyleSheet, View } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { CommunityRowPlaceholder } from "@/community/model/widgets/placeholders";
import { RecordGate } from "@/components/frames/RecordGate";
import { normalizePixel } from "@/core/look/metrics";
import { CommunityTreeList } from "./CommunityTreeList";
import { handleCmntAction, pressTreeRow } from "./rowActions";
import { useSubCommunities } from "./useSubCommunities";

export function SubCommunityList({
  community,
  searchText,
}: {
  community: CommunityInfoBean;
  searchText: string;
}) {
  const { state, updates } = useSubCommunities(community.cmntId, searchText);
  // The sheet's type is dropped because `handleCmntAction` decides by the entry alone. With no
  // `expandMultiple` given, rows start closed until the user opens them.
  return (
    <RecordGate
      state={state}
      skeleton={
        <View style={styles.placeholder}>
          <CommunityRowPlaceholder />
        </View>
      }
    >
      {(communities) => (
        <CommunityTreeList
          showPrivacy
          communityList={communities}
          onCommunityPress={(row) => pressTreeRow(row, updates)}
          handleCmntAction={(_type, entry, row) => handleCmntAction(entry, row, updates)}
          accordionStyle={styles.card}
        />
      )}
    </RecordGate>
  );
}

/**
 * Undoes the card frame that the tree list draws, leaving flat rows. It works because the list
 * applies this style after its own.
 */
const styles = StyleSheet.create({
  placeholder: { padding: normalizePixel(15) },
  card: {
    marginBottom: 0,
    borderTopWidth: 0,
    borderStartWidth: 0,
    borderEndWidth: 0,
    borderTopLeftRadius: 0,
    borderTopRightRadius: 0,
    borderBottomLeftRadius: 0,
    borderBottomRightRadius: 0,
  },
});
