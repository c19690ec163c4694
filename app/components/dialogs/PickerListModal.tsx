/*
 * Shows a sliding overlay with a search field above a list of rows, narrowed by label as the user
 * types. Visibility belongs to the caller: the header's back button, the backdrop, a close request
 * and a pick all end in `closeDisplay`. The outer component only sets up the overlay, while the
 * inner one holds the search text and draws the list.
 */
import { Image } from "expo-image";
import { useState } from "react";
import {
  KeyboardAvoidingView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { SearchField } from "@/components/form/SearchField";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { BackToTopList } from "@/components/lists/BackToTopList";
import { RowSeparator } from "@/components/lists/RowSeparator";
import { Overlay } from "@/components/overlay/Overlay";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import type { PickerListRow } from "@/store/actions/modals";

interface PickerListModalProps {
  /** From `useQueuedModal(ModalConstant.PICKER_LIST_MODAL)`, as is `closeDisplay`. */
  modalVisible: boolean;
  closeDisplay(): void;
  /**
   * Each row's `key` must be unique, as the list's item keys are built from it.
   */
  dataList: readonly PickerListRow[];
  headerTitle?: string;
  /**
   * Receives the whole row, not just its key, and is called before `closeDisplay`.
   */
  onSelectPicker(row: PickerListRow): void;
  optionStyle?: StyleProp<ViewStyle>;
  optionTextStyle?: StyleProp<TextStyle>;
}

/** A full-screen list from which one row is picked. Each opening starts with an empty search field. */
export function PickerListModal(props: PickerListModalProps) {
  return (
    <Overlay
      visible={props.modalVisible}
      animation="slide"
      onRequestClose={props.closeDisplay}
      onBackdropPress={props.closeDisplay}
    >
      <PickerList {...props} />
    </Overlay>
  );
}

function PickerList({
  dataList,
  headerTitle,
  onSelectPicker,
  closeDisplay,
  optionStyle,
  optionTextStyle,
}: PickerListModalProps) {
  // Held below the Overlay on purpose: in PickerListModal the text would outlive a closing for as
  // long as that component stays mounted.
  const [search, setSearch] = useState("");
  const pick = (row: PickerListRow) => {
    // The choice is reported first, so the caller handles the row while the modal still counts as
    // open.
    onSelectPicker(row);
    closeDisplay();
  };
  // The filter ignores case and matches anywhere in the label: "an" finds both "Angola" and
  // "Japan". A row without a label counts as "", so it shows only while the search is empty. Taps
  // are handled even with the keyboard up, which lets a row be picked straight after typing. An
  // icon is left out only when it is undefined.
  return (
    <KeyboardAvoidingView
      role="dialog"
      aria-label={headerTitle}
      behavior="padding"
      style={CommonStyles.defaultFlex}
    >
      <ScreenContainer
        edgeToEdge
        headerTitle={headerTitle}
        goBack={closeDisplay}
        containerHeaderStyle={styles.header}
      >
        <View style={styles.band}>
          <SearchField value={search} placeholder={translate("Search")} onChangeText={setSearch} />
        </View>
        <BackToTopList
          data={dataList.filter(({ label }) => (label ?? "").toLowerCase().includes(search.toLowerCase()))}
          keyExtractor={({ key }) => `PICKER_LIST_${key}`}
          initialNumToRender={16}
          keyboardShouldPersistTaps="handled"
          ItemSeparatorComponent={RowSeparator}
          renderItem={({ item }) => (
            <Touchable onPress={() => pick(item)} style={[styles.band, styles.row, optionStyle]}>
              {item.icon !== undefined && (
                <Image alt="" source={item.icon} contentFit="contain" style={styles.icon} />
              )}
              <AppText font="bold" style={[CommonStyles.defaultFlex, optionTextStyle]}>
                {item.label}
              </AppText>
            </Touchable>
          )}
        />
      </ScreenContainer>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  header: { boxShadow: "none" },
  band: { paddingHorizontal: normalizePixel(20), paddingVertical: normalizePixel(10) },
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(20), minHeight: normalizePixel(46) },
  icon: { width: normalizePixel(24), height: normalizePixel(24) },
});
