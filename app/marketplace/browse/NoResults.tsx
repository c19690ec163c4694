/*
 * Tells the member that a search or a category holds no items. It quotes the search text if there
 * is one, and names the category unless the row for all categories is chosen.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { categoryIdOf } from "@/marketplace/MarketCategory";
import type { PickerListRow } from "@/store/actions/modals";

export function NoResults({ searchText, category }: { searchText: string; category: PickerListRow }) {
  // For "Books" the ending is the translated " for " and then the label. The notice before it is
  // trimmed, so the space between them comes from this text alone.
  const scope = categoryIdOf(category) === "" ? "" : `${translate(" for ")}${category.label}`;
  return (
    <View style={styles.notice}>
      {searchText !== "" && <AppText font="italic" size={18} centered>{`'${searchText}'`}</AppText>}
      <AppText font="bold" size={18} centered>
        {translate("We didn't find any results").trim() + scope}
      </AppText>
      <AppText centered color={Palette.color.COLOR_WARM_GREY}>
        {translate("Make sure that everything is spelt correctly or try different keywords.")}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { gap: normalizePixel(10), paddingHorizontal: normalizePixel(30), paddingTop: normalizePixel(70) },
});
