/*
 * Lets the user pick several entries from a list that the caller hands over through the ref's
 * `openModal`. The list is held in state as records with an `isEnabled` flag; row taps, Select All
 * and Reset each derive a new list from it, and Done reports the selected ids. The ids selected at
 * opening are kept apart, so that Reset can return to them. The search narrows only what is drawn,
 * while selecting and Done work on the whole list.
 */
import { type Ref, useImperativeHandle, useState } from "react";
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import { BottomSheet } from "@/components/dialogs/BottomSheet";
import { SearchField } from "@/components/form/SearchField";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { useLiveState } from "@/platform/support/useLiveState";
import { SelectionListRow } from "./SelectionListRow";
import { type SelectionListItem, selectedIds, selectWhere, sortItems } from "./selectionList";

export interface SelectionListHandle<Id extends number | string> {
  /**
   * Replaces the list, clears the search and takes the entries already flagged `isEnabled` as the
   * selection that Reset returns to.
   */
  openModal(items: readonly SelectionListItem<Id>[], hideAvatar?: boolean): void;
}

interface SelectionListModalProps<Id extends number | string> {
  ref: Ref<SelectionListHandle<Id>>;
  headerTitle: string;
  placeholderTitle?: string;
  /** Opening and row taps keep the caller's order. */
  disableSortingOnSelection?: boolean;
  viewHeight?: number;
  modalStyle?: StyleProp<ViewStyle>;
  /**
   * Runs on Done, just before the sheet closes, with the ids in the order of the current list, or
   * an empty array when nothing is selected. Closing the sheet with `onClose` does not run it.
   */
  onDone?(ids: Id[]): void;
}

/** The app's multi-select list: a bottom sheet with search, Select All, Reset and Done. */
export function SelectionListModal<Id extends number | string>({
  ref,
  headerTitle,
  placeholderTitle = translate("Search Community"),
  disableSortingOnSelection,
  viewHeight = ScreenMetrics.screenHeight * 0.85,
  modalStyle,
  onDone,
}: SelectionListModalProps<Id>) {
  // Undefined means closed. The set is a snapshot taken at opening, so later taps do not change
  // it.
  const [opening, setOpening] = useState<{ selection: Set<Id>; hideAvatar: boolean }>();
  const [items, changeItems, latestItems] = useLiveState<readonly SelectionListItem<Id>[]>([]);
  const [search, setSearch] = useState("");

  // Sorting puts selected entries first, so by default a tapped row moves to the other group at
  // once.
  const arrange = (next: (list: typeof items) => typeof items) =>
    changeItems((list) => (disableSortingOnSelection ? next(list) : sortItems(next(list))));
  // Without a dependency list the handle is rebuilt on each render, so `openModal` follows the
  // current `disableSortingOnSelection`.
  useImperativeHandle(ref, () => ({
    openModal(list, hideAvatar = false) {
      arrange(() => list);
      // Closing leaves the old search text in place, and it would otherwise filter the new list.
      setSearch("");
      setOpening({ selection: new Set(selectedIds(list)), hideAvatar });
    },
  }));

  const close = () => setOpening(undefined);
  // For the tapped id the test is true when the entry is off, and for the other ids when it is on.
  // So the tapped entry flips and the rest keep their state.
  const toggle = (id: Id) =>
    arrange((list) => selectWhere(list, (item) => Boolean(item.isEnabled) !== (item.id === id)));
  // Decides the selection of the whole list anew, including rows hidden by the search. It sorts
  // even under `disableSortingOnSelection`, which covers only opening and row taps.
  const selectAnew = (isSelected: (id: Id) => boolean) =>
    changeItems((list) => sortItems(selectWhere(list, ({ id }) => isSelected(id))));
  const done = () => {
    onDone?.(selectedIds(latestItems()));
    close();
  };

  // Looks at the whole list and not just the search results. It is also true for an empty list.
  const allSelected = items.every(({ isEnabled }) => isEnabled);
  const accent = useThemeColor();
  return (
    <BottomSheet
      visible={opening !== undefined}
      onClose={close}
      closeOnBackdrop={false}
      draggable={false}
      title={headerTitle}
      height={viewHeight}
      style={modalStyle}
      headerRight={
        <Touchable hitSlop={8} onPress={() => selectAnew(() => !allSelected)}>
          <AppText font="semiBold" size={13} color={accent}>
            {translate(allSelected ? "Clear All" : "Select All")}
          </AppText>
        </Touchable>
      }
    >
      <SearchField
        value={search}
        onChangeText={setSearch}
        placeholder={placeholderTitle}
        style={styles.search}
      />
      <FlatList
        data={items.filter(({ name }) => name.toLowerCase().includes(search.toLowerCase()))}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <SelectionListRow
            logoURL={getMediaURL(item.logo)}
            title={item.name}
            description={item.breadcrumbs}
            isSelected={Boolean(item.isEnabled)}
            hideAvatar={opening?.hideAvatar}
            onSelect={() => toggle(item.id)}
          />
        )}
        initialNumToRender={5}
        maxToRenderPerBatch={10}
        windowSize={7}
        removeClippedSubviews={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      />
      <View style={styles.footer}>
        <ThemedButton title={translate("Done")} onPress={done} style={{ viewStyle: styles.done }} />
        <Touchable
          onPress={() => selectAnew((id) => opening?.selection.has(id) ?? false)}
          style={styles.reset}
        >
          <AppText font="semiBold" centered color={accent} numberOfLines={1} adjustsFontSizeToFit>
            {translate("Reset")}
          </AppText>
        </Touchable>
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  search: { marginHorizontal: normalizePixel(16), marginVertical: normalizePixel(8) },
  footer: { flexDirection: "row", padding: normalizePixel(16), paddingEnd: normalizePixel(8) },
  done: { flex: 4 },
  reset: { flex: 1, justifyContent: "center" },
});
