/*
 * Lets the user search a tree of communities and mark one as the parent. Search text and selection
 * are local state, and nothing leaves the component until the button reports the selection through
 * `onDone`. Rows are tested with isEligibleParent once more, so a community that is listed without
 * being eligible is shown disabled.
 */
import { useMemo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { type CommunitySelection, CommunityTreeList } from "@/community/home/tree/CommunityTreeList";
import { searchTree } from "@/community/home/tree/filterTree";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { CommonStyles } from "@/components/CommonStyles";
import { SearchField } from "@/components/form/SearchField";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { isEligibleParent } from "./useParentChoice";

interface ParentPickerProps {
  tree: readonly CommunityItem[];
  /**
   * Gets undefined when the button is pressed with nothing selected. That is a valid answer:
   * useParentChoice then takes the community the screen was opened for.
   */
  onDone(selection: CommunitySelection | undefined): void;
}

export function ParentPicker({ tree, onDone }: ParentPickerProps) {
  const [searchText, setSearchText] = useState("");
  const [selection, setSelection] = useState<CommunitySelection>();
  // Memoized because marking a row also renders this component again; the search runs anew only
  // for another tree or another text.
  const matches = useMemo(() => searchTree(tree, searchText), [tree, searchText]);

  return (
    <>
      <View style={styles.block}>
        <SearchField
          value={searchText}
          placeholder={translate("Search community")}
          onChangeText={setSearchText}
        />
      </View>
      <View style={CommonStyles.lineSeparator} />
      <View style={[styles.block, styles.tree]}>
        <AppText role="heading" font="bold" size={16}>
          {translate("Create under")}
        </AppText>
        <CommunityTreeList
          enableSelection
          hideDescription
          hideActionMore
          communityList={matches}
          itemDisabled={(community) => !isEligibleParent(community)}
          onCommunitySelect={setSelection}
        />
      </View>
      <View style={CommonStyles.lineSeparator} />
      <View style={styles.block}>
        <ThemedButton title={translate("Create")} onPress={() => onDone(selection)} />
      </View>
    </>
  );
}

/**
 * `tree` takes the height left over by the search field and the button. Its `paddingBottom` of 0
 * outranks the vertical padding of `block`, so the list reaches down to the separator.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: normalizePixel(20), paddingVertical: normalizePixel(12) },
  tree: { flex: 1, paddingBottom: 0 },
});
