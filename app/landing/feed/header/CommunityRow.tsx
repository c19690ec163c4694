/*
 * Shows a sideways list of community logo tiles, led by a search button that scrolls along with
 * them. The store decides which list fills it, and presses on a tile go to the handlers shared
 * with the feed's other community views. When the loaded feed comes with no communities, a hint
 * beside the search button fills the space.
 */
import { FlatList, StyleSheet, View } from "react-native";
import { CommunityLogoTile } from "@/community/model/tiles/CommunityLogoTile";
import { AppText } from "@/components/AppText";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useCommunityPresses } from "@/landing/feed/useCommunityPresses";
import { useAppSelector } from "@/store/hooks";
import { DiscoverButton } from "./DiscoverButton";

/** The communities that the member follows; with the combined list on, the trending ones first. */
export function CommunityRow() {
  // Both branches return an array held in the store, not a new one, so the row is drawn again only
  // when that list is replaced or the switch picks the other.
  const communities = useAppSelector(({ landingReducer, showCombinedTrendingTopListReducer }) =>
    showCombinedTrendingTopListReducer.status ? landingReducer.featuredList : landingReducer.followedList,
  );
  // An undefined post list means the feed has not arrived, while an empty array counts as loaded.
  // Without this check the hint would show at the start to members whose communities are still on
  // their way.
  const isLoaded = useAppSelector((state) => state.landingReducer.homePostList.post !== undefined);
  const { onPressTile } = useCommunityPresses();

  const search = (
    <View style={styles.search}>
      <DiscoverButton size={45} />
      {isLoaded && communities.length === 0 && (
        <AppText size={13} color={Palette.color.COLOR_WARM_GREY} style={styles.hint}>
          {translate("Click here to find your first community!")}
        </AppText>
      )}
    </View>
  );

  // Keys come from the community id, as in `HOMECMNTLIST_12` for id 12, so each community may
  // stand in the list only once.
  return (
    <FlatList
      horizontal
      testID="community-row"
      data={communities}
      keyExtractor={({ cmntId }) => `HOMECMNTLIST_${cmntId}`}
      renderItem={({ item }) => (
        <CommunityLogoTile item={item} logoURL={getMediaURL(item.logo)} onPress={onPressTile} />
      )}
      ListHeaderComponent={search}
      // With the search button, these fill the row. The others follow at once.
      initialNumToRender={4}
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  row: { backgroundColor: Palette.color.COLOR_WHITE },
  content: { alignItems: "center", paddingStart: normalizePixel(14), paddingEnd: normalizePixel(8) },
  // A sideways list gives a text no width to wrap at.
  hint: { width: normalizePixel(285) },
  search: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(10),
    marginEnd: normalizePixel(6),
    marginVertical: normalizePixel(12),
  },
});
