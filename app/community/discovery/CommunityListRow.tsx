/*
 * Draws one community as a pressable row with avatar, badges, title, status line and an optional
 * follow button, and a matching placeholder for lists still loading. The record passed in first
 * goes through `useShown` with `communityChanges`. The texts, the badges and the press on the row
 * all use that result, not the raw prop. The follow button needs two consents: the list must not
 * hide it, and `offersFollow` must hold for the community.
 */
import { memo, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges } from "@/community/model/communityChanges";
import { isCommunityPrivate, offersFollow } from "@/community/model/standing";
import { CommunityStatusLine } from "@/community/model/widgets/CommunityStatusLine";
import { FollowButton } from "@/community/model/widgets/FollowButton";
import { LockBadge } from "@/community/model/widgets/LockBadge";
import { RoleBadge } from "@/community/model/widgets/RoleBadge";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { RowSkeleton } from "@/components/skeleton/RowSkeleton";
import { getPostMediaImage } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useShown } from "@/core/recordChanges";
import { getInitials } from "@/core/text/getInitials";

interface CommunityListRowProps {
  dataItem: CommunityItem;
  /**
   * Both callbacks may be left out; without this one a press on the row does nothing.
   */
  onPressCommunityItem?(community: CommunityItem): void;
  onPressFollowButton?(community: CommunityItem): void;
  hideFollowButton?: boolean;
  /** The list's own control, at the end of the row. */
  buttonView?: ReactNode;
}

/** The top of the tree, for a community that is not itself at the top. */
function topCommunityOf({ breadcrumbs, breadcrumbList }: CommunityItem): string | undefined {
  // A path of one entry names no parent, so it is passed over: ["A"] gives nothing here, ["A",
  // "B"] gives "A". This field wins when both are long enough.
  if (breadcrumbs && breadcrumbs.length > 1) return breadcrumbs[0];
  // The entries of this list are objects, not strings. A first entry without a name gives
  // undefined, which hides the "From" line just as a missing path does.
  return breadcrumbList && breadcrumbList.length > 1 ? breadcrumbList[0]?.name : undefined;
}

/**
 * `memo` compares the props shallowly, so a list that passes new callbacks or a new `buttonView`
 * on each render redraws all its rows.
 */
export const CommunityListRow = memo(function CommunityListRow({
  dataItem: record,
  onPressCommunityItem,
  onPressFollowButton,
  hideFollowButton,
  buttonView,
}: CommunityListRowProps) {
  // Read the community from here on, not from `record`, or the row and its callbacks would work
  // with different data.
  const dataItem = useShown(communityChanges, record);
  const top = topCommunityOf(dataItem);
  return (
    <Touchable
      holdsButtons
      label={dataItem.cmntTitle}
      onPress={() => onPressCommunityItem?.(dataItem)}
      style={styles.row}
    >
      <AvatarImage
        size={normalizePixel(48)}
        imageResizeMode="contain"
        source={{ uri: getPostMediaImage(dataItem.logo) }}
        title={getInitials(dataItem.cmntTitle || "ZR")}
      >
        {isCommunityPrivate(dataItem) && <LockBadge size={16} />}
        <RoleBadge role={dataItem.role} style={styles.role} />
      </AvatarImage>
      <View style={styles.texts}>
        <AppText font="bold" numberOfLines={3}>
          {dataItem.cmntTitle}
        </AppText>
        {top !== undefined && (
          <AppText size={12} color={Palette.color.COLOR_WARM_GREY} numberOfLines={1}>
            {`${translate("From")}: ${top}`}
          </AppText>
        )}
        <CommunityStatusLine community={dataItem} />
      </View>
      {!hideFollowButton && offersFollow(dataItem) && (
        <FollowButton community={dataItem} onPress={onPressFollowButton} />
      )}
      {buttonView}
    </Touchable>
  );
});

/**
 * The picture has the same nominal size of 48 as the avatar in the row.
 */
export const CommunityListRowPlaceholder = () => (
  <RowSkeleton
    picture={48}
    round
    lines={["80%", "60%"]}
    end={{ width: 50, height: 25 }}
    style={styles.placeholder}
  />
);

/**
 * `texts` takes the width that the avatar and the controls leave over, so a long title wraps
 * instead of pushing the buttons out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(10),
    paddingVertical: normalizePixel(10),
  },
  role: { top: normalizePixel(3), right: normalizePixel(-3) },
  texts: { flex: 1, gap: 2 },
  placeholder: { paddingVertical: normalizePixel(20) },
});
