/*
 * Draws one of two community carousels, chosen by `kind`. The kind selects an entry of
 * `CAROUSELS`, which names the texts, the icon, the list to read from the store and the route
 * behind "Show More". Presses on cards go to `useCommunityPresses`, and closing is left to the
 * parent.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { CommunityCardCarousel } from "@/community/model/tiles/CommunityCardCarousel";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { Touchable } from "@/components/buttons/Touchable";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { useAppSelector } from "@/store/hooks";
import { useCommunityPresses } from "./useCommunityPresses";

/**
 * `list` is a key of the landing state and `route` a navigation target. `as const` keeps both as
 * literal types, so that they can index the state and be passed to `navigate` without a cast.
 */
const CAROUSELS = {
  suggested: {
    title: "Suggested for you",
    icon: "people",
    list: "nonFollowingCommunityList",
    route: "SuggestedCmntListing",
  },
  trending: {
    title: "Communities you might like",
    icon: "flame",
    list: "trendingList",
    route: "TrendingCmntListing",
  },
} as const;

/**
 * Derived from the table, so a new entry there is a valid kind at once.
 */
export type CarouselKind = keyof typeof CAROUSELS;

interface FeedCarouselProps {
  kind: CarouselKind;
  /**
   * Hands the kind back, so one function can serve both carousels, as it does in `FeedList`.
   */
  onClose(kind: CarouselKind): void;
}

/** Communities to follow, between two posts. Draws nothing when there are none. */
export const FeedCarousel = memo(function FeedCarousel({ kind, onClose }: FeedCarouselProps) {
  const { title, icon, list, route } = CAROUSELS[kind];
  // Selects this kind's list alone, so a change to the other list does not redraw this carousel
  // through the store.
  const communities = useAppSelector((state) => state.landingReducer[list]);
  const themeColor = useThemeColor();
  const { onPressCard, onPressFollow } = useCommunityPresses();
  // Must stay below the hooks: the list can go from empty to filled between renders, and React
  // needs the same hooks to run each time.
  if (communities.length === 0) return null;

  return (
    <View role="region" aria-label={translate(title)} style={styles.card}>
      <CommunityCardCarousel
        communityListData={communities}
        onPressCmntButton={onPressCard}
        onPressCmntFollowButton={onPressFollow}
        carouselContainerStyle={styles.row}
        headerView={
          <View style={styles.header}>
            <Icon name={icon} size={26} color={themeColor} />
            <View style={styles.titles}>
              <AppText role="heading" font="bold" size={15}>
                {translate(title)}
              </AppText>
              <AppText size={12} color={Palette.color.COLOR_WARM_GREY}>
                {translate("Communities you might be interested in")}
              </AppText>
            </View>
            <IconButton icon="close" size={22} label={translate("Close")} onPress={() => onClose(kind)} />
          </View>
        }
        footerView={
          <Touchable onPress={() => NavigationService.navigate(route)} style={styles.more}>
            <AppText font="bold" centered color={themeColor}>
              {translate("Show More")}
            </AppText>
          </Touchable>
        }
      />
    </View>
  );
});

/**
 * Shared by the header and the "Show More" row, so that their padding stays equal.
 */
const inset = normalizePixel(14);

const styles = StyleSheet.create({
  card: { marginBottom: normalizePixel(10), backgroundColor: Palette.color.COLOR_WHITE },
  header: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10), padding: inset },
  titles: { flex: 1 },
  row: { paddingStart: normalizePixel(10) },
  more: { padding: inset },
});
