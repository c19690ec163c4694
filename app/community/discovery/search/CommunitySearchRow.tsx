/*
 * Draws one community in the search results, with its picture, title, member count and, where
 * offered, a follow button. It starts from the record of the search but shows what `useShown`
 * makes of it with `communityChanges`. The row and its button each have their own press, and both
 * pass on the shown community together with `results`. The row itself decides nothing about
 * following.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges } from "@/community/model/communityChanges";
import { followLabel, isInsider, offersFollow } from "@/community/model/standing";
import { LockBadge } from "@/community/model/widgets/LockBadge";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { Icon } from "@/components/Icon";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useShown } from "@/core/recordChanges";
import { getInitials } from "@/core/text/getInitials";
import { pressSearchButton, pressSearchRow, type SearchResults } from "./searchPresses";

/**
 * The memo compares `community` and `results` by identity, so `results` has to stay the same
 * object for it to skip a render.
 */
export const CommunitySearchRow = memo(function CommunitySearchRow({
  community: record,
  results,
}: {
  community: CommunityItem;
  results: SearchResults;
}) {
  // From here on use `community` and not `record`, or the label, the badge and the presses could
  // disagree about the member's standing.
  const community = useShown(communityChanges, record);
  const { cmntTitle, logo, privacy } = community;
  // A missing count is shown as 0.
  const count = community.followerCount ?? 0;
  // Privacy comes first: a private community shows the lock even to an insider, and the star is
  // left for insiders of the rest. For anyone else this is `false`, and the picture has no badge.
  const badge =
    privacy === "PRIVATE" ? (
      <LockBadge />
    ) : (
      isInsider(community) && (
        <View role="img" aria-label={translate("Following")} style={styles.star}>
          <Icon name="star" size={12} color={Palette.color.COLOR_PEACH} />
        </View>
      )
    );
  // `holdsButtons` marks that another `Touchable` lies inside this one. The count picks its word
  // by number: 1 gives "member" and 2 gives "members".
  return (
    <Touchable
      holdsButtons
      label={cmntTitle}
      onPress={() => pressSearchRow(community, results)}
      style={styles.row}
    >
      <AvatarImage
        size={normalizePixel(70)}
        source={{ uri: getMediaURL(logo) }}
        title={cmntTitle ? getInitials(cmntTitle) : "ZR"}
      >
        {badge}
      </AvatarImage>
      <View style={CommonStyles.defaultFlex}>
        <AppText font="bold" numberOfLines={3}>
          {cmntTitle}
        </AppText>
        <AppText
          size={12}
          color={Palette.color.COLOR_WARM_GREY}
        >{`${count} ${translate(count > 1 ? "members" : "member")}`}</AppText>
      </View>
      {offersFollow(community) && (
        <Touchable hitSlop={8} onPress={() => pressSearchButton(community, results)} style={styles.pill}>
          <AppText
            font="bold"
            size={12}
            numberOfLines={1}
            adjustsFontSizeToFit
            color={Palette.color.COLOR_WHITE}
          >
            {translate(followLabel(community))}
          </AppText>
        </Touchable>
      )}
    </Touchable>
  );
});

/**
 * `as const` keeps "center" a literal type. Widened to `string` it would not fit the style types.
 */
const centred = { alignItems: "center", justifyContent: "center" } as const;

/**
 * Each radius is half the height, which makes the star's frame a circle (20 and 10) and rounds the
 * ends of the pill (30 and 15). The pill's width is fixed, so a long translated label shrinks to
 * one line instead of widening it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(12),
    paddingHorizontal: normalizePixel(20),
    paddingVertical: normalizePixel(8),
  },
  star: {
    ...centred,
    position: "absolute",
    right: 0,
    bottom: 0,
    width: normalizePixel(20),
    height: normalizePixel(20),
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    borderColor: Palette.color.COLOR_BORDER_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  pill: {
    ...centred,
    width: normalizePixel(75),
    height: normalizePixel(30),
    borderRadius: normalizePixel(15),
    backgroundColor: Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY,
  },
});
