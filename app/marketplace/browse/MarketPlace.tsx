/*
 * Lays out the marketplace: a search field, a sell button and a category button above a two-column
 * grid, with a floating shortcut and the category picker placed outside the frame. State and
 * actions come from `useMarketPlace`, and this code only connects them to the parts. Typing goes
 * to `market.search`, a picked row to `market.pickCategory` and a tapped tile to
 * `market.openItem`; the grid then draws whatever `market.list` holds.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { PickerListModal } from "@/components/dialogs/PickerListModal";
import { SearchField } from "@/components/form/SearchField";
import { TabRootFrame } from "@/components/frames/TabRootFrame";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { PagedList } from "@/components/lists/PagedList";
import { SkeletonTile } from "@/components/skeleton/SkeletonTile";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { smallButton } from "@/marketplace/smallButton";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { device } from "@/platform/device";
import { MarketItemTile } from "./MarketItemTile";
import { NoResults } from "./NoResults";
import { PartnerShortcut } from "./PartnerShortcut";
import { useMarketPlace } from "./useMarketPlace";

/**
 * One element for two uses: the skeleton of the list, and what an empty grid shows until its
 * answer has come. It depends on nothing in the screen, so it is made just once.
 */
const placeholder = <SkeletonTile size={160} />;

/** The items for sale. It is both a tab and a screen of the stack. */
export function MarketPlace(props: ScreenProps<"MarketPlace">) {
  const market = useMarketPlace(props);
  const { category, searchText, picker } = market;
  // Shared by the sell button and the floating shortcut.
  const color = useThemeColor();

  // An empty list can mean two things, which `isAnswered` tells apart: before the latest filter is
  // answered the placeholder stays, and only afterwards does `NoResults` appear. Showing it sooner
  // would report nothing found while the request is still out. The back button appears only if the
  // route asks for it, and the route may have no parameters at all. Pulling to refresh is off in
  // search mode, which lasts until the field is reset, even if its text has been erased.
  return (
    <View style={CommonStyles.defaultFlex}>
      <TabRootFrame
        headerTitle={translate("Marketplace")}
        headerTitleStyle={styles.title}
        goBack={props.route.params?.backButton ? NavigationService.goBack : undefined}
      >
        <View style={styles.controls}>
          <SearchField
            value={searchText}
            placeholder={translate("Search Marketplace")}
            onChangeText={market.search}
            onResetText={market.leaveSearchMode}
          />
          <View style={styles.row}>
            <View style={CommonStyles.defaultFlex}>
              <ThemedButton title={translate("Sell")} onPress={market.sell} style={smallButton(color)} />
            </View>
            <View style={styles.wide}>
              <Touchable
                label={`${translate("Category")}: ${category.label}`}
                onPress={market.openPicker}
                style={styles.category}
              >
                <AppText font="bold" size={12} numberOfLines={1} style={CommonStyles.defaultFlex}>
                  {category.label}
                </AppText>
                <Icon name="chevron-down" size={16} />
              </Touchable>
            </View>
          </View>
        </View>
        <PagedList
          ref={market.grid}
          list={market.list}
          renderItem={(item) => <MarketItemTile item={item} onPress={market.openItem} />}
          skeleton={placeholder}
          empty={market.isAnswered ? <NoResults searchText={searchText} category={category} /> : placeholder}
          loadingCaption={translate("Loading more...")}
          pullToRefresh={!market.isSearchMode}
          numColumns={2}
          onEndReachedThreshold={1}
          initialNumToRender={10}
          maxToRenderPerBatch={3}
          windowSize={21}
          removeClippedSubviews={device.os === "android"}
          showsVerticalScrollIndicator={false}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.grid}
        />
      </TabRootFrame>
      <PartnerShortcut color={color} />
      <PickerListModal
        modalVisible={picker.isShowing}
        closeDisplay={picker.close}
        dataList={market.categoryRows}
        headerTitle={translate("Categories")}
        onSelectPicker={market.pickCategory}
      />
    </View>
  );
}

/**
 * The sizes are worked out once, when the module loads, and do not follow a later change of the
 * window. The category button has a fixed height, which is why its label is held to one line.
 */
const styles = StyleSheet.create({
  title: { fontFamily: Palette.fonts.FONT_PACIFICO },
  controls: {
    gap: normalizePixel(10),
    paddingHorizontal: normalizePixel(20),
    paddingVertical: normalizePixel(12),
  },
  row: { flexDirection: "row", gap: normalizePixel(10) },
  wide: { flex: 2 },
  category: {
    flexDirection: "row",
    alignItems: "center",
    height: normalizePixel(30),
    paddingHorizontal: normalizePixel(12),
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
  grid: { paddingHorizontal: normalizePixel(5) },
});
