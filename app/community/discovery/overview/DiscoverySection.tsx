/*
 * Draws one section of the discovery screen: a header with a "See All" link, and below it a grid,
 * a carousel or a strip. A table maps the section type to its texts, route and content. The
 * contents take no data from the section; they read their own lists from the store and so update
 * by themselves when a load arrives.
 */
import { memo, useMemo } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { DiscoverySectionHeader } from "@/community/discovery/DiscoverySectionHeader";
import { followPresses } from "@/community/discovery/followPresses";
import { getDiscoverSuggestedCmntList } from "@/community/discovery/state/actions";
import { openCommunityHome } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityCardCarousel } from "@/community/model/tiles/CommunityCardCarousel";
import { CommunityLogoTile } from "@/community/model/tiles/CommunityLogoTile";
import { IconButton } from "@/components/buttons/IconButton";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { useAppDispatch, useAppSelector } from "@/store/hooks";
import type { RootState } from "@/store/RootState";
import { DiscoveryCategoryTile } from "./DiscoveryCategoryTile";
import type { SectionType } from "./useDiscovery";

/**
 * The search tile comes first and stays when no community is followed, so the full listing can be
 * reached from an empty grid.
 */
function MyCommunityGrid() {
  const communities = useAppSelector((state) => state.listFollowedCommunityReducer.followCommunityList);
  return (
    <View style={styles.grid}>
      <IconButton
        icon="search"
        size={25}
        label={translate("All Communities")}
        onPress={() => NavigationService.navigate("DiscoverAllCommunity")}
        style={styles.searchTile}
      />
      {communities.map((item) => (
        <CommunityLogoTile
          key={item.cmntId}
          item={item}
          size={60}
          logoURL={getMediaURL(item.logo)}
          onPress={openCommunityHome}
        />
      ))}
    </View>
  );
}

/**
 * Serves both the suggested and the trending section, which differ only in the list that select
 * picks. It should return an array held in the store: one built on every call would look changed
 * after each dispatch and render the carousel again.
 */
function Carousel({ select }: { select(state: RootState): CommunityItem[] }) {
  const dispatch = useAppDispatch();
  const communities = useAppSelector(select);
  // Memoized so that the card handlers stay the same from render to render. The reload passed in
  // fetches the suggested list for either section.
  const presses = useMemo(
    () => followPresses(() => dispatch(getDiscoverSuggestedCmntList({ param: {} }))),
    [dispatch],
  );
  return (
    <CommunityCardCarousel
      communityListData={communities}
      onPressCmntButton={presses.onPressCommunityItem}
      onPressCmntFollowButton={presses.onPressFollowButton}
      carouselContainerStyle={styles.strip}
    />
  );
}

/**
 * Reads topCategories, a different list in the store from the one behind the full category screen.
 * FlatList wants string keys, hence the conversion of the id.
 */
function CategoryStrip() {
  const categories = useAppSelector((state) => state.listCommunityCategoryReducer.topCategories);
  return (
    <FlatList
      horizontal
      data={categories}
      keyExtractor={({ categoryId }) => String(categoryId)}
      renderItem={({ item }) => <DiscoveryCategoryTile categoryInfo={item} />}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.strip}
    />
  );
}

/**
 * The content elements are created once, when the module loads, so React can skip them when only
 * the section around them renders. Titles are kept untranslated here and translated while
 * rendering. A new section type needs an entry, since the section looks itself up without a
 * fallback.
 */
const SECTIONS = {
  MY_COMMUNITY: {
    title: "My Community",
    subtitle: "",
    route: "DiscoveryMyCmntListing",
    content: <MyCommunityGrid />,
  },
  SUGGESTED_COMMUNITY: {
    title: "Suggested for you",
    subtitle: "Communities you might be interested in",
    route: "SuggestedCmntListing",
    content: <Carousel select={(state) => state.listSuggestedCommunityReducer.initialCmntList} />,
  },
  TRENDING_COMMUNITY: {
    title: "Communities you might like",
    subtitle: "Communities you might be interested in",
    route: "TrendingCmntListing",
    content: <Carousel select={(state) => state.landingReducer.trendingList} />,
  },
  CATEGORY_DISCOVER: {
    title: "Discover",
    subtitle: "Find your communities from our top categories",
    route: "DiscoverCategoryListing",
    content: <CategoryStrip />,
  },
} as const;

/**
 * The only prop is a string, so memo skips the section whenever the list around it renders with
 * the same type.
 */
export const DiscoverySection = memo(function DiscoverySection({ type }: { type: SectionType }) {
  const { title, subtitle, route, content } = SECTIONS[type];
  return (
    <View role="region" aria-label={translate(title)} style={styles.section}>
      <DiscoverySectionHeader
        title={translate(title)}
        subtitle={translate(subtitle)}
        action={{ title: translate("See All"), onPress: () => NavigationService.navigate(route) }}
      />
      {content}
    </View>
  );
});

/**
 * The strip's padding lies inside the scrolled content of the category list, so it moves away with
 * the first tile instead of cutting tiles off at the edge.
 */
const styles = StyleSheet.create({
  section: { paddingTop: normalizePixel(5), paddingBottom: normalizePixel(15) },
  grid: { flexDirection: "row", flexWrap: "wrap", paddingHorizontal: normalizePixel(5) },
  searchTile: {
    alignItems: "center",
    justifyContent: "center",
    // As large as a logo tile with its border.
    width: normalizePixel(60) + 2,
    height: normalizePixel(60) + 2,
    marginHorizontal: normalizePixel(5),
    marginVertical: normalizePixel(8),
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
  strip: { paddingStart: normalizePixel(10) },
});
