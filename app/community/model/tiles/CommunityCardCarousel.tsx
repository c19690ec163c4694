/*
 * Draws communities as a horizontally scrolling row of cards, between an optional header and
 * footer. The carousel hands each record and the two press handlers to a memoized card. The card
 * passes its record through `useShown` with `communityChanges`, then draws the result and gives
 * that same result to the handlers, so a press acts on what the user sees. The whole card is one
 * button, with the follow button nested in it for users who are not insiders.
 */
import { memo, type ReactNode } from "react";
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges } from "@/community/model/communityChanges";
import { isCommunityPrivate, isInsider } from "@/community/model/standing";
import { CommunityStatusLine } from "@/community/model/widgets/CommunityStatusLine";
import { FollowButton } from "@/community/model/widgets/FollowButton";
import { LockBadge } from "@/community/model/widgets/LockBadge";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useShown } from "@/core/recordChanges";
import { getInitials } from "@/core/text/getInitials";

/**
 * Both are optional. Without a handler the press does nothing, but the card and its follow button
 * are still drawn.
 */
interface CardPresses {
  onPressCmntButton?(community: CommunityItem): void;
  onPressCmntFollowButton?(community: CommunityItem): void;
}

/**
 * `headerView` and `footerView` stand outside the list, so they do not scroll with the cards.
 * `carouselContainerStyle` styles the scrolled content, not the list's frame.
 */
interface CommunityCardCarouselProps extends CardPresses {
  communityListData: readonly CommunityItem[];
  headerView?: ReactNode;
  footerView?: ReactNode;
  carouselContainerStyle?: StyleProp<ViewStyle>;
}

export function CommunityCardCarousel({
  communityListData,
  headerView,
  footerView,
  carouselContainerStyle,
  ...presses
}: CommunityCardCarouselProps) {
  // Three cards are rendered at first; `windowSize` 7 then keeps about three list widths mounted
  // on each side of the visible one.
  return (
    <View>
      {headerView}
      <FlatList
        horizontal
        data={communityListData}
        // A community that is suggested in two categories stands here twice.
        keyExtractor={({ cmntId }, index) => `${cmntId}_${index}`}
        renderItem={({ item }) => <CommunityCard community={item} {...presses} />}
        initialNumToRender={3}
        windowSize={7}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={carouselContainerStyle}
      />
      {footerView}
    </View>
  );
}

/**
 * `presses` is a new object on each render of the carousel, but spreading it passes the handlers
 * as separate props, so `memo` can still skip a card. That works only while the caller keeps the
 * handlers themselves stable.
 */
const CommunityCard = memo(function CommunityCard({
  community: record,
  onPressCmntButton,
  onPressCmntFollowButton,
}: CardPresses & { community: CommunityItem }) {
  const community = useShown(communityChanges, record);
  // Categories named Music and Art give "#Music #Art". A missing list gives undefined and an empty
  // one "", and the line is left out for both.
  const tags = community.categories?.map(({ name }) => `#${name}`).join(" ");
  return (
    <Touchable
      holdsButtons
      label={community.cmntTitle}
      onPress={() => onPressCmntButton?.(community)}
      style={styles.card}
    >
      <View style={styles.about}>
        <AvatarImage
          size={normalizePixel(75)}
          source={{ uri: getMediaURL(community.logo) }}
          title={getInitials(community.cmntTitle || "ZR")}
          style={styles.logo}
        >
          {isCommunityPrivate(community) && <LockBadge />}
        </AvatarImage>
        <AppText font="bold" centered numberOfLines={3}>
          {community.cmntTitle}
        </AppText>
        {tags ? (
          <AppText size={12} centered color={Palette.color.COLOR_WARM_GREY} numberOfLines={2}>
            {tags}
          </AppText>
        ) : null}
        <CommunityStatusLine community={community} centered />
      </View>
      {!isInsider(community) && (
        <FollowButton community={community} onPress={onPressCmntFollowButton} style={styles.follow} />
      )}
    </Touchable>
  );
});

/**
 * With its margins a card takes 230 + 2 * 10 = 250 design units of the row. `space-between` keeps
 * the follow button at the bottom edge when a taller neighbour stretches the card.
 */
const styles = StyleSheet.create({
  // The row makes all cards equally high. A growing card's texts would count as one line each on a phone.
  card: {
    justifyContent: "space-between",
    gap: normalizePixel(12),
    width: normalizePixel(230),
    marginHorizontal: normalizePixel(10),
    padding: normalizePixel(12),
    borderWidth: 1,
    borderRadius: normalizePixel(14),
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  about: { gap: normalizePixel(4) },
  logo: { alignSelf: "center", marginVertical: normalizePixel(4) },
  follow: { paddingVertical: normalizePixel(9) },
});
