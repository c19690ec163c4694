/*
 * Shows the whole list of categories as a wrapping grid of tiles. The load action fills the store,
 * the screen reads the categories back from there, and a failed load adds a retry button below
 * whatever tiles are already present.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import { DiscoverySectionHeader } from "@/community/discovery/DiscoverySectionHeader";
import { getCmntCategoryListingData } from "@/community/discovery/state/actions";
import { useDiscoveryLoad } from "@/community/discovery/state/useDiscoveryLoad";
import { TryAgain } from "@/components/buttons/TryAgain";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import { useAppSelector } from "@/store/hooks";
import { DiscoveryCategoryTile } from "./DiscoveryCategoryTile";

/**
 * Built once, outside the component, so that each render hands the loading hook the same action.
 */
const LOAD_CATEGORIES = getCmntCategoryListingData({ param: {} });

export function DiscoverCategoryListing() {
  const categories = useAppSelector((state) => state.listCommunityCategoryReducer.cmntCatoryList);
  // An empty list counts as not loaded yet; one category is enough to count as loaded.
  const { load, hasFailed } = useDiscoveryLoad(LOAD_CATEGORIES, categories.length > 0);

  return (
    <ScreenContainer edgeToEdge headerTitle={translate("Discover")} goBack={NavigationService.goBack}>
      <ScrollView>
        <DiscoverySectionHeader
          title={translate("Categories")}
          subtitle={translate("Find your communities from our top categories")}
        />
        <View style={styles.grid}>
          {categories.map((category) => (
            <DiscoveryCategoryTile key={category.categoryId} categoryInfo={category} />
          ))}
        </View>
        {hasFailed && <TryAgain onPress={load} />}
      </ScrollView>
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap", paddingStart: normalizePixel(10) },
});
