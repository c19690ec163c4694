import { useCallback } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { DiscoverySectionHeader } from "@/community/discovery/DiscoverySectionHeader";
import { getCmntCategoryListingData } from "@/community/discovery/state/actions";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import { useAppDispatch, useAppSelector } from "@/store/hooks";
import { DiscoveryCategoryTile } from "./DiscoveryCategoryTile";

export function DiscoverCategoryListing() {
  const dispatch = useAppDispatch();
  const categories = useAppSelector((state) => state.listCommunityCategoryReducer.cmntCatoryList);
  useOnFocus(useCallback(() => void dispatch(getCmntCategoryListingData({ param: {} })), [dispatch]));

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
      </ScrollView>
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap", paddingStart: normalizePixel(10) },
});
