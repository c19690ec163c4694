/*
 * Shows all communities with a search field and, below it, a choice of category. The state and the
 * requests are in `useAllCommunities`; this component connects them to the shared listing. A press
 * on the dropdown opens the picker with the `choices`, a pick goes to `chooseCategory`, and the
 * dropdown shows the label of the current `category`.
 */
import { StyleSheet, View } from "react-native";
import { CommunityListRow } from "@/community/discovery/CommunityListRow";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { PickerListModal } from "@/components/dialogs/PickerListModal";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { ModalConstant } from "@/store/actions/modals";
import { useQueuedModal } from "@/store/useQueuedModal";
import { CommunityListing } from "./CommunityListing";
import { useAllCommunities } from "./useAllCommunities";

/**
 * Needs nothing from the component, so one function serves every render. The route is given empty
 * objects for `getSetting` and `userProfile`.
 */
const createCommunity = () =>
  NavigationService.navigate("CreateCommunity", { getSetting: {}, userProfile: {}, getType: "create" });

export function DiscoverAllCommunity() {
  const { choices, category, chooseCategory, search, list, presses } = useAllCommunities();
  // `open` does not show the modal by itself: it is visible while `isShowing` is true, and closing
  // it must go through `close`.
  const picker = useQueuedModal(ModalConstant.PICKER_LIST_MODAL);

  // The picker is part of this element, so it is mounted only where the listing draws its toolbar.
  // The dropdown's label puts the caption before the category, as in "Filter By: Sports", since
  // the category alone would not say what a press changes.
  const filter = (
    <View style={styles.filter}>
      <AppText font="bold" size={12}>
        {translate("Filter By")}
      </AppText>
      <Touchable
        label={`${translate("Filter By")}: ${category.label}`}
        onPress={() => picker.open({ dataList: choices })}
        style={styles.dropdown}
      >
        <AppText size={13} centered numberOfLines={1} style={CommonStyles.defaultFlex}>
          {category.label}
        </AppText>
        <Icon name="chevron-down" size={16} />
      </Touchable>
      <PickerListModal
        modalVisible={picker.isShowing}
        closeDisplay={picker.close}
        dataList={choices}
        headerTitle={translate("Filter By")}
        onSelectPicker={chooseCategory}
      />
    </View>
  );
  // The empty `View` takes the place of the listing's own placeholder row while nothing is loaded.
  // The single section has no heading, so a search without matches leaves the list with no entries
  // at all.
  return (
    <CommunityListing
      title={translate("All Communities")}
      rightContent={
        <IconButton
          icon="add"
          size={25}
          label={translate("Create Community")}
          onPress={createCommunity}
          style={CommonStyles.topBarButton}
        />
      }
      search={search}
      toolbar={filter}
      list={list}
      skeleton={<View />}
      sections={[{ rows: list.rows, renderRow: (row) => <CommunityListRow dataItem={row} {...presses} /> }]}
    />
  );
}

/**
 * The dropdown fills the width beside the caption, so its size does not depend on the length of
 * the category's name.
 */
const styles = StyleSheet.create({
  filter: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(12),
    paddingHorizontal: normalizePixel(20),
    paddingBottom: normalizePixel(8),
  },
  dropdown: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    height: normalizePixel(34),
    paddingHorizontal: normalizePixel(12),
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_WHITE_SIX,
  },
});
